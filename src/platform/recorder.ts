import { ability } from './ability'
import { fileAt, keepFile } from './files'
import { closeUserMedia, openUserMedia } from './userMedia'

const sampleRate = 24000

/** In bytes. Less than this is the head of a file with no sound that could be read. */
const smallestSound = 2048

/** Ends the recording under way and gives its sound. */
let finish: Promise<() => Promise<Blob>> | undefined

/** Starts to record and drops a recording still under way. Rejects with a text when there is no microphone to use. */
export const startRecording = ability(async (maxSeconds: number = 600) => {
  cancelRecording()
  finish = record(maxSeconds)
  await finish
})

async function record(maxSeconds: number) {
  const microphone = await openUserMedia('audio')
  const recorder = new MediaRecorder(microphone)
  const sound = new Promise<Blob>((resolve) => {
    recorder.addEventListener('dataavailable', ({ data }) => resolve(data))
  })
  const stop = () => {
    if (recorder.state === 'recording') recorder.stop()
    closeUserMedia(microphone)
    clearTimeout(limit)
    return sound
  }
  const limit = setTimeout(stop, maxSeconds * 1000)
  recorder.start()
  return stop
}

/** Gives the local address of the sound. Also right when the recorder has not got going yet, as after a very short press. */
export const stopRecording = ability(async () => {
  const stop = await finish
  finish = undefined
  if (!stop) throw new Error('nothing is being recorded')
  return keepFile(await stop())
})

export const cancelRecording = ability(() => {
  finish?.then((stop) => stop()).catch(() => {})
  finish = undefined
})

/** Gives the local address of a recording as an mp3 file, whatever this phone records. */
export const toMp3 = ability(async (recording: string) =>
  keepFile(await encode(await readSamples(fileAt(recording))), 'voice.mp3'),
)

async function readSamples(sound: Blob) {
  if (sound.size < smallestSound) return new Float32Array()
  const reader = new OfflineAudioContext(1, 1, sampleRate)
  return (await reader.decodeAudioData(await sound.arrayBuffer())).getChannelData(0)
}

function encode(samples: Float32Array) {
  const worker = new Worker(new URL('./mp3Worker.ts', import.meta.url), { type: 'module' })
  return new Promise<Blob>((resolve, reject) => {
    worker.onmessage = ({ data }) => resolve(data)
    worker.onerror = reject
    worker.postMessage({ samples, sampleRate })
  }).finally(() => worker.terminate())
}
