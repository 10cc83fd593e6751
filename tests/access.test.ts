import axe from 'axe-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { openApp, until } from './kit'
import { isForDoctors, pagesByArea } from './pages'
// Pages fetch it for the texts of people, who would come too late for the check.
import '@/common/cleanHtml'

/** What is still fading in has no colours to measure. */
const still = document.createElement('style')
still.textContent = '* { transition: none !important; animation: none !important }'
beforeAll(() => document.head.append(still))
afterAll(() => still.remove())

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
})
