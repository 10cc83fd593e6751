import { aMinute } from '@/common/dates'
import type { Letter } from '../chats.ts'
import { found } from '../endpoint.ts'
import { inTurn } from '../inTurn.ts'
import { idOf } from './people.ts'

/** Each line: who speaks (0 the first person), how many minutes after the one before, the words. */
type Line = [speaker: 0 | 1, after: number, message: string]

interface TalkSketch {
  people: [string, string]
  /** How many minutes ago it ended. */
  ended: number
  unread?: number
  lines: Line[]
}

const picture = (name: string) => `/content/pictures/${name}-1x1.png`
const voice = (seconds: number) => `/content/sounds/${seconds}.wav?${seconds}`

const sketches: TalkSketch[] = [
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
      [1, 1, '您好，我是 Lunoria 客服小露。可以的，麻烦拍一张破损处的照片。'],
      [0, 3, picture('package')],
      [1, 2, '收到，已为您登记换货，新的一袋今天发出，旧的不用寄回😊'],
      [0, 1, '太好了，谢谢！'],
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
      [1, 9, '精神怎么样？有没有可能吃了不该吃的东西？'],
      [0, 2, '精神很好，垃圾桶也没翻过，就是吃得太快'],
      [1, 4, '那先停一顿，水少量多次地给。再吐、没精神或者不肯喝水，马上去最近的医院，别等。'],
      [0, 400, '没有再吐，下一顿分了三次喂，吃得干干净净'],
      [1, 20, '那就放心了，三天内别喂零食。'],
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

export const demoTalks = () =>
  sketches.map(({ people, ended, unread = 0, lines }) => {
    const ids = people.map(idOf)
    const length = lines.reduce((sum, [, after]) => sum + after, 0)
    let time = Date.now() - (ended + length) * aMinute
    const letters = lines.map(([speaker, after, message]): Letter => {
      time += after * aMinute
      return { userId: found(ids[speaker]), message, type: typeOf(message), time }
    })
    return { people: ids, letters, unread }
  })

/** What people say who aren't here themselves. The first pattern that fits answers. */
const answers: [pattern: RegExp, words: string[]][] = [
  [/去世|过世|彩虹桥|安乐死|没救/, ['抱抱你。它被你照顾得很好，它知道的。', '看到了，心里一紧。想说话的时候我都在。']],
  [
    /吐[了过得]|呕吐|拉稀|拉肚子|[便流出]血|不吃|没精神|没胃口|瘸|发烧|发抖|咳嗽|打喷嚏|生病|受伤|不舒服|难受/,
    ['这个得问医生，先给附近的医院打个电话，别自己喂药。', '别等，拍个视频带去给医生看。有消息告诉我一声。'],
  ],
  [/[?？]|吗$|呢$/, ['我问问家里那位，它点头了就行😂', '这个我说不准，查到了告诉你', '好问题，我也想知道']],
  [/谢|感谢/, ['客气啥，下次请我家那位吃冻干就行', '不客气～']],
  [/你好|嗨|在吗|hi/i, ['在呢在呢！', '你好呀，刚忙完家里那位', '嗨～毛孩子今天乖吗']],
  [/周末|明天|几点|见/, ['安排上！到时候见😊', '好，我带零食']],
]
const usual = ['哈哈哈真的吗', '收到！', '我家那位正盯着屏幕看你发的消息', '改天一起出来玩呀', '笑死，太像我家的了']
const replies: Record<number, string[]> = {
  2: ['哇，好可爱！存图了', '这张可以当头像', '再多发几张！'],
  3: ['听到啦，声音真好听', '刚外放，我家那位耳朵都竖起来了😂'],
}

/** What people say to a letter. */
export function answerTo({ message, type }: Pick<Letter, 'message' | 'type'>) {
  const words = replies[type] ?? answers.find(([pattern]) => pattern.test(message))?.[1] ?? usual
  return inTurn(words, message.length)
}

/** What the help desk knows by heart. */
const deskAnswers: [pattern: RegExp, words: string][] = [
  [/发票/, '请在「我的订单」里打开那一单，点「开具发票」，电子发票几分钟就能开好。'],
  [
    /改.*(时间|预约)|(时间|预约).*改|改期/,
    '想换时间的话，请在「我的订单」里退掉这次预约，再约新的时间。上门服务提前8小时取消，费用全部退回。',
  ],
  [/退|换|破|坏/, '给您添麻烦了。请在「我的订单」里打开那一单，点「申请售后」，核实后原路退回。'],
  [/谢/, '不客气，祝您和毛孩子天天开心！'],
  [/^(你好|您好|嗨|在吗|hi|hello)\P{L}*$/iu, '您好，我是客服小露，请问有什么可以帮您？'],
]
const deskReplies: Record<number, string> = {
  2: '图片收到了。请问是哪件商品、遇到了什么问题呢？',
  3: '不好意思，我这边听不了语音，麻烦您打字告诉我。',
}

/** Nothing where somebody has to look it up. */
export const deskAnswerTo = ({ message, type }: Pick<Letter, 'message' | 'type'>) =>
  deskReplies[type] ?? deskAnswers.find(([pattern]) => pattern.test(message))?.[1]
