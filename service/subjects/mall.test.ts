/*
 * Tests the mall against a service created anew in each case, so no case sees what another has
 * changed. Search and member day prices are asked for through requests, and the answers are
 * compared with the goods in that service's world. The reviews are checked without any request,
 * straight from the demo data.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import type { WireGoodsSummary } from '@/api/goods'
import type { WireMemberDayGoods } from '@/api/memberDay'
import { toDate } from '@/common/dates'
import { fromCents } from '@/rules/money'
import { askAs } from '@tests/service'
import { reviewsAbout } from '../demo/goodsReviews'
import { residentOf } from '../demo/people'
import { found } from '../common/endpoint'
import { findGoods, findUnit, goodsOf, priceOf } from './goods'
import { createService } from '../index'
import { goodsKinds } from '../demo/shelves'

test('a search finds goods by what they are, in the words that people use, the nearest first', async () => {
  const service = createService()
  // Asks for three hits at most, so only the top of the list is judged. The ids lead back to the
  // goods in the world, where the kind can be read.
  const look = async (condition: string) => {
    const { data } = await askAs(service)('/goods/getNormalGoods', { state: 1, condition, pageSize: 3 })
    return (data.data as WireGoodsSummary[]).map(({ id }) => findGoods(service.world, id))
  }
  const kinds = goodsKinds.map(({ kind }) => kind)
  const said: [words: string, kind: string][] = [
    ...kinds.map((kind): [string, string] => [kind, kind]),
    ['狗粮', '犬粮'],
    ['成犬', '犬粮'],
    ['成犬衣服', '用品'],
    ['沐浴露', '洗护'],
    ['驱虫药', '驱虫'],
    ['狗绳', '用品'],
    ['猫抓板', '用品'],
    ['吹风机', '洗护'],
    ['耳螨', '健康'],
    ['打虫', '驱虫'],
    ['自动喂食', '用品'],
    ['金毛狗窝', '用品'],
  ]
  for (const [words, kind] of said) {
    const goods = await look(words)
    // Without this, a search that finds nothing would pass, as the loop below would have nothing
    // to check. Kinds count from 1, so goods of kind 1 belong to kinds[0].
    expect(goods, words).not.toEqual([])
    for (const each of goods) expect(kinds[each.kind - 1], `${words}: ${each.name}`).toBe(kind)
  }
  for (const [words, first] of [
    ['猫罐头', /猫罐/],
    ['幼猫粮', /幼猫/],
    ['成犬主粮', /犬粮/],
    ['猫沙', /猫砂/],
    ['生日蛋糕', /蛋糕/],
  ] as const)
    expect((await look(words))[0]?.name).toMatch(first)
  // What is for dogs and cats alone is nothing for others.
  expect(await look('兔粮')).toEqual([])
})

test.each([
  ['the day before member day', '2026-03-03 23:59', false],
  ['member day', '2026-03-04 00:00', true],
  ['the day after it', '2026-03-05 00:00', false],
])('the carnival price is asked on member day alone: %s', async (_, now, isOn) => {
  // Set before the service is created, so that whatever reads the date while it is being built
  // gets this day too. Only Date is faked: timers that a request may wait for go on running.
  vi.useFakeTimers({ now: toDate(now), toFake: ['Date'] })
  // Registered before the first expectation, so the real clock comes back even when one fails.
  onTestFinished(() => void vi.useRealTimers())
  const service = createService()
  const { world } = service
  const ask = askAs(service)
  const rowsOf = async (type: number) =>
    (await ask('/goods/getWenShop', { type, pageNo: 1, pageSize: 10 })).data as WireMemberDayGoods[]
  const [next, present, past] = [await rowsOf(1), await rowsOf(2), await rowsOf(3)]
  const names = (rows: WireMemberDayGoods[]) => rows.map(({ name }) => name)
  // Both tell of the same day until it has begun.
  expect(names(next).join() === names(present).join()).toBe(!isOn)
  expect(names(past)).not.toEqual(names(present))
  for (const { id, oldPrice, newPrice } of [...next, ...present, ...past])
    expect(Number(newPrice), String(id)).toBeLessThan(Number(oldPrice))
  // The price has to be the same on two ways: in the answer for the goods' units, and from priceOf
  // once its cents are converted. toBe converts nothing, so both must also be written exactly like
  // the prices in the list.
  for (const { id, oldPrice, newPrice } of present) {
    const { data } = await ask('/goods/getPetGoodsSukuById', { id })
    expect(data.data[0].suku[0].price).toBe(isOn ? newPrice : oldPrice)
    expect(fromCents(priceOf(findUnit(world, { goodsId: Number(id) })))).toBe(isOn ? newPrice : oldPrice)
  }
})

test('whoever reviews goods keeps an animal that they are for, and writes what nobody else has', () => {
  const sold = goodsOf(createService().world).filter(({ shelf }) => shelf !== 'service')
  for (const goods of sold) {
    const reviews = reviewsAbout(goods)
    // A set drops repeated texts, so two equal reviews make it smaller than the list. This
    // compares the reviews of one product; the same text under two products passes.
    expect(new Set(reviews.map(({ text }) => text)).size, goods.name).toBe(reviews.length)
    for (const { author, bought } of reviews) {
      const { pets } = found(residentOf({ id: author }))
      const kept = pets.map(({ animal }) => animal)
      // Who keeps one that can't have chicken has nothing made of it.
      const isFood = /粮|零食/.test(goodsKinds[goods.kind - 1]?.kind ?? '')
      // Goes through all pets of the author, also one of a kind that the goods aren't for. The
      // name is joined with what was bought, so a word in either counts.
      for (const { avoids } of pets) if (isFood && avoids) expect(goods.name + bought).not.toMatch(avoids)
      // The remainder picks the list: 3 % 3 is 0 for dogs and cats, 1 is dogs alone, 2 is cats
      // alone. One fitting pet is enough.
      const eaters = [['dog', 'cat'], ['dog'], ['cat']][goods.animals % 3]
      expect(
        kept.some((animal) => eaters?.includes(animal)),
        `${goods.name}: ${author}`,
      ).toBe(true)
    }
  }
})
