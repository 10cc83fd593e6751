import { maskedPhone } from '@/common/phone'
import { storage } from '@/common/storage'
import { confirm } from '@/platform/dialogs'

/** The number of the account whose sign-in has expired: "" where the phone doesn't know it, nothing where none has. */
export const expiredPhone = () => (storage.get('expiredUserId') ? (storage.get('phone') ?? '') : undefined)

/**
 * Whoever signs in again by another number comes to another account, or to a new one that keeps the number. So he hears of
 * it before, as somebody who was just about to bind that number to his own account. `makeRoom`: closes what would lie over
 * the question.
 */
export async function isMeant(phone: string, makeRoom = () => {}) {
  const own = expiredPhone()
  if (!own || own === phone) return true
  makeRoom()
  return confirm({
    title: '换一个账号登录？',
    // He may have bound that number on another phone.
    content: `刚才登录的是 ${maskedPhone(own)}。如果账号没有换绑到 ${phone}，会进入另一个账号`,
    confirmText: '仍要登录',
  })
}
