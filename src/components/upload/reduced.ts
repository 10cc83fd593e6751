import { fileAt } from '@/platform/files'
import { compressImage, imageSize } from '@/platform/picture'

const largeFile = 500 * 1024
/** Enough for a full screen on any phone, with room to zoom in. */
const longestSide = 2048

/** One large photo at a time: nine of them opened at once are more than a small phone can hold. */
let last: Promise<unknown> = Promise.resolve()

/** A copy of a local picture that is quick to send; the picture itself where it is small, moves or can't be read. */
export function reduced(picture: string) {
  const copy = last.then(() => reduce(picture)).catch(() => picture)
  last = copy
  return copy
}

async function reduce(picture: string) {
  const { size, type } = fileAt(picture)
  if (size < largeFile || type === 'image/gif') return picture
  const { width, height } = await imageSize(picture)
  return compressImage(picture, 80, Math.min(1, longestSide / Math.max(width, height)))
}
