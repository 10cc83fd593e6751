/*
 * Holds the boards for beginners as plain data, keyed by the number of an atlas class. A look-up
 * by class gives a title, a lead, an icon and a list of cards, and each card brings its own icon,
 * ground and tips. Keys without an entry give undefined, which the value type makes callers deal
 * with.
 */
import type { Component } from 'vue'
import BoneIcon from '~icons/emoji-3d/bone'
import CatIcon from '~icons/emoji-3d/cat'
import DogIcon from '~icons/emoji-3d/dog'
import HouseIcon from '~icons/emoji-3d/house-with-garden'
import BoxIcon from '~icons/emoji-3d/package'
import RabbitIcon from '~icons/emoji-3d/rabbit'
import FootballIcon from '~icons/emoji-3d/tennis'
import YarnIcon from '~icons/emoji-3d/yarn'

interface Card {
  title: string
  /**
   * The component itself and not its name, so a new card needs an import above.
   */
  icon: Component
  /**
   * A class name for the background, taken from the three constants below.
   */
  ground: string
  /**
   * The lead of class 1 promises nine tips, which is three cards with three tips each. Whoever
   * adds or removes one there has to change the lead as well.
   */
  tips: string[]
}

interface Advice {
  title: string
  /** Invites to the board. */
  lead: string
  icon: Component
  cards: Card[]
}

/**
 * The grounds follow the order of the cards: the first is warm, the second fresh, the third soft.
 * A board with a single card has just the warm one.
 */
const warm = 'bg-honey'
const fresh = 'bg-mint'
const soft = 'bg-bloom'

/** What a newcomer should know, by the class of the atlas; the other classes have no board. */
export const adviceOf: Record<number, Advice | undefined> = {
  0: {
    title: '新手养狗建议',
    lead: '第一次养狗？过来人有话说',
    icon: DogIcon,
    cards: [
      {
        title: '接它回家之前',
        icon: HouseIcon,
        ground: warm,
        tips: [
          '算一算时间：每天至少一小时留给散步和陪伴，十几年都一样。',
          '问一问家人和房东，查好当地的办证和限养规定。',
          '备好牵引绳、食盆、厕所垫，收起巧克力、葡萄和电线。',
        ],
      },
      {
        title: '头三个月',
        icon: BoneIcon,
        ground: fresh,
        tips: [
          '到家三天内体检，按医生的计划打疫苗、驱虫。',
          '原来的粮先吃一周，再用七天慢慢换新粮。',
          '每天见一点新东西：车声、电梯、戴帽子的人，都配上零食。',
        ],
      },
      {
        title: '每一天',
        icon: FootballIcon,
        ground: soft,
        tips: [
          '出门牵绳、戴牌、带拾便袋，让怕狗的人先走。',
          '做对了马上夸，做错了不打不吼，教它该怎么做。',
          '不吃、不动、反复呕吐，别等明天，先给医生打电话。',
        ],
      },
    ],
  },
  1: {
    title: '新手养猫建议',
    lead: '猫主子驾到，先看这九条',
    icon: CatIcon,
    cards: [
      {
        title: '接它回家之前',
        icon: BoxIcon,
        ground: warm,
        tips: [
          '窗户全部换上金刚网，高楼的猫真的会掉下去。',
          '备好猫砂盆、猫抓板和能躲进去的纸箱。',
          '百合对猫是剧毒，连花粉也不行，请先送走。',
        ],
      },
      {
        title: '头一个月',
        icon: HouseIcon,
        ground: fresh,
        tips: [
          '先给它一个小房间，它愿意出来时再开门。',
          '带去体检和打疫苗，半岁左右商量绝育。',
          '猫砂盆放在安静的地方，每天铲两次。',
        ],
      },
      {
        title: '每一天',
        icon: YarnIcon,
        ground: soft,
        tips: [
          '多放几碗水，每天加一顿湿粮，肾会感谢你。',
          '用逗猫棒陪它玩两次，每次十分钟，最后让它抓到。',
          '公猫蹲在砂盆里尿不出来，是要立刻去医院的急诊。',
        ],
      },
    ],
  },
  3: {
    title: '其他哺乳类饲养建议',
    lead: '兔子、仓鼠、刺猬，养法大不同',
    icon: RabbitIcon,
    cards: [
      {
        title: '小小的它，要的并不少',
        icon: RabbitIcon,
        ground: warm,
        tips: [
          '先找到会看异宠的医院，再决定带它回家。',
          '兔子、豚鼠和龙猫以干草为主食，一天都不能断。',
          '金丝熊和刺猬要独居，豚鼠和蜜袋鼯离不开伙伴。',
          '笼子比你想的要大一倍，滚轮要实心、够宽。',
          '多数小宠怕热，夏天把空调留给它们。',
          '半天不吃不拉就是急诊，它们很会藏病。',
        ],
      },
    ],
  },
}
