/*
 * Gives sheets the name, colour and icon of an app by its key. `satisfies` checks each entry yet
 * keeps the keys exact, so a misspelt key fails to compile.
 */
import type { Component } from 'vue'
import AppleIcon from '~icons/solar/bag-4-bold'
import WeixinIcon from '~icons/solar/chat-round-dots-bold'
import AlipayIcon from '~icons/solar/wallet-money-bold'

interface Brand {
  name: string
  /**
   * Any CSS colour; the entries refer to variables of the style sheets.
   */
  color: string
  icon: Component
}

/** How the other apps look in their sheets. */
export const brands = {
  alipay: { name: '支付宝', color: 'var(--color-alipay)', icon: AlipayIcon },
  wxpay: { name: '微信支付', color: 'var(--color-weixin)', icon: WeixinIcon },
  appleiap: { name: 'App Store', color: 'var(--color-apple)', icon: AppleIcon },
  weixin: { name: '微信', color: 'var(--color-weixin)', icon: WeixinIcon },
  apple: { name: 'Apple', color: 'var(--color-apple)', icon: AppleIcon },
} satisfies Record<string, Brand>
