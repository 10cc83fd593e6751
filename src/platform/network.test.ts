import { expect, onTestFinished, test, vi } from 'vitest'
import { send } from './network'

test('a request has its minute; where all connections hang, the oldest gives way before that', async () => {
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout', 'requestAnimationFrame'] })
  const hanging = vi.spyOn(globalThis, 'fetch').mockImplementation(
    (_, { signal } = {}) =>
      new Promise((_resolve, reject) => {
        signal!.onabort = () => reject(new TypeError('aborted'))
      }),
  )
  onTestFinished(() => hanging.mockRestore())

  const lost: number[] = []
  async function ask(number: number) {
    send(new Request('/slow')).catch(() => lost.push(number))
    await vi.advanceTimersByTimeAsync(1000)
  }
  for (const number of [1, 2, 3, 4, 5, 6, 7]) await ask(number)
  expect(lost).toEqual([])
  await vi.advanceTimersByTimeAsync(25_000)
  await ask(8)
  expect(lost).toEqual([1])
  await vi.advanceTimersByTimeAsync(28_500)
  expect(lost).toEqual([1, 2])
  await vi.advanceTimersByTimeAsync(60_000)
  expect(lost).toHaveLength(8)
})
