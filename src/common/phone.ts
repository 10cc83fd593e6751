const mobile = /^(13[0-9]|14[01456879]|15[0-35-9]|16[2567]|17[0-8]|18[0-9]|19[0-35-9])\d{8}$/

/** What is wrong with a mobile number, in the words for the person who typed it. */
export function phoneFault(phone: string) {
  if (!phone) return '手机号码不能为空'
  if (!mobile.test(phone)) return '请输入正确的手机号码'
}

/** 138****0001 */
export const maskedPhone = (phone = '') => `${phone.slice(0, 3)}****${phone.slice(7, 11)}`

/** Whether a courier could call it: eleven digits that begin with 1, or a landline, whatever stands between its parts. */
export const canBeCalled = (phone: string) => /^(1\d{10}|(0\d{2,3})?[2-9]\d{6,7})$/.test(phone.replace(/[\s-]/g, ''))
