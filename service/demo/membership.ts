import type { Cents } from '@/rules/money'

/** What most members pay of a price in the mall and of a service at home. */
export const memberFactor = 0.88

interface Plan {
  id: number
  name: string
  price: Cents
  days: number
  /** What its owner pays of a price. */
  factor: number
  /** What Apple calls it, where it sells it. */
  product?: string
  /** What comes with it: cans, and coupons that send an order free of postage. */
  cans: number
  postage: number
}

export const plans: Plan[] = [
  { id: 20, name: '会员周卡', price: 6_00, days: 7, factor: 0.9, product: 'LNVIP', cans: 2, postage: 1 },
  { id: 22, name: '会员月卡', price: 18_00, days: 30, factor: memberFactor, cans: 5, postage: 2 },
  { id: 23, name: '会员季卡', price: 45_00, days: 90, factor: memberFactor, cans: 15, postage: 4 },
  { id: 21, name: '会员年卡', price: 128_00, days: 365, factor: 0.8, product: 'LunoriaVIP_4', cans: 60, postage: 12 },
]

/** What members fetch each month. */
export const monthlyCoupons = { name: '每月包邮券', count: 3 }

interface CardSketch {
  goodsId: number
  /** What it pays for, as the service calls it. */
  spec: string
  name: string
  description: string
  picture: string
  /** Some visits at once, and what they cost. */
  choices: [uses: number, price: Cents, oldPrice: Cents][]
}

/** Cards with a number of visits, each for one service at home. */
export const onceCards = [
  {
    goodsId: 1111111,
    spec: '小型犬 ≤10kg',
    name: '小型犬洗澡次卡',
    description: '10公斤以内的狗狗，洗澡、吹干、梳毛一次做完',
    picture: 'bathtub_dog-face-2-16x9',
    choices: [
      [1, 79_00, 88_00],
      [5, 360_00, 440_00],
      [10, 660_00, 880_00],
    ],
  },
  {
    goodsId: 1111116,
    spec: '30分钟',
    name: '遛狗30分钟次卡',
    description: '每次遛30分钟，牵引绳和饮水都带好',
    picture: 'golden~dog_running-shoe-1-16x9',
    choices: [
      [1, 32_00, 36_00],
      [10, 288_00, 360_00],
    ],
  },
  {
    goodsId: 1111114,
    spec: '30分钟',
    name: '喂养30分钟次卡',
    description: '每次30分钟，添粮换水、铲屎陪玩，全程拍视频',
    picture: 'cat-face_bowl-with-spoon-3-16x9',
    choices: [
      [3, 99_00, 117_00],
      [7, 225_00, 273_00],
      [15, 465_00, 585_00],
    ],
  },
] satisfies [CardSketch, CardSketch, CardSketch]
