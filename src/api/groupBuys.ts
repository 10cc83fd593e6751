import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import {
  codeOf,
  isYes,
  listOf,
  listOrNone,
  type ListPage,
  numberOf,
  readRows,
  recordOf,
  Refused,
  textOf,
} from '@/common/read'
import { readAs } from '@/common/reply'
import { isMe, userId } from '@/common/session'
import { type Cents, toCents } from '@/rules/money'
import { type Animal, readAnimals, type Variant } from './goods'
import { latest, noteChange, noteRecord } from './memory'
import type { WireOrderLine } from './orderLines'

/** Goods that get cheap once enough people buy them. */
interface WireAnyGroup {
  id: number
  /** In yuan. */
  price: number
  needNum: number
  voteNum: number
  /** Who claimed it. */
  leaderId: Id | null
  defaultV: {
    oldPrice: number
    /** 0 not started, 1 running, 2 ended. */
    status: number
  }
}

export interface WireGroupBuy extends WireAnyGroup {
  name: string
  defaultV: WireAnyGroup['defaultV'] & {
    goodsImage: string
    /** 1 for dogs, 2 for cats, 3 for both. */
    type: number
    endTimes: number
    /** 1 counts `endTimes` in hours; all others in days. */
    timeType: number
    userCheck: boolean
    isReceive: boolean
  }
}

const states = ['waiting', 'running', 'ended'] as const

interface AnyGroup {
  id: number
  name: string
  price: Cents
  oldPrice: Cents
  /** How many must buy. */
  needed: number
  votes: number
  /** Missing where the app doesn't know it. */
  state?: (typeof states)[number]
  /** The reader has voted for it. */
  hasVoted: boolean
  /** Who keeps it, and calls the others together. */
  keeper?: Id
}

/** As the lists show it. */
export interface GroupBuy extends AnyGroup {
  picture: string
  animals: Animal[]
  /** The time that is left, in whole hours or days. */
  left: number
  leftUnit: '小时' | '天'
}

const thing = (id: Id) => ({ kind: 'groupBuy', id })

function readAnyGroup(wire: WireAnyGroup, name: string): Omit<AnyGroup, 'hasVoted'> {
  const { id, price, defaultV } = recordOf(wire, 'id', 'price', 'defaultV')
  return {
    id,
    name,
    price: toCents(price),
    oldPrice: toCents(defaultV.oldPrice ?? price),
    needed: numberOf(wire.needNum),
    votes: numberOf(wire.voteNum),
    state: states[defaultV.status],
    keeper: (isYes(wire.leaderId) && wire.leaderId) || undefined,
  }
}

function readGroupBuy(wire: WireGroupBuy): GroupBuy {
  const { name, defaultV } = recordOf(wire, 'name', 'defaultV')
  const group = readAnyGroup(wire, name)
  const hasVoted = isYes(defaultV.userCheck)
  const { votes, keeper } = group
  noteRecord(thing(group.id), { votes, hasVoted, keeper })
  return {
    ...group,
    hasVoted,
    picture: textOf(defaultV.goodsImage),
    animals: readAnimals(defaultV.type),
    left: numberOf(defaultV.endTimes),
    leftUnit: codeOf(defaultV.timeType) === 1 ? '小时' : '天',
  }
}

/** A group buy with what the reader has done since it was loaded. */
export const latestGroupBuy = <Group extends AnyGroup>(group: Group) => latest(thing(group.id), group)

/** In the order of their numbers on the wire, which begin with 1. */
const groupLists = ['running', 'wished', 'unclaimed'] as const

export type GroupList = (typeof groupLists)[number]

export const getGroupBuys = (list: GroupList) =>
  ajax.post(
    '/appGoods/appGoodsSpell',
    { pageSize: 10, pageNo: 1, condition: '', type: groupLists.indexOf(list) + 1, userId: userId() ?? '' },
    ({ data }: { data: WireGroupBuy[] }): ListPage<GroupBuy> => ({
      rows: readRows(listOf(data), readGroupBuy),
      pages: 1,
    }),
  )

export const voteForGroupBuy = ({ id, votes }: AnyGroup) =>
  ajax.post('/appGoods/appGoodsSpellCheck', { id, userId: userId() ?? '' }, () =>
    noteChange(thing(id), { votes: votes + 1, hasVoted: true }),
  )

const refusals: Record<number, string> = { 201: '还没有达到认领条件哦' }

export const claimGroupBuy = ({ id }: AnyGroup) =>
  ajax.post('/appGoods/spellReceive', { id, userId: userId() ?? '' }, (reply: { code: number; message?: string }) => {
    const { code, message } = recordOf(reply, 'code')
    if (codeOf(code) !== 200) throw new Refused(message || (refusals[code] ?? '你已经认领了其他拼单'))
    noteChange(thing(id), { keeper: userId() })
  })

export interface WireGroupGoods extends WireAnyGroup {
  nowNum: number
  sukuId: number
  startTime: string
  endTime: string
  defaultV: WireAnyGroup['defaultV'] & { goodsId: number; tasteId: number; sukuName: string }
}

export interface GroupGoods extends AnyGroup {
  goodsId: number
  /** The goods whose flavours and pictures are shown. */
  shownGoodsId: number
  variantId: number
  unitId: number
  spec: string
  /** The goods' detail pictures. */
  pictures: string[]
  bought: number
  starts: string
  ends: string
}

/** `hasVoted`: only the list of wishes tells that. */
export const getGroupBuy = (id: Id, { hasVoted = false } = {}) =>
  ajax.post(
    '/goods/getGoodsSpell',
    { id },
    (reply: {
      goodsDetail: { id: number; name: string; detailPicture: string[] }
      spellMap: WireGroupGoods
    }): GroupGoods => {
      const goods = recordOf(reply.goodsDetail, 'id', 'name')
      const wire = recordOf(reply.spellMap)
      return {
        ...readAnyGroup(wire, goods.name),
        hasVoted,
        goodsId: wire.defaultV.goodsId ?? goods.id,
        shownGoodsId: goods.id,
        variantId: wire.defaultV.tasteId,
        unitId: wire.sukuId,
        spec: textOf(wire.defaultV.sukuName),
        pictures: listOrNone(goods.detailPicture),
        bought: numberOf(wire.nowNum),
        starts: wire.startTime,
        ends: wire.endTime,
      }
    },
  )

/** After a lost answer: gives something if the reader has voted, or claimed it. Its cards then show it too. */
export const findGroupSupport = (id: Id, kind: 'vote' | 'claim') =>
  readAs(getGroupBuys(kind === 'vote' ? 'wished' : 'unclaimed'), ({ rows }) => {
    const { votes, hasVoted, keeper } = rows.find((group) => group.id === id) ?? {}
    if (!(kind === 'vote' ? hasVoted : isMe(keeper))) return
    noteChange(thing(id), { votes, hasVoted, keeper })
    return true as const
  })

/** For the checkout: one piece at the price of many. */
export const groupLine = (group: GroupGoods, variant?: Variant): WireOrderLine => ({
  goodsId: group.goodsId,
  tasteId: group.variantId,
  sukuId: group.unitId,
  name: group.name,
  goodsUrl: variant?.thumbnail,
  shoppingType: 1,
  num: 1,
  isServicesGoods: 2,
  picture: group.pictures,
  tasteName: variant?.name,
  des: group.spec,
  spellPrice: group.price / 100,
  spellId: group.id,
  orderType: 3,
  goodsType: 1,
})

/** The running group buys; the page that asks shows none of them yet. */
export const askRunningGroupBuys = () => ajax.post('/goods/getGoodsSpellList')
