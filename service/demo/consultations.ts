import { demoDoctorId } from './doctors.ts'

/** Who says it, how many minutes after the line before, the words or the address of a picture or a sound. */
type Line = [speaker: 'owner' | 'doctor', after: number, message: string]

export interface CaseSketch {
  /** The pet's name: it tells whose it is. */
  pet: string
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

/** The doctor of the cat clinic, and the one for whoever is neither a dog nor a cat. */
const catDoctor = 302
const exoticDoctor = 310

const talks: CaseSketch[] = [
  {
    pet: '豆豆',
    doctor: demoDoctorId,
    ago: 12 * day + 3 * hour,
    history: '去年秋天肠胃炎输过两天液，疫苗齐全。',
    complaint: '昨晚开始吐了三次，都是没消化的狗粮，今早拉稀一次。精神还行，但是不太想吃东西。',
    pictures: [picture('dog-face_bowl-with-spoon'), picture('pile-of-poo_magnifying-glass-tilted-left')],
    before: [
      ['doctor', 4, '吐了三次，请今天就带它去医院。带血、喝水也吐、吃过不该吃的，有一样，现在就去。'],
      ['owner', 3, '没有血丝，喝水不吐。昨天下午在公园好像捡了点什么吃'],
      ['owner', 1, picture('dog-face_deciduous-tree')],
      ['doctor', 1, '捡过东西吃就别等了：现在去最近的医院拍片、查血。'],
      ['owner', 95, '拍完了，没有异物，血也正常'],
      ['doctor', 5, '/content/sounds/9.wav?9'],
    ],
    diagnosis:
      '医院查过了：急性胃肠炎，片子里没有异物，血检正常。\n1. 药和处方罐头按那边开的喂，别自己加减；\n2. 水随时放着；\n3. 再吐、便血或者没精神，马上回医院，别等我。',
    diagnosisPictures: [picture('pill_dog-face')],
    remarks: '第二天就不吐了，益生菌拌在罐头里才肯吃。下次散步戴防误食的嘴套。',
    after: [
      ['owner', 20, '谢谢小林医生，照做！'],
      ['doctor', 2, '好，有变化直接回医院，别等我🐾'],
      ['owner', 3 * day, '豆豆全好了，早饭吃得干干净净'],
    ],
  },
  {
    pet: '三花',
    doctor: catDoctor,
    ago: 40 * day,
    history: '两个月大时得过猫癣。',
    complaint: '三花这两天总挠耳朵，里面有黑黑的东西，闻起来有点臭。',
    pictures: [picture('cat-face_ear')],
    before: [
      ['doctor', 12, '先别用棉签掏。请今天到附近的医院取一点在显微镜下看看，家里其他宠物挠吗？'],
      ['owner', 3 * hour, '看过了，是耳螨。豆豆也有点挠，糯米没有'],
    ],
    diagnosis: '医院镜检是耳螨。滴耳液按那边开的用，用完回去复查；同住的豆豆也请今天去查，糯米用药先问医生。',
    after: [['owner', 9, '好的，已经约了豆豆的检查']],
  },
  {
    pet: '大王',
    doctor: demoDoctorId,
    ago: 12,
    history: '绝育过，平时吃主食罐。',
    complaint: '大王今天一直往猫砂盆跑，蹲很久只尿几滴，还叫。已经在去医院的路上了。',
    pictures: [picture('cat-face_droplet')],
    before: [['owner', 3, '还有十分钟到医院，到了要先说什么？']],
  },
]

/** What else stands in the doctors' logs: whose it is, how many days ago, what it had, what was written. */
type Entry = [pet: string, days: number, complaint: string, diagnosis: string]

const ofDogsAndCats: Entry[] = [
  ['阿布', 0, '阿布洗完澡一直甩头。', '耳朵要用耳镜看过才知道。请今天带它去医院，别用棉签掏，也别自己滴药。'],
  ['橘子', 1, '橘子从柜子上跳下来后左前腿不敢着地。', '请今天到院拍片，先排除骨折。装进航空箱，别喂人吃的止痛药。'],
  [
    '样本',
    1,
    '样本两天没拉便便，蹲在猫砂盆里使劲。',
    '先看有没有尿：尿不出来，现在就去医院。尿得出来，也请今天去医院检查。别按它的肚子。',
  ],
  [
    '呼噜',
    2,
    '呼噜偷吃了半盘洋葱炒肉，现在看着没事。',
    '洋葱中毒要过几天才看得出来，别等。请现在就去最近的医院，不要自己催吐。',
  ],
  ['泡芙', 3, '泡芙海边回来后总舔脚趾。', '是发炎还是扎了东西，要看过才知道。请今天带它去医院，别涂人用的药膏。'],
  ['老黄', 3, '老黄上楼梯越来越慢。', '走得慢，多半是哪里疼。请今天带它去医院拍片，别喂人吃的止痛药。'],
  ['老黄', 5, '老黄咳嗽，晚上更明显。', '夜里咳，要先查心脏。请今天到院；喘得厉害、牙龈发白发紫，现在就去急诊。'],
  ['云朵', 6, '云朵掉毛成圈。', '掉毛要取样看过才能用药。请今天带它去医院，摸完它先洗手。'],
  ['二筒', 6, '二筒拆了一只拖鞋，好像吞了一块。', '请现在就去最近的医院拍片，带上剩下的拖鞋，不要自己催吐。'],
  ['八万', 9, '八万昨天打了疫苗，今天没精神。', '打完针没精神，也请今天带它去医院看看。脸肿、呕吐或者喘，现在就去。'],
  ['圆圆', 11, '圆圆越来越重，想给它减肥。', '吃多少、减多少，要称过、查过才能定。请带它去医院体检，先别让它饿着。'],
  ['小八', 16, '小八的左眼睁不开，有黄眼屎。', '请今天到院，先查角膜有没有伤。别用人的眼药水。'],
  ['橘子', 21, '橘子最近喝水特别多。', '请今天去医院查血和尿。不要限制它喝水。'],
]
const ofOthers: Entry[] = [
  ['团团', 1, '团团一天没拉便便，肚子鼓鼓的。', '这是急症，请现在就到院。别硬灌，别用猫狗的药。'],
  ['奶茶', 2, '奶茶的右眼睁不开。', '请今天带它去医院，别用人的眼药水。'],
  ['小芒果', 11, '小芒果最近一直拔胸口的毛。', '拔毛要先查身体，再看环境。请今天带它去医院，别自己上药。'],
  ['石头', 16, '石头的眼睛肿了，睁不开。', '请今天带它去医院，别自己滴眼药水。'],
]

const logged = (doctor: number, entries: Entry[]) =>
  entries.map(([pet, days, complaint, diagnosis], place): CaseSketch => ({
    pet,
    doctor,
    ago: days * day + 2 * hour + place * 17,
    complaint,
    diagnosis,
  }))

export const demoCases: CaseSketch[] = [
  ...talks,
  ...logged(demoDoctorId, ofDogsAndCats),
  ...logged(exoticDoctor, ofOthers),
]
