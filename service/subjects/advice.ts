import { type PetKind, petKinds, readPetKind } from '@/rules/pets'
import { additions, firstAdvice, laterAdvice } from '../demo/signs.ts'
import {
  animals,
  anyAnimal,
  bodies,
  doubts,
  everyday,
  farewell,
  fillers,
  illness,
  laughter,
  praise,
  purchases,
  thanks,
} from '../demo/worries.ts'
import { inTurn } from '../common/inTurn.ts'
import type { KeptPet } from './pets.ts'

/** Which animal it is about, as far as that is known. Where the words name a small one besides, it may be any. */
function kindOf(words: string, patient?: Pick<KeptPet, 'petType'>): PetKind | 'any' | undefined {
  const named = petKinds.filter((kind) => animals[kind].test(words))
  if (!patient) return named.length > 1 ? 'any' : named[0]
  const own = readPetKind(patient.petType)
  return own !== 'other' && named.includes('other') ? 'any' : own
}

/** The next of these lines, by what somebody has said: he doesn't repeat himself at once. */
export const nextOf = (lines: string[], said: string[]) =>
  inTurn(lines, said.filter((each) => lines.some((line) => each.startsWith(line))).length)

/** With what is right to add to these words. */
export const completed = (answer: string, words: string) =>
  [answer, ...additions.filter(([told]) => told.test(words)).map(([, more]) => more)].join('\n')

/**
 * What a doctor answers, by what he has said before. None of it rests on having understood: the signs of an emergency
 * come first and whole, and all that follows leads back to them.
 */
export function adviceOn(words: string, patient?: Pick<KeptPet, 'petType'>, said: string[] = []) {
  const kind = kindOf(words, patient)
  const fitting = kind ? [kind, 'any' as const] : [...petKinds, 'any' as const]
  const isTold = said.some((each) => fitting.some((known) => each.startsWith(firstAdvice(known))))
  return completed(isTold ? nextOf(laterAdvice, said) : firstAdvice(kind ?? 'any'), words)
}

/** "怕不怕" and "能去不" deny nothing, and "吐吐" may be a name. */
const plain = (words: string, names: string[] = []) =>
  names.reduce((text, name) => text.replaceAll(name, '它'), words).replace(/(.)[不没]\1|不(?=\P{L}*$)/gu, '$1')

const isAboutAnimal = (words: string) => [anyAnimal, ...Object.values(animals)].some((name) => name.test(words))

/**
 * Whether somebody worries about an animal, by what was answered before. It may be ill where nobody says that it is
 * well, and whoever was sent to a hospital goes on about that until he thanks.
 */
export function worryIn(said: string, names: string[], before = ''): 'clear' | 'possible' | undefined {
  const words = plain(said, names)
  const isSent = before.includes('医院')
  const isOwn = words.includes('我') && !/[他她]/.test(words)
  const isMeant = isSent || isAboutAnimal(words) || (bodies.test(words) && !isOwn)
  if (farewell.test(words)) return
  if (illness.test(words)) return 'clear'
  if (!isMeant || isClosing(words)) return
  if (doubts.test(words)) return 'clear'
  if (praise.test(words)) return isSent ? 'possible' : undefined
  if (isSent) return 'clear'
  if (bodies.test(words)) return laughter.test(words) ? 'possible' : 'clear'
  return seemsWell(words) ? undefined : 'possible'
}

/** Nothing that somebody says sounds like a worry, and something does like a good day. */
export function seemsWell(said: string, names?: string[]) {
  const words = plain(said, names)
  const hasAny = (...patterns: RegExp[]) => patterns.some((pattern) => pattern.test(words))
  return hasAny(praise, laughter, everyday) && !hasAny(illness, doubts, bodies)
}

/** Whether the help desk is asked about an illness, and not about goods. */
export const isForDoctor = (words: string, names: string[]) =>
  worryIn(words, names) === 'clear' && (illness.test(words) || !purchases.test(words))

/** Whether somebody whom the help desk has sent to a doctor still speaks of that. */
export const isStillForDoctor = (words: string) => !isClosing(words) && (words.includes('药') || !purchases.test(words))

/** Thanks and agreement, and not a word besides. */
export function isClosing(words: string) {
  const others = words.replace(fillers, '')
  return others.search(thanks) >= 0 && !/\p{L}/u.test(others.replace(thanks, ''))
}
