import { inTurn } from '../inTurn.ts'
import { demoDoctorId } from './doctors.ts'

/** Who says it, how many minutes after the line before, the words or the address of a picture or a sound. */
type Line = [speaker: 'owner' | 'doctor', after: number, message: string]

export interface CaseSketch {
  /** The owner's place among the people, and the pet's in his household. */
  owner: number
  pet: number
  /** His user id. */
  doctor: number
  /** When it began, in minutes before now. */
  ago: number
  history?: string
  complaint: string
  pictures?: string[]
  /** Missing while the doctor hasn't written any. */
  diagnosis?: string
  diagnosisPictures?: string[]
  remarks?: string
  /** What was said between the case and the diagnosis, and after it. */
  before?: Line[]
  after?: Line[]
}

const hour = 60
const day = 24 * hour
const picture = (name: string) => `/content/pictures/${name}-1x1.png`

/** The doctor of the cat clinic. */
const catDoctor = 302

const talks: CaseSketch[] = [
  {
    owner: 0,
    pet: 0,
    doctor: demoDoctorId,
    ago: 12 * day + 3 * hour,
    history: '去年秋天肠胃炎输过两天液，疫苗齐全。',
    complaint: '昨晚开始吐了三次，都是没消化的狗粮，今早拉稀一次。精神还行，但是不太想吃东西。',
    pictures: [picture('dog-face_bowl-with-spoon'), picture('pile-of-poo_magnifying-glass-tilted-left')],
    before: [
      ['doctor', 4, '收到豆豆的资料了。吐出来的有没有血丝或者异物？喝水之后还吐吗？'],
      ['owner', 3, '没有血丝，喝水不吐。昨天下午在公园好像捡了点什么吃'],
      ['owner', 1, picture('dog-face_deciduous-tree')],
      ['doctor', 5, '/content/sounds/9.wav?9'],
    ],
    diagnosis:
      '急性胃肠炎，考虑饮食不当引起。\n1. 禁食 12 小时，少量多次喂温水；\n2. 之后三天吃易消化的处方罐头，每餐减半；\n3. 益生菌每天一包，连用五天。\n如果再吐或便血，请当天到院拍片。',
    diagnosisPictures: [picture('pill_dog-face')],
    remarks: '第二天就不吐了，益生菌拌在罐头里才肯吃。下次散步戴防误食的嘴套。',
    after: [
      ['owner', 20, '谢谢小林医生，照做！'],
      ['doctor', 2, '好，三天后跟我说说情况🐾'],
      ['owner', 3 * day, '豆豆全好了，早饭吃得干干净净'],
    ],
  },
  {
    owner: 0,
    pet: 1,
    doctor: catDoctor,
    ago: 40 * day,
    history: '两个月大时得过猫癣。',
    complaint: '三花这两天总挠耳朵，里面有黑黑的东西，闻起来有点臭。',
    pictures: [picture('cat-face_ear')],
    before: [['doctor', 12, '先别用棉签掏。耳朵红不红？家里其他宠物挠吗？']],
    diagnosis: '耳螨。滴耳液每天两次，连用两周；同住的兔子一起驱虫。两周后复查耳道。',
    after: [['owner', 9, '好的，已经下单滴耳液了']],
  },
  {
    owner: 1,
    pet: 0,
    doctor: demoDoctorId,
    ago: 25,
    history: '绝育过，平时只吃干粮。',
    complaint: '大王今天一直往猫砂盆跑，蹲很久只尿几滴，还叫。',
    pictures: [picture('cat-face_droplet')],
    before: [['owner', 3, '医生在吗？它刚刚又进去了，有点着急']],
  },
]

/** What else stands in the doctor's log: whose pet, how many days ago, what it had, what he wrote. */
const others: [owner: number, pet: number, days: number, complaint: string, diagnosis: string][] = [
  [2, 0, 0, '阿布洗完澡一直甩头。', '外耳道进水，洗耳液每天一次，三天后不好转再来。'],
  [3, 0, 1, '橘子从柜子上跳下来后左前腿不敢着地。', '软组织挫伤，限制跳跃一周，每天冷敷两次。'],
  [5, 0, 1, '灰灰一天没拉便便，肚子鼓鼓的。', '胃肠蠕动变慢，多给提摩西草，按摩腹部；半天内没有好转请到院。'],
  [6, 0, 2, '奶茶眼睛睁不开。', '木屑粉尘刺激，换纸棉垫料，生理盐水轻擦。'],
  [8, 0, 3, '泡芙海边回来后总舔脚趾。', '趾间炎，每次玩水后擦干，药浴一周两次。'],
  [9, 0, 3, '老黄上楼梯越来越慢。', '老年性关节炎，控制体重，软骨素长期吃，楼梯铺防滑垫。'],
  [9, 0, 5, '老黄咳嗽，晚上更明显。', '建议到院做心脏超声，先记录睡着时每分钟呼吸次数。'],
  [10, 0, 6, '雪球掉毛成圈。', '真菌感染，先隔离，外用药两周，家里用具一起消毒。'],
  [12, 0, 6, '二哈拆了一只拖鞋，好像吞了一块。', '请尽快拍片，暂时不要催吐。'],
  [12, 1, 9, '阿拉打了疫苗以后没精神。', '疫苗后的常见反应，多休息，48 小时内会恢复。'],
  [7, 0, 11, '班长最近一直拔胸口的毛。', '先排除寄生虫，增加陪伴和玩具，笼子离开窗边。'],
  [11, 0, 16, '慢慢不肯进食。', '水温偏低，升到 26 度，晒背灯每天六小时。'],
  [3, 0, 21, '橘子最近喝水特别多。', '建议空腹查血糖和肾功能，暂时不要限制饮水。'],
]

export const demoCases: CaseSketch[] = [
  ...talks,
  ...others.map(([owner, pet, days, complaint, diagnosis], place) => ({
    owner,
    pet,
    doctor: demoDoctorId,
    ago: days * day + 2 * hour + place * 17,
    complaint,
    diagnosis,
  })),
]

const goodbyes = ['不客气，有变化随时找我。', '好，过几天告诉我恢复得怎么样。']
export const goodbyeTo = (message: string) => inTurn(goodbyes, message.length)

/** What he says when there is something new, or something else, before he asks for the case. */
export const anotherCase =
  '是新的不舒服，还是上次的有变化？都请再填一张病宠信息，我对着看。没精神、不吃东西、呼吸急，别等我，直接去最近的医院。'

/** To somebody whose pet isn't there any more. */
export const condolence = '很难过。谢谢你陪它到最后，它知道的。想说说它的时候，我都在。'

/** What an owner tells a doctor who asks about his pet, and what he says in between. */
export const complaintOf = (pet: string) => `${pet}昨天开始没什么精神，饭只吃了一半，还打了几次喷嚏。`
const replies = [
  '比昨天好一点，还是不太爱动。',
  '喝水正常，就是饭量少了。',
  '好的医生，我马上看一下。',
  '谢谢医生，我照做！',
]
export const ownerAnswer = (message: string) => inTurn(replies, message.length)
