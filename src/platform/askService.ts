import { send } from './network'
import { settings } from './settings'
import { read } from './storage'

/**
 * Asks the service for what WeChat, a carrier or a payment company would know on a real phone, and for people who sign
 * in by that. Nothing comes back when it can't be reached; nor when it refuses, unless `refused` makes something of the
 * reason.
 */
export async function askService<Answer>(
  path: string,
  question: object,
  refused?: (reason: string) => Answer | undefined,
): Promise<Answer | undefined> {
  try {
    const request = new Request(settings.serviceRoot + path, {
      method: 'POST',
      headers: { 'content-type': 'application/json', token: String(read('token') ?? '') },
      body: JSON.stringify(question),
    })
    const response = await send(request)
    if (response.status >= 500) return
    const { code, msg, data } = await response.json()
    return code === 0 ? data : refused?.(msg)
  } catch {
    return undefined
  }
}
