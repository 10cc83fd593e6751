import { expect, test } from 'vitest'
import { h } from 'vue'
import { openComponent } from '@tests/kit'
import { chooseRegion, cityNamedIn, cityOfCode } from './regions'

test('finds a city by its name in an address, and by its four-digit code', async () => {
  const chengdu = await cityNamedIn('成都市')
  expect(chengdu?.cityCode).toBe('510100')
  expect(chengdu?.county).toContainEqual({ countyName: '锦江区', countyCode: '510104' })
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
  for (const chosen of ['成都市', '510104']) {
    const next = chooseRegion(chosen)
    await app.tap('青羊区')
    expect((await next)?.map(({ name }) => name)).toEqual(['四川省', '成都市', '青羊区'])
  }
})
