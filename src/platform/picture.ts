import { ability } from './ability'
import { fileAt, keepFile } from './files'

/** Phones refuse to draw on larger areas. */
const longestSide = 4096

async function load(address: string) {
  const picture = new Image()
  picture.src = address
  await picture.decode()
  return picture
}

/** The picture's own size in px; rejects when there is no picture at the address. */
export const imageSize = ability(async (address: string) => {
  const { naturalWidth: width, naturalHeight: height } = await load(address)
  return { width, height }
})

/**
 * Gives the address of a smaller copy of a local picture, or the picture itself when a copy would not be smaller.
 * Rejects when the file is not a picture.
 * @param quality 1 to 100
 * @param scale of width and height
 */
export const compressImage = ability(async (address: string, quality: number, scale: number = 1) => {
  const original = fileAt(address)
  const picture = await load(address)
  const { naturalWidth: width, naturalHeight: height } = picture
  const factor = Math.min(scale, longestSide / Math.max(width, height))
  const copy = await drawJpeg(picture, width * factor, height * factor, quality)
  return copy.size < original.size ? keepFile(copy, original.name.replace(/(\.\w+)?$/, '.jpg')) : address
})

export async function drawJpeg(source: CanvasImageSource, width: number, height: number, quality: number) {
  const canvas = Object.assign(document.createElement('canvas'), { width, height })
  const context = canvas.getContext('2d')!
  // JPEG knows no transparency and would show black.
  context.fillStyle = 'white'
  context.fillRect(0, 0, canvas.width, canvas.height)
  context.drawImage(source, 0, 0, canvas.width, canvas.height)
  const jpeg = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', quality / 100))
  // An iPhone keeps the memory of a canvas for long, and has little for all of them.
  canvas.width = 0
  if (!jpeg) throw new Error('the picture could not be drawn')
  return jpeg
}
