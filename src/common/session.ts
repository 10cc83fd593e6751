import { open } from '@/platform/navigation'
import { storage, type StoredValues } from './storage'

/** The signed-in user's id; null for a guest and on a fresh installation. */
export const userId = () => storage.get('userId') || null

export const isGuest = () => userId() === null

export const guestToken = 'tourist'

/** The test of pages that go by the token: who registered on a promotion page holds one, but no user id. */
export const isGuestByToken = () => [undefined, '', guestToken].includes(storage.get('token'))

/** A guest's protected action is dropped, and the login page opens in its place. */
export function askToSignIn() {
  open('/pages/login/Login?pageType=1')
}

const histories = ['storeHistory', 'doctorHistory', 'showHistory', 'parkHistory', 'salonHistory'] as const

/** Keeps who uses the app from now on and forgets what the person before looked for. */
export function enter(token: string, id: StoredValues['userId'], { keepLabelHistory = false } = {}) {
  storage.set('token', token)
  storage.set('userId', id)
  histories.forEach((key) => storage.set(key, []))
  if (!keepLabelHistory) storage.set('postLabelHistory', [])
  storage.set('choiseCityCode', 0)
}
