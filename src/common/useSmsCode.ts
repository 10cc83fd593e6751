import { onBeforeUnmount, ref } from 'vue'
import { ajax } from './ajax'
import { phoneFault } from './phone'

/**
 * Requests SMS codes and counts down until the next one may be requested; without a countdown `count` is undefined.
 * The countdown starts whether or not the service accepts.
 */
export function useSmsCode(start: number, tell: (fault: string) => void) {
  const count = ref<number>()
  let timer: ReturnType<typeof setInterval>

  function stop() {
    clearInterval(timer)
    count.value = undefined
  }

  function tick() {
    if (count.value) count.value--
    else stop()
  }

  /** For a number that the service knows already. */
  function send(phone: string) {
    ajax.post('/appUser/getPhoneCode', { phone }).catch(() => {})
    count.value = start
    timer = setInterval(tick, 1000)
  }

  function request(phone: string) {
    const fault = phoneFault(phone)
    if (fault) tell(fault)
    else send(phone)
  }

  onBeforeUnmount(stop)
  return { count, request, send }
}
