import { ability } from './ability'
import { explain } from './dialogs'

const hints = {
  wireless: '请在手机的设置中打开定位服务和网络',
  permissions: '请在浏览器的网站设置中，允许 Lunoria 使用定位、相机和相册',
}

/** A web page can't open the phone's settings, so it tells the way. */
export const openSystemSettings = ability(async (screen: keyof typeof hints) => {
  await explain({ title: '系统设置', content: hints[screen] })
})
