import { readings } from './readings'

const mobile = /^(13[0-9]|14[01456879]|15[0-35-9]|16[2567]|17[0-8]|18[0-9]|19[0-35-9])\d{8}$/

/** What is wrong with a mobile number, in the words for the person who typed it. */
export function phoneFault(phone: string) {
  if (!phone) return '手机号码不能为空'
  if (!mobile.test(phone)) return '请输入正确的手机号码'
}

/** 138****0001 */
export const maskedPhone = (phone = '') => `${phone.slice(0, 3)}****${phone.slice(7, 11)}`

/** Whether a courier could call it: eleven digits that begin with 1, or a landline, whatever stands between its parts. */
export const canBeCalled = (phone: string) => /^(1\d{10}|(0\d{2,3})?[2-9]\d{6,7})$/.test(phone.replace(/[\s()-]/g, ''))

const callable =
  /^\D*(1([\s-]?\d){10}|[48]00([\s-]?\d){7}|(0(10|2\d|[3-9]\d\d)[\s()-]*[1-9]|[2-9])\d{2,3}[\s-]?\d{4})(?!\d)/

/** The first number that can be called, of what a store has written: "0571-87654321 转 801", or two of them. */
export const firstNumber = (phone: string) => callable.exec(readings.phone(phone))?.[1]
