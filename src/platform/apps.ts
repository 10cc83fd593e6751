import { version } from '../../package.json'
import { ability } from './ability'
import { systemInfo } from './device'
import { settings } from './settings'
import { showOver } from './sheets/sheet'

/** Another app is opened over this one, which stays as it is. */
let isCovered = false

/** Hands an address to the phone: a web page, or an app by its own scheme as "weixin://". */
export const openAddress = ability((address: string) => {
  isCovered = !address.startsWith('http')
  location.assign(address)
  isCovered = false
})

/** The browser asks before a reload, or another web page, takes what somebody has written. Gives what ends that. */
export function askBeforeReload(isAtStake: () => boolean) {
  const holdBack = (event: BeforeUnloadEvent) => !isCovered && isAtStake() && event.preventDefault()
  addEventListener('beforeunload', holdBack)
  return () => removeEventListener('beforeunload', holdBack)
}

/** The app's page in the phone's own store. */
export function openStoreListing() {
  openAddress(
    systemInfo().platform === 'ios'
      ? `itms-apps://${new URL(settings.appStore).host}/cn/app/id${settings.appStoreId}`
      : `market://details?id=${settings.androidPackage}`,
  )
}

/** The same page on the web, for browsers without the store app. */
export function openStoreWebPage() {
  openAddress(
    systemInfo().platform === 'ios'
      ? `${settings.appStore}/cn/app/id${settings.appStoreId}`
      : `${settings.androidMarket}/o/simple.jsp?pkgname=${settings.androidPackage}`,
  )
}

/** A browser can't look for apps. WeChat counts as installed, since the app brings its own stand-in for it. */
export const isInstalled = ability((scheme: string) => scheme === 'weixin://')

/** A browser closes only the windows that a page has opened; any other one shows that the app has ended. */
export const quitApp = ability(async () => {
  window.close()
  await showOver(() => import('./sheets/EndedApp.vue')).answer
  location.assign(location.pathname)
})

export const appVersion = ability(() => version)
