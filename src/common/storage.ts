import * as device from '@/platform/storage'
import type { Id } from './id'

/**
 * What the app keeps on the device. These keys are known all over the app. Every other one is declared where it belongs,
 * as a rule in its subject's file in `api/`: `declare module '@/common/storage' { interface StoredValues { … } }`.
 */
export interface StoredValues {
  /** "tourist" for a guest, nothing on a fresh installation. */
  token: string
  userId: Id | null
  /** The push client's id. */
  cid: string
  /** The bottom inset of the screen in px. */
  safeH: number
  /** True in the web build. */
  systemType: boolean
  /** The person has accepted the terms on the sign-in page. */
  Protocol_status: boolean
  /** Somebody has signed in by phone here. */
  isLonginPhone: boolean
  /** Somebody has signed out. */
  firstLogin: boolean
  /** The city chosen for stores and doctors; 0 for the one that the device is in. */
  choiseCityCode: number | string

  storeHistory: string[]
  doctorHistory: string[]
  showHistory: string[]
  parkHistory: string[]
  salonHistory: string[]
  postLabelHistory: string[]
}

type Key = keyof StoredValues

export const storage = {
  get<K extends Key>(key: K) {
    return device.read(key) as StoredValues[K] | undefined
  },
  set<K extends Key>(key: K, value: StoredValues[K]) {
    device.write(key, value)
  },
  remove(key: Key) {
    device.remove(key)
  },
  /** Reads a one-shot value and forgets it. */
  take<K extends Key>(key: K) {
    const value = storage.get(key)
    device.remove(key)
    return value
  },
  onOtherWindow(key: Key, told: () => void) {
    device.onOtherWindow(key, told)
  },
  /** Forgets every value whose key isn't wanted any more. */
  keepOnly(wanted: (key: string) => boolean) {
    for (const key of device.keys()) if (!wanted(key)) device.remove(key)
  },
}
