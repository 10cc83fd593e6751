import { ajax } from '@/common/ajax'
import { dotDate } from '@/common/dates'
import type { Id } from '@/common/id'
import {
  listOrNone,
  numberOf,
  pageOf,
  readRows,
  recordOf,
  rowsOf,
  textOf,
  type WireList,
  type WirePage,
} from '@/common/read'
import { type Cents, toCents } from '@/rules/money'

declare module '@/common/storage' {
  interface StoredValues {
    /** What the shop of once cards says of the stored value until it has asked for it, in yuan. */
    userCard: { money: number }
  }
}

export interface WireCardOnSale {
  cardName: string
  url: string
  suku: { id: Id; picture: string; remarks: string; price: number | string; oldPrice: number | string }[]
}

/** One of several numbers of visits that a card is sold with. */
interface CardChoice {
  id: Id
  /** Both are pictures: what it is, and what it brings. */
  picture: string
  details: string
  price: Cents
  oldPrice: Cents
}

interface CardOnSale {
  name: string
  picture: string
  choices: CardChoice[]
}

export const getCardsOnSale = () =>
  ajax.post('/goods/getCardShop', {}, (wire: WireList<WireCardOnSale>) =>
    readRows(rowsOf(wire), ({ cardName, url, suku }): CardOnSale => ({
      name: textOf(cardName),
      picture: textOf(url),
      choices: readRows(listOrNone(suku), (choice) => ({
        id: recordOf(choice, 'id').id,
        picture: textOf(choice.picture),
        details: textOf(choice.remarks),
        price: toCents(choice.price),
        oldPrice: toCents(choice.oldPrice),
      })),
    })),
  )

export interface WireOnceCard {
  id: Id
  goodsId: Id
  mianPicture: string
  mainName: string
  des?: string
  balance: number
  overTime: string
}

/** A card with a number of visits for one service at home. */
export interface OnceCard {
  id: Id
  goodsId: Id
  picture: string
  name: string
  description: string
  visitsLeft: number
  /** As 2023.6.30. */
  lastDay: string
}

/** The reader's own cards: those that can be used, or those that can't any more. */
export const getOnceCards = ({ inForce }: { inForce: boolean }) =>
  ajax.post('/user/getMyCoupon', { type: 2, state: 2, isDel: inForce ? 1 : 2 }, (wire: WireList<WireOnceCard>) =>
    readRows(rowsOf(wire), (card): OnceCard => ({
      id: recordOf(card, 'id').id,
      goodsId: card.goodsId,
      picture: textOf(card.mianPicture),
      name: textOf(card.mainName),
      description: textOf(card.des),
      visitsLeft: numberOf(card.balance),
      lastDay: card.overTime ? dotDate(card.overTime) : '',
    })),
  )

export interface WireCardChange {
  createTime: string
  changeNum: number
  remarks: string
  /** 2: it doesn't count any more. */
  delFlag: number
}

export interface CardChange {
  /** YYYY-MM-DD HH:mm:ss */
  time: string
  /** Visits; negative where they were spent. */
  change: number
  text: string
  isVoid: boolean
}

export const getCardLog = (id: Id, pageNo: number) =>
  ajax.post('/user/getMyCardLog', { id, pageSize: 10, pageNo }, (wire: WirePage<WireCardChange>) => {
    const { rows } = pageOf(({ createTime, changeNum, remarks, delFlag }: WireCardChange): CardChange => ({
      time: textOf(createTime),
      change: numberOf(changeNum),
      text: textOf(remarks),
      isVoid: Number(delFlag) === 2,
    }))(wire)
    // The service doesn't tell; a page that isn't full is the last one.
    return { rows, pages: rows.length < 10 ? pageNo : undefined }
  })
