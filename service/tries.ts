import { smsCode } from './demo/people.ts'
import { refuse } from './endpoint.ts'
import { kept, type World } from './world.ts'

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
  const tries = (triesOf(world).get(what) ?? []).filter((time) => time > Date.now() - minutes * 60_000)
  return tries.length < allowed ? tries : refuse(`尝试次数过多，请${minutes}分钟后再试`)
}

/** Tells whether somebody knows a secret. Whoever has guessed too often isn't told, even if he is right. */
export function knows(world: World, secret: string, isRight: boolean) {
  recentTries(world, secret)
  if (!isRight) countTry(world, secret)
  return isRight
}

export const hasSmsCode = (world: World, phone: string, code?: string) =>
  knows(world, `code of ${phone}`, code === smsCode)

export const hasPassword = (world: World, { phone, password }: { phone: string; password: string }, told?: string) =>
  knows(world, `password of ${phone}`, Boolean(password) && password === told)
