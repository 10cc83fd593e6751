import { type Cents, yuan } from '@/rules/money'
import { partOf } from '@/rules/prices'
import { toOwnBalance } from '../demo/answers.ts'
import { notify } from './notices.ts'
import { give } from './purse.ts'
import { kept, type Person, type World } from '../common/world.ts'

/** Opens the app where a friend registers in somebody's name. */
export const invitationLink = ({ address }: World, { id }: Person) =>
  `${address}/#/pages/dropService/onShare/onShare?userId=${id}`

/** Those who have registered here, each with who has invited him, once that is known. */
const newcomers = kept(() => new Map<Person, Person | undefined>())

export const noteNewcomer = (world: World, person: Person) => void newcomers(world).set(person, undefined)

/** The first invitation that a newcomer opens is the one that has brought him. */
export function noteInvitation(world: World, guest: Person, owner: Person) {
  const invited = newcomers(world)
  if (guest === owner || !invited.has(guest) || invited.get(guest)) return
  invited.set(guest, owner)
  notify(world, { to: owner.id, kind: 'service', title: `${guest.name}接受了您的邀请`, content: '谢谢您的邀请' })
}

/** What a friend stores brings this part of it to who has invited him. */
const commission = 0.05

export function rewardInviter(world: World, guest: Person, price: Cents) {
  const owner = newcomers(world).get(guest)
  if (!owner) return
  const reward = partOf(price, commission)
  give(world, owner, { commission: reward }, '好友储值奖励')
  const title = `收到佣金${yuan(reward, { short: true })}`
  const content = `${guest.name}储值了，谢谢您的邀请。${toOwnBalance}。`
  notify(world, { to: owner.id, kind: 'system', title, content })
}
