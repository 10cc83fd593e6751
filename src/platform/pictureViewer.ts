import { createApp } from 'vue'
import { ability } from './ability'
import { chooseAction } from './dialogs'
import { topPage } from './navigation/pages'

/** What a long press on a picture offers, by its label. */
export type PictureActions = Record<string, (picture: string) => unknown>

let close: (() => void) | undefined

/** Shows the pictures full screen, beginning with the one at `start`. */
export const viewPictures = ability(async (pictures: string[], start = 0, actions: PictureActions = {}) => {
  const { default: PictureViewer } = await import('./PictureViewer.vue')
  closePictureViewer()
  const backPress = topPage()?.handlers.backPress.add(closePictureViewer)
  const viewer = createApp(PictureViewer, {
    pictures,
    start,
    onHold: async (picture: string) => {
      const labels = Object.keys(actions)
      const choice = labels.length ? await chooseAction(labels) : undefined
      if (choice !== undefined) await actions[labels[choice]](picture)
    },
    onClose: () => {
      close = undefined
      backPress?.delete(closePictureViewer)
    },
    onClosed: () => viewer.unmount(),
  })
  const { hide } = viewer.mount(document.createElement('div')) as unknown as { hide(): void }
  close = hide
})

/** True when a viewer was open. */
export function closePictureViewer() {
  const wasOpen = Boolean(close)
  close?.()
  close = undefined
  return wasOpen
}
