import { aMinute } from '@/common/dates'
import { smsCode } from '../demo/people.ts'
import { refuse } from '../common/endpoint.ts'
import { kept, keptForEach, type Person, type World } from '../common/world.ts'
import { endSignIns } from './people.ts'

const allowed = 5
const minutes = 10

const triesOf = kept(() => new Map<string, number[]>())

/** Notes that somebody tries something, and refuses it where he has done so too often. */
export function countTry(world: World, what: string) {
  const tries = recentTries(world, what)
  tries.push(Date.now())
  triesOf(world).set(what, tries)
}

function recentTries(world: World, what: string) {
  const tries = (triesOf(world).get(what) ?? []).filter((time) => time > Date.now() - minutes * aMinute)
  return tries.length < allowed ? tries : refuse(`尝试次数过多，请${minutes}分钟后再试`)
}

/** Tells whether somebody knows a secret. Whoever has guessed too often isn't told, even if he is right. */
export function knows(world: World, secret: string, isRight: boolean) {
  recentTries(world, secret)
  if (!isRight) countTry(world, secret)
  return isRight
}

/** Where somebody has signed in before. */
export const devicesOf = keptForEach(() => new Set<string>())

/**
 * A phone number, and who tries something with it. Its owner, by his sign-in or on a device of his, counts for himself:
 * whatever others try, all of them together, doesn't keep him out.
 */
export function triedBy(world: World, phone: string, by = '') {
  const owner = world.people.find((person) => phone && person.phone === phone)
  const isOwner = owner && (world.tokens.get(by) === owner || devicesOf(world, owner).has(by))
  return isOwner ? `${phone} by ${by}` : phone
}

/** `by` is the sign-in, or the device, of whoever tells it. */
export const hasSmsCode = (world: World, phone: string, code?: string, by?: string) =>
  knows(world, `code of ${triedBy(world, phone, by)}`, code === smsCode)

export const hasPassword = (
  world: World,
  { phone, password }: { phone: string; password: string },
  told?: string,
  by?: string,
) => knows(world, `password of ${triedBy(world, phone, by)}`, Boolean(password) && password === told)

/** Whoever tried was wrong about the password before. All sign-ins end but the one that has set the new one. */
export function renewPassword(world: World, me: Person, password: string, token?: string) {
  const tries = triesOf(world)
  const before = `password of ${me.phone}`
  for (const what of tries.keys()) if (what === before || what.startsWith(`${before} by `)) tries.delete(what)
  me.password = password
  endSignIns(world, me, token)
}
