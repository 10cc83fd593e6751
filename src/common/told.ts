import { toast } from '@/platform/dialogs'
import type { Reply } from './ajax'
import { askToSignIn, isGuest } from './session'

/**
 * Tells when the service hasn't taken what a person has written or ordered. It is still there, and can be sent again.
 * A guest has been asked to sign in instead.
 */
export function told<Answer>(reply: Reply<Answer>, text = '没有保存成功，请重试') {
  reply.outcome.then(({ accepted, signedOut }) => {
    if (signedOut) askToSignIn()
    else if (!accepted && !isGuest()) toast(text)
  })
  return reply
}
