import { keysOf } from '@/common/keysOf'
import { plainLetters } from '@/common/typed'
import { type AnimalKind, fillers, kinds, leads, listOf, particles, same } from './words.ts'

/** What something is looked for by. */
export interface Findable {
  name: string
  /** What else is written there. Short ones, such as labels, are known as words wherever somebody says them. */
  texts: string[]
  /** The kinds of animals that it is for. What is about animals names them itself. */
  serves?: AnimalKind[]
}

/** Something that was said, with all the ways in which it may be written. */
interface Word {
  said: string
  forms: string[]
  /** The kind of animal that it names. */
  kind?: AnimalKind
  isKnown: boolean
}

/** However somebody types it. Shops write another word for dogs: "犬粮". */
const plain = (text: string) => plainLetters(text).replaceAll('犬', '狗')
const wordsOf = (list: string) => listOf(plain(list))

const formsOf = new Map<string, string[]>()
const kindOf = new Map<string, AnimalKind>()

const learn = (said: string[], found: string[]) =>
  said.forEach((word) => formsOf.set(word, [...new Set([word, ...(formsOf.get(word) ?? []), ...found])]))

const groups = same.map(wordsOf)
for (const group of groups) learn(group, group)
for (const [said, found] of leads)
  for (const word of wordsOf(said)) learn(groups.find((group) => group.includes(word)) ?? [word], wordsOf(found))
for (const kind of keysOf(kinds)) {
  const [names = [], members = []] = kinds[kind].map(wordsOf)
  learn(names, [...names, ...members])
  learn(members, [])
  for (const word of [...names, ...members]) kindOf.set(word, kind)
}

/** Within other words, few single characters still mean the same: "狗窝", "眼病". */
const isStem = (word: string) => word.length > 1 || '猫狗病'.includes(word)

const segmenter = new Intl.Segmenter('zh', { granularity: 'word' })

/** The words of what somebody says, the known ones first; the same ones may stand in the midst of a sentence. */
function readWords(said: string, labels: string[] = []): Word[] {
  let rest = plain(said)
  const known = [...new Set([...formsOf.keys(), ...labels, ...listOf(fillers)])]
    .filter((word) => isStem(word) && rest.includes(word))
    .sort((one, other) => other.length - one.length)
    .filter((word) => {
      const isThere = rest.includes(word)
      rest = rest.replaceAll(word, ' ')
      return isThere
    })
  // A compound may be written with something in between: "生日蛋糕" as "生日小蛋糕".
  const others = [...segmenter.segment(rest)].flatMap(({ segment }) => segment.match(/^..(?=..$)|.+/gu) ?? [])
  // "成犬" alone or beside dry food is what such a dog eats; beside other words it is a dog like any other.
  return [...known, ...others]
    .filter((word) => !/^[\p{P}\s]*$/u.test(word) && !listOf(fillers).includes(word) && !particles.includes(word))
    .map((word, _, words) => (words.length > 1 && !/(?<!湿)粮/.test(said) ? word.replace(/^成年?狗$/, '狗') : word))
    .map((word) => ({
      said: word,
      forms: formsOf.get(word) ?? [word],
      kind: kindOf.get(word),
      isKnown: known.includes(word),
    }))
}

/** Whether anything of it tells one thing from another. */
export const narrowsDown = (said: string) => readWords(said).length > 0

/** The kinds of animals that somebody names. */
export const animalsIn = (said: string) => [...new Set(readWords(said).flatMap(({ kind }) => kind ?? []))]

/** Whether he names an animal, and nothing that one buys or does for it: it may be ill. */
export function mayBeIll(said: string) {
  const words = readWords(said)
  return words.some(({ kind }) => kind) && words.every(({ kind, isKnown }) => kind || !isKnown)
}

/** Whoever looks for "100" doesn't mean "1001". */
const holds = (text: string, word: string) =>
  /^\d+$/.test(word) ? text.split(/\D+/).includes(word) : text.includes(word)

/** How near something is to a word; 0: it's about something else. */
function nearness({ name, texts, serves }: Findable, { said, forms, kind }: Word) {
  const isIn = (text: string) => forms.some((form) => holds(text, form))
  if (kind && serves && !serves.includes(kind)) return 0
  if (holds(name, said)) return 4
  if (isIn(name)) return 3
  if (texts.some((text) => holds(text, said))) return 2
  return Number(texts.some(isIn) || Boolean(kind && serves))
}

/**
 * What fits the words of a search, the nearest first. People don't know how things are called, and tell more than they
 * look for: where nothing has all of their words, the most of those count that have a meaning.
 */
export function search<Row>(rows: Row[], said: string, read: (row: Row) => Findable): Row[] {
  if (!said.trim()) return [...rows]
  const whole = plain(said.trim())
  const all = rows.map((row) => {
    const { name, texts, serves } = read(row)
    return { row, about: { name: plain(name), texts: texts.map(plain), serves } }
  })
  const labels = all.flatMap(({ about }) => about.texts).filter(({ length }) => length > 1 && length < 7)
  const words = readWords(said, labels)

  /** Those of an animal that is named with the most of these words, if they have any. */
  function findBy(wanted: Word[]) {
    const rated = all
      .map(({ row, about }) => ({ row, about, near: wanted.map((word) => nearness(about, word)) }))
      .filter(({ near }) => wanted.every(({ kind }, place) => !kind || near[place]))
      .map(({ row, about, near }) => ({
        row,
        held: near.filter(Boolean).length,
        near: near.reduce((sum, each) => sum + each, about.name.includes(whole) ? 9 : 0),
      }))
    const most = Math.max(0, ...rated.map(({ held }) => held))
    const found = rated.filter(({ held }) => held === most).sort((one, other) => other.near - one.near)
    return { most, rows: found.map(({ row }) => row) }
  }

  const exact = findBy(words)
  if (exact.most === words.length) return exact.rows
  const known = findBy(words.filter(({ isKnown, kind }) => isKnown || kind))
  // What is true of all of them tells nothing of a name that nobody has.
  const isTelling = known.most > words.filter(({ kind }) => kind).length && known.rows.length < rows.length
  return isTelling ? known.rows : []
}
