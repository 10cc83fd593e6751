/*
 * Mounts the recommendations alone and checks a card's text and the page that a tap opens, for
 * goods and for services.
 */
import { test } from 'vitest'
import type { GoodsSummary } from '@/api/goods'
import { pages } from '@/components/pages'
import { openComponent } from '@tests/kit'
import Recommend from './Recommend.vue'

/**
 * The price counts hundredths of a yuan: 1250 is shown as ￥12.50.
 */
const bone = { id: 4, name: '手工牛骨磨牙棒', picture: '', price: 1250, animals: ['dog'], sold: 8 }

test.each([
  [false, pages.goods(4)],
  [true, pages.homeService(4)],
])('a card opens its goods, or with services %s', async (services, page) => {
  const app = await openComponent(Recommend, { goods: [bone as GoodsSummary], services })
  await app.see(/手工牛骨磨牙棒 ￥12\.50 已买走 8件/)
  await app.tap(/磨牙棒/)
  await app.at(page)
})
