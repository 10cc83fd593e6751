/*
 * Holds short conversations as sketches and turns them into letters with sender ids, message types
 * and times. The sketches store only gaps in minutes, and the times are counted back from the
 * moment `demoChats` is called, so the chats look equally recent whenever that is. Pictures and
 * sounds travel as plain message strings, told apart by their path.
 */
import { aMinute } from '@/common/dates'
import type { Letter } from '../subjects/chats.ts'
import { found } from '../common/endpoint.ts'
import { deskGuide } from './answers.ts'
import { idOf } from './people.ts'

/** Each line: who speaks (0 the first person), how many minutes after the one before, the words. */
type Line = [speaker: 0 | 1, after: number, message: string]

interface ChatSketch {
  people: [string, string]
  /** How many minutes ago it ended. */
  ended: number
  unread?: number
  /**
   * Oldest first, since each gap counts from the line before. The speaker is a position in
   * `people`, so swapping the two names swaps who said what.
   */
  lines: Line[]
}

/**
 * `typeOf` recognises pictures and sounds by these path beginnings; change them in both places, or
 * the message becomes a plain text.
 */
const picture = (name: string) => `/content/pictures/${name}-1x1.png`
const voice = (seconds: number) => `/content/sounds/${seconds}.wav?${seconds}`

const sketches: ChatSketch[] = [
  {
    people: ['豆豆的铲屎官', '三花大王'],
    ended: 4,
    unread: 2,
    lines: [
      [1, 0, '豆豆下水啦？快发图👀'],
      [0, 1, picture('dog_water-wave')],
      [0, 0, '小短腿刨得飞快，上岸还想玩，结果回家路上睡了一路'],
      [1, 1, voice(8)],
      [1, 1100, '周六去东湖公园吗？我带相机，顺便把牵引绳还给你'],
      [0, 2, voice(3)],
      [0, 0, '好呀，三点老地方见'],
      [1, 38, '记得带飞盘！'],
      [1, 0, picture('flying-disc_cat')],
    ],
  },
  {
    people: ['豆豆的铲屎官', 'Lunoria客服'],
    ended: 190,
    lines: [
      [0, 0, '你好，犬粮的包装有点破，可以换一袋吗？'],
      [1, 0, deskGuide],
      [0, 3, '好的，我去订单里申请售后'],
    ],
  },
  {
    people: ['豆豆的铲屎官', '阿布今天洗澡了吗'],
    ended: 320,
    unread: 1,
    lines: [
      [0, 0, '阿布今天还白吗？'],
      [1, 6, '出门前白，进门时灰。刚刚又洗了一次，吹风机都累了'],
      [1, 1, voice(5)],
    ],
  },
  {
    people: ['豆豆的铲屎官', '兽医小林'],
    ended: 1500,
    lines: [
      [0, 0, '小林医生，豆豆昨晚吐了两次，要去医院吗？'],
      [1, 9, '要去，今天就带它去。喝水也吐、没精神，或者吃过不该吃的，别等，现在就去。'],
      [0, 2, '好，我们这就出发'],
      [0, 400, '查过了，是吃得太快，医生让一顿分三次喂'],
      [1, 20, '照那边医生说的来，三天内别喂零食。再吐，马上回医院。'],
    ],
  },
  {
    people: ['海边的贵宾犬', '豆豆的铲屎官'],
    ended: 2900,
    lines: [
      [0, 0, '泡芙的第八片海选好了，北海！'],
      [1, 12, '羡慕，豆豆只见过洗澡盆'],
      [0, 1, picture('poodle_beach-with-umbrella')],
    ],
  },
  {
    people: ['豆豆的铲屎官', '流浪猫的春天'],
    ended: 4500,
    lines: [
      [1, 0, '你好，看到你问领养的事。小橘四个月，已驱虫，很亲人。'],
      [0, 30, '周末可以坐高铁过去看看它吗？'],
      [1, 4, '欢迎，周日下午都在。'],
    ],
  },
  {
    people: ['三花大王', '阿布今天洗澡了吗'],
    ended: 75,
    unread: 1,
    lines: [
      [0, 0, '你家阿布的毛梳子是哪个牌子？'],
      [1, 5, '商城里那把排梳，销量第一的就是'],
    ],
  },
]

/** 1 a text, 2 a picture, 3 a sound: by where it is stored. */
export const typeOf = (message: string) =>
  message.startsWith('/content/pictures/') ? 2 : message.startsWith('/content/sounds/') ? 3 : 1

export const demoChats = () =>
  sketches.map(({ people, ended, unread = 0, lines }) => {
    const ids = people.map(idOf)
    const length = lines.reduce((sum, [, after]) => sum + after, 0)
    // Starts early enough for the last line to fall exactly `ended` minutes ago. The help desk
    // chat has gaps 0, 0 and 3 and ended 190 minutes ago, so it starts 193 minutes ago.
    let time = Date.now() - (ended + length) * aMinute
    const letters = lines.map(([speaker, after, message]): Letter => {
      // Runs on from line to line, so the letters must be made in order.
      time += after * aMinute
      return { userId: found(ids[speaker]), message, type: typeOf(message), time }
    })
    return { people: ids, letters, unread }
  })
