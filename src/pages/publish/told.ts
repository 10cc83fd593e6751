import type { Reply } from '@/common/ajax'
import { toast } from '@/platform/dialogs'

/** Tells when the service hasn't taken what was written. It is still there, and can be sent again. */
export function told<Answer>(reply: Reply<Answer>) {
  reply.ended.then((accepted) => accepted || toast('没有保存成功，请重试'))
  return reply
}
