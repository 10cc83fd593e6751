import { aDay, dateFields } from '@/common/dates'
import type { Cents } from '@/rules/money'
import { type Goods, wholeCans } from './goods.ts'
import { dayStart } from './time.ts'

const wednesday = 3
/** What is left of a price on member day. */
const factor = 0.8

/** Each third of the pet food in its turn: its numbers follow each other. */
const turns = 3

/** Every Wednesday is member day. This is the number of today's or the next one. */
function memberDayNumber() {
  const today = dateFields(Date.now()).weekday
  const date = dayStart(Date.now()) + ((wednesday - today + 7) % 7) * aDay
  return Math.floor(date / (7 * aDay))
}

const isMemberDay = () => dateFields(Date.now()).weekday === wednesday

const isIn = ({ id, sort }: Goods, number: number) => sort === 'petFood' && id % turns === number % turns

export const carnivalPrice = (price: Cents) => wholeCans(price * factor)

/** What is cheaper on the member day that is on or comes next, on the one that hasn't begun, and what was on the last one. */
export const memberDayGoods = {
  present: (goods: Goods) => isIn(goods, memberDayNumber()),
  next: (goods: Goods) => isIn(goods, memberDayNumber() + Number(isMemberDay())),
  past: (goods: Goods) => isIn(goods, memberDayNumber() - 1),
}

export const isCarnival = (goods: Goods) => isMemberDay() && memberDayGoods.present(goods)
