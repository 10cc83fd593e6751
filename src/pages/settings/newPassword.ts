import { ref } from 'vue'
import { confirm } from '@/platform/dialogs'

/** 8 to 16 letters and digits, at least one of each. */
const pattern = /^(?=.*[a-z])(?=.*\d)[a-z\d]{8,16}$/i

export const passwordHint = '*密码必须是8-16位的英文字母、数字组合(不能是纯数字或纯字母)'

const explain = (title: string, content: string) =>
  confirm({ title, content, confirmText: '重新输入', showCancel: false })

/** A new password, typed twice. */
export function useNewPassword() {
  const first = ref('')
  const second = ref('')

  /** Tells what is wrong, and empties what has to be typed again. */
  async function isRight() {
    if (!pattern.test(first.value)) {
      first.value = second.value = ''
      await explain('密码格式不正确', '请用8到16位字母和数字，两种都要有')
      return false
    }
    if (first.value === second.value) return true
    second.value = ''
    await explain('两次密码不一致', '请再输入一次新密码')
    return false
  }

  return { first, second, isRight }
}
