import { type Browser, type BrowserContextOptions, chromium } from 'playwright'
import { build, preview } from 'vite'
import { found } from '../service/common/endpoint'
import { getChromium } from './chromium'

/** Builds the app as `npm start` does, serves it with a local service of its own, and starts a browser for it. */
export async function startBuiltApp(outDir: string) {
  // What runs this file has set it for writing the app.
  process.env.NODE_ENV = 'production'
  await build({ logLevel: 'warn', build: { outDir, emptyOutDir: true } })
  const server = await preview({ logLevel: 'warn', preview: { port: 0 }, build: { outDir } })
  const browser = await chromium.launch({ executablePath: getChromium() })
  return { browser, server, address: found(server.resolvedUrls?.local[0]) }
}

/** The phone of the first demo person, who is signed in and has seen the first-visit tours. */
export async function takeMembersPhone(browser: Browser, address: string, options: BrowserContextOptions = {}) {
  const context = await browser.newContext({
    viewport: { width: 375, height: 812 },
    hasTouch: true,
    locale: 'zh-CN',
    permissions: ['geolocation'],
    geolocation: { latitude: 30.27, longitude: 120.16 },
    ...options,
  })
  const data = { type: 3, phone: '13800000001', telCode: '123456' }
  const reply = await context.request.post(`${address}vmk/appUser/appLogin`, { data })
  const { token, id } = (await reply.json()).data
  const tours = ['salonBoot', 'shareBoot', 'serviceBoot', 'shopBoot', 'mineBoot'].map((tour) => [tour, true])
  const kept = { token, userId: id, Protocol_status: true, ...Object.fromEntries(tours) }
  await context.addInitScript((kept) => {
    for (const [key, value] of Object.entries(kept)) localStorage.setItem(key, JSON.stringify(value))
  }, kept)
  return context
}
