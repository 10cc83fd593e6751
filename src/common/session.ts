import { toast } from '@/platform/dialogs'
import { back, open, relaunch, switchTab } from '@/platform/navigation'
import { type Page, stack } from '@/platform/navigation/pages'
import { settings } from '@/platform/settings'
import { personChanges } from './personChange'
import { storage, type StoredValues } from './storage'

declare module './storage' {
  interface StoredValues {
    /** Whose sign-in has expired. */
    expiredUserId: string | number
  }
}

/** The signed-in user's id; null for a guest and on a fresh installation. */
export const userId = () => storage.get('userId') || null

/** Whoever used the app last and hasn't signed out; his sign-in may have expired. */
const lastUserId = () => userId() ?? storage.get('expiredUserId')

export const isGuest = () => userId() === null

export const guestToken = 'tourist'

/** The test of pages that go by the token: who registered on a promotion page holds one, but no user id. */
export const isGuestByToken = () => [undefined, '', guestToken].includes(storage.get('token'))

/** Somebody signs in at this moment, even if he has a look at the terms meanwhile. */
export const isSigningIn = () => stack.value.some(({ path }) => path.startsWith('pages/login/'))

/** A guest's protected action is dropped, and the login page opens in its place. The web build leads to the app. */
export function askToSignIn() {
  if (settings.buildKind === 'h5') toast('请先下载app')
  else if (!isSigningIn()) open('/pages/login/Login?pageType=1')
}

/** Where something written or chosen waits for its owner to sign in. */
let waiting: Page | undefined

/** After the sign-in that has been asked for, this page is shown again, with everything on it. */
export function comeBackTo(page: Page | undefined) {
  waiting = page
}

/** Leaves the sign-in: to the page where something waits, else to the first tab. */
export function leaveSignIn() {
  const position = waiting ? stack.value.indexOf(waiting) : -1
  waiting = undefined
  if (position >= 0) back(stack.value.length - 1 - position)
  else switchTab('/pages/salon/salon')
}

const histories = ['storeHistory', 'doctorHistory', 'showHistory', 'parkHistory', 'salonHistory'] as const

/** What belongs to the phone, whoever holds it. First-visit guides ("…Boot") stay too: they explain the app, once. */
const ofThePhone: string[] = [
  'cid',
  'pushClient',
  'safeH',
  'systemType',
  'Protocol_status',
  'isLonginPhone',
  'choiseCityCode',
  'Location',
  'MyLocation',
  'LocationCityCode',
  'LocationCityArea',
  'LocationPop',
  'keyboardHeight',
  ...histories,
  'postLabelHistory',
  'unreportedPurchases',
]

/** Every other value was kept for one person and goes with him. */
const forgetPerson = () => storage.keepOnly((key) => ofThePhone.includes(key) || key.endsWith('Boot'))

/** Keeps who uses the app from now on and forgets what the person before looked for. */
export function enter(token: string, id: StoredValues['userId'], { keepLabelHistory = false } = {}) {
  const before = lastUserId()
  storage.remove('expiredUserId')
  if (before && String(before) !== String(id)) {
    forgetPerson()
    waiting = undefined
  }
  storage.set('token', token)
  storage.set('userId', id)
  histories.forEach((key) => storage.set(key, []))
  if (!keepLabelHistory) storage.set('postLabelHistory', [])
  storage.set('choiseCityCode', 0)
  personChanges.value++
}

/**
 * An expired sign-in makes the person a guest, who can look around before he signs in again. His own things wait for
 * him.
 */
export function expire() {
  const person = userId()
  if (person) storage.set('expiredUserId', person)
  storage.set('token', guestToken)
  storage.set('userId', null)
}

/** Leaves the app to a guest, with every page closed that still shows the person's own things. */
export function signOut() {
  forgetPerson()
  storage.set('token', guestToken)
  storage.set('userId', null)
  storage.set('firstLogin', true)
  personChanges.value++
  relaunch('/pages/salon/salon')
}
