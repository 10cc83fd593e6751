/*
 * Drags the list of a page opened by its route and follows the spinner through a refresh, from the
 * pull to its end.
 */
import { expect, test, vi } from 'vitest'
import { openComponent, until } from '@tests/kit'
import { onPullDown, relaunch, stopPullDown } from './navigation'

test('a page whose window has the pull-down is told of it until it stops it', async () => {
  const pulled = vi.fn()
  const app = await openComponent({
    setup() {
      onPullDown(pulled)
      return () => '凑单商品'
    },
  })
  relaunch('/pages/shopping/single/single')
  const spinner = await until(() => {
    const wheel = app.screen.querySelector('.animate-spin')
    if (!wheel) throw new Error('The page has no pull-down')
    return wheel.parentElement!
  })
  // A pull counts half: 120 px gives 60, which passes the 50 px where the spinner then rests until
  // `stopPullDown`.
  await app.drag(spinner.previousElementSibling as HTMLElement, 0, 120)
  await until(() => expect(pulled).toHaveBeenCalledOnce())
  expect(spinner.style.transform).toBe('translateY(50px)')
  stopPullDown()
  await until(() => expect(spinner.style.transform).toBe('none'))
})
