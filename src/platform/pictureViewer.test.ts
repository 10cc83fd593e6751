/*
 * Drives the picture viewer from opening through a long press to closing, with the action sheet
 * answered by the test. The deeds are matched to the labels by index, and closing has to take the
 * viewer's elements out of the page as well.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { until } from '@tests/kit'
import { chooseAction } from './dialogs'
import { closePictureViewer, viewPictures } from './pictureViewer'

const picture = (colour: string) =>
  `data:image/svg+xml,<svg xmlns='http://www.w3.org/2000/svg' width='9' height='9'><path fill='${colour}' d='M0 0h9v9H0z'/></svg>`

beforeEach(() => {
  document.body.innerHTML = '<div class="phone"></div>'
})

test('a long press offers the actions for the picture in view; the back key closes the viewer', async () => {
  chooseAction.answer(async (labels) => labels.indexOf('保存到相册'))
  const save = vi.fn()
  // `start` counts from 0, so 1 shows the second picture, "2 / 2".
  await viewPictures([picture('red'), picture('blue')], 1, { 转发: vi.fn(), 保存到相册: save })
  await until(() => expect(document.body.textContent).toContain('2 / 2'))

  const viewer = document.querySelector('.phone .van-image-preview')!
  // A contextmenu event stands in for the long press.
  viewer.dispatchEvent(new PointerEvent('contextmenu', { pointerType: 'mouse', bubbles: true }))
  await until(() => expect(save).toHaveBeenCalledWith(picture('blue')))

  expect(closePictureViewer()).toBe(true)
  // The first call has cleared the viewer's closer, so nothing is left to close.
  expect(closePictureViewer()).toBe(false)
  await until(() => expect(document.querySelector('.phone')!.children).toHaveLength(0))
})
