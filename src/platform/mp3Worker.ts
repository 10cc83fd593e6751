/*
 * Turns the samples it is sent into one mono MP3 and posts that back as a Blob.
 */
import { Mp3Encoder } from '@breezystack/lamejs'

const kilobits = 64

onmessage = ({ data }: MessageEvent<{ samples: Float32Array; sampleRate: number }>) => {
  const encoder = new Mp3Encoder(1, data.sampleRate, kilobits)
  // Beyond ±1 a sample would wrap round in 16 bits: 1.5 becomes 1, thus 32767.
  const sound = Int16Array.from(data.samples, (sample) => Math.max(-1, Math.min(1, sample)) * 0x7fff)
  const parts = [encoder.encodeBuffer(sound), encoder.flush()]
  postMessage(new Blob(parts as BlobPart[], { type: 'audio/mpeg' }))
}
