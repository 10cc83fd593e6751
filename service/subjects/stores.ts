import type { WireStoreLabel, WireStoreSummary } from '@/api/stores'
import { aMinute, dateFields, plainDate, toDate } from '@/common/dates'
import { keysOf } from '@/common/keysOf'
import type { Point } from '@/platform/places'
import { isIn } from '@/rules/orderStates'
import { reviewTime } from './claims.ts'
import { commonTroubles } from '../demo/doctors.ts'
import { type DemoStore, demoStores, extrasOf, itemsOf, vary } from '../demo/stores.ts'
import { idOf } from '../demo/people.ts'
import { storeReviews } from '../demo/storeReviews.ts'
import { trades } from '../demo/trades.ts'
import { found } from '../common/endpoint.ts'
import { goodsOf } from './goods.ts'
import { readHours } from './openingHours.ts'
import { notify } from './notices.ts'
import { allOrders, isTaken } from './orders.ts'
import { clock, dayStart, inDays } from '../common/time.ts'
import { animalsIn, mayBeIll, search } from '../common/search.ts'
import type { AnimalKind } from '../common/words.ts'
import { kept, keptForEach, type Person, type World } from '../common/world.ts'

/** What stores can be filtered by, and what a store form offers. */
export const labelsByCategory = Object.entries(trades).map(([category, { labels }]) => ({
  type: Number(category),
  date: [
    { id: Number(category) * 100, name: '综合', type: 1 },
    ...Object.entries(labels).flatMap(([group, names]) =>
      names.map((name, place) => ({
        id: Number(category) * 100 + Number(group) * 10 + place,
        name,
        type: Number(group),
      })),
    ),
  ] satisfies WireStoreLabel[],
}))

type Categorised = Pick<DemoStore, 'categories'>

export const isOfCategory = ({ categories }: Categorised, code: unknown) =>
  categories.some((category) => category === Number(code))

/** The category of animal hospitals. */
export const hospital = 3

/** The labels that a store of these categories can carry. */
export const labelsFor = (store: Categorised) =>
  labelsByCategory.filter(({ type }) => isOfCategory(store, type)).flatMap(({ date }) => date)

/** What somebody has corrected about a store that belongs to another. */
interface Correction {
  store: DemoStore
  told: Partial<DemoStore>
  agreed: number
}

const knownStores = kept(demoStores)
const correctionsOf = kept((): Correction[] => [])

/** What an order keeps of its store. */
export const storeOfOrder = ({ id, name, phone, city, address }: DemoStore) => ({
  id,
  name,
  phone,
  address: city + address,
})

function write(world: World, store: DemoStore, told: Partial<DemoStore>) {
  const before = { ...store }
  Object.assign(store, told, { changes: (store.changes ?? 0) + 1 })
  tellCustomers(world, store, before)
}

/** Whoever is still to come finds the store where it is by now, and hears when it has moved or changed its hours. */
function tellCustomers(world: World, store: DemoStore, before: DemoStore) {
  const news = [
    store.address !== before.address && `搬到了${store.city}${store.address}`,
    hoursOf(store) !== hoursOf(before) && `的营业时间改为${hoursOf(store)}`,
  ].filter(Boolean)
  const open = allOrders(world).filter(
    (order) => order.store?.id === store.id && isIn(order.state, 'toPay', 'waiting', 'accepted'),
  )
  for (const order of open) order.store = storeOfOrder(store)
  const toCome = open.filter(({ atHome }) => !atHome)
  for (const to of new Set(toCome.map(({ buyer }) => buyer)))
    for (const change of news)
      notify(world, {
        to,
        kind: 'service',
        title: `${store.name}${change}`,
        content: '你在这家店有订单，去之前看一眼。',
      })
}

/** What it changes holds, whatever others have said of that before. */
export function changeStore(world: World, store: DemoStore, told: Partial<DemoStore>) {
  const changed = keysOf(told).filter((field) => String(told[field]) !== String(store[field]))
  for (const correction of correctionsOf(world))
    if (correction.store === store) for (const field of changed) delete correction.told[field]
  write(world, store, told)
}

/** Changes nothing before it has been looked at. */
export const suggestChange = (world: World, store: DemoStore, told: Partial<DemoStore>) =>
  correctionsOf(world).push({ store, told, agreed: Date.now() + reviewTime })

/** Every store, the first one with the id 1. */
export function storesOf(world: World) {
  const corrections = correctionsOf(world)
  for (const correction of corrections.filter(({ agreed }) => agreed <= Date.now())) {
    corrections.splice(corrections.indexOf(correction), 1)
    write(world, correction.store, correction.told)
  }
  return knownStores(world)
}

export const findStore = (world: World, id: unknown) => found(storesOf(world).find((store) => store.id === Number(id)))

export const findStoreItem = (world: World, id: unknown) =>
  found(
    storesOf(world)
      .flatMap(itemsOf)
      .find((item) => item.id === Number(id)),
  )

/** Ids of the stores that a person has collected, latest last. */
export const collectedStoresOf = keptForEach(
  (person, { people }) => new Set<number>(person === people[0] ? [1, 16, 4] : []),
)

/** In km, with one decimal. */
function distanceBetween(one: Point, other: Point) {
  const radians = (degrees: number) => (degrees * Math.PI) / 180
  const north = radians(other.latitude - one.latitude)
  const east = radians(other.longitude - one.longitude)
  const chord =
    Math.sin(north / 2) ** 2 +
    Math.cos(radians(one.latitude)) * Math.cos(radians(other.latitude)) * Math.sin(east / 2) ** 2
  return Math.round(2 * 6371 * Math.asin(Math.sqrt(chord)) * 10) / 10
}

export const hoursOf = ({ hours, categories }: DemoStore) => hours ?? trades[categories[0]].hours

/** Half a year. */
const newFor = 183

/** Of a store that somebody has just brought, nobody may know since when it is there. */
const isNew = ({ opened, addedBy }: DemoStore) =>
  opened ? toDate(`${opened}-1`).getTime() > inDays(-newFor) : Boolean(addedBy)

/** A store as lists show it, seen from a place. */
export const storeSummary = (store: DemoStore, from: Point) =>
  ({
    id: store.id,
    name: store.name,
    picture: store.cover,
    isNew: Number(isNew(store)),
    typeId: store.categories,
    storeLabel: store.labels.join(' '),
    openTitle: hoursOf(store),
    address: { detailed: store.address },
    distance: distanceBetween(from, store),
  }) satisfies WireStoreSummary

const openingsOn = (weekday: number, store: DemoStore) => readHours(hoursOf(store))?.[weekday] ?? []

/** Whoever closes after midnight is still open from the day before. */
export function isOpenNow(store: DemoStore) {
  const { weekday, hour, minute } = dateFields(clock())
  return [0, 1].some((daysAgo) => {
    const now = (daysAgo * 24 + hour) * 60 + minute
    return openingsOn((weekday + 7 - daysAgo) % 7, store).some(({ opens, closes }) => opens <= now && now < closes)
  })
}

/** 0 free, 1 booked, 2 closed: the store isn't open, or the time has passed. */
export function slotState(world: World, store: DemoStore, date: string, half: number) {
  const minutes = 9 * 60 + (half - 1) * 30
  const start = dayStart(date) + minutes * aMinute
  const { day, weekday } = dateFields(start)
  const isOpen = openingsOn(weekday, store).some(({ opens, closes }) => opens <= minutes && minutes + 30 <= closes)
  if (start < Date.now() || !isOpen) return 2
  const isRegular = !store.addedBy && vary(store.id * 31 + day * 7 + half, 5) === 0
  return Number(isRegular || isTaken(world, { kind: 'booking', store, slot: { date: plainDate(date), half } }))
}

export interface StoreReview {
  id: number
  store: number
  author: number
  text: string
  stars: number
  pictures: string[]
  video: string
  time: number
  likes: Set<number>
  /** Nobody collects a review; likes of every kind of content are kept alike. */
  collectors: Set<number>
}

/** What people say about the stores, latest first. */
export const storeReviewsOf = kept((world): StoreReview[] =>
  demoStores()
    .flatMap((store) =>
      (storeReviews[store.name] ?? []).map(([writer, text, shows = '', stars = 5], place) => {
        const seed = store.id * 17 + place
        const isVideo = shows.endsWith('.webm')
        return {
          id: store.id * 100 + place,
          store: store.id,
          author: idOf(writer),
          text,
          stars,
          pictures: shows && !isVideo ? [`/content/pictures/${shows}-${place}-1x1.png`] : [],
          video: isVideo ? `/content/videos/${shows}` : '',
          time: dayStart(inDays(-(place * 9 + vary(seed, 8) + 1))) + (9 * 60 + vary(seed + 1, 13 * 60)) * aMinute,
          likes: new Set(world.people.slice(0, vary(seed + 3, 9)).map(({ id }) => id)),
          collectors: new Set<number>(),
        }
      }),
    )
    .toSorted((one, other) => other.time - one.time),
)

/** The animals that a store is for. */
export const animalsOf = ({ animal, labels }: DemoStore): AnimalKind[] => [
  ...(animal ? [animal] : (['猫', '狗'] as const)),
  ...(/异宠|小宠/.test(labels.join()) ? (['异宠'] as const) : []),
  ...(labels.includes('水族') ? (['水族'] as const) : []),
]

/** Its labels, and the names of all that can be bought there. */
export const offersOf = (world: World, store: DemoStore) => [
  ...store.labels,
  ...[...itemsOf(store), ...goodsOf(world).filter((goods) => goods.store === store.id)].map(({ name }) => name),
]

/** The stores that fit the words of a search: what they are, where, and what they offer. */
export const searchStores = (world: World, words: string) =>
  search(storesOf(world), words, (store) => ({
    name: store.name,
    texts: [
      store.city + store.address,
      ...store.categories.map((category) => trades[category].name),
      hoursOf(store),
      ...offersOf(world, store),
      ...itemsOf(store).map(({ remark }) => remark),
      ...Object.values(extrasOf(store)).flatMap((extras) => extras.map(({ date }) => date)),
      ...(isOfCategory(store, hospital) ? commonTroubles : []),
    ],
    serves: animalsOf(store),
  }))

/** How the names of stores end: who looks for one that isn't there needs no hospital. */
const storeName =
  /(店|舍|馆|社|医院|诊所|会所|中心|工作室|俱乐部|之家|小屋|咖啡|猫咖|乐园|基地|学校|公司|宠物|生活)\P{L}*$/u

/** The hospitals for the animal that somebody names, whatever it may have. */
export function findHelp(world: World, words: string) {
  const animals = animalsIn(words)
  const treats = (store: DemoStore) => animals.every((kind) => animalsOf(store).includes(kind))
  const isHelp = (store: DemoStore) => isOfCategory(store, hospital) && treats(store)
  return mayBeIll(words) && !storeName.test(words) ? storesOf(world).filter(isHelp) : []
}

/** The stores that a person has collected, as lists show them. */
export const collectedStores = (world: World, person: Person, from: Point) =>
  [...collectedStoresOf(world, person)].reverse().map((id) => storeSummary(findStore(world, id), from))
