import { fullDate } from '@/common/dates'
import type { KeptPet } from '../pets.ts'
import { inDays } from '../time.ts'
import type { Person, World } from '../world.ts'
import { isDemoPerson } from './people.ts'

const dog = 1
const cat = 2
const other = 3

type Sketch = [kind: number, name: string, breed: string, face: string, sex: 'MM' | 'DD', days: number, kilos: number]

/** Each person's pets, in the order of the people. Without a face they have no picture of their own. */
const households: Sketch[][] = [
  [
    [dog, '豆豆', '柯基', 'dog-face', 'DD', 830, 11.5],
    [cat, '三花', '中华田园猫', 'cat-face', 'MM', 335, 3.8],
    [other, '糯米', '垂耳兔', 'rabbit-face', 'MM', 372, 1.9],
  ],
  [[cat, '大王', '三花猫', 'cream~cat-face', 'MM', 1520, 4.6]],
  [[dog, '阿布', '萨摩耶', 'white~dog-face', 'DD', 960, 24]],
  [[cat, '橘子', '中华田园猫', 'grinning-cat', 'DD', 1300, 6.1]],
  [],
  [
    [other, '灰灰', '垂耳兔', 'grey~rabbit-face', 'DD', 600, 2.1],
    [other, '草草', '垂耳兔', 'rabbit-face', 'MM', 590, 1.8],
  ],
  [
    [other, '奶茶', '金丝熊', 'hamster', 'MM', 260, 0.2],
    [other, '布丁', '三线仓鼠', 'grey~hamster', 'DD', 190, 0.1],
  ],
  [[other, '班长', '小太阳鹦鹉', 'parrot', 'DD', 700, 0.1]],
  [[dog, '泡芙', '贵宾犬', 'brown~poodle', 'MM', 1450, 5.3]],
  [[dog, '老黄', '中华田园犬', 'orange~dog', 'DD', 4790, 19]],
  [[cat, '雪球', '布偶猫', 'white~cat-face', 'MM', 890, 5.2]],
  [[other, '慢慢', '草龟', 'turtle', 'DD', 2950, 0.9]],
  [
    [dog, '二哈', '哈士奇', 'wolf', 'DD', 1100, 23],
    [dog, '阿拉', '阿拉斯加', 'brown~wolf', 'DD', 1020, 38],
  ],
]
const nextDoor: Sketch[] = [[dog, '来福', '中华田园犬', '', 'DD', 500, 9]]

const dayBefore = (days: number) => fullDate(inDays(-days))

export function demoPets(person: Person, world: World): KeptPet[] {
  if (!isDemoPerson(person)) return []
  const household = households[world.people.indexOf(person)] ?? nextDoor
  return household.map(([petType, name, typeName, face, sex, days, weight]) => ({
    id: ++world.lastId,
    createBy: world.lastId,
    createTime: dayBefore(Math.max(days - 60, 0)),
    name,
    petType,
    typeName,
    birthTime: dayBefore(days),
    goHomeTime: dayBefore(Math.max(days - 60, 0)),
    gender: sex === 'DD' ? 1 : 0,
    weight,
    sterilization: days > 600 ? 1 : 2,
    status: 1,
    headUrl: face && `/content/heads/${face}-${days % 7}.png`,
    delFlag: 1,
  }))
}
