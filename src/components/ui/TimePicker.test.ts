/*
 * Opens the picker at a fixed clock, so that the moment it starts from is known, and reads the
 * choice from what it submits. Wheels are turned by taps, scrolling and keys. The last test mounts
 * pickers without a header, which submit when `isTimeSection` turns true instead of by a button.
 */
import { h, ref } from 'vue'
import { expect, test, vi } from 'vitest'
import { openComponent, until } from '@tests/kit'
import TimePicker, { type PickedTime } from './TimePicker.vue'

/**
 * Counts the options in the wheel with this label, such as 日 for the days.
 */
const rows = (screen: HTMLElement, unit: string) =>
  screen.querySelectorAll(`[role=listbox][aria-label="${unit}"] [role=option]`).length

async function openPicker(clock: string, props = {}) {
  const submit = vi.fn<(time: PickedTime) => void>()
  const quxiao = vi.fn()
  const app = await openComponent(TimePicker, { ...props, onSubmit: submit, onQuxiao: quxiao }, { clock })
  return { app, submit, quxiao }
}

test('opens on this moment', async () => {
  const { app, submit, quxiao } = await openPicker('2024-03-31 09:05:00', { Hour: true })
  await app.tap('确定')
  expect(submit).toHaveBeenLastCalledWith({ year: '2024', month: '03', day: '31', hour: '09', minute: '05' })
  // Only the hour changes; day 31 and minute 05 stay as they were.
  await app.tap('00时')
  await app.tap('确定')
  expect(submit).toHaveBeenLastCalledWith({ year: '2024', month: '03', day: '31', hour: '00', minute: '05' })
  await app.tap('取消')
  expect(quxiao).toHaveBeenCalledOnce()
  expect(submit).toHaveBeenCalledTimes(2)
})

test('keeps the picked day wherever the month has it', async () => {
  const { app, submit } = await openPicker('2024-03-08 09:05:00')
  await app.tap('31日')
  // The choices build on each other: 31 becomes 30 in April, 29 in February 2024 and 28 in 2023.
  // May gives 31 again, not 28, so the picked day outlives the shorter months.
  for (const [choice, length] of [
    ['04月', 30],
    ['02月', 29],
    ['2023年', 28],
    ['05月', 31],
  ] as const) {
    await app.tap(choice)
    // The day wheel must have its new length before the choice is submitted.
    await until(() => expect(rows(app.screen, '日')).toBe(length))
    await app.tap('确定')
    expect(submit.mock.lastCall![0].day).toBe(String(length))
  }
})

test('a wheel turns by scrolling and by keys', async () => {
  const { app, submit } = await openPicker('2024-05-10 12:00:00', { startYear: 2014, endYear: 2024, haveDay: false })
  const years = await app.find('年')
  years.scrollTo({ top: years.scrollHeight, behavior: 'instant' })
  await app.find('2014年')
  await until(() => expect(years.querySelector('[aria-selected=true]')?.textContent).toBe('2014年'))
  const press = (key: string) => years.dispatchEvent(new KeyboardEvent('keydown', { key }))
  // 2014 stands at the foot, so ArrowDown has nowhere to go, and ArrowUp leads to 2015.
  press('ArrowDown')
  press('ArrowUp')
  await app.tap('确定')
  expect(submit.mock.lastCall![0]).toMatchObject({ year: '2015', month: '05' })
})

test('two pickers without a header submit in turn, once each time they are asked', async () => {
  const asked = ref(false)
  const answers: string[] = []
  const picker = (name: string) =>
    h(TimePicker, { header: false, isTimeSection: asked.value, onSubmit: () => answers.push(name) })
  await openComponent(() => [picker('start'), picker('end')])
  expect(answers).toEqual([])
  asked.value = true
  await until(() => expect(answers).toEqual(['start', 'end']))
  asked.value = false
  // Vue has queued its update as a microtask before this one, so a submit on the way back to false
  // would already be counted.
  await Promise.resolve()
  expect(answers).toHaveLength(2)
})
