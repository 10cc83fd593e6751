import { ability } from './ability'

/** Shows a video full screen with the phone's own controls; tells whether the phone does so. */
export const showFullScreen = ability(async (video: HTMLVideoElement) => {
  try {
    if (video.requestFullscreen) await video.requestFullscreen()
    else await showOnIphone(video as IphoneVideo)
    return true
  } catch {
    return false
  }
})

type IphoneVideo = HTMLVideoElement & { webkitEnterFullscreen(): void }

/** An iPhone refuses until it knows the size of the video. */
async function showOnIphone(video: IphoneVideo) {
  if (!video.readyState)
    await new Promise((loaded, failed) => {
      video.addEventListener('loadedmetadata', loaded, { once: true })
      video.addEventListener('error', failed, { once: true })
    })
  video.webkitEnterFullscreen()
}
