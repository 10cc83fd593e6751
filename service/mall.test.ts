/*
 * Asks a fresh service for goods by words and checks the kind, or for two searches the name, of
 * what comes back. Each hit is traced by its id to the goods in the service's own world, which
 * hold the kind.
 */
import { expect, test } from 'vitest'
import type { WireGoodsSummary } from '@/api/goods'
import { askAs } from '@tests/service'
import { findGoods } from './goods'
import { createService } from './index'
import { shelves } from './demo/shelves'

test('a search finds goods by what they are, in the words that people use, the nearest first', async () => {
  const service = createService()
  const look = async (condition: string) => {
    const { data } = await askAs(service)('/goods/getNormalGoods', { state: 1, condition, pageSize: 3 })
    return (data.data as WireGoodsSummary[]).map(({ id }) => findGoods(service.world, id))
  }
  const kinds = shelves.map(({ kind }) => kind)
  const said: [words: string, kind: string][] = [
    ...kinds.map((kind): [string, string] => [kind, kind]),
    ['狗粮', '犬粮'],
    ['沐浴露', '洗护'],
    ['驱虫药', '驱虫'],
    ['狗绳', '用品'],
  ]
  for (const [words, kind] of said) {
    const goods = await look(words)
    // Without this, an empty result would pass the loop below unchecked.
    expect(goods, words).not.toEqual([])
    // Kind numbers begin with 1: goods of kind 1 belong to kinds[0].
    for (const each of goods) expect(kinds[each.kind - 1], `${words}: ${each.name}`).toBe(kind)
  }
  for (const [words, first] of [
    ['猫罐头', /猫罐/],
    ['幼猫粮', /幼猫/],
  ] as const)
    expect((await look(words))[0]?.name).toMatch(first)
})
