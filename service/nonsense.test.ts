/*
 * Sends odd values to the endpoints of every area and checks that none of them starts to log
 * errors for another reader. A first service is used up to learn which fields each endpoint reads.
 * A second one is read before and after the nonsense, and the two readings are compared.
 */
import { expect, test, vi } from 'vitest'
import { askAs } from '@tests/service'
import type { Area, Endpoint } from './common/endpoint'
import { createService } from './index'

const areas = Object.values(import.meta.glob<{ default: Area }>('./areas/*.ts', { eager: true }))
const values = [
  undefined,
  null,
  1,
  2,
  1003,
  -1.5,
  '',
  'x',
  '1,2',
  '2026-10-10',
  [],
  [1],
  [null],
  [{ type: 1 }],
  { a: 1 },
]

/** The same values at every run, in an order of their own. */
function createPicker() {
  // From 1 the first step gives 48271, which leaves 1 when divided by the 15 values, so the first
  // pick is null.
  let last = 1
  return () => values[(last = (last * 48271) % 2147483647) % values.length]
}

/** What each endpoint reads of its body. */
async function findFields() {
  const { world } = createService()
  const pick = createPicker()
  const found: [path: string, fields: string[]][] = []
  for (const [path, answer] of areas.flatMap((area) => Object.entries<Endpoint>(area.default(world)))) {
    const fields = new Set<string>()
    // The proxy notes the name of whatever field is read and answers with the next pick.
    const body = new Proxy({}, { get: (_, field) => (fields.add(String(field)), pick()) })
    // An endpoint may stop or branch early on one value, so other values can bring out further
    // fields.
    for (let time = 0; time < 20; time++) {
      try {
        // Endpoints name what the app sends them; this is anything but that.
        await answer(body as never, world.people[0])
      } catch {
        // What it has read until then is found.
      }
    }
    found.push([path, [...fields]])
  }
  return found
}

test('whatever somebody sends, the pages of everybody else still open', async () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {})
  const endpoints = await findFields()
  const service = createService()
  const reader = askAs(service, 1)

  async function findFaults() {
    const broken = new Set<string>()
    for (const [path, fields] of endpoints) {
      for (const value of [1, 2, 3]) {
        // Cleared before each request, so that a logged error counts for this path alone.
        logged.mockClear()
        const asked = Object.fromEntries(fields.map((field) => [field, value]))
        await reader(path, { ...asked, condition: '宠', pageNo: 1, pageSize: 1000 })
        if (logged.mock.calls.length) broken.add(path)
      }
    }
    return broken
  }

  const before = await findFaults()
  const pick = createPicker()
  for (const [path, fields] of endpoints) {
    const sender = askAs(service, 5)
    for (let time = 0; time < 10; time++) await sender(path, Object.fromEntries(fields.map((field) => [field, pick()])))
  }
  // Paths that logged errors before the nonsense don't count.
  expect([...(await findFaults())].filter((path) => !before.has(path))).toEqual([])
})
