import { holds, type Name, reach, readText } from '../person'

/** What goes along with the built app into a browser, for a person outside of it who has only a driver's fingers. */

const screen = () => document.querySelector<HTMLElement>('.phone')!

export const complaints: string[] = []
const complain = (problem: unknown) => complaints.push(String((problem as Error)?.stack ?? problem))
console.error = (...words) => words.forEach(complain)
// Firefox tells of some matters in passing: what nobody can hold back isn't in its console.
addEventListener(
  'error',
  (event) => event.cancelable && !event.defaultPrevented && complain(event.error ?? event.message),
)
addEventListener('unhandledrejection', ({ reason }) => complain(reason))

async function takePicture() {
  const canvas = Object.assign(document.createElement('canvas'), { width: 300, height: 200 })
  const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve))
  return new File([picture!], 'photo.png', { type: 'image/png' })
}

async function takeVideo() {
  const film = await fetch('/content/videos/hamster_wheel.webm')
  return new File([await film.blob()], 'film.webm', { type: 'video/webm' })
}

/** No driver reaches the window of the system's album. It has one picture and one video. */
HTMLInputElement.prototype.showPicker = async function () {
  const album = new DataTransfer()
  album.items.add(await (this.accept.startsWith('video') ? takeVideo() : takePicture()))
  this.files = album.files
  this.dispatchEvent(new Event('change'))
}

let target: HTMLElement | undefined
let hasHit = false

// Something may still move under the finger. What wasn't meant isn't tapped.
addEventListener(
  'click',
  (event) => {
    if (!target) return
    hasHit = target.contains(event.target as Node)
    target = undefined
    if (!hasHit) event.stopImmediatePropagation()
  },
  { capture: true },
)

/** Where a finger touches this control, once it rests. */
export async function aim(name: Name) {
  hasHit = false
  for (let last = ''; ; await new Promise(requestAnimationFrame)) {
    const { element, hit } = reach(screen(), name)
    const { left, top, width, height } = hit.getBoundingClientRect()
    const point = [left + width / 2, top + height / 2].map(Math.round)
    target = element
    if (String(point) === last) return point
    last = String(point)
  }
}

export const wasHit = () => hasHit

export function see(text: Name) {
  const shown = readText(screen())
  if (!holds(shown, text)) throw new Error(`"${text}" can't be seen. On the screen: ${shown}`)
}

/** The browser draws the cover of a video that has none. Without a frame it would be black. */
export async function seeCover() {
  const cover = screen().querySelector<HTMLImageElement>('article img[src^="data:image/jpeg"]')
  if (!cover) throw new Error('no cover is drawn')
  await cover.decode()
  const canvas = Object.assign(document.createElement('canvas'), { width: 8, height: 8 })
  const context = canvas.getContext('2d')!
  context.drawImage(cover, 0, 0, 8, 8)
  if (context.getImageData(0, 0, 8, 8).data.every((light, place) => place % 4 === 3 || light < 20)) {
    throw new Error('the cover is black')
  }
}
