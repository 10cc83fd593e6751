import type { PetKind } from '@/rules/pets'

const ofAll = ['站不稳、拖着腿，抽搐，昏倒', '流血、拉血，脸肿', '被撞、被咬、烫了、摔了', '吃了不该吃的，看着没事也算']
const ofDogsAndCats = ['肚子胀，一直吐或干呕', '张嘴喘不停，牙龈发白发紫', ...ofAll, '使劲半小时，还没生下来']

const signs: Record<PetKind | 'any', string[]> = {
  dog: ['尿不出来', ...ofDogsAndCats],
  cat: ['老去猫砂盆，却尿不出来', '啃了花，吞了线', ...ofDogsAndCats],
  other: ['半天不吃不拉，爬宠除外', '没尿，拉稀，屁股湿', '炸毛、蔫了，张着嘴喘', ...ofAll, '下蛋、生宝宝，一直下不来'],
  any: ['尿不出来', '兔子、鸟、仓鼠半天不吃', ...ofDogsAndCats],
}

/**
 * What everybody reads first who tells a doctor of an animal, whatever he has told: nobody can mistake his words then.
 * It puts nobody off until another day, and treats no animal that nobody has seen.
 */
export const firstAdvice = (kind: PetKind | 'any') =>
  [
    '有一样，现在就去最近的医院：',
    ...signs[kind].map((sign) => `· ${sign}`),
    '都没有，也请今天去看医生。',
    '拿不准就现在去。',
    '别喂人的药，喂过就现在去。',
    ...(kind === 'other' ? ['先打电话，问能不能看异宠。'] : []),
  ].join('\n')

/** The same in one line, for whoever isn't asked as a doctor, or hasn't told of anything ill. */
export const urgentSigns = '喘、抽搐、站不稳、肚子胀、受伤、尿不出来、不吃东西、吃错东西，现在就去。'

/** What a doctor answers where an animal seems to be well. */
export const wellAdvice = [
  `它好好的，我就放心了。哪里不对劲，今天就带去看医生；${urgentSigns}`,
  '它不像平时的话，别等，今天就带去看医生；拿不准就现在去。',
]

/** What a doctor answers to all that follows. */
export const laterAdvice = [
  '隔着屏幕我看不准，也开不了药。今天还是带它去医院看一趟；前面说的那些，有一样就现在去。',
  '当面查过才放心，今天就带它去吧。前面说的那些，有一样就别等，现在就去医院。',
  '没见到它，我不敢乱说。请今天去医院查一查；前面说的那些，有一样就现在去。',
]

/** What he adds where somebody uses these words: only what is right however they are meant. */
export const additions: [told: RegExp, words: string][] = [
  [/抽[搐筋风]|癫痫|白沫/, '抽搐的时候别按住它，也别把手伸进嘴里。'],
  [/流血|出血|止不住/, '身上有伤口流血，就用干净的布按住，路上别松开。'],
  [/中暑|[关锁闷忘留]在车/, '热着了，就先挪到阴凉处，用常温的水打湿身子，再出发。'],
  [/烫[伤到]|烧伤/, '烫到的地方先用凉水冲，别涂牙膏和药膏。'],
  [/触电|漏电|电线|插[座头]/, '还连着电的话，先断电，再碰它。'],
  [/毒|误食|(?<![不没])[吃吞喝舔咽啃][了过下掉]/, '吃错了东西，就带上包装或剩下的。别自己催吐。'],
  [/(?<![三在上下热电])[线绳]/, '嘴里、屁股露出线来，别拽，也别剪。'],
  [/[能以要][^，。！？]{0,3}[吃喝喂](?!能)|[禁断停]食|饿/, '能不能吃、喂多少，先打电话问医院，别自己试。'],
  [
    /[咬抓挠][伤破]?了?(我|人|孩子|老人|手)|(我(?!家)|人|孩子|老人|手)[^，。！？]{0,6}被[^，。！？]{0,6}[咬抓挠]/,
    '有人被咬伤、抓破，就先用肥皂水冲十五分钟，马上去医院问狂犬疫苗。',
  ],
  [/[有买喂滴涂擦用][^，。！？]{0,6}药/, '不是开给它的药，别喂、别滴、别涂。'],
  [/收费|钱|费用|贵不贵|预约|挂号|上班|坐诊|地址|几点|关门/, '在这里问我不收费。医院的地址和时间都在我的主页上。'],
]

/** What he writes in his report about a pet that he hasn't seen. */
export const reportOn = (name: string, advice: string) =>
  `没有当面见到${name}，这里下不了诊断，也开不了药。

${advice}

到了医院，把这份报告给医生看，再告诉他：什么时候开始的，吃喝、大小便怎么样，正在吃什么药。`
