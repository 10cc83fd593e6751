/*
 * Picks months at both ends of a range whose dates are written with and without leading zeros.
 */
import { expect, test, vi } from 'vitest'
import { openComponent } from '@tests/kit'
import MonthFilterPicker from './MonthFilterPicker.vue'

test('offers the months of the range alone', async () => {
  const rundata = vi.fn()
  const range = { start: '2022-11-5', end: '2024-03-05' }
  const app = await openComponent(MonthFilterPicker, { date: '2024-3-5', ...range, onRundata: rundata })
  await app.tap('2024-3-5')
  await app.tap('2022年')
  await app.tap('确定')
  // 2022 has no March in the range, so November is told.
  expect(rundata).toHaveBeenLastCalledWith('2022-11')
  await app.tap('2024-3-5')
  await app.tap('2023年')
  await app.tap('12月')
  // December 2023 is past the end in 2024, which leaves March.
  await app.tap('2024年')
  await app.tap('确定')
  expect(rundata).toHaveBeenLastCalledWith('2024-03')
})
