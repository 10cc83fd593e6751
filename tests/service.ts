import { oneClickLogin } from '@/platform/signInProviders'
import { signInAs } from '@service/areas/signIn'
import { issueProof } from '@service/subjects/carrier'
import { found } from '@service/common/endpoint'
import type { LocalService } from '@service/index'

/**
 * Asks the service as one of its people, by position, or as a guest, for no more than the test needs. Gives the whole
 * reply: `code`, `msg`, `data`.
 */
export function askAs(service: LocalService, position?: number) {
  const { world } = service
  const token = position === undefined ? '' : signInAs(world, found(world.people[position])).token
  return async (path: string, body: object = {}) => {
    const headers = { token, 'content-type': 'application/json' }
    const request = new Request(`http://app.test/vmk${path}`, { method: 'POST', headers, body: JSON.stringify(body) })
    const answer = await service.fetch(request, 'anybody')
    // Some answers are files.
    return answer.headers.get('content-type')?.includes('json') ? answer.json() : answer.blob()
  }
}

/** The next request on this path gets what the service says now, once the returned function is called. */
export async function answerLate(service: LocalService, path: string, body: object) {
  const { data } = await askAs(service, 0)(path, body)
  service.answer(path, data)
  return service.hold(path)
}

/** The phone company confirms from now on that this number is in the device. */
export const confirmNumber = ({ world }: LocalService, phone = '13800000001') =>
  oneClickLogin.answer(async () => ({ access_token: issueProof(world, phone), openid: 'carrier' }))
