import { fullDate } from '@/common/dates'
import { type PetKind, readPetKind } from '@/rules/pets'
import type { ToldRecord } from '../subjects/careRecords.ts'
import type { KeptPet } from '../subjects/pets.ts'
import { daysUntil, inDays } from '../common/time.ts'

/** What is done again and again: from how many days ago on, every how many days. */
interface Habit {
  kind: number
  every: number
  /** How long ago the last time was. */
  last: number
  /** What was chosen, in turn. */
  options?: number[]
  cost?: number[]
  remarks?: string[]
  photo?: string
  /** The reminder of the latest record: in how many days it is due, and when it comes back. */
  due?: [inDays: number, repeat: number]
}

const dogHabits: Habit[] = [
  { kind: 3, every: 30, last: 6, remarks: ['', '自己走上秤，坐得笔直', '', '称了三次才肯站稳'], due: [24, 30] },
  {
    kind: 4,
    every: 14,
    last: 5,
    options: [2, 2, 1, 4],
    cost: [88, 88, 168, 30],
    remarks: ['洗完香香的，睡了一下午', '', '新造型，一路有人回头', ''],
    photo: 'dog-face_bathtub',
    due: [2, 0],
  },
  { kind: 2, every: 30, last: 33, options: [2, 2, 3], cost: [45, 45, 96], due: [-3, 30] },
  {
    kind: 1,
    every: 365,
    last: 40,
    options: [1, 5],
    cost: [80, 120],
    remarks: ['很勇敢，一声没吭'],
    photo: 'dog-face_syringe',
    due: [325, 365],
  },
  { kind: 5, every: 365, last: 75, cost: [580], remarks: ['牙结石少多了，继续坚持刷牙'] },
]
const catHabits: Habit[] = [
  { kind: 3, every: 30, last: 12 },
  { kind: 2, every: 90, last: 50, options: [3], cost: [78], due: [40, 0] },
  {
    kind: 1,
    every: 365,
    last: 210,
    options: [2],
    cost: [110],
    remarks: ['出门三小时，记仇三天'],
    photo: 'cat-face_syringe',
  },
  { kind: 4, every: 60, last: 20, options: [4, 2], cost: [0, 120] },
]
const otherHabits: Habit[] = [{ kind: 3, every: 45, last: 9 }]
const habitsOf: Record<PetKind, Habit[]> = { dog: dogHabits, cat: catHabits, other: otherHabits }

/** What happens only once in a while. */
type Moment = [days: number, name: string, cost: number, remark: string, photo: string]

const dogMoments: Moment[] = [
  [18, '新牵引绳', 59, '反光的，晚上也看得见', 'golden~dog_ribbon'],
  [96, '生日派对', 128, '来了四个朋友，寿星第一个睡着', 'party-popper_dog-face'],
  [260, '第一次寄养', 240, '三天没见，尾巴摇成了螺旋桨', 'house_dog-face'],
]

const rabbitMoments: Moment[] = [
  [58, '牙齿检查', 120, '前后的牙都很整齐，医生夸了干草', 'rabbit_tooth'],
  [240, '牙齿检查', 120, '第一次张大嘴，回家跺了一晚上脚', 'rabbit_stethoscope'],
]

function momentsOf({ petType, typeName }: KeptPet) {
  if (typeName?.includes('兔')) return rabbitMoments
  return readPetKind(petType) === 'dog' ? dogMoments : []
}

const twoYears = 730

/** Two years of a pet's life, or less where its owner has entered it later; the latest first. */
export function demoCareRecords(pet: KeptPet): ToldRecord[] {
  const age = -daysUntil(pet.birthTime ?? '')
  const oldest = Math.min(twoYears, -daysUntil(pet.createTime))
  const records: ToldRecord[] = []

  const add = (ago: number, told: Omit<ToldRecord, 'createTime'>) =>
    records.push({ createTime: fullDate(inDays(-ago)), ...told })

  /** Young animals grow, grown ones swing a little. The latest time, it was as heavy as its owner says. */
  const weightAt = (ago: number, last: number) => {
    const grownAt = (days: number) => 0.35 + 0.65 * Math.min(1, (age - days) / 360)
    const share = (grownAt(ago) / grownAt(last)) * (1 + 0.03 * Math.sin((ago - last) / 40))
    const weight = Number(pet.weight)
    return (weight * share).toFixed(weight < 1 ? 2 : 1)
  }

  for (const { kind, every, last, options, cost, remarks, photo, due } of habitsOf[readPetKind(pet.petType)]) {
    // Nobody weighs a fish.
    if (kind === 3 && !pet.weight) continue
    for (let ago = last, turn = 0; ago < oldest; ago += every, turn++) {
      const pick = <Item>(items?: Item[]) => items?.[turn % items.length]
      const reminded = turn === 0 && due
      add(ago, {
        type: kind,
        weight: kind === 3 ? weightAt(ago, last) : '',
        typeIndex: pick(options) ?? 0,
        costMoney: pick(cost) ?? '',
        remake: pick(remarks) ?? '',
        images: photo && turn % 3 === 0 ? [`/content/pictures/${photo}-${turn}-4x3.png`] : [],
        ...(reminded && {
          remind: 1,
          remindTime: `${fullDate(inDays(due[0]))}  09:00`,
          repearRate: due[1],
        }),
      })
    }
  }
  for (const [ago, name, costMoney, remake, photo] of momentsOf(pet))
    if (ago < oldest)
      add(ago, {
        type: 9,
        name,
        costMoney,
        remake,
        images: [`/content/pictures/${photo}-4x3.png`],
      })

  return records.sort((one, other) => other.createTime.localeCompare(one.createTime))
}
