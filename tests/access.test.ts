import axe from 'axe-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { topPage } from '@/platform/navigation/pages'
import { openApp, type TestApp, toursSeen, until } from './kit'
import { isForDoctors, pagesByArea } from './pages'
import { readText } from './person'
import { leaveTraces, wayTo } from './ways'
// Pages fetch it for the texts of people, who would come too late for the check.
import '@/common/cleanHtml'

/** What is still fading in has no colours to measure. */
const still = document.createElement('style')
still.textContent = '* { transition: none !important; animation: none !important }'
beforeAll(() => document.head.append(still))
afterAll(() => still.remove())

const enlarged = new WeakSet<CSSStyleSheet>()

/** Lets `--letters` enlarge every size of text, as phones do for those who ask for larger letters. */
function prepareLetters(rules: Iterable<CSSRule>) {
  for (const rule of rules) {
    const size = rule instanceof CSSStyleRule && rule.style.fontSize
    // What is measured by the text around it grows with that.
    if (size && !/em|%|inherit/.test(size)) rule.style.fontSize = `calc(var(--letters, 1) * ${size})`
    if ('cssRules' in rule) prepareLetters(rule.cssRules as CSSRuleList)
  }
}

/** How far the page reaches over the side of the screen when letters are 130 % large. */
function overhang() {
  for (const sheet of document.styleSheets) {
    if (!enlarged.has(sheet)) prepareLetters(sheet.cssRules)
    enlarged.add(sheet)
  }
  document.documentElement.style.setProperty('--letters', '1.3')
  const { scrollWidth, clientWidth } = topPage()!.scroller!
  document.documentElement.style.removeProperty('--letters')
  return scrollWidth - clientWidth
}

async function checkAccess(app: TestApp) {
  let drawn = ''
  await until(() => expect(drawn === (drawn = app.screen.innerHTML)).toBe(true))
  // Of what lies under something else, nobody can tell the colours.
  await until(() => expect(document.elementFromPoint(innerWidth / 2, innerHeight / 2)!.closest('.page')).toBeTruthy())
  const { violations } = await axe.run(app.screen, {
    rules: { region: { enabled: false } },
    resultTypes: ['violations'],
  })
  expect(violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html.slice(0, 300)}`))).toEqual([])
  // Parts of a pixel may add up to one.
  expect(overhang()).toBeLessThan(2)
}

/** The splash and the relay. */
const leadOn = ['pages/mine/openScreen/openScreen', 'pages/newPage/newPage']

/** What stands on a page in place of what it is about. */
const excuses = /没有加载出来|没有找到|从订单里|去登录/

test.each(pagesByArea.flatMap(([, paths]) => paths))('%s can be used by everyone', async (path) => {
  const settings = { as: isForDoctors(path) ? 4 : 0, stored: toursSeen, before: leaveTraces }
  const app = await openApp((world) => wayTo(path, world), settings)
  await until(() => expect(app.screen.querySelector('[aria-label="正在加载"]')).toBeNull())
  if (!leadOn.includes(path)) expect(app.route).toContain(path)
  expect(readText(app.screen)).not.toMatch(excuses)
  await checkAccess(app)
})

test.each([pages.mineTab, pages.showTab, pages.signIn])('so can what a first visitor sees on %s', async (page) => {
  await checkAccess(await openApp(page))
})
