/*
 * Turns the wheels of the date picker by tap, scroll and key, and compares what they show with the
 * date that is taken in the end. `openPicker` wraps the picker in a small form that holds its date
 * and whether it is shown, as a page would, so a picker can be closed and opened again with the
 * same state.
 */
import { expect, test } from 'vitest'
import { defineComponent, h, ref } from 'vue'
import { openComponent, until } from '@tests/kit'
import DatePicker from './DatePicker.vue'

/**
 * Without a date the wheels start from the set clock, 2024-03-31 09:05. Props given here replace
 * the range from 2000 to 2030.
 */
async function openPicker(props: { date?: string; from?: string; to?: string; precision?: 'month' | 'minute' }) {
  const date = ref(props.date ?? '')
  const shown = ref(false)
  const Form = defineComponent(() => () => [
    h('button', { onClick: () => (shown.value = true) }, '选择'),
    h(DatePicker, {
      title: '选择时间',
      from: '2000',
      to: '2030',
      ...props,
      modelValue: date.value,
      'onUpdate:modelValue': (chosen) => (date.value = chosen),
      shown: shown.value,
      'onUpdate:shown': (open) => (shown.value = open),
    }),
  ])
  const app = await openComponent(Form, undefined, { clock: '2024-03-31 09:05:00' })
  await app.tap('选择')
  return { app, date }
}

/** What lies under the marks in the middle of the wheels. */
function marked() {
  // Asks the layout rather than `aria-selected`, so a wheel that is marked right but stands at the
  // wrong row is noticed.
  return Array.from(document.querySelectorAll('[role=listbox]'), (wheel) => {
    const { left, top, width, height } = wheel.getBoundingClientRect()
    return document.elementFromPoint(left + width / 2, top + height / 2)?.textContent
  }).join(' ')
}

test('shows what it takes at each opening, and forgets what was turned to and not taken', async () => {
  const { app, date } = await openPicker({ precision: 'minute' })
  const shows = (text: string) => until(() => expect(marked()).toBe(text))
  // Several rounds, as a turn that was not taken could show up at a later opening only.
  for (let opening = 1; opening <= 3; opening++) {
    await shows('2024年 03月 31日 09时 05分')
    // Turns the hour away from 09, then closes without taking it.
    await app.tap('00时')
    await app.tap('关闭')
    await app.gone('确定')
    expect(date.value).toBe('')
    await app.tap('选择')
  }
  await app.tap('02日')
  await app.tap('确定')
  expect(date.value).toBe('2024-03-02 09:05')
  await app.gone('确定')
  await app.tap('选择')
  await shows('2024年 03月 02日 09时 05分')
})

test('keeps the picked day wherever the month has it', async () => {
  const { app, date } = await openPicker({ date: '2024-03-31' })
  const day = async () => (await app.find('日')).querySelector('[aria-selected=true]')?.textContent
  // The steps build on each other: 31 becomes 30 in April, 29 in February 2024 and 28 in 2023. May
  // shows 31 again, so the picker remembers the picked day and not the shortened one.
  for (const [choice, last] of [
    ['04月', '30日'],
    ['02月', '29日'],
    ['2023年', '28日'],
    ['05月', '31日'],
  ] as const) {
    await app.tap(choice)
    await until(async () => expect(await day()).toBe(last))
  }
  await app.tap('确定')
  expect(date.value).toBe('2023-05-31')
})

test('offers the months of the range alone', async () => {
  const { app, date } = await openPicker({ date: '2024-03', from: '2022-11', to: '2024-03', precision: 'month' })
  await app.tap('2022年')
  await app.tap('确定')
  // March is outside the range in 2022, which begins in November, so the month moves to 11.
  expect(date.value).toBe('2022-11')
})

test('a wheel turns by hand and by keys, and stays while its rows are read out', async () => {
  const { app, date } = await openPicker({ from: '2014', to: '2024' })
  const years = await app.find('年')
  const choice = () => years.querySelector('[aria-selected=true]')?.textContent
  // As a screen reader does with what it reads out.
  years.children[5]!.scrollIntoView({ behavior: 'instant' })
  await new Promise((resolve) => years.addEventListener('scroll', resolve, { once: true }))
  // The wheel has scrolled, but without a hand on it that chooses nothing.
  expect(choice()).toBe('2024年')
  years.scrollTo({ top: years.scrollHeight, behavior: 'instant' })
  await until(() => {
    // The wheel event marks the scrolling as done by hand; the scroll event after it makes the
    // picker look where it stands.
    years.dispatchEvent(new WheelEvent('wheel'))
    years.dispatchEvent(new Event('scroll'))
    expect(choice()).toBe('2014年')
  })
  const press = (key: string) => years.dispatchEvent(new KeyboardEvent('keydown', { key }))
  // The years run backwards, so 2014 is the last row: down has nowhere to go, and up leads to
  // 2015.
  press('ArrowDown')
  press('ArrowUp')
  await app.tap('确定')
  expect(date.value).toBe('2015-03-31')
})

test('a wheel that is still turning comes back to what is chosen again', async () => {
  const { app } = await openPicker({ date: '2024-03-30' })
  const days = await app.find('日')
  const { scrollTop } = days
  const press = (key: string) => days.dispatchEvent(new KeyboardEvent('keydown', { key }))
  press('ArrowUp')
  // The wheel must have left its row, but not yet arrived, when the second key comes.
  await until(() => expect(days.scrollTop).toBeLessThan(scrollTop))
  press('ArrowDown')
  await new Promise((resolve) => days.addEventListener('scrollend', resolve, { once: true }))
  await until(() => expect(marked()).toContain('30日'))
})
