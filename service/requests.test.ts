/*
 * Holds the tables of requests against the areas that answer them, and tries the checks that rest
 * on those tables. The first test compares paths file by file, the second feeds `findFaults` a
 * small rule, and the third sends whole requests through a service to see a fault refused, logged
 * and kept.
 */
import { expect, test, vi } from 'vitest'
import type { Area } from './common/endpoint'
import { createService } from './index'
import { asReceived, either, findFaults, number, optional, orNull, type Requests, text } from './common/wire'

const areas = import.meta.glob<Area>('./areas/*.ts', { eager: true, import: 'default' })
const tables = import.meta.glob<Requests>('./requests/*.ts', { eager: true, import: 'default' })

/** Each path with the name of its file. */
const placed = <File>(files: Record<string, File>, pathsOf: (file: File) => string[]) =>
  new Set(
    Object.entries(files).flatMap(([name, file]) => pathsOf(file).map((path) => `${name.split('/').at(-1)}: ${path}`)),
  )

test('each area has a table of the same name, with just the requests that it answers', () => {
  // An entry reads like "bundles.ts: /goods/queryCollocation", so a path in the wrong file fails
  // too. Tables may put "GET " before a path and areas don't, hence the `replace`.
  const { world } = createService()
  const told = placed(tables, (table) => Object.keys(table).map((key) => key.replace('GET ', '')))
  expect(told).toEqual(placed(areas, (area) => Object.keys(area(world))))
})

test('a request carries what its entry says, no less and no more', () => {
  const rule = {
    kind: either(1, { name: text }),
    lines: [{ id: number, note: optional(text) }],
    owner: orNull(number),
    wire: asReceived({ id: number }),
  }
  // Without a fault: `note` may be left out or empty, `owner` may be null, and `asReceived` lets
  // the extra `more` pass.
  const sent = { kind: 1, lines: [{ id: 1 }, { id: 2, note: '' }], owner: null, wire: { id: 1, more: 2 } }
  expect(findFaults(rule, sent)).toEqual([])
  // Each row spoils one key of `sent` and names the faults expected, in order. A key that is there
  // but undefined counts as missing.
  for (const [change, ...faults] of [
    [{ kind: '1' }, 'kind 不能是 "1"'],
    [{ owner: undefined }, 'owner 缺失'],
    [{ lines: [{ id: 1 }, { id: null, note: 5 }] }, 'lines[1].id 不能是 null', 'lines[1].note 不能是 5'],
    [{ lines: { id: 1 } }, 'lines 不能是 {"id":1}'],
    [{ wire: {} }, 'wire.id 缺失'],
    [{ nmae: '' }, 'nmae 多余'],
  ] as [object, ...string[]][])
    expect(findFaults(rule, { ...sent, ...change })).toEqual(faults)
})

test('what the app sends wrongly is refused, told and kept, also where a test answers', async () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {})
  const service = createService()
  // A fixed answer for this path, to show that the request is still checked before it is given.
  service.answer('/vip/getMyShare', {}, { always: true })
  const ask = async (query: string, sender?: 'anybody') =>
    (await service.fetch(new Request(`http://app.test/vmk/vip/getMyShare${query}`), sender)).json()
  expect(await ask('?helPId=5')).toMatchObject({ code: 0 })
  // The same gap passes for the sender `anybody`, and leaves no entry in `faults`, as the exact
  // list below shows.
  expect(await ask('', 'anybody')).toMatchObject({ code: 0 })
  const fault = 'GET /vip/getMyShare 参数错误：helPId 缺失'
  expect(await ask('')).toMatchObject({ code: 1, msg: fault })
  expect(service.faults).toEqual([fault])
  expect(logged).toHaveBeenCalledWith(fault)

  // So is what no table has: the same path, asked in another way.
  await service.fetch(new Request('http://app.test/vmk/vip/getMyShare', { method: 'POST' }))
  expect(service.faults.at(-1)).toContain('requests/ 里没有这个请求')
})
