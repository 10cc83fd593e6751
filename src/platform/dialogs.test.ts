/*
 * Checks how questions, sheets, the loading notice and toasts share the screen: how they are left,
 * where the keyboard focus goes, what stays in reach beneath them and which waits for another.
 * confirm gives a promise, so a test keeps it, works the dialog and awaits it last; only the
 * question that no longer stands ends by itself.
 */
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { h, ref } from 'vue'
import FirstTour from '@/components/FirstTour.vue'
import { pages } from '@/components/pages'
import Sheet from '@/components/ui/Sheet.vue'
import { openApp, openComponent, type TestApp, until } from '@tests/kit'
import { confirm, showLoading, toast } from './dialogs'

/**
 * The key goes to the focused element and bubbles up from there. A scripted Tab moves no focus in
 * the browser, so any move seen after it comes from the app's own key handling.
 */
const pressKey = (key: string, shiftKey = false) =>
  document.activeElement!.dispatchEvent(
    new KeyboardEvent('keydown', { key, shiftKey, bubbles: true, cancelable: true }),
  )

// The first three ways have no third item, so undefined is expected: the question was left, not
// answered. Only the button gives a definite false. The first selector finds the element right
// before the dialog.
test.each<[string, (app: TestApp) => unknown, answer?: boolean]>([
  ['a tap beside it leaves', (app) => app.screen.querySelector<HTMLElement>(':has(+ [role=alertdialog])')!.click()],
  ['Escape leaves', () => pressKey('Escape')],
  ['the back key leaves', (app) => app.back()],
  ['its other button declines', (app) => app.tap('取消'), false],
])('%s a question', async (_, decline, expected) => {
  const app = await openApp(pages.bookingNotice)
  const answer = confirm({ content: '要删除吗？' })
  await app.see('要删除吗？')
  await decline(app)
  await app.gone('要删除吗？')
  expect(await answer).toBe(expected)
})

test('a question goes whose reason has gone before its code arrived', async () => {
  const app = await openApp(pages.about)
  app.open(pages.bookingNotice)
  // stands says no from the start, so the promise ends with undefined and nobody has to tap.
  expect(await confirm({ content: '还要等吗？', stands: () => false })).toBeUndefined()
  await app.gone('还要等吗？')
  app.back()
  await app.at(pages.about)
})

test('the keyboard stays in a sheet until Escape closes it', async () => {
  const shown = ref(false)
  const app = await openComponent(() => [
    h('button', { onClick: () => (shown.value = true) }, '打开'),
    h(
      Sheet,
      { title: '分享', modelValue: shown.value, 'onUpdate:modelValue': (to: boolean) => (shown.value = to) },
      () => h('button', '微信'),
    ),
  ])
  await app.tap('打开')
  // The close button is the first stop and the sheet's own button the last, so Tab wraps from the
  // last to the first and Shift+Tab wraps back.
  const [first, last] = [await app.find('关闭'), await app.find('微信')]
  last.focus()
  pressKey('Tab')
  expect(document.activeElement).toBe(first)
  pressKey('Tab', true)
  expect(document.activeElement).toBe(last)
  pressKey('Escape')
  await app.gone('微信')
  const opener = await app.find('打开')
  await until(() => expect(document.activeElement).toBe(opener))

  // With a mouse, the space bar is there to scroll. The Tab key leads on from the button all the same.
  await userEvent.click(opener)
  await userEvent.click(await app.find('关闭'))
  // After a mouse click the focus goes to the scroll area around the opener, not to the opener
  // itself as it did after Escape.
  await until(() => expect(document.activeElement).toBe(opener.closest('.overflow-y-auto')))
  pressKey('Tab')
  expect(document.activeElement).toBe(opener)
})

test('what is open is all there is, and what is told meanwhile is heard', async () => {
  const shown = ref(false)
  const late = ref(false)
  const app = await openComponent(() => [
    h('button', { onClick: () => (shown.value = true) }, '预约洗澡'),
    late.value && h('button', { 'aria-live': 'polite' }, '预约修剪'),
    h(Sheet, { title: '时间', modelValue: shown.value }, () => h('button', '上午')),
  ])
  // Gives the texts of the buttons that can be used. One is out of reach when it, or anything
  // around it, is inert or aria-hidden; those with an aria-label are left out of the count.
  const inReach = () => {
    const buttons = [...app.screen.querySelectorAll('button:not([aria-label])')]
    return buttons.filter((each) => !each.closest('[inert], [aria-hidden=true]')).map((each) => each.textContent)
  }
  await app.tap('预约洗澡')
  await until(() => expect(inReach()).toEqual(['上午']))
  // This button joins the page while the sheet is already open, so shutting off only what was
  // there at the opening would not be enough.
  late.value = true
  await app.see('预约修剪')
  await until(() => expect(inReach()).toEqual(['上午']))
  const answer = confirm({ title: '提示', content: '只剩一个时段', cancelText: '再想想', action: async () => true })
  await until(() => expect(inReach()).toEqual(['再想想', '确定']))
  // Title and content are looked up as one text, joined by a full-width colon.
  await app.find('提示：只剩一个时段')
  await app.tap('确定')
  expect(await answer).toBe(true)
  // Only aria-hidden counts here, so a live region that is merely inert is still listed. The late
  // button is a live region too and has to be hidden for the list to hold a single text.
  const told = [...app.screen.querySelectorAll('[aria-live]')].filter((each) => !each.closest('[aria-hidden=true]'))
  expect(told.map((each) => each.textContent)).toEqual(['已确定'])
  await until(() => expect(inReach()).toEqual(['上午']))
  // The focus returns to the sheet under the question, not to the page.
  await until(() => expect(document.activeElement?.getAttribute('aria-label')).toBe('时间'))
  // The sheet has no update handler in this test, so nothing but this line closes it.
  shown.value = false
  await until(() => expect(inReach()).toEqual(['预约洗澡', '预约修剪']))
})

test('a question waits until the page has been explained', async () => {
  const steps = [{ icon: () => null, title: '看这里', text: '' }]
  const app = await openComponent(FirstTour, { steps, flag: 'mineBoot' })
  const answer = confirm({ content: '打开定位吗？', showCancel: false })
  await app.see('看这里')
  // The question was asked first, yet it must not show before the tap that ends the tour.
  await app.gone('打开定位吗？')
  await app.tap('知道了')
  await app.tap('确定')
  expect(await answer).toBe(true)
})

test('what somebody is told is seen while he waits for something else', async () => {
  const app = await openApp(pages.about)
  const endLoading = showLoading('正在上传中')
  toast('请输入标题')
  // Both texts have to be found before endLoading is called, so the toast may neither wait for the
  // loading notice nor take its place.
  await app.see('请输入标题')
  await app.see('正在上传中')
  endLoading()
})
