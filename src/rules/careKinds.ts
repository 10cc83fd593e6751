import type { PetKind } from './pets'

/** What a record can hold besides its date, remark, photos and reminder. */
export type CareField = 'name' | 'option' | 'weight' | 'count' | 'cost'

/** Its number on the wire. */
type KindNumber = 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9 | 10

/** Something for each kind of care records. */
export type ByCareKind<Value> = Record<KindNumber, Value>

export interface CareKind {
  number: KindNumber
  /** Kinds of the person's own go by the name of each record instead. */
  label?: string
  /** What a list of such records is called. */
  title: string
  dateLabel: string
  /** Its day is still to come, perhaps in the next year. */
  isAhead?: boolean
  /** What is asked for, in this order, and whether a record can do without it. */
  fields: Partial<Record<CareField, 'needed' | 'optional'>>
  /** What there is to choose from. Records keep the place in the list, which therefore never changes. */
  options?: { title: string; of: (pet: PetKind) => string[] }
}

const vaccines: Record<PetKind, string[]> = {
  dog: ['狂犬疫苗', '二联疫苗', '四联疫苗', '六联疫苗', '卫佳五', '卫佳捌'],
  cat: ['狂犬疫苗', '猫三联疫苗', '妙三多疫苗'],
  other: ['狂犬疫苗', '传染病疫苗'],
}
const dewormings = ['体内驱虫', '体外驱虫', '内外同驱']
const cleanings = ['宠物造型', '宠物洗澡', '宠物开结', '宠物洗耳']

/** Whatever the person has given a name of his own. */
const ownKind: CareKind = {
  number: 10,
  title: '自定义记录',
  dateLabel: '记录日期',
  fields: { name: 'needed', cost: 'needed' },
}

/** All kinds of care records, in the order of their numbers. */
export const careKinds: CareKind[] = [
  {
    number: 1,
    label: '疫苗',
    title: '疫苗记录',
    dateLabel: '记录日期',
    fields: { option: 'needed', cost: 'optional' },
    options: { title: '疫苗种类', of: (pet) => vaccines[pet] },
  },
  {
    number: 2,
    label: '驱虫',
    title: '驱虫记录',
    dateLabel: '记录日期',
    fields: { option: 'needed', cost: 'optional' },
    options: { title: '驱虫方式', of: () => dewormings },
  },
  { number: 3, label: '体重', title: '体重记录', dateLabel: '记录日期', fields: { weight: 'needed' } },
  {
    number: 4,
    label: '清洁',
    title: '清洁记录',
    dateLabel: '记录日期',
    fields: { option: 'needed', cost: 'optional' },
    options: { title: '清洁项目', of: () => cleanings },
  },
  { number: 5, label: '洁牙', title: '洁牙记录', dateLabel: '记录日期', fields: { cost: 'needed' } },
  { number: 6, label: '配种', title: '配种记录', dateLabel: '配种日期', fields: { cost: 'needed' } },
  { number: 7, label: '产期', title: '预产期记录', dateLabel: '预产日期', isAhead: true, fields: { cost: 'needed' } },
  { number: 8, label: 'LN崽', title: '新生儿记录', dateLabel: '出生日期', fields: { cost: 'needed', count: 'needed' } },
  { number: 9, label: '其他', title: '自定义记录', dateLabel: '记录日期', fields: { name: 'needed', cost: 'needed' } },
  ownKind,
]

/** An unknown number is a record of the person's own. */
export const careKind = (number: number | string) => careKinds.find((kind) => kind.number === Number(number)) ?? ownKind

/** What was chosen from a kind's list, by its place there, which begins with 1; 0 is nothing. */
export const careOption = (kind: CareKind, pet: PetKind, place: number) => kind.options?.of(pet)[place - 1] ?? ''

/** How many characters a weight, a number of babies or a cost takes at most. */
export const longestAmount = 8

/** How often a reminder comes back, in days as the service counts them. */
export const repeats = [
  { days: 1, name: '每天' },
  { days: 7, name: '每周' },
  { days: 30, name: '每月' },
  { days: 365, name: '每年' },
] as const
