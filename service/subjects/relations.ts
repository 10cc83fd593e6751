import type { KeptPet } from './pets.ts'

/** What two pets are to each other alike. */
const mutual = /(闺蜜|哥们|兄弟|姐妹|搭子|(?<![男女])朋友|伙伴|同学|邻居|亲家|对象|伴侣)$/

/** What a pet is to another, and what that one is to it: the word for a male, then for a female. */
const opposites: [word: RegExp, male: string, female: string][] = [
  [/(老公|老婆|丈夫|妻子|媳妇)$/, '老公', '老婆'],
  [/[男女]朋友$/, '男朋友', '女朋友'],
  [/(师父|师傅|老师)$/, '徒弟', '徒弟'],
  [/徒弟$/, '师父', '师父'],
  [/表[哥姐]$/, '表弟', '表妹'],
  [/表[弟妹]$/, '表哥', '表姐'],
  [/[哥姐]$/, '弟弟', '妹妹'],
  [/[弟妹]$/, '哥哥', '姐姐'],
  [/(叔叔|伯伯|姑姑|姑妈)$/, '侄子', '侄女'],
  [/(侄子|侄女)$/, '叔叔', '姑姑'],
  [/(舅舅|阿姨|小姨|姨妈)$/, '外甥', '外甥女'],
  [/外甥女?$/, '舅舅', '阿姨'],
  [/([爸妈爹]|父亲|母亲)$/, '儿子', '女儿'],
  [/(儿子|女儿|闺女)$/, '爸爸', '妈妈'],
  [/(爷爷|奶奶|外公|外婆)$/, '孙子', '孙女'],
  [/(孙子|孙女)$/, '爷爷', '奶奶'],
]

/** People write "豆豆的表姐" or just "表姐". */
const wordOf = (relation: string) => relation.split('的').at(-1) || relation

/** The relation with the name of the pet that it is about. */
export const relationTo = ({ name }: KeptPet, relation: string) => `${name}的${wordOf(relation)}`

/** What `pet` is to `relative`, which is this to it. */
export function relationBack(relation: string, pet: KeptPet, relative: KeptPet) {
  const word = wordOf(relation)
  if (mutual.test(word)) return relationTo(relative, word)
  const [, male, female] = opposites.find(([pattern]) => pattern.test(word)) ?? [, '亲友', '亲友']
  return relationTo(relative, pet.gender ? male : female)
}
