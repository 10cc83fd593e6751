import type { Person } from '../world.ts'

/** The code that every demo phone receives. */
export const smsCode = '123456'
export const password = 'lunoria1'

type Sketch = [name: string, intro: string, face: string, city: string, level: number, frame?: string]

const sketches: Sketch[] = [
  ['豆豆的铲屎官', '柯基豆豆，两岁，屁股比脸有名', 'dog-face', '上海', 4, 'sunflower'],
  ['三花大王', '家有三花一只，脾气随主人', 'cat-face', '杭州', 5, 'rabbit-face'],
  ['阿布今天洗澡了吗', '萨摩耶阿布，白色保质期两小时', 'white~dog-face', '北京', 3],
  ['橘子汽水', '十二斤橘猫的专职开罐员', 'grinning-cat', '成都', 4, 'watermelon'],
  ['兽医小林', '宠物医院急诊科，夜班比白班多', 'health-worker', '杭州', 6, 'top-hat'],
  ['兔子不吃窝边草', '两只垂耳兔，一片啃坏的墙角', 'rabbit-face', '南京', 2],
  ['仓鼠跑步机', '记录奶茶和布丁的夜生活', 'hamster', '广州', 2],
  ['鹦鹉学舌班班主任', '小太阳鹦鹉，会说三句话，两句是骂我', 'parrot', '昆明', 3, 'watermelon'],
  ['海边的贵宾犬', '带着泡芙看了七片海', 'brown~poodle', '厦门', 5, 'rabbit-face'],
  ['老周和他的老黄', '老黄十三岁，走得慢，我们等它', 'orange~dog', '西安', 4],
  ['布偶啊布偶', '毛是真的多，爱也是真的多', 'white~cat-face', '苏州', 4, 'top-hat'],
  ['乌龟爱晒背', '龟龄八岁，情绪稳定', 'turtle', '武汉', 1],
  ['拆家二人组', '哈士奇和阿拉斯加，家具消耗品化', 'wolf', '哈尔滨', 5],
  ['小鱼缸大世界', '草缸玩家，水质比我稳定', 'tropical-fish', '深圳', 3],
  ['猫咪行为研究所', '观察笔记更新中，研究对象拒绝配合', 'grey~cat', '杭州', 6, 'sunflower'],
  ['汤圆妈妈', '比熊汤圆，圆得很认真', 'white~poodle', '宁波', 2],
  ['露营带狗去', '周末不在家，在山里', 'camping', '成都', 5, 'watermelon'],
  ['黑猫警长退休版', '别怕黑猫，黑猫怕你', 'black~cat', '天津', 3],
  ['刺猬先生', '慢热，但熟了会露肚皮', 'hedgehog', '长沙', 2],
  ['边牧的数学题', '我家狗比我会算账', 'slate~dog', '青岛', 5, 'top-hat'],
  ['柴犬不想走', '每天遛狗，一半时间在拔河', 'orange~dog-face', '上海', 3],
  ['流浪猫的春天', '救助第六年，领养请先聊聊', 'pouting-cat', '重庆', 6, 'rabbit-face'],
  ['自制狗饭的胖厨', '我吃外卖，它吃三文鱼', 'cook', '广州', 4],
  ['训犬师大刘', '不打不骂，零食管够', 'person-raising-hand', '北京', 6, 'sunflower'],
  ['雪貂面条', '一根会跑的面条', 'cream~otter', '沈阳', 2],
  ['金毛暖暖', '治愈系导购，见人就笑', 'golden~dog-face', '大连', 4],
  ['英短圆圆脸', '不是胖，是骨架圆', 'slate~cat-face', '合肥', 3],
  ['毛孩子摄影师', '拍过一千只狗，只有三只看镜头', 'camera-with-flash', '深圳', 5, 'top-hat'],
  ['法斗呼噜声', '晚上分不清是狗还是我爸', 'grey~dog-face', '福州', 2],
  ['守宫与苔藓', '安静的宠物适合安静的人', 'golden~lizard', '南宁', 3],
]

/** A new account; what a person tells later replaces these values. */
export function createPerson(known: Partial<Person> & Pick<Person, 'id'>): Person {
  return {
    phone: '',
    password: '',
    name: `新朋友${known.id}`,
    intro: '',
    head: '/content/heads/paw-prints.png',
    frame: '',
    memberUntil: 0,
    level: 1,
    points: 0,
    gender: 2,
    city: '',
    birthday: '',
    masterId: `LN${known.id}`,
    masterIdChanged: undefined,
    cans: 0,
    follows: new Set(),
    openIds: new Set(),
    interests: [],
    ...known,
  }
}

/** Whoever registers later starts with nothing. */
export const isDemoPerson = ({ id }: Person) => id > 1000 && id <= 1000 + sketches.length

/** The first ones are always there: the demo's stories, and the tests, are about them. */
export type People = [Person, Person, Person, Person, Person, Person, ...Person[]]

function withFirst([one, two, three, four, five, six, ...others]: Person[]): People {
  if (!one || !two || !three || !four || !five || !six) throw new Error('the demo needs six people')
  return [one, two, three, four, five, six, ...others]
}

export function demoPeople(): People {
  const people = withFirst(
    sketches.map(([name, intro, face, city, level, frame], index) =>
      createPerson({
        id: 1001 + index,
        phone: String(13800000001 + index),
        password,
        name,
        intro,
        city,
        level,
        head: `/content/heads/${face}-${index}.png`,
        frame: frame ? `/content/frames/${frame}.png` : '',
        memberUntil: level > 3 ? Date.now() + 200 * 86_400_000 : 0,
        points: [0, 120, 460, 1800, 5200, 18600, 62000][level],
        gender: index % 3,
        cans: 60 + level * 40,
        follows: new Set([1, 3, 4, 8, 13, 20].map((step) => 1001 + ((index + step) % sketches.length))),
      }),
    ),
  )
  const [owner] = people
  for (const friend of [people[1], people[3], people[8]]) friend?.follows.add(owner.id)
  owner.openIds.add('wechat-doudou').add('apple-doudou')
  const helpDesk = createPerson({
    id: 290,
    name: 'Lunoria客服',
    intro: '每天 9:00 到 21:00 在线',
    head: '/content/heads/headphone.png',
  })
  return [...people, helpDesk]
}
