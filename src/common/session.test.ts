/*
 * Checks what stays on the device and on the screen when a person signs out, expires or gives way
 * to another. The tests open the app, call the functions of session.ts directly, and then look at
 * storage or at the page that is open. Signing out only leaves the app to a guest; it is `enter`
 * with another id that clears what was kept.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { pushClientId } from '@/platform/push'
import { openApp } from '@tests/kit'
import { enter, expire, signOut } from './session'
import { storage } from './storage'

/**
 * The first two stay because `ofThePhone` lists them, `shareBoot` because its key ends in "Boot".
 */
const ofAnyone = { isLonginPhone: true, Protocol_status: true, shareBoot: true }
const ofOnePerson = { CarNum: 3, phone: '13800000001', grade: 3 }

function expectForgotten() {
  for (const key of Object.keys(ofOnePerson) as (keyof typeof ofOnePerson)[])
    expect(storage.get(key), key).toBe(undefined)
  for (const key of Object.keys(ofAnyone) as (keyof typeof ofAnyone)[])
    expect(storage.get(key), key).toBe(ofAnyone[key])
}

test('signing out touches nothing that was kept, and whoever enters next finds nothing of it', async () => {
  const app = await openApp(pages.showTab, { stored: { ...ofAnyone, ...ofOnePerson, showHistory: ['柯基'] } })
  signOut()
  await app.at(pages.salonTab)
  expect([storage.get('token'), storage.get('userId'), storage.get('firstLogin')]).toEqual(['tourist', null, true])
  expect(storage.get('showHistory')).toEqual(['柯基'])
  expect(pushClientId()).toBe(storage.get('cid'))
  expect(storage.get('phone')).toBe(ofOnePerson.phone)
  enter('tourist', null)
  expectForgotten()
})

test('a window keeps the pages of an expired sign-in, until another one leaves them to somebody else', async () => {
  const app = await openApp(pages.topUp)
  enter(storage.get('token') ?? '', 1001)
  const elsewhere = (change: () => void) => {
    change()
    // Browsers send this event only to the other windows, so it is dispatched by hand here.
    dispatchEvent(new StorageEvent('storage', { key: 'userId' }))
  }
  elsewhere(expire)
  await app.at(pages.topUp)
  storage.remove('expiredUserId')
  elsewhere(() => storage.set('userId', 1002))
  await app.at(pages.salonTab)
})

test('who signs in after an expired sign-in finds nothing of the person before; the same person finds it all', async () => {
  await openApp(pages.salonTab, { stored: { ...ofAnyone, ...ofOnePerson } })
  expire()
  enter('new token', 1001)
  // `expire` has kept 1001 as `expiredUserId`, so entering with 1001 forgets nothing; 1002
  // differs, and `forgetPerson` runs.
  expect(storage.get('phone')).toBe(ofOnePerson.phone)
  enter('other token', 1002)
  expectForgotten()
})
