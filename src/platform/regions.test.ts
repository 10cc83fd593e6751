/*
 * Checks the lookup of cities by name and code, then works the region sheet by taps and by keys
 * alone. Each choice gives province, city and county in that order, and an earlier choice, as a
 * name or a code, decides where the sheet begins.
 */
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { h } from 'vue'
import { openComponent, until } from '@tests/kit'
import { chooseRegion, cityNamedIn, cityOfCode } from './regions'

test('finds a city by its name in an address, and by its four-digit code', async () => {
  const chengdu = await cityNamedIn('成都市')
  expect(chengdu?.cityCode).toBe('510100')
  expect(chengdu?.county).toContainEqual({ countyName: '锦江区', countyCode: '510104' })
  // Matches the first four digits of 330100. No city's code begins with an empty text, so the next
  // lookup finds nothing.
  expect(await cityOfCode('3301')).toHaveProperty('cityName', '杭州市')
  expect(await cityOfCode('')).toBeUndefined()
})

test('the person chooses a province, a city and a county, and begins with what he has chosen before', async () => {
  const app = await openComponent(() => h('p'))
  const chosen = chooseRegion('')
  for (const name of ['四川省', '成都市', '锦江区']) await app.tap(name)
  expect(await chosen).toEqual([
    { name: '四川省', code: '510000' },
    { name: '成都市', code: '510100' },
    { name: '锦江区', code: '510104' },
  ])
  // A city's name or a county's code opens the sheet with province and city already chosen, so one
  // tap on a county finishes it.
  for (const chosen of ['成都市', '510104']) {
    const next = chooseRegion(chosen)
    await app.tap('青羊区')
    expect((await next)?.map(({ name }) => name)).toEqual(['四川省', '成都市', '青羊区'])
  }
})

test('the keys alone lead to a county, also by way of another province, and never out of the sheet', async () => {
  const app = await openComponent(() => h('p'))
  const chosen = chooseRegion('510104')
  await app.see('锦江区')
  // Keys to press, each with the text that must have the focus afterwards. Left goes back one
  // list, Enter opens the next, and the three tabs must end up inside the sheet again.
  const steps = [
    ['{ArrowDown}', '锦江区'],
    ['{ArrowLeft}', '成都市'],
    ['{ArrowLeft}', '四川省'],
    ['{ArrowDown}', '贵州省'],
    ['{Enter}', '贵阳市'],
    ['{Enter}', '南明区'],
    ['{Tab}{Tab}{Tab}{ArrowDown}{ArrowDown}', '云岩区'],
  ] as const
  for (const [keys, name] of steps) {
    // Nobody is quicker than the lists slide in.
    await new Promise((resolve) => setTimeout(resolve, 350))
    await userEvent.keyboard(keys)
    await until(() => expect(document.activeElement?.textContent).toBe(name))
  }
  // The space key picks the focused county, which completes the choice.
  await userEvent.keyboard(' ')
  expect((await chosen)?.map(({ name }) => name)).toEqual(['贵州省', '贵阳市', '云岩区'])
})
