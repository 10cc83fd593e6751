import { aMinute } from '@/common/dates'
import { refuse } from '../common/endpoint.ts'
import { kept, type World } from '../common/world.ts'

/** The phone company's word on whose number is in a device, and the devices whose number has been read from it. */
const proofs = kept(() => ({ byToken: new Map<string, string>(), read: new Map<string, number>() }))

const lasts = 10 * aMinute

export function issueProof(world: World, phone: string) {
  const token = crypto.randomUUID()
  proofs(world).byToken.set(token, phone)
  return token
}

/** The number behind a proof. */
export const provenPhone = (world: World, token: string) =>
  proofs(world).byToken.get(token) ?? refuse('本机号码校验失败')

/** Gives the number behind a proof. From now on it signs in on this device, a little while. */
export function takeProof(world: World, token: string, device = '') {
  const phone = provenPhone(world, token)
  proofs(world).read.set(`${device}/${phone}`, Date.now())
  return phone
}

export const isProven = (world: World, phone: string, device = '') =>
  Date.now() < (proofs(world).read.get(`${device}/${phone}`) ?? 0) + lasts
