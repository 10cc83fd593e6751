import { maskedPhone } from '@/common/phone'
import { storage } from '@/common/storage'
import { confirm } from '@/platform/dialogs'

/** The number of the account whose sign-in has expired: "" where it has none or isn't known here, nothing where none has. */
export const expiredPhone = () => (storage.get('expiredUserId') ? (storage.get('phone') ?? '') : undefined)

/**
 * Whoever signs in again by another number comes to another account, or opens a new one, which then keeps that number. He
 * may have meant to bind it to his own account a moment ago, so he is asked first. `makeRoom`: closes what would lie over the
 * question.
 */
export async function isMeant(phone: string, makeRoom = () => {}) {
  /** "" where he had none yet, as somebody who came by WeChat. */
  const own = storage.get('phone')
  if (expiredPhone() === undefined || own === undefined || own === phone) return true
  makeRoom()
  const before = own ? `刚才登录的是 ${maskedPhone(own)}` : '刚才登录的账号没有手机号'
  return confirm({
    title: '换一个账号登录？',
    // He may have bound that number on another phone.
    content: `${before}。如果后来没有绑定 ${phone}，会进入另一个账号`,
    confirmText: '仍要登录',
  })
}
