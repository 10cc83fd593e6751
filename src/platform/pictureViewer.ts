import { createApp } from 'vue'
import { ability } from './ability'
import { chooseAction } from './dialogs'
import { topPage } from './navigation/pages'

/** What a long press on a picture offers, by its label. */
type PictureActions = Record<string, (picture: string) => unknown>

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
      const [labels, deeds] = [Object.keys(actions), Object.values(actions)]
      const choice = labels.length ? await chooseAction(labels) : undefined
      if (choice !== undefined) await deeds[choice]?.(picture)
    },
    onClose: () => {
      close = undefined
      backPress?.delete(closePictureViewer)
    },
    onClosed: () => viewer.unmount(),
  })
  const { hide } = viewer.mount(document.createElement('div')) as InstanceType<typeof PictureViewer>
  close = hide
})

/** True when a viewer was open. */
export function closePictureViewer() {
  const wasOpen = Boolean(close)
  close?.()
  close = undefined
  return wasOpen
}
