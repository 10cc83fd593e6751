/*
 * Keeps an invitation per owner for just under a day, gathers the friends who help with it, and
 * rewards the owner with a coupon once enough have done so. Asking for an invitation finds or
 * makes it, and its reply carries the id by which a friend then helps. The invitations lie in a
 * map that is kept with the world, under the owner's id, so a new one takes the place of its
 * forerunner. The other two endpoints change nothing in that map.
 */
import { encode } from 'uqr'
import type { getInvitation, helpInvitation, WireInvitation } from '@/api/invitations'
import type { SentBy } from '@/common/ajax'
import { helpersNeeded } from '@/rules/invitations'
import { type Area, forSignedIn, found, refuse } from '../common/endpoint.ts'
import { invitationLink, noteInvitation } from '../subjects/invitations.ts'
import { notify } from '../subjects/notices.ts'
import { personById } from '../subjects/people.ts'
import { writePng } from '../common/png.ts'
import { newCoupon, purseOf } from '../subjects/purse.ts'
import { inDays, timeOnWire } from '../common/time.ts'
import { kept, type Person } from '../common/world.ts'

interface Invitation {
  /**
   * Drawn from the world's common counter. The map's key is the owner's id instead, and the two
   * must not be mixed up.
   */
  id: number
  owner: Person
  /** Who has helped, the first one first. */
  helpers: Person[]
  ends: number
}

const invitations = kept(() => new Map<number, Invitation>())

const invitationArea: Area = (world) => {
  function invitationOf(owner: Person) {
    const all = invitations(world)
    const known = all.get(owner.id)
    // Once the end has passed, the next request makes a new invitation with another id and no
    // helpers, so help doesn't add up across days.
    if (known && known.ends > Date.now()) return known
    // Its countdown tells no days: with a whole one left, it would begin at nothing.
    const fresh = { id: ++world.lastId, owner, helpers: [], ends: inDays(1) - 1000 }
    all.set(owner.id, fresh)
    return fresh
  }

  return {
    /** `helPId` names the owner; 0 asks for one's own invitation. */
    '/vip/getMyShare'({ helPId }: SentBy<typeof getInvitation>, me): WireInvitation {
      // Somebody else's invitation can be seen without signing in; one's own needs `me`.
      const owner = Number(helPId) ? personById(world, helPId) : (me ?? refuse('token不存在'))
      if (me) noteInvitation(world, me, owner)
      const { id, helpers, ends } = invitationOf(owner)
      return {
        id,
        userid: owner.id,
        head: owner.head,
        help: helpers.map(({ head }) => ({ headUrl: head })),
        overTime: timeOnWire(ends),
      }
    },

    /** Here `helPId` names the invitation. */
    '/vip/shareHelp': forSignedIn(({ helPId }: SentBy<typeof helpInvitation>, me) => {
      const { owner, helpers } = found([...invitations(world).values()].find(({ id }) => id === Number(helPId)))
      if (owner === me) refuse('不能为自己助力')
      if (helpers.includes(me)) refuse('已经助力过了')
      if (helpers.length === helpersNeeded) refuse('好友已经集满助力了，谢谢你')
      helpers.push(me)
      // Just the call that brings the count to `helpersNeeded` gets past this line. Since a full
      // invitation refuses further helpers above, the coupon is given once for an invitation.
      if (helpers.length < helpersNeeded) return
      const coupon = { kind: 'service', name: '好友助力券', worth: 0.75 } as const
      purseOf(world, owner).coupons.push(newCoupon(world, coupon, inDays(30)))
      // The text spells out three friends, 7.5折 and 30 days, so it has to change together with
      // `helpersNeeded`, `worth` and `inDays(30)`.
      notify(world, {
        to: owner.id,
        kind: 'service',
        title: '优惠券已到账：上门服务7.5折',
        content: '三位好友都助力了，30天内可用。',
      })
    }),

    '/vip/share': forSignedIn(() => {}),

    /** The picture itself, without an envelope. */
    '/user/getWechatqr': forSignedIn(async (_, me) => {
      const { data } = encode(invitationLink(world, me), { border: 2 })
      return new Response(await writePng(data, 12))
    }),
  }
}

export default invitationArea
