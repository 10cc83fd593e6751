/*
 * Draws a page whose picture lies far below the screen, and checks the size and the time taken.
 */
import { expect, test } from 'vitest'
import { h } from 'vue'
import { openComponent } from '@tests/kit'
import { samplePicture } from '@tests/samples'
import { drawPage } from './pagePicture'
import { imageSize } from './picture'

test('a page is drawn as it stands, whatever is still to come below', async () => {
  const picture = await samplePicture()
  await openComponent(() => [
    h('h1', '豆豆的体重'),
    h('img', { src: picture, loading: 'lazy', style: 'margin-top: 9000px' }),
  ])
  const began = performance.now()
  expect(await imageSize(await drawPage())).toEqual({ width: 375, height: 812 })
  expect(performance.now() - began).toBeLessThan(30_000)
})
