import { getIdOf, registerVisitor } from '@/api/signIn'
import { beginToEnter, enter } from '@/common/session'
import type { Submission } from '@/common/submit'
import { weixinProfile } from '@/platform/signInProviders'

/**
 * Signs in, by his WeChat profile, somebody who has come by a promotion page or a friend's invitation. `promote` for the
 * former. Nothing: he declined, or has entered
 * in another way meanwhile.
 */
export async function enterByProfile({ read, send }: Submission, promote?: 1) {
  const counts = beginToEnter()
  const profile = await weixinProfile('授权登录')
  if (!profile) return
  const visitor = await send(() => registerVisitor(profile, promote))
  const id = await read(() => getIdOf(visitor.token))
  if (!counts()) return
  enter(visitor.token, id)
  return { ...visitor, profile }
}
