import { type Browser, chromium } from 'playwright'
import { afterAll, afterEach, beforeAll, expect } from 'vitest'
import { getChromium } from '../chromium'
import { handsOn, type Phone } from './hands'
import { serverAddress } from './server'

let browser: Browser
const complaints: string[] = []

beforeAll(async () => {
  browser = await chromium.launch({
    executablePath: getChromium(),
    // A microphone that hums, and nobody who has to allow it.
    args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
  })
})
afterAll(() => browser.close())
afterEach(async () => {
  await Promise.all(browser.contexts().map((phone) => phone.close()))
  expect(complaints.splice(0)).toEqual([])
})

declare global {
  interface Window {
    /** What the app has told in passing, the newest last. */
    told?: string[]
  }
}

/** Runs in the page: a notice may be gone by the next time that a busy machine looks. */
function keepNotices() {
  const told: string[] = (window.told = [])
  let last = ''
  const look = () => {
    const text = document.querySelector<HTMLElement>('.notice')?.innerText ?? ''
    if (text && text !== last) told.push(text)
    last = text
  }
  new MutationObserver(look).observe(document, { subtree: true, childList: true, characterData: true })
}

/** A person's phone with the built app on its first page. What the console complains about fails the road. */
export async function takePhone() {
  const context = await browser.newContext({
    viewport: { width: 375, height: 812 },
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
  })
  await context.addInitScript(keepNotices)
  const page = await context.newPage()
  // Sooner than the road's own limit, so that a failure names its step.
  page.setDefaultTimeout(60_000)
  page.on('console', (message) => message.type() === 'error' && complaints.push(message.text()))
  page.on('pageerror', (error) => complaints.push(error.message))
  await page.goto(serverAddress())
  return handsOn(page)
}

/** The phone of somebody who is signed in already and has seen the first-visit tours. */
export async function takePhoneOf(number: string) {
  const phone = await takePhone()
  const { page } = phone
  await page.context().grantPermissions(['geolocation'])
  await page.context().setGeolocation({ latitude: 30.27, longitude: 120.16 })
  await enterAs(phone, number)
  return phone
}

/** Signs somebody in without the pages for it. */
export const enterAs = ({ page }: Phone, number: string) =>
  page.evaluate(async (number) => {
    const body = JSON.stringify({ type: 3, phone: number, telCode: '123456' })
    const headers = { 'content-type': 'application/json' }
    const reply = await fetch('/vmk/appUser/appLogin', { method: 'POST', headers, body })
    const { data } = await reply.json()
    const tours = ['salonBoot', 'shareBoot', 'serviceBoot', 'shopBoot', 'mineBoot'].map((key) => [key, true])
    const kept = { token: data.token, userId: data.id, Protocol_status: true, ...Object.fromEntries(tours) }
    for (const [key, value] of Object.entries(kept)) localStorage.setItem(key, JSON.stringify(value))
  }, number)

/** Nobody has registered with it. */
export const newNumber = () => `139${String(Math.random()).slice(2, 10)}`
