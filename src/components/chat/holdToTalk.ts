import { computed, onScopeDispose, ref } from 'vue'
import { toast } from '@/platform/dialogs'
import { stopAudio } from '@/platform/player'
import { cancelRecording, startRecording, stopRecording } from '@/platform/recorder'

/** How far up the finger must be to let go without sending, in px. */
const farUp = 60

/** Records as long as a button is held; a finger that slides up takes the recording back. */
export function useHoldToTalk(send: (file: string, seconds: number) => void) {
  const held = ref(false)
  const slidUp = ref(false)
  let listening: AbortController | undefined

  function hold({ isPrimary, clientY: start }: PointerEvent) {
    if (!isPrimary || held.value) return
    held.value = true
    slidUp.value = false
    // What plays would be heard in the recording.
    stopAudio()
    // The phone may ask for the microphone first. Until it is allowed, nothing is recorded.
    let began = Infinity
    listening = new AbortController()
    const { signal } = listening
    addEventListener('pointermove', ({ clientY }) => (slidUp.value = start - clientY >= farUp), { signal })
    addEventListener('pointerup', () => release(Math.max(0, Math.floor((Date.now() - began) / 100) / 10)), { signal })
    addEventListener('pointercancel', cancel, { signal })
    startRecording().then(
      () => (began = Date.now()),
      (problem: Error) => {
        cancel()
        toast(problem.message)
      },
    )
  }

  function rest() {
    listening?.abort()
    held.value = false
  }

  function cancel() {
    rest()
    cancelRecording()
  }

  async function release(seconds: number) {
    const refusal = slidUp.value ? '取消发送' : seconds < 1 ? '发送时间过短' : undefined
    if (refusal) {
      cancel()
      return toast(refusal)
    }
    rest()
    send(await stopRecording(), Math.round(seconds))
  }

  onScopeDispose(() => held.value && cancel())

  const label = computed(() => (held.value ? '松开 结束' : '按住 说话'))
  const hint = computed(() => (slidUp.value ? '松开手指 取消发送' : '手指上滑 取消发送'))
  return { held, slidUp, label, hint, hold }
}
