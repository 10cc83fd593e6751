import { readonly, ref } from 'vue'
import { ability } from './ability'

/** The one audio player of the app: a new sound takes over from the one that plays. */
const player = new Audio()
const address = ref('')

/** The address of the sound that plays; empty when it has ended, was stopped or cannot be played. */
export const playingAudio = readonly(address)

function rest() {
  address.value = ''
}
player.addEventListener('ended', rest)
player.addEventListener('error', rest)

export const playAudio = ability((source: string) => {
  address.value = source
  player.src = source
  player.play().catch((error: DOMException) => {
    if (error.name === 'NotAllowedError') rest()
  })
})

export const stopAudio = ability(() => {
  player.pause()
  rest()
})
