import { ability } from './ability'
import { keepFile } from './files'
import { drawJpeg } from './picture'
import { closeUserMedia, openUserMedia } from './userMedia'

let camera: Promise<MediaStream> | undefined
let preview: HTMLVideoElement

/** Shows the front camera live in the video element. Rejects with a text for the person when that is impossible. */
export const startCamera = ability(async (video: HTMLVideoElement) => {
  stopCamera()
  const opening = openUserMedia('video', { facingMode: 'user', width: { ideal: 1920 }, height: { ideal: 1080 } })
  camera = opening
  const stream = await opening
  // The page may have been left while the person was asked for permission.
  if (camera !== opening) return
  preview = Object.assign(video, { srcObject: stream, muted: true, playsInline: true })
  await video.play()
})

/** Takes the picture that the preview shows and gives its local address. */
export const takeSnapshot = ability(async () => {
  await camera
  if (!camera || !preview?.videoWidth) throw new Error('the camera shows no picture')
  return keepFile(await drawJpeg(preview, preview.videoWidth, preview.videoHeight, 90), 'snapshot.jpg')
})

export const stopCamera = ability(() => {
  camera?.then(closeUserMedia, () => {})
  camera = undefined
})
