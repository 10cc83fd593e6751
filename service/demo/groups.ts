import { groupPictures } from '@/rules/groupPictures'
import { found } from '../endpoint.ts'
import type { Group } from '../groups.ts'
import type { World } from '../world.ts'

const minute = 60_000

interface GroupSketch {
  name: string
  picture: number
  /** Positions in the list of people, the owner first. */
  members: number[]
  /** How many minutes ago it ended. */
  ended: number
  /** Who speaks, how many minutes after the one before, the words. A line without a speaker is a notice. */
  lines: [speaker: number | undefined, after: number, words: string][]
}

const sketches: GroupSketch[] = [
  {
    name: '西湖遛狗小分队',
    picture: 4,
    members: [0, 1, 2, 8, 16, 19],
    ended: 12,
    lines: [
      [undefined, 0, '豆豆的铲屎官 邀请 三花大王、阿布今天洗澡了吗 加入了群聊'],
      [2, 3, '大家好，阿布报到！'],
      [8, 40, '周六的路线定了吗？'],
      [0, 5, '白堤走到断桥，全程三公里，中途有水'],
      [16, 2, '/content/pictures/camping_dog-1x1.png'],
      [19, 1, '边牧说三公里不够热身😂'],
      [1, 1, '三花坐包里参加，可以吗？'],
    ],
  },
  {
    name: '猫咪夜聊会',
    picture: 1,
    members: [1, 0, 3, 10, 14],
    ended: 260,
    lines: [
      [undefined, 0, '三花大王 邀请 豆豆的铲屎官、橘子汽水 加入了群聊'],
      [3, 9, '半夜三点，十二斤的橘猫从我肚子上跑过去'],
      [10, 2, '建议减肥，你们俩一起'],
      [14, 4, '根据观察，这是它的夜间巡逻路线，你是其中一站'],
    ],
  },
  {
    name: '自制狗饭交流',
    picture: 3,
    members: [22, 0, 9, 15, 25, 20],
    ended: 1800,
    lines: [
      [undefined, 0, '自制狗饭的胖厨 邀请 豆豆的铲屎官 加入了群聊'],
      [22, 5, '今天的菜单：三文鱼、南瓜、西兰花。人吃外卖。'],
      [15, 20, '汤圆已经坐在厨房门口了'],
      [20, 3, '/content/sounds/6.wav?6'],
    ],
  },
]

export function demoGroups(world: World): Group[] {
  const idOf = (position: number) => found(world.people[position]).id
  return sketches.map(({ name, picture, members, ended, lines }) => {
    let time = Date.now() - (ended + lines.reduce((sum, [, after]) => sum + after, 0)) * minute
    const log = lines.map(([speaker, after, words]): Group['log'][number] => {
      time += after * minute
      if (speaker === undefined) return { notice: words, time }
      const type = words.startsWith('/content/pictures/') ? 2 : words.startsWith('/content/sounds/') ? 3 : 1
      return { userId: idOf(speaker), message: words, type, time }
    })
    return { id: ++world.lastId, name, img: `/content/${groupPictures[picture]}`, members: members.map(idOf), log }
  })
}
