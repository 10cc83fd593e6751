import { dropFile, fileAt } from '@/platform/files'
import { compressImage, imageSize } from '@/platform/picture'

const largeFile = 500 * 1024
/** Enough for a full screen on any phone, with room to zoom in. */
const longestSide = 2048

/** One large photo at a time: nine of them opened at once are more than a small phone can hold. */
let last: Promise<unknown> = Promise.resolve()

/**
 * Sends a lighter copy of a local picture, which goes when that has ended; the picture itself where it is small, moves or
 * can't be read.
 */
export async function sendReduced<Answer>(picture: string, send: (copy: string) => Promise<Answer>) {
  const reducing = last.then(() => reduce(picture)).catch(() => picture)
  last = reducing
  const copy = await reducing
  try {
    return await send(copy)
  } finally {
    if (copy !== picture) dropFile(copy)
  }
}

async function reduce(picture: string) {
  const { size, type } = fileAt(picture)
  if (size < largeFile || type === 'image/gif') return picture
  const { width, height } = await imageSize(picture)
  return compressImage(picture, 80, Math.min(1, longestSide / Math.max(width, height)))
}
