import { expect, test, vi } from 'vitest'
import { read, remove, write } from './storage'

test("what a full storage doesn't take is there until the app ends", () => {
  write('token', 'old')
  const full = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError')
  })
  write('token', 'new')
  expect(read('token')).toBe('new')
  full.mockRestore()
  remove('token')
  expect(read('token')).toBeUndefined()
})
