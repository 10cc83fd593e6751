import { aDay } from '@/common/dates'
import { memberDayAt } from '@/rules/memberDay'
import type { Cents } from '@/rules/money'
import { type Goods, wholeCans } from './goods.ts'
import { dayStart } from '../common/time.ts'

/** What is left of a price on member day. */
const factor = 0.8

/** Each third of the pet food in its turn: its numbers follow each other. */
const turns = 3

const isMemberDay = () => memberDayAt(new Date()).isToday

/** The number of today's member day or the next one. */
function memberDayNumber() {
  const now = new Date()
  const { isToday, next } = memberDayAt(now)
  return Math.floor((isToday ? dayStart(now) : next.getTime()) / (7 * aDay))
}

const isIn = ({ id, shelf }: Goods, number: number) => shelf === 'petFood' && id % turns === number % turns

export const carnivalPrice = (price: Cents) => wholeCans(price * factor)

/** What is cheaper on the member day that is on or comes next, on the one that hasn't begun, and what was on the last one. */
export const memberDayGoods = {
  present: (goods: Goods) => isIn(goods, memberDayNumber()),
  next: (goods: Goods) => isIn(goods, memberDayNumber() + Number(isMemberDay())),
  past: (goods: Goods) => isIn(goods, memberDayNumber() - 1),
}

export const isCarnival = (goods: Goods) => isMemberDay() && memberDayGoods.present(goods)
