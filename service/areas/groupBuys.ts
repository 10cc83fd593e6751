/*
 * Shows group buys and lets people vote for one or claim one as its keeper. The group objects are
 * shared state: a vote or a claim changes them directly, and the next listing shows it. Lists and
 * details both build on anyGroup for the numbers they have in common.
 */
import type {
  claimGroupBuy,
  getGroupBuy,
  getGroupBuys,
  voteForGroupBuy,
  WireGroupBuy,
  WireGroupGoods,
} from '@/api/groupBuys'
import type { SentBy } from '@/common/ajax'
import { anHour } from '@/common/dates'
import { fromCents } from '@/rules/money'
import { type Area, found } from '../common/endpoint.ts'
import { priceOf } from '../subjects/goods.ts'
import { findGroupBuy, type GroupBuy, groupBuysOf, groupStatus } from '../subjects/offers.ts'
import { timeOnWire } from '../common/time.ts'
import type { Person } from '../common/world.ts'

/** By their numbers on the wire. */
const statuses = ['announced', 'running', 'ended']
/**
 * The place in statuses is the number: announced 0, running 1, ended 2.
 */
const statusOnWire = (group: GroupBuy) => statuses.indexOf(groupStatus(group))
/** All guests vote as one. */
const voter = (me?: Person) => me?.id ?? 0

/**
 * Votes are otherVotes plus the people in voters; 40 and 3 make 43.
 */
const anyGroup = ({ id, price, need, otherVotes, voters, keeper }: GroupBuy) => ({
  id,
  price: fromCents(price),
  needNum: need,
  voteNum: otherVotes + voters.size,
  leaderId: keeper ?? null,
})

function groupGoods(group: GroupBuy): WireGroupGoods {
  const { goods, variant, unit, now, start, end } = group
  return {
    ...anyGroup(group),
    nowNum: now,
    sukuId: unit.id,
    startTime: timeOnWire(start),
    endTime: timeOnWire(end),
    defaultV: {
      goodsId: goods.id,
      tasteId: variant.id,
      sukuName: unit.spec,
      oldPrice: fromCents(priceOf(group)),
      status: statusOnWire(group),
    },
  }
}

function groupEntry(group: GroupBuy, me?: Person): WireGroupBuy {
  const { goods, unit, end } = group
  // Whole hours, rounded down but at least 1, even when the end has passed. 90 minutes give 1
  // hour; 50 hours are shown as 2 days with timeType 2.
  const hoursLeft = Math.max(1, Math.floor((end - Date.now()) / anHour))
  const isToday = hoursLeft < 24
  // isReceive asks for me first: otherwise a guest's missing id would equal the missing keeper of
  // an unclaimed group.
  return {
    ...anyGroup(group),
    name: goods.name,
    defaultV: {
      goodsImage: unit.picture,
      oldPrice: fromCents(priceOf(group)),
      type: goods.animals,
      status: statusOnWire(group),
      endTimes: isToday ? hoursLeft : Math.floor(hoursLeft / 24),
      timeType: isToday ? 1 : 2,
      userCheck: group.voters.has(voter(me)),
      isReceive: Boolean(me) && group.keeper === me?.id,
    },
  }
}

const groupBuys: Area = (world) => {
  const groupOf = (id: unknown) => found(findGroupBuy(world, id))

  return {
    '/appGoods/appGoodsSpell': ({ type }: SentBy<typeof getGroupBuys>, me) => ({
      data: groupBuysOf(world)
        .filter(({ list }) => list === Number(type))
        .map((group) => groupEntry(group, me)),
    }),

    '/goods/getGoodsSpellList': () => ({
      data: groupBuysOf(world).map(({ id, goods, price }) => ({ id, name: goods.name, price: fromCents(price) })),
    }),

    '/goods/getGoodsSpell'({ id }: SentBy<typeof getGroupBuy>) {
      const group = groupOf(id)
      const { goods } = group
      return {
        goodsDetail: { id: goods.id, name: goods.name, detailPicture: goods.pictures },
        spellMap: groupGoods(group),
      }
    },

    '/appGoods/appGoodsSpellCheck'({ id }: SentBy<typeof voteForGroupBuy>, me) {
      // voters is a set, so voting again changes nothing, and guests together add one vote, under
      // id 0.
      groupOf(id).voters.add(voter(me))
    },

    '/appGoods/spellReceive'({ id }: SentBy<typeof claimGroupBuy>, me) {
      const group = groupOf(id)
      if (!me || me.level < 3) return { code: 201, message: '等级达到3级才能认领哦' }
      if (group.keeper) return { code: 202, message: '已经有人认领了' }
      // One person may keep one group at a time. This check and those above must come before the
      // assignment, which nothing here undoes.
      if (groupBuysOf(world).some(({ keeper }) => keeper === me.id))
        return { code: 203, message: '你已经认领了其他拼单' }
      group.keeper = me.id
      return { code: 200 }
    },
  }
}

export default groupBuys
