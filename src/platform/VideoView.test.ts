/*
 * Plays a short film in the video component and checks what it reports and what its methods
 * answer. openVideo mounts it with a test's props and gives back the component's instance, the
 * video element inside it and one list, told, where the events stand in the order they came. Where
 * a refusal to play is needed, play() is replaced for all media elements and put back at the end
 * of that test.
 */
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { h } from 'vue'
import film from '@service/content/wolf_bicycle.webm?url'
import { openComponent, until } from '@tests/kit'
import VideoView from './VideoView.vue'

async function openVideo(props: object) {
  const told: unknown[][] = []
  let view!: InstanceType<typeof VideoView>
  const app = await openComponent(() =>
    h(VideoView, {
      src: film,
      ...props,
      // Vue calls a function ref with null when the component goes, so the last real instance is
      // kept.
      ref: (instance: unknown) => instance && (view = instance as typeof view),
      onEnd: () => told.push(['end']),
      onTimeUpdate: (...values) => told.push(['timeUpdate', ...values]),
      onFullScreenChange: (...values) => told.push(['fullScreenChange', ...values]),
    }),
  )
  return { view, told, video: app.screen.querySelector('video')! }
}

test('a looping video goes on where it is told to, reports its end and plays on from the beginning', async () => {
  const { view, told, video } = await openVideo({ autoplay: true, loop: true })
  // The duration is NaN until the metadata has loaded, so this also holds the seek back until
  // then. With 0 digits, anything less than 0.5 away from 3 passes.
  await until(() => expect(video.duration).toBeCloseTo(3, 0))
  view.seek(2.5)
  await until(() => expect(told).toContainEqual(['end']))
  const times = told.filter(([what]) => what === 'timeUpdate')
  // An entry is the name and then the event's values: ['timeUpdate', 2.6, 3] passes here by its
  // 2.6 and on the next line by its 3.
  expect(times.some(([, time]) => Number(time) >= 2.5)).toBe(true)
  expect(times.at(-1)?.[2]).toBeCloseTo(3, 0)
  await until(() => expect(video.currentTime).toBeGreaterThan(0.1))
  expect([video.currentTime < 2.5, video.paused]).toEqual([true, false])
})

test('a video that may not start with sound starts without, and gets it back with the next tap', async () => {
  // A function and not an arrow, because `this` has to be the element whose play() was called.
  vi.spyOn(HTMLMediaElement.prototype, 'play').mockImplementation(async function (this: HTMLMediaElement) {
    if (!this.muted) throw new DOMException('', 'NotAllowedError')
  })
  const { view, video } = await openVideo({})
  // The items are evaluated from left to right, so muted is read after play() has answered.
  expect([await view.play(), video.muted]).toEqual([true, true])
  document.body.click()
  expect(video.muted).toBe(false)
  vi.restoreAllMocks()
})

test('a video that may not start at all is told to stand still', async () => {
  // Refuses a muted video too, unlike the test above, so going on without sound is no way out.
  const refused = vi
    .spyOn(HTMLMediaElement.prototype, 'play')
    .mockRejectedValue(new DOMException('', 'NotAllowedError'))
  const { view, told } = await openVideo({ onPause: () => told.push(['pause']) })
  expect([await view.play(), told]).toEqual([false, [['pause']]])
  refused.mockRestore()
})

test('a broken video is not said to play', async () => {
  const { view } = await openVideo({ src: URL.createObjectURL(new Blob(['text'])) })
  expect(await view.play()).toBe(false)
})

test('full screen is reported both ways', async () => {
  const { view, told, video } = await openVideo({})
  // Browsers grant full screen only shortly after a gesture of the person, which a scripted
  // click() would not count as.
  await userEvent.click(video)
  expect(await view.enterFullScreen()).toBe(true)
  await until(() => expect(told).toContainEqual(['fullScreenChange', true]))
  await document.exitFullscreen()
  await until(() => expect(told).toContainEqual(['fullScreenChange', false]))
})
