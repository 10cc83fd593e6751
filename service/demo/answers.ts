import { petAge } from '@/rules/pets'
import type { Said } from '../subjects/chats.ts'
import { pick } from '../common/inTurn.ts'
import type { KeptPet } from '../subjects/pets.ts'
import { farewell } from './worries.ts'

/** The first pattern that fits answers. */
export type Answers<Words> = [pattern: RegExp, words: Words][]
export const findAnswer = <Words>(answers: Answers<Words>, message: string) =>
  answers.find(([pattern]) => pattern.test(message))?.[1]

/** What somebody tells of his own pet. */
const aboutPets: Answers<(pet: KeptPet) => string> = [
  [/几岁|多大|几个月/, ({ name, birthTime }) => `${name}${petAge(birthTime)}啦`],
  [/多重|几斤|多少斤|体重|胖/, ({ name, weight }) => `${name}现在${weight}公斤，我每周都称一次`],
  [/品种|什么[狗猫]/, ({ name, typeName }) => `${name}是${typeName}`],
  [/叫什么|叫啥|什么名字/, ({ name }) => `叫${name}，随叫随到，看心情`],
  [/^.{0,4}呢\P{L}*$|干嘛|干什么|还好|最近怎么样/u, ({ name }) => `${name}好着呢，正趴着打盹`],
]

/** What people say who aren't here themselves. */
const answers: Answers<string[]> = [
  [farewell, ['抱抱你。它被你照顾得很好，它知道的。', '看到了，心里一紧。想说话的时候我都在。']],
  [/晚安|先睡|去睡/, ['晚安，好梦🌙', '晚安～明天聊']],
  [/拜拜|再见|回头聊|先忙|先走|出门了/, ['好，回头聊！', '拜拜，路上慢点～']],
  [/谢/, ['客气啥～', '不客气，应该的😊']],
  [/对不起|抱歉|不好意思|来晚/, ['没事没事！', '别放在心上😊']],
  [/快乐|恭喜/, ['谢谢，同乐同乐🎉', '一起开心🎉']],
  [
    /^(你好|您好|嗨|哈喽|在吗|在不在|hi|hello|早|早安|早上好|中午好|下午好|晚上好)\P{L}*$/iu,
    ['在呢，怎么啦？', '在的在的，你说～'],
  ],
  [/你好|嗨/, ['你好呀！很高兴认识你', '你好你好😊']],
  [
    /忙吗|忙不忙|最近怎么样|过得|吃饭?了[吗没]|在干[嘛什啥]|^你呢/,
    ['挺好的，刚坐下歇会儿', '都好都好，在家陪毛孩子呢😊'],
  ],
  [/几点|什么时候|哪天/, ['你定时间，我都行😊', '看你方便，我随时可以']],
  [
    /一起|有空|来不来|去不去|(?<!预)约|(周[一二三四五六日末]|明天|后天|今晚).*([吗么吧?？]|见)/,
    ['好呀，算我一个！', '可以呀，时间地点你定'],
  ],
  [
    /什么粮|吃什么|牌子|推荐|链接|哪.*买|多少钱|贵不贵/,
    ['我都在「线上商店」里买的，先看评价再下单', '「线上商店」里按销量排一下，买小包的先试试'],
  ],
  [
    /哪里|哪儿|在哪|哪家|地址|位置/,
    ['我都在「宠界服务」里按距离找，先看评价再去', '「宠界服务」里搜一下，离你近的排在前面'],
  ],
  [
    /(?<![不没])怎么|如何|为什么|为啥/,
    ['我也是慢慢摸索的，「宠物研究所」里有几篇讲得很细', '去「求个助」里问问，那边有经验的人多'],
  ],
  [/可爱|好看|漂亮|萌|帅|乖|聪明/, ['哈哈，替它谢谢你！', '嘿嘿，它听了尾巴都翘起来了']],
  [/哈哈|笑死|😂|🤣/u, ['哈哈哈哈', '笑到停不下来😂']],
  [/公里|遛|散步|跑步|爬山/, ['厉害！今晚它肯定睡得香', '可以可以，明天我也多走一圈']],
  [/累|加班|忙|烦|下雨|好冷|好热/, ['辛苦啦，回家抱抱毛孩子就好了', '抱抱，早点休息']],
  [/^(好|嗯|行|可以|收到|没问题|知道了|ok)[的呀啊嗯了吧]*\P{L}*$/iu, ['👌', '好嘞']],
  [/[?？]|[吗呢]\P{L}*$|谁|有没有/u, ['这个我真不知道，去「求个助」里问问吧', '我也说不准，不敢乱讲😂']],
]
/** To whatever else he tells of himself or of a good day. */
export const smallTalk = ['嗯嗯，然后呢？', '真的呀！', '原来是这样～']
const replies: Record<number, string[]> = {
  2: ['看到啦～它今天怎么样？', '存图了！说说这张？', '再多发几张！它还好吧？'],
  3: ['听到啦，声音真好听', '我在外面，晚点戴上耳机再听一遍'],
}

/** What somebody with these pets says, where he knows an answer. */
export function answerTo({ message, type, words }: Said, pets: KeptPet[]) {
  const pet = pets.find(({ name }) => words.includes(name)) ?? (/你家|你的/.test(words) ? pets[0] : undefined)
  const known = type === 1 && pet && findAnswer(aboutPets, words)
  if (known) return known(pet)
  const lines = replies[type] ?? findAnswer(answers, words)
  return lines && pick(lines, message)
}
