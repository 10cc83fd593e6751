import { ability } from './ability'
import { keepFile } from './files'

const currentPage = '.page:not([inert])'

/** Draws the page as it stands on the screen, or one element of it, and gives the picture's local address. */
export const drawPage = ability(async (element: Element = document.querySelector(currentPage)!) => {
  const { domToBlob } = await import('modern-screenshot')
  const picture = await domToBlob(element, {
    type: 'image/jpeg',
    quality: 0.9,
    scale: devicePixelRatio,
    backgroundColor: 'white',
    features: { restoreScrollPosition: true },
  })
  return keepFile(picture, 'page.jpg')
})
