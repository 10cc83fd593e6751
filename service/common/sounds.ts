import { inTurn } from './inTurn.ts'

const samplesPerSecond = 8000
/** A little tune for whoever has no voice here: notes in Hz, half a second each. */
const tune = [523, 659, 784, 659, 587, 698, 880, 784]

/** Plays the tune for so many seconds, as a WAV file. */
export function hum(seconds: number) {
  const length = seconds * samplesPerSecond
  const file = new DataView(new ArrayBuffer(44 + length))
  const write = (at: number, text: string) =>
    [...text].forEach((letter, index) => file.setUint8(at + index, letter.charCodeAt(0)))
  write(0, 'RIFF')
  file.setUint32(4, 36 + length, true)
  write(8, 'WAVEfmt ')
  ;[16, 0x10001, samplesPerSecond, samplesPerSecond, 0x80001].forEach((value, index) =>
    file.setUint32(16 + 4 * index, value, true),
  )
  write(36, 'data')
  file.setUint32(40, length, true)
  for (let at = 0; at < length; at++) {
    const note = Math.floor((2 * at) / samplesPerSecond)
    const fading = 1 - ((2 * at) / samplesPerSecond - note)
    const wave = Math.sin((2 * Math.PI * at * inTurn(tune, note)) / samplesPerSecond)
    file.setUint8(44 + at, 128 + 60 * fading * wave)
  }
  return file.buffer
}
