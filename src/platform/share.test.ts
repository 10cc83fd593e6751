/*
 * Puts a mock in the place of the phone's share sheet and lets it refuse by name, since the name
 * of the error alone decides between another try and a plain no.
 */
import { expect, test, vi } from 'vitest'
import { pages } from '@/components/pages'
import { openApp } from '@tests/kit'
import { saveToAlbum } from './album'
import { keepFile } from './files'
import { share } from './share'

const refuse = (name: string) => async (): Promise<void> => {
  throw new DOMException('', name)
}

test('a picture that took longer than the tap holds is shared with another one', async () => {
  const app = await openApp(pages.bookingNotice)
  const picture = keepFile(new File(['tree'], 'tree.jpg', { type: 'image/jpeg' }))
  // NotAllowedError is read as "too late", so `share` stays pending and asks for another tap. That
  // tap calls the mock again, which by then agrees.
  const system = vi.fn(refuse('NotAllowedError'))
  Object.assign(navigator, { canShare: () => true, share: system })

  const shared = share('chat', { picture })
  await app.see('图片准备好了')
  system.mockImplementation(async () => {})
  await app.tap('分享')
  expect(await shared).toBe(true)
  expect(system).toHaveBeenLastCalledWith({ files: [expect.objectContaining({ name: 'tree.jpg' })] })

  // AbortError means that the person closed the sheet: the answer is false at once, with no second
  // question.
  system.mockImplementation(refuse('AbortError'))
  expect(await share('chat', { picture })).toBe(false)
  await app.gone('图片准备好了')
})

test("an iPhone's own sheet puts a picture into the album", async () => {
  await openApp(pages.bookingNotice, { on: 'ios' })
  const picture = keepFile(new File(['tree'], 'tree.jpg', { type: 'image/jpeg' }))
  const system = vi.fn(async () => {})
  Object.assign(navigator, { canShare: () => true, share: system })
  expect(await saveToAlbum(picture)).toBe(true)
  expect(system).toHaveBeenCalledWith({ files: [expect.objectContaining({ name: 'tree.jpg' })] })

  system.mockImplementation(refuse('AbortError'))
  expect(await saveToAlbum(picture)).toBe(false)
})
