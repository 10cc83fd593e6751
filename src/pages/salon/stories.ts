/*
 * Holds the texts and icons of four explanatory pages as plain data in one common shape. Nothing
 * here computes or links anywhere: where a step names another page, such as the shop or the
 * check-in centre, it does so in words only.
 */
import type { Component } from 'vue'
import BooksIcon from '~icons/emoji-3d/books'
import BowlIcon from '~icons/emoji-3d/bowl-with-spoon'
import CameraIcon from '~icons/emoji-3d/camera-with-flash'
import CanIcon from '~icons/emoji-3d/canned-food'
import TickIcon from '~icons/emoji-3d/check-mark-button'
import ClipboardIcon from '~icons/emoji-3d/clipboard'
import GraduateIcon from '~icons/emoji-3d/graduation-cap'
import HandshakeIcon from '~icons/emoji-3d/handshake'
import SearchIcon from '~icons/emoji-3d/magnifying-glass-tilted-left'
import MemoIcon from '~icons/emoji-3d/memo'
import MicroscopeIcon from '~icons/emoji-3d/microscope'
import PackageIcon from '~icons/emoji-3d/package'
import SeedlingIcon from '~icons/emoji-3d/seedling'
import CartIcon from '~icons/emoji-3d/shopping-cart'
import CalendarIcon from '~icons/emoji-3d/spiral-calendar'
import TrophyIcon from '~icons/emoji-3d/trophy'
import GiftIcon from '~icons/emoji-3d/wrapped-gift'

/**
 * One story: a heading with icon and lead, then the steps in the order in which they are to be
 * read.
 */
export interface Story {
  icon: Component
  headline: string
  lead: string
  /**
   * A class name for the background, not a colour value.
   */
  ground: string
  steps: { icon: Component; name: string; text: string }[]
}

/**
 * Its steps follow the writing of a post: use the thing, take pictures, tell good and bad, answer
 * questions.
 */
export const seedingStory: Story = {
  icon: SeedlingIcon,
  headline: '什么是种草？',
  lead: '把用过的好东西，告诉下一个铲屎官',
  ground: 'bg-dusk',
  steps: [
    { icon: BowlIcon, name: '真的用过', text: '粮、玩具、药箱、寄养店，写你家毛孩子亲自试过的。' },
    { icon: CameraIcon, name: '拍给大家看', text: '一张开箱，一张使用中，比十句夸奖更有用。' },
    { icon: MemoIcon, name: '好坏都说', text: '适合谁、不适合谁、踩过什么坑，都写下来。' },
    { icon: HandshakeIcon, name: '互相帮忙', text: '有人问就答一句。你种的草，会长成一片。' },
  ],
}

/**
 * The ten classes and seven directions are written into the text, so it has to be changed by hand
 * when petClasses or the list of directions grows or shrinks.
 */
export const researchStory: Story = {
  icon: MicroscopeIcon,
  headline: '宠物研究所',
  lead: '越了解它，越会爱它',
  ground: 'bg-research',
  steps: [
    { icon: BooksIcon, name: '宠物图鉴', text: '十个大类，从柯基到珊瑚，由铲屎官们一起编写。' },
    { icon: GraduateIcon, name: '小课堂', text: '喂养、行为、健康，一篇一篇慢慢读。' },
    { icon: SearchIcon, name: '研究方向', text: '七个方向，选你家那位慢慢看。' },
    { icon: CalendarIcon, name: '宠物节日', text: '每个月都有值得庆祝的日子。' },
  ],
}

/**
 * Tells how to earn cans by writing for the atlas: the entry is checked before it is taken in, and
 * the cans are collected elsewhere.
 */
export const cansStory: Story = {
  icon: CanIcon,
  headline: '图鉴征集令',
  lead: '写下你最熟悉的它，领走罐头',
  ground: 'bg-ember',
  steps: [
    { icon: SearchIcon, name: '选一个品种', text: '在图鉴里找到还缺内容的品种，或者新建一个。' },
    { icon: MemoIcon, name: '写三部分内容', text: '介绍、饲养和鉴别。照片用自己拍的。' },
    { icon: TickIcon, name: '等待审核', text: '通过以后收进宠物图鉴，大家都能看到。' },
    { icon: TrophyIcon, name: '领取罐头', text: '到打卡中心看看，完成任务就能领。' },
  ],
}

/**
 * The counterpart to cansStory: this one is about spending the cans, from saving them up to the
 * parcel at home.
 */
export const exchangeStory: Story = {
  icon: GiftIcon,
  headline: '罐头换好物',
  lead: '攒下的每一罐，都能变成它的快乐',
  ground: 'bg-dusk',
  steps: [
    { icon: CalendarIcon, name: '先攒罐头', text: '每日签到、完成任务、写图鉴、回答求助都能得罐头。' },
    { icon: CartIcon, name: '去线上商店', text: '标着罐头价格的商品都可以直接兑换。' },
    { icon: ClipboardIcon, name: '填好地址', text: '确认规格和收货地址，提交就完成了。' },
    { icon: PackageIcon, name: '在家等快递', text: '收到以后，记得拍一张它拆箱的样子。' },
  ],
}
