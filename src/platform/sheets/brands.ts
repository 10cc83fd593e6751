import type { Component } from 'vue'
import AppleIcon from '~icons/solar/bag-4-bold'
import WeixinIcon from '~icons/solar/chat-round-dots-bold'
import AlipayIcon from '~icons/solar/wallet-money-bold'

interface Brand {
  name: string
  color: string
  icon: Component
}

/** How the other apps look in their sheets. */
export const brands = {
  alipay: { name: '支付宝', color: '#1677ff', icon: AlipayIcon },
  wxpay: { name: '微信支付', color: '#07c160', icon: WeixinIcon },
  appleiap: { name: 'App Store', color: '#1c1c28', icon: AppleIcon },
  weixin: { name: '微信', color: '#07c160', icon: WeixinIcon },
  apple: { name: 'Apple', color: '#1c1c28', icon: AppleIcon },
} satisfies Record<string, Brand>
