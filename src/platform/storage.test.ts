/*
 * Makes localStorage fail in two ways, on writing and on any access, and checks that the values in
 * memory fill the gap.
 */
import { expect, test, vi } from 'vitest'
import { keys, read, remove, removeAll, write } from './storage'

test("what a full storage doesn't take is there until the app ends", () => {
  write('token', 'old')
  const full = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError')
  })
  write('token', 'new')
  // The storage still holds "old": the value in memory has to win.
  expect(read('token')).toBe('new')
  full.mockRestore()
  // Both places must be emptied, or "old" would come back.
  remove('token')
  expect(read('token')).toBeUndefined()
})

test('where the browser forbids its storage, values are kept until the app ends', () => {
  vi.spyOn(window, 'localStorage', 'get').mockImplementation(() => {
    throw new DOMException('forbidden', 'SecurityError')
  })
  write('token', 'new')
  write('userId', 1001)
  expect([read('token'), keys()]).toEqual(['new', ['token', 'userId']])
  remove('token')
  expect([read('token'), keys()]).toEqual([undefined, ['userId']])
  removeAll()
  expect(keys()).toEqual([])
})
