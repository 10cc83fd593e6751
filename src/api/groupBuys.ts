import type { Id, Goods } from './goods'
import { ajax } from '@/common/ajax'
import { inOnePage } from '@/common/readAs'
import { userId } from '@/common/session'

/** A goods that gets cheap once enough people buy it. */
export interface GroupBuy {
  id: number
  name: string
  /** In yuan. */
  price: number
  needNum: number
  voteNum: number
  /** Who claimed it. */
  leaderId: number | string | null
  defaultV: GroupState
}

export interface GroupState {
  goodsImage: string
  oldPrice: number
  /** 1 for dogs, 2 for cats, 3 for both. */
  type: number
  /** 0 not started, 1 running, 2 ended. */
  status: number
  endTimes: number
  /** 1 counts `endTimes` in hours; all others in days. */
  timeType: number
  userCheck: boolean
  isReceive: boolean
}

/** 1 this week's, 2 those wished for, 3 those that wait for a keeper. */
export type GroupList = 1 | 2 | 3

export const getGroupBuys = (type: GroupList) =>
  inOnePage(
    ajax.post<{ data: GroupBuy[] }>('/appGoods/appGoodsSpell', {
      pageSize: 10,
      pageNo: 1,
      condition: '',
      type,
      userId: userId() ?? '',
    }),
  )

export const voteForGroupBuy = (id: Id) => ajax.post('/appGoods/appGoodsSpellCheck', { id, userId: userId() ?? '' })

/** 200 accepted, 201 the conditions are not met; all others: the person keeps another one already. */
export const claimGroupBuy = (id: Id) =>
  ajax.post<{ code: number; message?: string }>('/appGoods/spellReceive', { id, userId: userId() ?? '' })

export interface GroupGoods extends GroupBuy {
  nowNum: number
  sukuId: number
  startTime: string
  endTime: string
  defaultV: GroupState & { goodsId: number; tasteId: number; sukuName: string }
}

export const getGroupBuy = (id: Id) =>
  ajax.post<{ goodsDetail: Pick<Goods, 'id' | 'name' | 'detailPicture'>; spellMap: GroupGoods }>(
    '/goods/getGoodsSpell',
    { id },
  )

/** The running group buys; the page that asks shows none of them yet. */
export const getRunningGroupBuys = () => ajax.post('/goods/getGoodsSpellList')
