import { ability } from './ability'
import { randomId } from './randomId'
import { read, write } from './storage'

const key = 'pushClient'

/** Names this device to the push service. */
export const pushClientId = ability((): string => {
  const known = read(key) as string | undefined
  if (known) return known
  const id = randomId()
  write(key, id)
  return id
})

/** Takes the app's notices out of the phone's notification area. */
export const clearNotifications = ability(async () => {
  const worker = await navigator.serviceWorker?.getRegistration()
  const shown = (await worker?.getNotifications()) ?? []
  shown.forEach((notification) => notification.close())
})

/** Takes the number off the app's icon. */
export const resetBadge = ability(async () => {
  await navigator.clearAppBadge?.().catch(() => undefined)
})
