/*
 * Keeps an invitation per owner for 24 hours and counts up to three friends who help with it. The
 * first endpoint finds or makes the invitation and replies with its id, which the helping endpoint
 * then expects. Both work on the same map, which is kept with the world and has the owners' ids as
 * keys.
 */
import { encode } from 'uqr'
import type { WireInvitation } from '@/api/invitations'
import { type Area, forMembers, found, refuse } from '../endpoint.ts'
import { personById } from '../people.ts'
import { writePng } from '../png.ts'
import { timeOnWire } from '../time.ts'
import { kept, type Person } from '../world.ts'

interface Invitation {
  id: number
  owner: Person
  /** Who has helped, the first one first. */
  helpers: Person[]
  ends: number
}

const needed = 3

const invitations = kept(() => new Map<number, Invitation>())

const invites: Area = (world) => {
  // Gives back the owner's running invitation, the same object that helpers are pushed to, or
  // replaces an ended one, whose helpers are dropped with it.
  function invitationOf(owner: Person) {
    const all = invitations(world)
    const known = all.get(owner.id)
    if (known && known.ends > Date.now()) return known
    // 24 * 3,600,000 milliseconds is one day from the moment of asking.
    const fresh = { id: ++world.lastId, owner, helpers: [], ends: Date.now() + 24 * 3_600_000 }
    all.set(owner.id, fresh)
    return fresh
  }

  return {
    /** `helPId` names the owner; 0 asks for one's own invitation. */
    '/vip/getMyShare'({ helPId }, me): WireInvitation {
      const owner = Number(helPId) ? personById(world, helPId) : (me ?? refuse('token不存在'))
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
    '/vip/shareHelp': forMembers(({ helPId }, me) => {
      const { owner, helpers } = found([...invitations(world).values()].find(({ id }) => id === Number(helPId)))
      if (owner === me) refuse('不能为自己助力')
      if (helpers.includes(me)) refuse('已经助力过了')
      // A fourth friend gets no refusal: the call succeeds and the list stays at three.
      if (helpers.length < needed) helpers.push(me)
    }),

    '/vip/share': forMembers(() => {}),

    /** The picture itself, without an envelope. */
    '/user/getWechatqr': forMembers(async (_, me) => {
      const { data } = encode(`https://lunoria.example/invite/${me.id}`, { border: 2 })
      return new Response(await writePng(data, 12))
    }),
  }
}

export default invites
