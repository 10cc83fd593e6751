import type { Coupon, Movement, OnceCard } from '../purse.ts'
import type { Person, World } from '../world.ts'
import { isDemoPerson } from './people.ts'

const day = 86_400_000

const coupons: [kind: Coupon['kind'], name: string, worth: number, daysLeft: number, used?: boolean][] = [
  ['service', '上门服务立减20元', 20, 14],
  ['service', '上门洗护八八折', 0.88, -3],
  ['postage', '新人包邮券', 10, -30, true],
]
/** What members receive each month. */
const memberCoupons: typeof coupons = [
  ['postage', '会员包邮券', 10, 21],
  ['postage', '会员包邮券', 10, 52],
]

const movements: [currency: Movement['currency'], amount: number, name: string, daysAgo: number][] = [
  ['stamps', 60, '每日签到', 1],
  ['money', -48, '上门喂养服务', 5],
  ['grain', 128, '购物赠送', 8],
  ['money', 88, '余额储值', 12],
  ['commission', 36.5, '好友首单奖励', 16],
  ['stamps', 200, '新人礼包', 40],
]

export function demoCoupons(person: Person, world: World): Coupon[] {
  if (!isDemoPerson(person)) return []
  return [...(person.isMember ? memberCoupons : []), ...coupons].map(([kind, name, worth, daysLeft, used = false]) => ({
    id: ++world.lastId,
    kind,
    name,
    worth,
    ends: Date.now() + daysLeft * day,
    used,
  }))
}

export const demoMovements = (person: Person): Movement[] =>
  isDemoPerson(person)
    ? movements.map(([currency, amount, name, daysAgo]) => ({
        currency,
        amount,
        name,
        time: Date.now() - daysAgo * day,
      }))
    : []

export function demoOnceCards(person: Person, world: World): OnceCard[] {
  if (!isDemoPerson(person)) return []
  return [
    {
      id: ++world.lastId,
      goodsId: 1111111,
      name: '上门洗澡次卡',
      description: '小型犬、猫咪通用，含洗澡、吹干、梳毛',
      picture: '/content/pictures/bathtub_soap-2-16x9.png',
      uses: 3,
      ends: Date.now() + 120 * day,
      log: [
        { change: -1, name: '上门洗澡服务', time: Date.now() - 9 * day },
        { change: 4, name: '购买次卡', time: Date.now() - 30 * day },
      ],
    },
  ]
}
