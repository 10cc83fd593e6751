import { beforeAll, expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { playAudio, playingAudio, stopAudio } from './player'

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))

/** A silent WAV file. */
function silence(seconds: number) {
  const samples = 8000 * seconds
  const head = new DataView(new ArrayBuffer(44))
  const write = (at: number, text: string) =>
    [...text].forEach((letter, i) => head.setUint8(at + i, letter.charCodeAt(0)))
  write(0, 'RIFF')
  head.setUint32(4, 36 + samples, true)
  write(8, 'WAVEfmt ')
  ;[16, 0x10001, 8000, 8000, 0x80001].forEach((value, i) => head.setUint32(16 + 4 * i, value, true))
  write(36, 'data')
  head.setUint32(40, samples, true)
  return URL.createObjectURL(new Blob([head, new Uint8Array(samples).fill(128)], { type: 'audio/wav' }))
}

// Browsers play sound only after a tap.
beforeAll(() => userEvent.click(document.body))

test('a second sound takes over, and nothing is marked as playing once it has ended', async () => {
  const [long, short] = [silence(60), silence(0.3)]
  playAudio(long)
  playAudio(short)
  await wait(100)
  expect(playingAudio.value).toBe(short)
  await vi.waitFor(() => expect(playingAudio.value).toBe(''))
})

test('stopping and starting the same sound again keeps it playing', async () => {
  const sound = silence(60)
  playAudio(sound)
  stopAudio()
  expect(playingAudio.value).toBe('')
  playAudio(sound)
  await wait(100)
  expect(playingAudio.value).toBe(sound)
  stopAudio()
})

test('a sound that cannot be played is not marked as playing', async () => {
  playAudio(URL.createObjectURL(new Blob(['text'])))
  await vi.waitFor(() => expect(playingAudio.value).toBe(''))
})
