import { expect, test, vi } from 'vitest'
import { openComponent, until } from '@tests/kit'
import RegionPicker from './RegionPicker.vue'
import { cityNamedIn, cityOfCode } from './regions'

test('finds a city by its name in an address, and by its four-digit code', async () => {
  const chengdu = await cityNamedIn('成都市')
  expect(chengdu?.cityCode).toBe('510100')
  expect(chengdu?.county).toContainEqual({ countyName: '锦江区', countyCode: '510104' })
  expect(await cityOfCode('3301')).toHaveProperty('cityName', '杭州市')
  expect(await cityOfCode('')).toBeUndefined()
})

test('the picker hands over province, city and county', async () => {
  const onChange = vi.fn()
  const app = await openComponent(RegionPicker, { placeholder: '请选择', onChange })
  await app.tap('请选择')
  for (const name of ['四川省', '成都市', '锦江区']) await app.tap(name)
  await until(() =>
    expect(onChange).toHaveBeenCalledWith([
      { name: '四川省', code: '510000' },
      { name: '成都市', code: '510100' },
      { name: '锦江区', code: '510104' },
    ]),
  )
})
