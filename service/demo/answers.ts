import { keysOf } from '@/common/keysOf'
import { plainLetters } from '@/common/typed'
import { petAge, readPetKind } from '@/rules/pets'
import type { KeptPet } from '../subjects/pets.ts'
import { listOf } from '../common/words.ts'

/** The first pattern that fits answers. */
export type Answers<Words> = [pattern: RegExp, words: Words][]
export const findAnswer = <Words>(answers: Answers<Words>, message: string) =>
  answers.find(([pattern]) => pattern.test(message))?.[1]

/** How people greet, thank and part. */
const courtesies = {
  greeting:
    '你好 您好 你好呀 你好啊 大家好 大家早 嗨 哈喽 hi hello 在吗 在么 在不在 你在吗 在忙吗 有人吗 你好在吗 早 早呀 早啊 早安 早上好 中午好 下午好 晚上好 医生你好 医生您好 医生在吗 你好医生 您好医生',
  thanks:
    '谢谢 谢谢你 谢谢您 谢谢啦 谢谢大家 谢谢医生 谢谢客服 谢啦 谢了 多谢 多谢你 唔该 唔该晒 thanks thx 感谢 非常感谢 太感谢了 好的谢谢 好的谢谢你 好的谢谢医生 辛苦了 你们辛苦了 医生辛苦了',
  goodbye: '再见 拜拜 bye 晚安 大家晚安 回头见 回头聊 明天见 好 好的 嗯 嗯嗯 行 ok 收到 知道了 明白了',
  wish: 'happy new year 恭喜发财 万事如意 身体健康 心想事成 阖家欢乐 阖家幸福 平安喜乐 大吉大利 天天开心 一切顺利 同乐 生意兴隆 万事胜意',
}
export type Courtesy = keyof typeof courtesies

/**
 * Whoever it is for: "祝你和大王新年快乐". What tells more of them has one of the first letters, as "吐了"; an animal in
 * heaven is mourned.
 */
const holidayWish =
  /^(?!.*(天[上堂]|[汪喵]星|彩虹桥))[^了不没在]{0,12}([新过]年好|([年节日春旦夕夜庆末期]|元宵|端午|中秋|圣诞)(快乐|愉快|吉祥|安康|大吉))[呀啊哦啦哈]*/

/** What stands between marks, blanks and emojis. */
const partsOf = (words: string) => plainLetters(words).match(/[\p{L}\p{N}]+/gu) ?? []

function courtesyOf(part: string): Courtesy | undefined {
  if (holidayWish.test(part)) return 'wish'
  return keysOf(courtesies).find((kind) => listOf(courtesies[kind]).includes(part))
}

/**
 * The last courtesy of somebody who says nothing else: in part, any word may belong to something sad or urgent. Beside a
 * wish may stand whom it is for, by one of these names.
 */
export function courtesyIn(words: string, names: string): Courtesy | undefined {
  // A name may stand right behind the wish.
  const parts = partsOf(words).flatMap((part) => part.replace(holidayWish, '$& ').trim().split(' '))
  const isWish = parts.some((part) => holidayWish.test(part))
  const isCalled = (part: string) => isWish && plainLetters(names).includes(part.replace(/医生$/, ''))
  const kinds = parts.filter((part) => !isCalled(part)).map(courtesyOf)
  return kinds.includes(undefined) ? undefined : kinds.at(-1)
}

const callings = { dog: '狗 狗狗', cat: '猫 猫咪', other: '宠物' }

/** What somebody tells of his own pet, by what he is asked behind its name. */
const facts: [asked: string, tell: (pet: KeptPet) => string | false][] = [
  ['几岁 几岁了 多大 多大了 几个月了', ({ name, birthTime }) => petAge(birthTime) && `${name}${petAge(birthTime)}`],
  ['多重 多重了 几斤 几斤了', ({ name, weight }) => !!weight && `${name}现在${weight}公斤`],
  ['是什么品种 什么品种', ({ name, typeName }) => `${name}是${typeName}`],
  ['叫什么 叫什么名字', ({ name }) => `叫${name}`],
]

/** What he says where he is asked for one of these, and for nothing else: "你家豆豆多重了？" */
export function tellOfPet(words: string, pets: KeptPet[]) {
  const asked = partsOf(words).join('').replace(/^你家/, '')
  for (const pet of pets)
    for (const name of [...partsOf(pet.name), ...listOf(callings[readPetKind(pet.petType)])])
      for (const [forms, tell] of facts)
        if (asked.startsWith(name) && listOf(forms).includes(asked.slice(name.length))) return tell(pet)
}

/** What friends answer to courtesies. */
export const friendly: Record<Courtesy, string[]> = {
  greeting: ['你好呀，有事直接说，我抽空看。', '嗨，有事直接发，我一会儿看。'],
  thanks: ['不客气。', '客气什么。'],
  goodbye: ['好，回头聊。', '嗯，回头聊。'],
  wish: ['谢谢！也祝你快乐平安。', '谢谢你，也祝你一切都好。'],
}

/** To all other words, to pictures and to voices. Each fits a joke, an accident and a death, whatever came before. */
export const laterWords = [
  '看到你的消息了，忙完就来陪你聊。急事别等我回。',
  '你发的我都会好好看，晚一点回你。急事别等我。',
  '这会儿走不开，心里记着呢，静下来再说。急的话别等我。',
  '刚看到，回头一句一句慢慢看。急事别等我。',
  '我在呢，就是回得慢。急事别等我。',
  '手上正忙，空下来从头看。着急的事别等我回。',
  '想好好回你，这会儿只来得及说一句：急事别等我。',
  '在外面，隔一会儿看一次手机，你发的都会看到。急事别等我。',
  '收到，等我坐下来好好回你。急的话别等我。',
]
