import { type Browser, chromium, type Page } from 'playwright'
import { afterAll, afterEach, beforeAll, expect, inject } from 'vitest'
import { getChromium } from '../chromium'

let browser: Browser
const complaints: string[] = []

beforeAll(async () => {
  browser = await chromium.launch({ executablePath: getChromium() })
})
afterAll(() => browser.close())
afterEach(() => expect(complaints.splice(0)).toEqual([]))

/** A person's phone with the built app on its first page. What the console complains about fails the road. */
export async function takePhone(): Promise<Page> {
  const context = await browser.newContext({
    viewport: { width: 375, height: 812 },
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
  })
  const phone = await context.newPage()
  phone.on('console', (message) => message.type() === 'error' && complaints.push(message.text()))
  phone.on('pageerror', (error) => complaints.push(error.message))
  await phone.goto(inject('address'))
  return phone
}

/** Moves the time of the service on. The phones keep theirs. */
export const passTime = (minutes: number) =>
  fetch(new URL(`clock?minutes=${minutes}`, inject('address')), { method: 'POST' })
