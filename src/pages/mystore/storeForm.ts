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
    /** A label that two categories share stands there once. */
    joinsLabels: true,
    /** The labels can be folded however few there are. */
    alwaysFolds: false,
    /** The label of a field being typed in stands this far below the top, in px. */
    fieldTop: 200,
  },
  /** Somebody corrects what is wrong about a listed store. */
  report: {
    title: '商家报错',
    button: '提交',
    hoursHint: '如:周一至周日 09:00-21:00',
    asksCity: false,
    needsCity: true,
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

/** Facilities or services to choose from. Each keeps its note, chosen or not. */
export interface Chips {
  chosen: string[]
  notes: Record<string, string>
}

/** The form while it is filled in. Its pictures are kept by their upload fields. */
interface StoreDraft extends Omit<StoreDetails, 'cover' | 'photos' | 'facilities' | 'services'> {
  facilities: Chips
  services: Chips
}

export const newDraft = (): StoreDraft => ({
  name: '',
  city: '',
  address: '',
  phone: '',
  hours: '',
  opened: '',
  area: '',
  categories: [],
  labels: [],
  facilities: { chosen: [], notes: {} },
  services: { chosen: [], notes: {} },
})

export function draftOf(store: StoredStore): StoreDraft {
  const { name, city, address, phone, hours, opened, area, categories, labels, notes } = store
  return {
    ...{ name, city, address, phone, hours, opened, area },
    categories: [...categories],
    labels: [...labels],
    facilities: { chosen: [...store.facilities], notes: { ...notes.facilities } },
    services: { chosen: [...store.services], notes: { ...notes.services } },
  }
}

type Labels = Map<number, FormLabel[]>

/** A hospital is nothing else, so everything begins anew around it. */
export function chooseCategory(draft: StoreDraft, category: number) {
  if (category === hospital || isHospital(draft)) {
    draft.categories = []
    draft.labels = []
    draft.facilities.chosen = []
    draft.services.chosen = []
  }
  draft.categories = toggled(draft.categories, category)
}

export const chooseLabel = (draft: StoreDraft, id: number) => (draft.labels = toggled(draft.labels, id))

/** The labels of the chosen categories, in the order in which these were chosen. */
export function labelsFor({ categories }: Pick<StoreDetails, 'categories'>, labels: Labels, use: Use) {
  const all = categories.flatMap((category) => labels.get(category) ?? [])
  return uses[use].joinsLabels
    ? all.filter(({ name }, place) => place === all.findIndex((one) => one.name === name))
    : all
}

/**
 * Labels go with their category: those that aren't offered any more wait for it, and aren't sent. What the store had without
 * its category stays.
 */
function labelsToSend(draft: StoreDraft, labels: Labels, use: Use, stored?: StoredStore) {
  const isOffered = (of: StoreDraft | StoredStore, id: number) =>
    labelsFor(of, labels, use).some((one) => one.id === id)
  const isKept = (id: number) => stored?.labels.includes(id) && !isOffered(stored, id)
  return draft.labels.filter((id) => isOffered(draft, id) || isKept(id))
}

const lines = ({ chosen, notes }: Chips) => chosen.map((chip) => `${chip}备注：${notes[chip] ?? ''}`)

/** Everything without which a store can't be found or called is there. */
export function isStoreComplete(
  { name, hours, address, phone, city, categories }: StoreDraft,
  photos: unknown[],
  use: Use,
) {
  const needed = [name, hours, address, phone, categories.length, photos.length, !uses[use].needsCity || city]
  return needed.every(Boolean)
}

export function formOf(
  draft: StoreDraft,
  pictures: Pick<StoreDetails, 'cover' | 'photos'>,
  labels: Labels,
  use: Use,
  of?: StoredStore,
): StoreForm {
  return {
    ...draft,
    ...pictures,
    of,
    labels: labelsToSend(draft, labels, use, of),
    facilities: draft.facilities.chosen,
    services: draft.services.chosen,
    notes: { facilities: lines(draft.facilities), services: lines(draft.services) },
  }
}
