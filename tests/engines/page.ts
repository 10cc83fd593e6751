import { holds, type Name, reach, readText } from '../person'

/** What goes along with the built app into a browser, for a person outside of it who has only a driver's fingers. */

const screen = () => document.querySelector<HTMLElement>('.phone')!

export const complaints: string[] = []
const complain = (problem: unknown) => complaints.push(String((problem as Error)?.stack ?? problem))
console.error = (...words) => words.forEach(complain)
addEventListener('error', ({ error }) => error && complain(error))
addEventListener('unhandledrejection', ({ reason }) => complain(reason))

/** No driver reaches the window of the system's album. It has one picture. */
HTMLInputElement.prototype.showPicker = async function () {
  const canvas = Object.assign(document.createElement('canvas'), { width: 300, height: 200 })
  const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve))
  const album = new DataTransfer()
  album.items.add(new File([picture!], 'photo.png', { type: 'image/png' }))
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
