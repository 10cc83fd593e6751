import { type Destination, linkTo } from '@/platform/navigation/route'
import { settings } from '@/platform/settings'
import { share, type ShareTarget } from '@/platform/share'

export interface ShareCard {
  /** The page that opens. */
  page: Destination
  title: string
  summary: string
  /** Without one the app's logo is shown. */
  picture?: string
}

/** Tells whether the phone has handed the card over. Weibo takes no picture. */
export function shareCard(target: ShareTarget, { page, title, summary, picture }: ShareCard) {
  const shown = target === 'weibo' ? '' : picture || `${settings.contentStore}logo.png`
  return share(target, { link: `${settings.shareHost}/#${linkTo(page)}`, title, summary, picture: shown })
}
