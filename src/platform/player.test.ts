/*
 * Plays generated sounds in a real browser and compares the sequence of addresses marked as
 * playing, where an empty one means silence.
 */
import { beforeAll, expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { watch } from 'vue'
import { until } from '@tests/kit'
import { sampleSound } from '@tests/samples'
import { playAudio, playingAudio, stopAudio } from './player'

// Browsers play sound only after a tap.
beforeAll(() => userEvent.click(document.body))

/** What is marked as playing from now on, each with its moment, in ms. */
function follow() {
  const marks: { sound: string; time: number }[] = []
  // Without the sync flush, marks set in the same tick would merge and the first of two sounds
  // would never be seen.
  watch(playingAudio, (sound) => marks.push({ sound, time: performance.now() }), { flush: 'sync' })
  return marks
}

test('a second sound takes over, and nothing is marked as playing once it has ended', async () => {
  const marks = follow()
  const [long, short] = [sampleSound(60), sampleSound(0.3)]
  playAudio(long)
  playAudio(short)
  // The 60-second sound adds no empty mark of its own when it is replaced; the only one comes from
  // the short sound's end.
  await until(() => expect(marks.map(({ sound }) => sound)).toEqual([long, short, '']))
})

test('stopping and starting the same sound again plays it to its end', async () => {
  const marks = follow()
  const sound = sampleSound(0.5)
  playAudio(sound)
  stopAudio()
  playAudio(sound)
  await until(() => expect(marks.map((mark) => mark.sound)).toEqual([sound, '', sound, '']))
  const [, , restarted, ended] = marks.map(({ time }) => time)
  // The stop interrupts the first play, and that must not clear the second one's mark. A
  // 0.5-second sound that runs out keeps its mark for more than 400 ms.
  expect(Number(ended) - Number(restarted)).toBeGreaterThan(400)
})

test('a sound that cannot be played is not marked as playing', async () => {
  playAudio(URL.createObjectURL(new Blob(['text'])))
  await until(() => expect(playingAudio.value).toBe(''))
})
