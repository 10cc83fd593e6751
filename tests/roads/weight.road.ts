import { gzipSync } from 'node:zlib'
import { expect, test } from 'vitest'
import { takePhone } from './phone'

test('the first screen is light and stands still', async () => {
  const { page, tap } = await takePhone()
  await page.waitForLoadState('networkidle')
  // What comes ahead for the pages behind it waits until it is there.
  const loaded = await page.evaluate(() => {
    const drawn = Math.max(...performance.getEntriesByName('first-paint').map(({ startTime }) => startTime))
    return performance.getEntriesByType('resource').flatMap(({ name, startTime }) => (startTime < drawn ? name : []))
  })

  /** What all files of a kind weigh on their way, in KB. */
  async function weigh(ending: string) {
    const addresses = loaded.filter((address) => address.endsWith(ending))
    expect(addresses).not.toEqual([])
    const files = await Promise.all(addresses.map(async (address) => (await fetch(address)).arrayBuffer()))
    return files.reduce((sum, file) => sum + gzipSync(file).length, 0) / 1000
  }
  expect(await weigh('.js')).toBeLessThan(50)
  expect(await weigh('.css')).toBeLessThan(12)

  // The splash goes by itself. What lies over the first pages has its styles as soon as it shows.
  const { x, y, width, height } = (await page.getByRole('dialog', { name: '用户协议与隐私协议' }).boundingBox())!
  expect([x + width / 2, y + height / 2].map(Math.round)).toEqual([188, 406])
  await tap('同意并继续')
  const shift = await page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        let sum = 0
        new PerformanceObserver((list) => {
          for (const entry of list.getEntries()) sum += (entry as PerformanceEntry & { value: number }).value
        }).observe({ type: 'layout-shift', buffered: true })
        setTimeout(() => resolve(sum), 300)
      }),
  )
  expect(shift).toBe(0)
})
