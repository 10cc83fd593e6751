import { ability } from './ability'
import { keepFile } from './files'
import { topPage } from './navigation/pages'

/** How long a picture on the page may keep the drawing waiting, in ms. */
const patience = 10_000

/** Draws the current page as it stands on the screen and gives the picture's local address. */
export const drawPage = ability(async () => {
  const { domToBlob } = await import('modern-screenshot')
  const scroller = topPage()!.scroller!
  const page = scroller.parentElement!
  // What lies out of view would never come by itself, and every picture is waited for.
  for (const picture of page.querySelectorAll('img')) picture.loading = 'eager'
  const position = [...page.children].indexOf(scroller)
  const picture = await domToBlob(page, {
    type: 'image/jpeg',
    quality: 0.9,
    timeout: patience,
    scale: devicePixelRatio,
    backgroundColor: 'white',
    onCloneNode: (copy) => scrollCopy((copy as Element).children.item(position), scroller.scrollTop),
  })
  return keepFile(picture, `${Math.floor(Math.random() * 10000)}a.jpg`)
})

/** A copy stands at its top. Its content moves inside, so that fixed and sticky bars keep their places. */
function scrollCopy(scroller: Element | null, top: number) {
  if (!scroller) return
  const content = document.createElement('div')
  content.style.cssText = `position: relative; top: ${-top}px`
  content.append(...scroller.childNodes)
  scroller.append(content)
}
