import { confirm } from '@/platform/dialogs'

/** Asks about a number that no courier can call, once for each, and tells whether it is meant. */
export function askAboutPhones() {
  let wanted = ''
  return async (phone: string) => {
    if (phone === wanted) return true
    const isWanted = await confirm({
      content: `快递员可能打不通“${phone}”，就用这个号码吗？`,
      cancelText: '去修改',
      confirmText: '就用这个',
    })
    if (isWanted) wanted = phone
    return isWanted
  }
}
