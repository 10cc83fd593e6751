/*
 * Taps in a real browser and checks which halves of a double tap get through. The guard keeps its
 * state in its module: each test sets `secondTap.within` before the taps it is about, and the last
 * tap is remembered from one test to the next, so the order of the tests matters.
 */
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { h, nextTick, ref } from 'vue'
import { openComponent, until } from '@tests/kit'
import { confirm } from './dialogs'
import { comeUp, secondTap } from './secondTap'

test('a double tap on what gives way, or turns, is one tap; a counter and a wheel take both', async () => {
  const chosen = ref<string[]>([])
  const isOn = ref(false)
  const count = ref(0)
  const turns = ref(0)
  // The number of choices made picks the row, so one tap on the first kind puts the second in its
  // place.
  const kinds = [['狗狗'], ['法国斗牛犬']]
  const app = await openComponent(() => [
    h('ul', [
      kinds[chosen.value.length]?.map((kind) =>
        h('li', { key: kind }, h('button', { onClick: () => (chosen.value = [...chosen.value, kind]) }, kind)),
      ),
    ]),
    h('button', { class: 'm-40', 'aria-pressed': isOn.value, onClick: () => (isOn.value = !isOn.value) }, '接收通知'),
    h('button', { 'aria-label': '增加', onClick: () => count.value++ }, '+'),
    count.value,
    h('ul', { role: 'listbox', 'aria-label': '时' }, [
      h('li', { key: turns.value, role: 'option', class: 'h-80', onClick: () => turns.value++ }, '时'),
    ]),
  ])
  // However busy the machine is.
  secondTap.within = 100_000
  // The row becomes another control and the switch changes its aria-pressed, so their second
  // halves are dropped. The "+" stays as it was, and the wheel counts as its whole listbox though
  // its row gets a new key: both reach 2.
  for (const name of ['狗狗', '接收通知', '增加', '时']) await userEvent.dblClick(await app.find(name))
  expect([chosen.value, isOn.value, count.value, turns.value]).toEqual([['狗狗'], true, 2, 2])

  // Keys don't wait, and whoever has seen what came up taps it.
  const kind = await app.find('法国斗牛犬')
  kind.focus()
  // A click made by a key has detail 0, which `pass` lets through even within these 100 seconds.
  await userEvent.keyboard('{Enter}')
  expect(chosen.value).toEqual(['狗狗', '法国斗牛犬'])
  secondTap.within = 0
  await userEvent.click(await app.find('接收通知'))
  expect(isOn.value).toBe(false)
})

test('what comes up unasked takes no touch at first, and then every one', async () => {
  const app = await openComponent(() => h('p', '年糕'))
  const answer = confirm({ content: '要删除吗？' })
  const confirmButton = await app.find('确定')
  const { left, top } = confirmButton.getBoundingClientRect()
  const reach = () => document.elementFromPoint(left + 9, top + 9)
  expect(reach()).toBe(confirmButton)
  // The last tap was that of another test.
  secondTap.within = 500
  // Something is unasked only once the last tap is more than 500 ms old, hence the repeated tries.
  await until(async () => {
    comeUp()
    await nextTick()
    expect(reach()).not.toBe(confirmButton)
  })
  await until(() => expect(reach()).toBe(confirmButton))
  confirmButton.click()
  expect(await answer).toBe(true)
})

test('what comes up takes no second half, and every tap elsewhere', async () => {
  let answer: ReturnType<typeof confirm>
  const ask = () => (answer = confirm({ content: '要删除吗？' }))
  const app = await openComponent(() => h('button', { onClick: ask }, '删除'))
  secondTap.within = 100_000
  const button = await app.find('删除')
  await userEvent.click(button)
  const confirmButton = await app.find('确定')
  // The other half falls on what would leave the question.
  await userEvent.click(button, { force: true })
  // Further than 60 px from the first tap, a touch counts as meant.
  await userEvent.click(confirmButton, { force: true })
  expect(await answer!).toBe(true)
})
