/*
 * Checks what a tap on a picture in rendered HTML hands to `onPicture`.
 */
import { expect, test, vi } from 'vitest'
import { openComponent } from '@tests/kit'
import CleanHtml from './CleanHtml.vue'

test('a tap on a picture names it and all pictures of the text', async () => {
  const [cat, dog] = ['red', 'blue'].map(
    (colour) =>
      `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" width="90" height="90" fill="${colour}"/>`)}`,
  )
  const onPicture = vi.fn()
  const app = await openComponent(CleanHtml, {
    html: `<p>猫<img alt="三花" src="${cat}"></p><script>alert(1)</script><img src="${dog}">`,
    onPicture,
  })
  await app.tap('查看图片')
  // The tap meets the second picture, which has no `alt`; the list holds both in the order of the
  // text.
  expect(onPicture).toHaveBeenCalledWith(dog, [cat, dog])
})
