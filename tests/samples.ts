import { keepFile } from '@/platform/files'
import film from '@service/content/wolf_bicycle.webm?url'
import { hum } from '@service/common/sounds'

/** Files on the phone of a test, each given by its local address, as the album and the recorder give them. */

/** Makes a file larger than what it holds. Players and picture decoders stop reading before the filling. */
const fill = (content: Blob, megabytes: number) =>
  new Blob([content, new Uint8Array(megabytes * 1024 * 1024)], { type: content.type })

interface Picture {
  width?: number
  height?: number
  /** At least this many. */
  megabytes?: number
  /** Paints something other than the detail that photos are full of. */
  paint?: (context: OffscreenCanvasRenderingContext2D) => void
}

export async function samplePicture({ width = 400, height = 300, megabytes = 0, paint = paintDetail }: Picture = {}) {
  const canvas = new OffscreenCanvas(width, height)
  paint(canvas.getContext('2d')!)
  const content = await canvas.convertToBlob({ type: 'image/jpeg', quality: 1 })
  return keepFile(fill(content, megabytes), 'photo.jpeg')
}

function paintDetail(context: OffscreenCanvasRenderingContext2D) {
  const pixels = context.createImageData(context.canvas.width, context.canvas.height)
  pixels.data.forEach((_, index) => (pixels.data[index] = index % 4 === 3 ? 255 : (index * 7919) % 256))
  context.putImageData(pixels, 0, 0)
}

/** Three seconds of film. */
export async function sampleVideo({ megabytes = 0 } = {}) {
  return keepFile(fill(await (await fetch(film)).blob(), megabytes), 'film.webm')
}

export const sampleSound = (seconds = 3) => keepFile(new Blob([hum(seconds)], { type: 'audio/wav' }), 'voice.wav')
