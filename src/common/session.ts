import { watch } from 'vue'
import { toast } from '@/platform/dialogs'
import { back, open, redirect, relaunch, switchTab } from '@/platform/navigation'
import { type Page, stack } from '@/platform/navigation/pages'
import type { Destination, Stacked } from '@/platform/navigation/route'
import { settings } from '@/platform/settings'
import { firstPages, signInFolder } from '@/routes'
import { personChanges, whenPersonChanges } from './changes'
import { type Id, isSameId } from './id'
import { lastUserId, userId } from './person'
import { storage, type StoredValues } from './storage'

export { userId }

export const isGuest = () => userId() === null

/** False for a guest, and while the person isn't known yet. */
export const isMe = (id?: Id) => Boolean(id) && isSameId(id, userId())

/** Asks for what guests don't have: now, or once somebody has signed in. */
export function askSignedIn(ask: () => unknown) {
  const askUnlessGuest = () => isGuest() || ask()
  askUnlessGuest()
  whenPersonChanges(askUnlessGuest)
}

export const guestToken = 'tourist'

const signInPage = () => stack.value.find(({ path }) => path.startsWith(signInFolder))

/** Somebody signs in at this moment, even if he has a look at the terms meanwhile. */
export const isSigningIn = () => Boolean(signInPage())

/**
 * A guest's protected action is dropped, and the sign-in page opens in its place. After the sign-in he finds the page below
 * as he left it. The web build leads to the app.
 */
export function askToSignIn() {
  if (settings.buildKind === 'h5') toast('请先下载app')
  else if (!isSigningIn()) open(firstPages.signIn)
}

/** What people wanted to see when they were asked to sign in, by the sign-in page. */
const wantedPages = new WeakMap<Page, Destination>()

/** The sign-in that has just been opened leads to this page, not to the one below it. */
export function goOnAt(wanted: Destination) {
  const page = signInPage()
  if (page) wantedPages.set(page, wanted)
}

/** Leaves the sign-in: to the page that it was opened from, with everything on it, or to the one that was wanted. */
export function leaveSignIn() {
  const page = signInPage()
  const place = page ? stack.value.indexOf(page) : -1
  const wanted = (page && wantedPages.get(page)) ?? (place < 1 && firstPages.salonTab)
  if (!wanted) return back(stack.value.length - place)
  switchTab(wanted)
  if (!isSigningIn()) return
  // It is no tab, and takes the place of the sign-in.
  back(stack.value.length - 1 - place)
  redirect(wanted as Stacked)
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
  // Each under the id of whom they belong to, who hears of them when he is back.
  'unreportedPurchases',
  'purchases',
  'knownDrafts',
  // Of a guest, who registers later.
  'invitedBy',
]

/** Every other value was kept for one person and goes with him. */
const forgetPerson = () => storage.keepOnly((key) => ofThePhone.includes(key) || key.endsWith('Boot'))

/** Counts who has entered, or begun to. */
let entries = 0

/**
 * Somebody begins to sign in. The returned function tells whether the answer still counts: of several sign-ins the last one
 * does, whichever is answered first, and none once somebody has entered.
 */
export function beginToEnter() {
  const entry = ++entries
  return () => entry === entries
}

/**
 * Keeps who uses the app from now on, and forgets what was kept for anybody else. Tells whether the pages that are open are
 * still those of another person.
 */
export function enter(token: string, id: StoredValues['userId'], { keepLabelHistory = false } = {}) {
  const before = lastUserId()
  entries++
  storage.remove('expiredUserId')
  if (!isSameId(before, id)) forgetPerson()
  const isAnother = Boolean(before) && !isSameId(before, id)
  if (isAnother) goOnAt(firstPages.salonTab)
  storage.set('token', token)
  storage.set('userId', id)
  histories.forEach((key) => storage.set(key, []))
  if (!keepLabelHistory) storage.set('postLabelHistory', [])
  storage.set('choiseCityCode', 0)
  personChanges.value++
  return isAnother
}

/** Whose pages this window shows. */
let owner = lastUserId()
watch(personChanges, () => (owner = lastUserId()), { flush: 'sync' })

// Pages that another window has left to somebody else would spend his money.
storage.onOtherWindow('userId', () => {
  const before = owner
  const isSame = isSameId(lastUserId(), before)
  if (isSame && isGuest()) return
  personChanges.value++
  if (before && !isSame) relaunch(firstPages.salonTab)
})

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

/**
 * Leaves the app to a guest, with every page closed that still shows the person's own things. What is kept for him stays
 * until somebody enters.
 */
export function signOut() {
  entries++
  storage.remove('expiredUserId')
  storage.set('token', guestToken)
  storage.set('userId', null)
  storage.set('firstLogin', true)
  personChanges.value++
  relaunch(firstPages.salonTab)
}
