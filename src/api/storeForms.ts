import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { codeOf, isYes, listOf, listOrNone, readRows, recordOf, textOf, withDefaults } from '@/common/read'
import { askOn, readAs, type Reply } from '@/common/reply'
import { userId } from '@/common/session'
import { like, newIn } from '@/common/traces'
import { findStores, isClaim, type WireStore } from './stores'

declare module '@/common/events' {
  interface AppEvents {
    /** A merchant has accepted the agreement; the store form that has opened it says so to the service. */
    merchantAgreed: []
  }
}

/** The names of the categories. Forms name a category by its place in this list, records by its place plus one. */
export const getStoreCategories = () =>
  ajax.post('/appStore/getAddTypeList', {}, ({ date }: { date: { name: string }[] }) =>
    listOf(date, { atLeast: 1 }).map(({ name }) => name),
  )

/** What a store has and does besides its trade, to choose from. */
export interface StoreExtras {
  facilities: string[]
  services: string[]
}

/** Those of animal hospitals. */
export const getHospitalExtras = () =>
  ajax.post('/appStore/getStoreOther', {}, (rows: { type: number; name: string }[]): StoreExtras => {
    const names = (isFacility: boolean) =>
      listOf(rows)
        .filter(({ type }) => (codeOf(type) === 1) === isFacility)
        .map(({ name }) => name)
    return { facilities: names(true), services: names(false) }
  })

export interface FormLabel {
  id: number
  name: string
}

/** The labels by the category's place. */
export const getFormLabels = () =>
  ajax.post(
    '/appStore/getLabelList',
    {},
    (groups: { type: number; date: FormLabel[] }[]) =>
      new Map(
        listOf(groups).map(({ type, date }) => [
          type - 1,
          readRows(listOrNone(date), (label) => {
            const { id, name } = recordOf(label, 'id', 'name')
            return { id: Number(id), name }
          }),
        ]),
      ),
  )

/** What a form tells about a store, however it is used. */
export interface StoreDetails {
  name: string
  city: string
  address: string
  phone: string
  hours: string
  /** YYYY-MM, or "". */
  opened: string
  /** In square metres, as typed. */
  area: string
  /** By their place in the list of categories. */
  categories: number[]
  labels: number[]
  cover: string
  photos: string[]
  facilities: string[]
  services: string[]
}

/** A store as its form begins: its details, and what is noted about its facilities and services. */
export interface StoredStore extends StoreDetails {
  id: Id
  version: number
  notes: { facilities: Record<string, string>; services: Record<string, string> }
  licence: string
  /** Its owner has accepted the merchant agreement. */
  agreed: boolean
}

type WireExtra = WireStore['facilities'][number]

const names = (extras: WireExtra[]) => extras.map(({ date }) => date)
const notesOf = (extras: WireExtra[]) => Object.fromEntries(extras.map(({ date, remake }) => [date, textOf(remake)]))

export const getStoredStore = (id: Id) =>
  ajax.post('/appStore/getStoreListById', { id, userId: userId() }, (wire: WireStore): StoredStore => {
    const known = withDefaults(recordOf(wire, 'version'), {
      name: '',
      openTime: '',
      openTitle: '',
      picture: '',
      phone: '',
      storeArea: '',
      cardImage: '',
    })
    const [facilities, services] = [listOrNone(wire.facilities), listOrNone(wire.other)]
    return {
      id,
      version: wire.version,
      name: known.name,
      city: textOf(wire.address?.city),
      address: textOf(wire.address?.detailed),
      phone: known.phone,
      hours: known.openTitle,
      opened: known.openTime,
      // Only the form for new stores writes a unit.
      area: known.storeArea.replace(/㎡|m²/, ''),
      categories: listOrNone(wire.typeList).map(({ typeId }) => typeId - 1),
      labels: listOrNone(wire.labelIds).map(Number),
      cover: known.picture,
      photos: listOrNone(wire.headerPicture),
      facilities: names(facilities),
      services: names(services),
      notes: { facilities: notesOf(facilities), services: notesOf(services) },
      licence: known.cardImage,
      agreed: codeOf(wire.agreement) === 1,
    }
  })

/** A form with what it is sent for. Notes are lines such as "停车场备注：免费", in the order of what they are about. */
export interface StoreForm extends StoreDetails {
  notes: { facilities: string[]; services: string[] }
  /** The store that it changes; missing for a new one. */
  of?: Pick<StoredStore, 'id' | 'version'>
  /** What somebody has found wrong. */
  faults?: string[]
  /** Of an owner. */
  merchant?: { licence: string; agreed: boolean }
}

function writeForm({ of, faults, merchant, notes, ...form }: StoreForm) {
  return {
    name: form.name,
    storeTypeId: form.categories,
    storeLabel: form.labels,
    openTime: form.opened,
    storeArea: of ? form.area : `${form.area}m²`,
    openTitle: form.hours,
    phone: form.phone,
    city: form.city,
    address: form.address,
    picture: form.cover,
    storePicture: form.photos,
    facilities: form.facilities,
    other: form.services,
    facilitiesRemake: notes.facilities,
    otherRemake: notes.services,
    state: 1,
    openStatus: 1,
    times: [],
    isNew: of ? 0 : 1,
    version: of?.version ?? 1,
    ...(of && { id: of.id, issues: faults?.join(',') ?? null }),
    ...(merchant && { agreement: Number(merchant.agreed), cardImage: merchant.licence }),
  }
}

/** Its licence and agreement come from merchants, its id and what is wrong with it from those who change a store. */
export type WireStoreForm = ReturnType<typeof writeForm>

/** False: the service doesn't know this place. */
export const sendStore = (form: StoreForm) =>
  ajax.post('/appStore/addAppStore', writeForm(form), (told: unknown) => isYes(told))

/**
 * Changes a store, as `write` does it in the newest record. The service refuses what was written in an older one: where
 * another change has come between, it is written anew.
 */
export const changeStore = (id: Id, write: (newest: StoredStore) => StoreForm): Reply<boolean> =>
  askOn(getStoredStore(id), (newest) => {
    async function end() {
      const outcome = await sendStore(write(newest)).outcome
      if (outcome.end !== 'refused' || outcome.signedOut) return outcome
      const now = await getStoredStore(id).outcome
      const isOlder = now.end === 'done' && now.data.version !== newest.version
      return isOlder ? sendStore(write(now.data)).outcome : outcome
    }
    return { outcome: end() }
  })

/**
 * Where a new store is found whose answer was lost: among those of its name, which others have too. It may stand there only
 * after its review.
 */
export const tracesOfStore = ({ name, address: street }: StoreForm) => ({
  ...newIn(
    () => readAs(findStores(name), ({ rows }) => rows),
    like({ name, street }),
    () => true as const,
  ),
  mayHide: true,
})

/** A store to claim. */
export interface ClaimableStore {
  storeId: number
  name: string
  address: string
  /** Somebody has claimed it already. */
  isClaimed: boolean
}

/** Stores that fit what is typed so far. */
export const suggestStores = (condition: string) =>
  ajax.post(
    '/appCircle/getTimelySearch',
    { type: 1, condition },
    ({ date }: { date: { storeId: number; name: string; address?: string | null; claimStatus?: number | null }[] }) =>
      listOf(date).map(({ storeId, name, address, claimStatus }): ClaimableStore => ({
        storeId,
        name,
        address: textOf(address),
        isClaimed: isClaim(claimStatus),
      })),
  )

/** Asks for a store that the service lists already; `cardImage` is the photo of its business licence. */
export const claimStore = (storeId: string, cardImage: string) =>
  ajax.post('/appStore/addAppStoreClaim', { storeId, cardImage })
