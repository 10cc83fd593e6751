import { onBeforeUnmount, ref } from 'vue'
import { ajax, type SentBy } from '@/common/ajax'
import { phoneFault } from '@/common/phone'

const requestCode = (phone: string) => ajax.post('/appUser/getPhoneCode', { phone })
export type SmsRequest = SentBy<typeof requestCode>

/**
 * Requests SMS codes and counts down until the next one may be requested; without a countdown `count` is undefined.
 * Nobody waits for a code that wasn't sent.
 */
export function useSmsCode(start: number, tell: (fault: string) => void) {
  const count = ref<number>()
  let timer: ReturnType<typeof setInterval>
  let sentAt = 0

  function stop() {
    clearInterval(timer)
    count.value = undefined
  }

  /** Whoever looks for the code in another app stops the timer, not the time. */
  function tick() {
    const left = start - Math.round((Date.now() - sentAt) / 1000)
    if (left < 0) stop()
    else count.value = left
  }

  /** For a number that the service knows already. */
  async function send(phone: string) {
    count.value = start
    sentAt = Date.now()
    timer = setInterval(tick, 1000)
    const outcome = await requestCode(phone).outcome
    if (outcome.end === 'done') return
    stop()
    tell((outcome.end === 'refused' && outcome.reason) || '验证码没有发出去，请重试')
  }

  function request(phone: string) {
    const fault = phoneFault(phone)
    if (fault) tell(fault)
    else send(phone)
  }

  onBeforeUnmount(stop)
  return { count, request, send }
}
