import { systemInfo } from '@/platform/device'
import { showLoading } from '@/platform/dialogs'
import { download } from '@/platform/files'
import { compressImage } from '@/platform/picture'
import { settings } from '@/platform/settings'
import { share, type ShareTarget } from '@/platform/share'

export interface ShareCard {
  /** The page that opens, with its query. */
  route: string
  title: string
  summary: string
  /** Without one the app's logo is shown. */
  picture?: string
}

/** iOS takes a small local picture with the card, Android the address; Weibo takes none. */
async function prepare(picture: string) {
  if (systemInfo().platform !== 'ios') return picture
  const hideLoading = showLoading('准备中...')
  try {
    return await compressImage(await download(picture), 1, 0.6)
  } finally {
    hideLoading()
  }
}

/** Tells whether the phone has handed the card over. Shares nothing when the picture can't be prepared. */
export async function shareCard(target: ShareTarget, { route, title, summary, picture }: ShareCard) {
  const shown = picture || `${settings.contentStore}logo.png`
  try {
    const small = target === 'weibo' ? '' : await prepare(shown)
    return await share(target, { link: `${settings.shareHost}/#${route}`, title, summary, picture: small })
  } catch (problem) {
    console.info('分享失败', problem)
    return false
  }
}
