import { type Browser, chromium, type Locator, type Page } from 'playwright'
import { afterAll, afterEach, beforeAll, expect } from 'vitest'
import { getChromium } from '../chromium'
import { serverAddress } from './server'

export { passTime } from './server'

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
afterEach(() => expect(complaints.splice(0)).toEqual([]))

declare global {
  interface Window {
    /** What the app has told in passing, the newest last. */
    told?: string[]
    /** It records what is said. */
    listens?: boolean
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

/** Waits until the app tells this in passing. What it has told before that is past. */
export const hear = (phone: Page, text: string) =>
  phone.waitForFunction((text) => {
    const place = window.told!.findIndex((each) => each.includes(text))
    return place >= 0 && window.told!.splice(0, place + 1)
  }, text)

/** A person's phone with the built app on its first page. What the console complains about fails the road. */
export async function takePhone(): Promise<Page> {
  const context = await browser.newContext({
    viewport: { width: 375, height: 812 },
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
  })
  await context.addInitScript(keepNotices)
  const phone = await context.newPage()
  // Sooner than the road's own limit, so that a failure names its step.
  phone.setDefaultTimeout(60_000)
  phone.on('console', (message) => message.type() === 'error' && complaints.push(message.text()))
  phone.on('pageerror', (error) => complaints.push(error.message))
  await phone.goto(serverAddress())
  return phone
}

/** The phone of somebody who is signed in already and has seen the first-visit tours. */
export async function takePhoneOf(number: string) {
  const phone = await takePhone()
  await phone.context().grantPermissions(['geolocation'])
  await phone.context().setGeolocation({ latitude: 30.27, longitude: 120.16 })
  await phone.evaluate(async (number) => {
    const body = JSON.stringify({ type: 3, phone: number, telCode: '123456' })
    const headers = { 'content-type': 'application/json' }
    const reply = await fetch('/vmk/appUser/appLogin', { method: 'POST', headers, body })
    const { data } = await reply.json()
    const tours = ['salonBoot', 'shareBoot', 'serviceBoot', 'shopBoot', 'mineBoot'].map((key) => [key, true])
    const kept = { token: data.token, userId: data.id, Protocol_status: true, ...Object.fromEntries(tours) }
    for (const [key, value] of Object.entries(kept)) localStorage.setItem(key, JSON.stringify(value))
  }, number)
  return phone
}

/** Opens the app anew on this page, as a link does. */
export async function open(phone: Page, route: string) {
  const { href } = new URL(`/#${route}`, phone.url())
  // From within the app, it would start anew by itself, a moment later.
  await phone.goto('about:blank')
  await phone.goto(href)
}

/** Nobody has registered with it, on the second try either. */
export const newNumber = () => `139${String(Math.random()).slice(2, 10)}`

/** Asks the service as the person who is signed in on the phone, and gives the data of its answer. */
export const ask = (phone: Page, path: string, body: object = {}) =>
  phone.evaluate(
    async ([path, body]) => {
      const headers = { 'content-type': 'application/json', token: JSON.parse(localStorage.token) }
      return (await (await fetch(`/vmk${path}`, { method: 'POST', headers, body })).json()).data
    },
    [path, JSON.stringify(body)],
  )

/** A new pet, as its form sends it. */
export const newPet = (told: {
  name: string
  petType: string
  typeName: string
  birthTime: string
  weight: number
}) => ({
  gender: 1,
  goHomeTime: '',
  sterilization: 1,
  status: 1,
  headUrl: '',
  createBy: null,
  createTime: '',
  updateBy: null,
  updateTime: '',
  version: 1,
  remarks: '',
  insectTime: '',
  vaccineTime: '',
  isInsect: 1,
  isVaccine: 1,
  species: null,
  delFlag: 1,
  ...told,
})

/** A picture of one pixel, as a phone's album gives it. */
export const photo = {
  name: 'photo.png',
  mimeType: 'image/png',
  buffer: Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
    'base64',
  ),
}

/** Says something in a chat, as soon as the phone listens: a busy machine needs some time for its microphone. */
export async function talk(phone: Page) {
  await phone.evaluate(() => {
    const { start } = MediaRecorder.prototype
    MediaRecorder.prototype.start = function () {
      start.call(this)
      window.listens = true
    }
  })
  await phone.getByRole('button', { name: '说话' }).last().click()
  await phone.getByRole('button', { name: '按住 说话' }).hover()
  await phone.mouse.down()
  await phone.waitForFunction(() => window.listens)
  await phone.waitForTimeout(1500)
  await phone.mouse.up()
}

/**
 * Taps a control. A page that is being left goes out of reach two pictures later, and Playwright would wait for the
 * control that it has found there: each try is short, and the next one looks it up anew.
 */
export async function tapOn(control: Locator) {
  const threePictures = async () => {
    for (let picture = 0; picture < 3; picture++) await new Promise(requestAnimationFrame)
  }
  for (const end = performance.now() + 60_000; ;) {
    // A reload ends them early.
    await control
      .page()
      .evaluate(threePictures)
      .catch(() => {})
    try {
      return await control.click({ timeout: 3000 })
    } catch (problem) {
      const mayHaveTapped = /performing click(?!.*retrying click)/s.test(String(problem))
      if (mayHaveTapped || performance.now() > end) throw problem
    }
  }
}

/** What a person can do on the page on top; covered pages are still there, but out of reach. */
export function handsOn(phone: Page) {
  const reachable = phone.locator(':not([inert] *)')
  const button = (name: string | RegExp) =>
    phone
      .getByRole('button', { name, exact: true })
      .or(phone.getByRole('radio', { name, exact: true }))
      .and(reachable)
      .first()
  return {
    reachable,
    button,
    tap: (name: string | RegExp) => tapOn(button(name)),
    type: (label: string | RegExp, text: string) => phone.getByLabel(label).and(reachable).first().fill(text),
    see: (text: string | RegExp) => phone.getByText(text).and(reachable).first().waitFor(),
    hear: (text: string) => hear(phone, text),
  }
}
