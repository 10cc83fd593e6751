/*
 * Checks in a real layout that foreign HTML stays usable and within its box.
 */
import { expect, test, vi } from 'vitest'
import { openComponent } from '@tests/kit'
import CleanHtml from './CleanHtml.vue'

test('a tap on a picture names it and all pictures of the text', async () => {
  // The pictures are encoded because the quotes in the SVG would otherwise end the `src` attribute
  // they are put into.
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
  // The tap finds the blue picture, the one without an alt text; the list still has both in the
  // order of the text.
  expect(onPicture).toHaveBeenCalledWith(dog, [cat, dog])
})

test('a giant link stays in the box of its text', async () => {
  const link =
    '<a href="https://example.com" style="font-size:9999px;line-height:0;text-indent:-900px">' + '免费领取'.repeat(40)
  const app = await openComponent(CleanHtml, { html: link })
  const box = (await app.find(/免费领取/)).closest<HTMLElement>('.text')!
  const { left, top, bottom } = box.getBoundingClientRect()
  expect(bottom - top).toBeLessThan(innerHeight)
  // 20 px below the box no part of the link may take a tap.
  expect(document.elementFromPoint(left + 20, bottom + 20)?.closest('a')).toBeNull()
})
