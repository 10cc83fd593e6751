/*
 * Turns sketches of group chats into groups of the demo world. The sketches hold just pauses and
 * ages in minutes, so each call works out real times back from the present. People are written by
 * name and become ids through idOf, and each group takes the next number of world.lastId, so a
 * second call makes further groups.
 */
import { aMinute } from '@/common/dates'
import { groupPictures } from '@/rules/groupPictures'
import type { Group } from '../subjects/groups.ts'
import type { World } from '../common/world.ts'
import { idOf } from './people.ts'

interface GroupSketch {
  name: string
  picture: number
  /** The owner first. */
  members: string[]
  /** How many minutes ago it ended. */
  ended: number
  /** Who speaks, how many minutes after the one before, the words. */
  lines: [speaker: string, after: number, words: string][]
}

const sketches: GroupSketch[] = [
  {
    name: '每日遛狗打卡群',
    picture: 4,
    members: ['豆豆的铲屎官', '三花大王', '阿布今天洗澡了吗', '海边的贵宾犬', '露营带狗去', '边牧的数学题'],
    ended: 12,
    lines: [
      ['阿布今天洗澡了吗', 3, '大家好，北京阿布报到！今天四公里'],
      ['海边的贵宾犬', 40, '厦门两公里，其中一公里在被人夸'],
      ['豆豆的铲屎官', 5, '成都一公里半，柯基的步数是你们的三倍'],
      ['露营带狗去', 2, '/content/pictures/camping_dog-1x1.png'],
      ['边牧的数学题', 1, '方程说四公里不够热身😂'],
      ['三花大王', 1, '没有狗，但是大王坐包里逛了一圈，算打卡吗？'],
    ],
  },
  {
    name: '猫咪夜聊会',
    picture: 1,
    members: ['三花大王', '豆豆的铲屎官', '橘子汽水', '布偶啊布偶', '猫咪行为研究所'],
    ended: 260,
    lines: [
      ['橘子汽水', 9, '半夜三点，十二斤的橘猫从我肚子上跑过去'],
      ['布偶啊布偶', 2, '建议减肥，你们俩一起'],
      ['猫咪行为研究所', 4, '根据观察，这是它的夜间巡逻路线，你是其中一站'],
    ],
  },
  {
    name: '自制狗饭交流',
    picture: 3,
    members: ['自制狗饭的胖厨', '豆豆的铲屎官', '老周和他的老黄', '汤圆妈妈', '金毛暖暖', '柴犬不想走'],
    ended: 1800,
    lines: [
      ['自制狗饭的胖厨', 5, '今天的菜单：三文鱼、南瓜、西兰花。人吃外卖。'],
      ['汤圆妈妈', 20, '汤圆已经坐在厨房门口了'],
      ['柴犬不想走', 3, '/content/sounds/6.wav?6'],
    ],
  },
]

export const demoGroups = (world: World): Group[] =>
  sketches.map(({ name, picture, members, ended, lines }) => {
    // Begins as long ago as the end and all pauses together, so that the last line falls exactly
    // on `ended`. The first group has pauses of 52 minutes and ended 12 ago: its invitation is 64
    // minutes old.
    let time = Date.now() - (ended + lines.reduce((sum, [, after]) => sum + after, 0)) * aMinute
    const [owner, ...guests] = members
    // Takes the time before the lines below move it on.
    const beginning = { notice: `${owner} 邀请 ${guests.join('、')} 加入了群聊`, time }
    const letters = lines.map(([speaker, after, words]) => {
      time += after * aMinute
      // The beginning of the text alone decides the type.
      const type = words.startsWith('/content/pictures/') ? 2 : words.startsWith('/content/sounds/') ? 3 : 1
      return { userId: idOf(speaker), message: words, type, time }
    })
    return {
      id: ++world.lastId,
      name,
      img: `/content/${groupPictures[picture]}`,
      members: members.map(idOf),
      log: [beginning, ...letters],
    }
  })
