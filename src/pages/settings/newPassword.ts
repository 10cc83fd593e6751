import { confirm } from '@/platform/dialogs'
import { newPasswordPattern } from '@/rules/accounts'

/** A new password, typed twice. */
export interface NewPassword {
  first: string
  second: string
}

export const passwordHint = '*密码必须是8-16位的英文字母、数字组合(不能是纯数字或纯字母)'

const advice = {
  密码格式不正确: '请用8到16位字母和数字，两种都要有',
  两次密码不一致: '请再输入一次新密码',
}
type Fault = keyof typeof advice

export function passwordFault({ first, second }: NewPassword): Fault | undefined {
  if (!newPasswordPattern.test(first)) return '密码格式不正确'
  if (first !== second) return '两次密码不一致'
}

/** Tells what is wrong, and empties what has to be typed again. */
export function askForPasswordAgain(typed: NewPassword, fault: Fault) {
  if (fault === '密码格式不正确') typed.first = ''
  typed.second = ''
  return confirm({ title: fault, content: advice[fault], confirmText: '重新输入', showCancel: false })
}
