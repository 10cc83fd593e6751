import type { FormLabel, StoreDetails, StoredStore, StoreExtras, StoreForm } from '@/api/storeForms'
import { toggled } from '@/common/toggled'

/** What the three pages with this form do differently. */
export const uses = {
  /** Somebody adds a store that isn't listed yet. */
  add: {
    title: '新增店铺',
    button: '提交审核',
    hoursHint: "多个时间段请用' ; '隔开",
    asksCity: true,
    needsCity: true,
    /** Each facility has a note of its own, which the box shows and takes. */
    notesEach: true,
    /** A label that two categories share stands there once. */
    joinsLabels: true,
    /** The labels can be folded however few there are. */
    alwaysFolds: false,
    /** A field being typed in stands this far below the top, in px. */
    fieldTop: 200,
  },
  /** Somebody corrects what is wrong about a listed store. */
  report: {
    title: '商家报错',
    button: '提交',
    hoursHint: '如:周一至周日 09:00-21:00',
    asksCity: false,
    needsCity: true,
    notesEach: false,
    joinsLabels: false,
    alwaysFolds: true,
    fieldTop: 92,
  },
  /** An owner keeps his store true. */
  own: {
    title: '认证中心',
    button: '保存',
    hoursHint: '如:周一至周日 09:00-21:00',
    asksCity: false,
    needsCity: false,
    notesEach: false,
    joinsLabels: false,
    alwaysFolds: true,
    fieldTop: 92,
  },
} as const

export type Use = keyof typeof uses

/** The place of the animal hospitals in the list of categories. They are no other kind of store at the same time. */
const hospital = 2

export const isHospital = ({ categories }: Pick<StoreDetails, 'categories'>) => categories.includes(hospital)

/** Facilities and services of all other stores. */
export const commonExtras: StoreExtras = {
  facilities: ['洗护区', '美容室', '寄养房间', '寄养笼子', '拍照打卡', '游泳池'],
  services: ['免费停车', '付费停车', '定制派对', '送货上门', '美容师培训', '接送服务', '待产待助', '告别式'],
}

/** Facilities or services to choose from, with one box for the notes about them. */
export interface Chips {
  chosen: string[]
  /** Tapped last: the box is about this one. */
  current: string
  box: string
  hint: string
  notes: Record<string, string>
  /** The box has been typed in. */
  isTyped: boolean
}

const newChips = (chosen: string[] = [], notes: Record<string, string> = {}): Chips => ({
  chosen,
  current: '',
  box: '',
  hint: '点击选中可添加备注',
  notes,
  isTyped: false,
})

/** The form while it is filled in. Its pictures are kept by their upload fields. */
export interface StoreDraft extends Omit<StoreDetails, 'cover' | 'photos' | 'facilities' | 'services'> {
  /** Chosen with the city. */
  county: string
  facilities: Chips
  services: Chips
}

export const newDraft = (): StoreDraft => ({
  name: '',
  city: '',
  county: '',
  address: '',
  phone: '',
  hours: '',
  opened: '',
  area: '',
  categories: [],
  labels: [],
  facilities: newChips(),
  services: newChips(),
})

const comma = /[,，]/

/** A note as it stands among others. */
const asOneOfMany = (note = '') => note.split(comma).join('、')

/** Each note stands in the place of its facility, so that what is typed adds to them. */
const joinNotes = (notes: string[]) => (notes.some(Boolean) ? notes.join('，') : '')

export function draftOf(store: StoredStore): StoreDraft {
  const { name, city, address, phone, hours, opened, area, categories, labels, notes } = store
  const facilities = newChips([...store.facilities], { ...notes.facilities })
  if (!isHospital(store))
    facilities.box = joinNotes(store.facilities.map((name) => asOneOfMany(notes.facilities[name])))
  return {
    ...{ name, city, county: '', address, phone, hours, opened, area },
    categories: [...categories],
    labels: [...labels],
    facilities,
    services: newChips([...store.services], { ...notes.services }),
  }
}

type Labels = Map<number, FormLabel[]>

/** Labels go with their category. A hospital is nothing else, so everything begins anew around it. */
export function chooseCategory(draft: StoreDraft, category: number, use: Use, labels?: Labels) {
  if (category === hospital || isHospital(draft)) {
    clearFacilities(draft, use)
    draft.categories = []
    draft.labels = []
    draft.services.chosen = []
  }
  draft.categories = toggled(draft.categories, category)
  if (labels) dropLabels(draft, labels)
}

/** Takes out the labels of categories that aren't chosen. */
export function dropLabels(draft: StoreDraft, labels: Labels) {
  const others = [...labels].filter(([category]) => !draft.categories.includes(category))
  const gone = new Set(others.flatMap(([, ofCategory]) => ofCategory.map(({ id }) => id)))
  draft.labels = draft.labels.filter((id) => !gone.has(id))
}

export const chooseLabel = (draft: StoreDraft, id: number) => (draft.labels = toggled(draft.labels, id))

/** The labels of the chosen categories, in the order in which these were chosen. */
export function labelsFor({ categories }: StoreDraft, labels: Labels, use: Use) {
  const all = categories.flatMap((category) => labels.get(category) ?? [])
  return uses[use].joinsLabels
    ? all.filter(({ name }, place) => place === all.findIndex((one) => one.name === name))
    : all
}

/** Whether the box of the facilities is one text for all of them, with commas between the notes. */
export const isOneText = (draft: StoreDraft, use: Use) => !uses[use].notesEach && !isHospital(draft)

/**
 * A facility takes its words out of the common text with it, and brings them back. The one that was chosen last has the end
 * of the text for its own.
 */
function moveNote(chips: Chips, chip: string) {
  const words = chips.box.split(comma)
  while (words.length < chips.chosen.length) words.push('')
  const place = chips.chosen.indexOf(chip)
  if (place >= 0) {
    const [own] = words.splice(place, 1)
    if (chips.isTyped) chips.notes[chip] = own!
    chips.box = joinNotes(words)
  } else {
    const note = asOneOfMany(chips.notes[chip])
    if (note || words.length === chips.chosen.length) words.splice(chips.chosen.length, 0, note)
    chips.box = words.join('，')
  }
}

/** Where the box is one text for all of them, or will be, what was said of these facilities isn't said of others. */
function clearFacilities(draft: StoreDraft, use: Use) {
  const { facilities } = draft
  if (isOneText(draft, use)) for (const chip of facilities.chosen.toReversed()) moveNote(facilities, chip)
  facilities.chosen = []
  if (!uses[use].notesEach) Object.assign(facilities, { current: '', box: '' })
}

export function chooseChip(draft: StoreDraft, kind: keyof StoreExtras, chip: string, use: Use) {
  const chips = draft[kind]
  const isForAll = kind === 'facilities' && isOneText(draft, use)
  if (isForAll) moveNote(chips, chip)
  const isRepeated = chips.current === chip
  chips.chosen = toggled(chips.chosen, chip)
  if (isForAll) return
  const { notesEach } = uses[use]
  const isChosen = chips.chosen.includes(chip)
  chips.current = chip
  chips.hint = notesEach && kind === 'facilities' && !isChosen && isRepeated ? '' : `${chip}备注：`
  chips.box = notesEach && !isChosen ? '' : (chips.notes[chip] ?? '')
}

export function typeNote(draft: StoreDraft, kind: keyof StoreExtras, text: string, use: Use) {
  const chips = draft[kind]
  chips.box = text
  chips.isTyped = true
  if (chips.current && !(kind === 'facilities' && isOneText(draft, use))) chips.notes[chips.current] = text
}

const lines = ({ chosen, notes }: Chips) => chosen.map((chip) => `${chip}备注：${notes[chip] ?? ''}`)

function facilityNotes(draft: StoreDraft, use: Use) {
  const { box, isTyped, notes } = draft.facilities
  if (!isOneText(draft, use)) return lines(draft.facilities)
  if (isTyped) return box.split(comma)
  return Object.values(notes).some(Boolean) ? lines(draft.facilities) : ['']
}

/** Everything without which a store can't be found or called is there. */
export function isStoreComplete(
  { name, hours, address, phone, city, categories }: StoreDraft,
  photos: unknown[],
  use: Use,
) {
  const needed = [name, hours, address, phone, categories.length, photos.length, !uses[use].needsCity || city]
  return needed.every(Boolean)
}

export function formOf(draft: StoreDraft, pictures: Pick<StoreDetails, 'cover' | 'photos'>, use: Use): StoreForm {
  const { county, address, ...store } = draft
  return {
    ...store,
    ...pictures,
    // The service knows the district by the address.
    address: address.includes(county) ? address : county + address,
    facilities: draft.facilities.chosen,
    services: draft.services.chosen,
    notes: { facilities: facilityNotes(draft, use), services: lines(draft.services) },
  }
}
