import type { Reply } from '@/common/ajax'
import { askToSignIn } from '@/common/session'
import { toast } from '@/platform/dialogs'

/**
 * For what the service alone decides on, and never does twice: no tap has to be held back. Shows what has become of it,
 * and tells whether it was accepted.
 */
export async function tell(reply: Reply<unknown>, reload: () => Promise<boolean>) {
  reply.catch(() => {})
  const { accepted, unclear, signedOut } = await reply.outcome
  if (signedOut) askToSignIn()
  else if ((accepted || unclear) && !(await reload()) && unclear) toast('网络出错，请重试')
  return accepted
}
