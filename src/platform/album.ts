import { ability } from './ability'
import { systemInfo } from './device'
import { fileAt, handOver, keepFile } from './files'
import { handToPhone } from './share'

interface ImageChoice {
  /** 1 to 9 */
  count?: number
  /** Those that the app has already don't count. */
  isKnown?: (file: File) => boolean
  source?: 'album' | 'camera'
}

/** What every browser shows. An iPhone turns its own pictures into one of these, unless the app seems to take them. */
const shownEverywhere = 'image/jpeg,image/png,image/gif,image/webp'

/** The local addresses of the chosen pictures, in the order chosen; none when the person cancels. */
export const chooseImage = ability(({ count = 9, isKnown, source = 'album' }: ImageChoice = {}) =>
  choose(
    { accept: shownEverywhere, multiple: count > 1, ...(source === 'camera' && { capture: 'environment' }) },
    count,
    isKnown,
  ),
)

/** The local address of one video from the album in a list, which is empty when the person cancels. */
export const chooseVideo = ability(() => choose({ accept: 'video/*' }, 1))

/** `capture`, even an empty one, makes a phone open its camera in place of the album. */
function choose(
  kind: Partial<Pick<HTMLInputElement, 'accept' | 'multiple' | 'capture'>>,
  count: number,
  isKnown: ImageChoice['isKnown'] = () => false,
) {
  const input = Object.assign(document.createElement('input'), { type: 'file', hidden: true, ...kind })
  // Safari forgets a chooser that is not part of the page.
  document.body.append(input)
  return new Promise<string[]>((resolve) => {
    input.addEventListener('cancel', () => resolve([]))
    input.addEventListener('change', () => {
      let room = count
      const chosen = [...input.files!].filter((file) => isKnown(file) || room-- > 0)
      resolve(chosen.map((file) => keepFile(file)))
    })
    // Unlike click(), this throws when the browser refuses to open the chooser.
    input.showPicker()
  }).finally(() => input.remove())
}

/** Whether the app may write to the album; asks the person where the phone wants that. A browser never does. */
export const askForAlbum = ability(async () => true)

/** Tells whether it was saved. On an iPhone only the system's own sheet leads to the album, and the person may close it. */
export const saveToAlbum = ability(async (address: string) => {
  const picture = { files: [fileAt(address)] }
  if (systemInfo().platform === 'ios' && navigator.canShare?.(picture)) return handToPhone(picture, '保存')
  handOver(address)
  return true
})
