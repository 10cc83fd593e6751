import type { Coupon, Movement, OnceCard } from '../purse.ts'
import type { Person, World } from '../world.ts'
import { onceCards } from './membership.ts'
import { isDemoPerson } from './people.ts'
import { demoDoctor, demoRedemptions } from './redemptions.ts'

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

type MovementSketch = [
  currency: Movement['currency'],
  amount: number,
  name: string,
  daysAgo: number,
  kind?: Movement['kind'],
]

const movements: MovementSketch[] = [
  ['money', -48, '宠物喂养', 2, 'service'],
  ['money', -128.5, '上门洗澡', 6, 'service'],
  ['money', 88, '上门遛狗退款', 9, 'refund'],
  ['money', -88, '上门遛狗', 11, 'service'],
  ['money', -99, '喂养30分钟次卡', 24],
  ['money', -184.5, '上门洗澡', 39, 'service'],
  ['money', 500, '储值', 42],

  ['stamps', 60, '会员每月赠送', 3],
  ['stamps', -50, '换购主粮', 8],
  ['stamps', 250, '储值赠送', 42],

  ['commission', 36.5, '好友首单奖励', 4],
  ['commission', 18, '好友复购奖励', 15],
  ['commission', -50, '提现到余额', 20],
  ['commission', 36.5, '好友首单奖励', 33],
  ['commission', 145.5, '好友储值奖励', 45],

  ['grain', 48, '宠物喂养', 2],
  ['grain', 80, '积分福袋', 12, 'bag'],
  ['grain', -60, '冻干鸡肉粒', 17, 'exchange'],
  ['grain', -40, '宠粮到期', 31, 'expiry'],
  ['grain', 100, '购买商品', 44],
  ['grain', -29.5, '薄荷编织球', 52, 'exchange'],
  ['grain', -38, '耐咬磨牙棒 8 支', 76, 'exchange'],
  ['grain', 67.5, '上门洗澡', 79],
]

/** Small cans of every day: what, how many, every so many days. */
const dailyCans: [name: string, cans: number, every: number][] = [
  ['每日任务', 2, 2],
  ['发布Show', 3, 5],
  ['收到打赏', 5, 9],
  ['打赏作者', -10, 7],
]

export function demoCoupons(person: Person, world: World): Coupon[] {
  if (!isDemoPerson(person)) return []
  return [...(person.memberUntil ? memberCoupons : []), ...coupons].map(
    ([kind, name, worth, daysLeft, used = false]) => ({
      id: ++world.lastId,
      kind,
      name,
      worth,
      ends: Date.now() + daysLeft * day,
      used,
    }),
  )
}

/** What a doctor has earned with the vouchers that he has redeemed, and taken home. */
const demoEarnings = (): MovementSketch[] => [
  ...demoRedemptions().map(({ name, price, time }): MovementSketch => [
    'commission',
    price,
    name,
    (Date.now() - time) / day,
  ]),
  ['commission', -3000, '提现到招商银行', 14],
  ['commission', -1200, '提现到招商银行', 37],
]

export function demoMovements(person: Person): Movement[] {
  if (!isDemoPerson(person)) return []
  const now = Date.now()
  const daily = dailyCans.flatMap(([name, cans, every]) =>
    Array.from({ length: Math.floor(75 / every) }, (_, place): MovementSketch => [
      'cans',
      cans,
      name,
      (place + 0.6) * every,
    ]),
  )
  const known = [...movements, ...daily, ...(person.id === demoDoctor.person ? demoEarnings() : [])]
  const inCans = known.reduce((sum, [currency, amount]) => sum + (currency === 'cans' ? amount : 0), 0)
  return [...known, ['cans', person.cans - inCans, '更早的结余', 80] satisfies MovementSketch]
    .map(([currency, amount, name, daysAgo, kind]) => ({ currency, amount, name, time: now - daysAgo * day, kind }))
    .sort((one, other) => other.time - one.time)
}

export function demoOnceCards(person: Person, world: World): OnceCard[] {
  if (!isDemoPerson(person)) return []
  const now = Date.now()
  const [, walks, feedings] = onceCards
  const cardOf = ({ goodsId, spec, name, description, picture }: (typeof onceCards)[number], uses: number) => ({
    id: ++world.lastId,
    goodsId,
    spec,
    name: `${name}（${uses}次）`,
    description,
    picture: `/content/pictures/${picture}.png`,
  })
  return [
    {
      ...cardOf(feedings, 3),
      uses: 2,
      ends: now + 341 * day,
      log: [
        { change: -1, name: '宠物喂养', time: now - 9 * day },
        { change: -1, name: '宠物喂养', time: now - 16 * day, isVoid: true },
        { change: 3, name: '购买次卡', time: now - 24 * day },
      ],
    },
    {
      ...cardOf(walks, 1),
      uses: 0,
      ends: now + 313 * day,
      log: [
        { change: -1, name: '上门遛狗', time: now - 40 * day },
        { change: 1, name: '购买次卡', time: now - 52 * day },
      ],
    },
  ]
}
