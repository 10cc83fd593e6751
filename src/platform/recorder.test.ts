/*
 * Records from the browser's microphone and checks the mp3 that results, then the two races in
 * which a recording is stopped or cancelled before the microphone has opened.
 */
import { expect, test, vi } from 'vitest'
import { until } from '@tests/kit'
import { fileAt } from './files'
import { cancelRecording, startRecording, stopRecording, toMp3 } from './recorder'

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))

test('records an mp3 file of the right length', async () => {
  // Taken before the microphone opens, so that `longest` is a true upper limit for the sound.
  const began = performance.now()
  await startRecording()
  await wait(1000)
  const recording = await stopRecording()
  const longest = (performance.now() - began) / 1000
  const bytes = await fileAt(await toMp3(recording)).arrayBuffer()
  const [first, second = 0] = new Uint8Array(bytes)
  // The sync word of a frame, then layer III.
  expect([first, second & 0xe6]).toEqual([0xff, 0xe2])
  const { duration } = await new OfflineAudioContext(1, 1, 24000).decodeAudioData(bytes)
  expect(duration).toBeGreaterThan(0.5)
  expect(duration).toBeLessThan(longest + 0.2)
})

test('a press that ends before the microphone is open still gives its recording', async () => {
  // Deliberately not awaited: `stopRecording` has to wait for the start by itself. So short a
  // sound leaves next to nothing to encode.
  startRecording()
  expect(fileAt(await toMp3(await stopRecording())).size).toBeLessThan(4000)
})

test('a recording cancelled while the person is asked for the microphone lets go of it', async () => {
  const open = vi.spyOn(navigator.mediaDevices, 'getUserMedia')
  const starting = startRecording()
  cancelRecording()
  await starting
  // The stream that the browser handed out, which turns inactive once its tracks are stopped.
  const microphone = await open.mock.results[0]?.value
  await until(() => expect(microphone.active).toBe(false))
})
