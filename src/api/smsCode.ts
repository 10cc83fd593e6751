import { computed, onBeforeUnmount, reactive, ref } from 'vue'
import { ajax, type SentBy } from '@/common/ajax'
import { phoneFault } from '@/common/phone'
import { say } from '@/platform/dialogs'

const requestCode = (phone: string) => ajax.post('/appUser/getPhoneCode', { phone })
export type SmsRequest = SentBy<typeof requestCode>

/**
 * Requests SMS codes, and counts the `wait` down until the next one may be requested; without a countdown `count` is
 * undefined. It belongs to the number that stands there: whoever corrects that can have a code at once. Nobody waits for
 * a code that was refused.
 */
export function useSmsCode(phone: () => string, wait: number, tell: (fault: string) => void) {
  /** When the latest code went to each number. */
  const sent = reactive(new Map<string, number>())
  /** Whoever looks for the code in another app stops the timer, not the time. */
  const now = ref(0)
  let timer: ReturnType<typeof setInterval>

  const secondsFor = (number: string) => wait - Math.round((now.value - (sent.get(number) ?? -Infinity)) / 1000)
  const count = computed(() => (secondsFor(phone()) < 0 ? undefined : secondsFor(phone())))

  function tick() {
    now.value = Date.now()
    if ([...sent.keys()].every((number) => secondsFor(number) < 0)) clearInterval(timer)
  }

  /** For a number that the service knows already. */
  async function send() {
    const number = phone()
    sent.set(number, (now.value = Date.now()))
    clearInterval(timer)
    timer = setInterval(tick, 1000)
    const outcome = await requestCode(number).outcome
    if (outcome.end === 'done') say('已发送验证码')
    if (outcome.end !== 'refused') return
    sent.delete(number)
    tell(outcome.reason || '验证码没有发出去，请重试')
  }

  function request() {
    const fault = phoneFault(phone())
    if (fault) tell(fault)
    else send()
  }

  onBeforeUnmount(() => clearInterval(timer))
  return { count, request, send }
}
