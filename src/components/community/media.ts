import type { Medium } from '@/api/content'

export const isVideo = (medium?: Medium): medium is Medium & { kind: 'video' } => medium?.kind === 'video'

const stillMark = '?x-oss-process=video/snapshot,t_0,f_jpg'

/** What stands for the medium on a page: a video shows its first frame. */
export const stillOf = (medium: Medium) => (isVideo(medium) ? medium.url + stillMark : medium.url)

// Not every store can make stills. Where one is missing, the phone draws it from the video.
document.addEventListener(
  'error',
  async ({ target }) => {
    if (!(target instanceof HTMLImageElement) || !target.src.endsWith(stillMark)) return
    const { src } = target
    // As long as it is drawn, nothing is missing.
    target.removeAttribute('data-unshown')
    const still = await drawFirstFrame(src.slice(0, -stillMark.length)).catch(() => '')
    if (target.src !== src) return
    if (still) target.src = still
    else target.setAttribute('data-unshown', '')
  },
  true,
)

async function drawFirstFrame(address: string) {
  const video = document.createElement('video')
  await new Promise<void>((shown, failed) => {
    Object.assign(video, {
      crossOrigin: 'anonymous',
      muted: true,
      preload: 'auto',
      // In Safari and Firefox the data comes before there is a frame to draw.
      onseeked: () => video.videoWidth && shown(),
      onerror: failed,
    })
    // Phones show nothing at the very start.
    video.src = `${address}#t=0.001`
  })
  const canvas = document.createElement('canvas')
  canvas.width = Math.min(720, video.videoWidth)
  canvas.height = (canvas.width * video.videoHeight) / video.videoWidth
  canvas.getContext('2d')!.drawImage(video, 0, 0, canvas.width, canvas.height)
  video.removeAttribute('src')
  video.load()
  return canvas.toDataURL('image/jpeg', 0.8)
}
