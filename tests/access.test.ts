import axe from 'axe-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { topPage } from '@/platform/navigation/pages'
import { openApp, until } from './kit'
import { isForDoctors, pagesByArea } from './pages'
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

test.each(pagesByArea.flatMap(([, routes]) => routes))('%s can be used by everyone', async (route) => {
  const app = await openApp(route, isForDoctors(route) ? { as: 4 } : {})
  await until(() => expect(app.screen.querySelector('[aria-label="正在加载"]')).toBeNull())
  let drawn = ''
  await until(() => expect(drawn === (drawn = app.screen.innerHTML)).toBe(true))
  const { violations } = await axe.run(app.screen, {
    rules: { region: { enabled: false } },
    resultTypes: ['violations'],
  })
  expect(violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html.slice(0, 300)}`))).toEqual([])
  // Parts of a pixel may add up to one.
  expect(overhang()).toBeLessThan(2)
})
