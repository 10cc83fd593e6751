import { expect, test, vi } from 'vitest'
import { until } from '@tests/kit'
import { fileAt } from './files'
import { cancelRecording, startRecording, stopRecording } from './recorder'

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))

test('records an mp3 file of the right length', async () => {
  const began = performance.now()
  await startRecording()
  await wait(1000)
  const { file, seconds } = await stopRecording()
  const bytes = await fileAt(file).arrayBuffer()
  const [first, second = 0] = new Uint8Array(bytes)
  // The sync word of a frame, then layer III.
  expect([first, second & 0xe6]).toEqual([0xff, 0xe2])
  expect(seconds).toBeGreaterThan(0.5)
  expect(seconds).toBeLessThan((performance.now() - began) / 1000)
  const sound = await new OfflineAudioContext(1, 1, 24000).decodeAudioData(bytes)
  expect(sound.duration).toBeCloseTo(seconds, 0)
})

test('a press that ends before the microphone is open still gives its recording', async () => {
  startRecording()
  expect((await stopRecording()).seconds).toBeLessThan(0.5)
})

test('a recording cancelled while the person is asked for the microphone lets go of it', async () => {
  const open = vi.spyOn(navigator.mediaDevices, 'getUserMedia')
  const starting = startRecording()
  cancelRecording()
  await starting
  const microphone = await open.mock.results[0]?.value
  await until(() => expect(microphone.active).toBe(false))
})
