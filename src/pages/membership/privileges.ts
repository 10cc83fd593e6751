/*
 * Holds the texts, icons and prices by which the app presents its memberships. `memberships` is a
 * tuple of exactly two plans, so code can rely on both being there, and `sharedPrivileges` lists
 * what goes with any membership. It is plain data: a plan is put together from entries that both
 * share and from some of its own.
 */
import type { Component } from 'vue'
import CouponIcon from '~icons/emoji-3d/admission-tickets'
import CanIcon from '~icons/emoji-3d/canned-food'
import TreeIcon from '~icons/emoji-3d/deciduous-tree'
import TruckIcon from '~icons/emoji-3d/delivery-truck'
import StarIcon from '~icons/emoji-3d/glowing-star'
import PetIcon from '~icons/emoji-3d/identification-card'
import DiscountIcon from '~icons/emoji-3d/label'
import FrameIcon from '~icons/emoji-3d/ribbon'
import GrainIcon from '~icons/emoji-3d/sheaf-of-rice'
import GroupIcon from '~icons/emoji-3d/shopping-bags'
import PointsIcon from '~icons/emoji-3d/sparkles'
import type { Cents } from '@/rules/money'

/** What members get. A tap on one opens the cards that tell more. */
export interface Privilege {
  name: string
  text: string
  icon: Component
}

/**
 * This entry and the next three stand in both plans as the same objects, so changing one in place
 * would change it in both.
 */
const star = { name: '专属星标', text: '名字旁边多一枚VIP星标，走到哪里都闪闪发光。', icon: StarIcon }
const points = { name: '双倍积分', text: '会员得到的积分翻倍。', icon: PointsIcon }
const tree = { name: '家族树成员', text: '家族树里能住进更多亲朋好友的主子。', icon: TreeIcon }
const frame = { name: '头像挂饰', text: '会员专属的头像和挂饰任你换，今天想戴哪个戴哪个。', icon: FrameIcon }
/**
 * The rate goes into name and text alike: '9折' gives 兑换9折 and 兑换商品享9折。, which means paying nine
 * tenths.
 */
const discount = (words: string) => ({
  name: `兑换${words}`,
  text: `兑换商品享${words}。`,
  icon: DiscountIcon,
})

interface Membership {
  /**
   * The number by which an order names the plan to the service: buying the 年卡 sends 21.
   */
  id: number
  name: string
  /**
   * In cents: 600 is ￥6.00 and 12_800 is ￥128.00.
   */
  price: Cents
  /** How often it renews itself, for the same price. */
  term: '周' | '年'
  /**
   * Written by hand, so it has to be changed along with the price: ￥128 over 365 days is about the
   * 0.35 yuan a day that the 年卡 promises.
   */
  text: string
  privileges: Privilege[]
}

/** The memberships that the app sells everywhere. Apple's products stand in the same order. */
export const memberships: [Membership, Membership] = [
  {
    id: 20,
    name: '周卡',
    price: 600,
    term: '周',
    text: '先体验7天',
    privileges: [
      star,
      points,
      { name: '赠送罐头', text: '开通会员就送罐头，攒着去线上商店兑换。', icon: CanIcon },
      discount('9折'),
      tree,
      frame,
    ],
  },
  {
    id: 21,
    name: '年卡',
    price: 12_800,
    term: '年',
    text: '每天只要0.35元',
    privileges: [
      star,
      points,
      { name: '每月罐头', text: '每个月都有罐头，攒着去线上商店兑换。', icon: CanIcon },
      discount('8折'),
      tree,
      { name: '宠物建档', text: '每只主子都有自己的档案，疫苗、体重和花费一目了然。', icon: PetIcon },
      { name: '包邮券', text: '兑换商品时用一张，就不用付邮费。', icon: TruckIcon },
      frame,
    ],
  },
]

/** Those of every membership, whatever it is called. */
export const sharedPrivileges: Privilege[] = [
  {
    name: '折扣&宠粮抵扣',
    text: '会员有折扣，宠粮也能抵扣。',
    icon: GrainIcon,
  },
  { name: '无门槛包邮', text: '不用凑单，一件也包邮。', icon: TruckIcon },
  { name: '每月优惠券', text: '每个月都有新的专属优惠券，记得来领。', icon: CouponIcon },
  { name: '双倍宠粮&积分', text: '会员得到的宠粮和积分翻倍。', icon: PointsIcon },
  { name: '会员团购', text: '和其他会员一起拼单，好物用团购价带回家。', icon: GroupIcon },
]
