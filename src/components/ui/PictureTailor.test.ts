/*
 * Cuts painted pictures with the tailor and reads the pixels of the result. The paint makes the
 * outcome visible: lime is the middle square that should remain, red is what should be gone.
 */
import { expect, test, vi } from 'vitest'
import { h, useTemplateRef } from 'vue'
import { openComponent, until } from '@tests/kit'
import { samplePicture } from '@tests/samples'
import PictureTailor from './PictureTailor.vue'

/** Red with a green square in the middle that is as wide as the shorter side. */
function paint(context: OffscreenCanvasRenderingContext2D) {
  const { width, height } = context.canvas
  const side = Math.min(width, height)
  context.fillStyle = 'red'
  context.fillRect(0, 0, width, height)
  context.fillStyle = 'lime'
  context.fillRect((width - side) / 2, (height - side) / 2, side, side)
}

async function colorsOf(address: string) {
  const picture = await createImageBitmap(await (await fetch(address)).blob())
  const context = new OffscreenCanvas(picture.width, picture.height).getContext('2d')!
  context.drawImage(picture, 0, 0)
  const colorAt = (x: number, y: number) => {
    // Red has 255 in this channel and lime 0, so the middle value tells them apart even if
    // encoding shifts them a little.
    const [red = 0] = context.getImageData(x, y, 1, 1).data
    return red > 128 ? 'red' : 'lime'
  }
  const { width, height } = picture
  // Near two opposite corners and in the middle of a picture of 120 px.
  return { width, height, colors: [colorAt(3, 3), colorAt(60, 60), colorAt(116, 116)] }
}

test.each([
  [100, 300],
  [300, 240],
])('the middle square of a picture of %i by %i px is cut out', async (width, height) => {
  const pictureSrc = await samplePicture({ width, height, paint })
  const onCreateImg = vi.fn<(picture: string) => void>()
  const app = await openComponent({
    setup() {
      const tailor = useTemplateRef<InstanceType<typeof PictureTailor>>('tailor')
      return () => [
        h('button', { onClick: () => tailor.value!.onShow() }, '裁剪头像'),
        h(PictureTailor, { ref: 'tailor', pictureSrc, onCreateImg }),
      ]
    },
  })
  await app.tap('裁剪头像')
  // The cut is asked for only when the stencil is in view.
  await until(() => expect(app.screen.querySelector('.vue-circle-stencil__preview')?.checkVisibility()).toBe(true))
  await app.tap('确定')
  await until(() => expect(onCreateImg).toHaveBeenCalledOnce())
  // Lime in the corners too: the stencil is round, but the picture that comes out is square.
  expect(await colorsOf(onCreateImg.mock.lastCall![0])).toEqual({
    width: 120,
    height: 120,
    colors: ['lime', 'lime', 'lime'],
  })
})
