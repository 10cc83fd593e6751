/*
 * Checks picture compression in a real browser on generated samples: the copy's bytes, name and
 * type, its size with and without a scale, and the two cases in which no copy comes out.
 */
import { expect, test } from 'vitest'
import { samplePicture } from '@tests/samples'
import { fileAt, keepFile } from './files'
import { compressImage, imageSize } from './picture'

test('a compressed picture is smaller in bytes and, if asked, in size', async () => {
  const original = await samplePicture({ width: 400, height: 300 })
  const light = await compressImage(original, 20)
  expect(fileAt(light).size).toBeLessThan(fileAt(original).size / 2)
  expect(fileAt(light)).toMatchObject({ name: 'photo.jpg', type: 'image/jpeg' })
  expect(await imageSize(light)).toEqual({ width: 400, height: 300 })
  // The scale applies to both sides: 400 × 0.6 = 240 and 300 × 0.6 = 180.
  expect(await imageSize(await compressImage(original, 1, 0.6))).toEqual({ width: 240, height: 180 })
})

test('a picture that compression would only blow up stays as it is', async () => {
  const light = await compressImage(await samplePicture({ width: 200, height: 200 }), 10)
  // The same address comes back, since a copy at quality 100 outweighs one already saved at 10.
  expect(await compressImage(light, 100)).toBe(light)
})

test('compressing something that is no picture fails and does not hang', async () => {
  await expect(compressImage(keepFile(new Blob(['text']), 'a.jpg'), 20)).rejects.toThrow()
})
