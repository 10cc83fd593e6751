/** How people in China are named here: two to thirteen characters. */
const name = /^[\u4e00-\u9fa5]{2,13}$/
const day = '(([0-2][1-9])|10|20|30|31)'
const month = '((0[1-9])|(10|11|12))'
const today = new RegExp(`^[1-9]\\d{5}(18|19|([23]\\d))\\d{2}${month}${day}\\d{3}[0-9Xx]$`)
/** Numbers from before the year 2000 have two digits for the year and no check character. */
const former = new RegExp(`^[1-9]\\d{5}\\d{2}${month}${day}\\d{3}$`)

export const isName = (text: string) => name.test(text)
export const isIdNumber = (text: string) => today.test(text) || former.test(text)
