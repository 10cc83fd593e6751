/*
 * Each case gives its name, the props, what is tapped and the route expected afterwards.
 */
import { test } from 'vitest'
import { h } from 'vue'
import { pages } from '@/components/pages'
import { openComponent } from '@tests/kit'
import TitleBar from './TitleBar.vue'

test.each([
  ['the arrow goes back one page', {}, '返回', pages.threePartyAgreement],
  ['so does the title', {}, '订单详情', pages.threePartyAgreement],
  ['the way back can lead to the Mine tab', { toMine: true }, '返回', pages.mineTab],
  ['a title without arrow leads nowhere', { goBack: false }, '订单详情', pages.about],
])('%s', async (_, props, control, route) => {
  const app = await openComponent(() => h(TitleBar, props, { left: () => h('span', { role: 'img' }, '订单详情') }))
  // With `about` on top, going back changes the route, while staying at `about` shows that the tap
  // led nowhere.
  app.open(pages.about)
  await app.tap(control)
  await app.at(route)
})
