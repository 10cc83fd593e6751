/*
 * Ties each entry of the tab bar to its page and to two icons, a linear one and a bold one for the
 * marked state.
 */
import ShopBoldIcon from '~icons/solar/bag-smile-bold'
import ShopIcon from '~icons/solar/bag-smile-linear'
import ParkBoldIcon from '~icons/solar/home-smile-bold'
import ParkIcon from '~icons/solar/home-smile-linear'
import ServiceBoldIcon from '~icons/solar/shop-bold'
import ServiceIcon from '~icons/solar/shop-linear'
import MineBoldIcon from '~icons/solar/user-circle-bold'
import MineIcon from '~icons/solar/user-circle-linear'
import { pages } from '@/components/pages'

/** The entries of the tab bar with the pages they lead to. */
export const tabs = [
  { name: '园区', page: pages.salonTab, icon: ParkIcon, markedIcon: ParkBoldIcon },
  { name: '宠界服务', page: pages.serviceTab, icon: ServiceIcon, markedIcon: ServiceBoldIcon },
  { name: '线上商店', page: pages.shoppingTab, icon: ShopIcon, markedIcon: ShopBoldIcon },
  { name: 'Mine', page: pages.mineTab, icon: MineIcon, markedIcon: MineBoldIcon },
] as const

/**
 * `as const` keeps each name as a literal, so this is a union of exactly the entries above and no
 * loose string passes for a name.
 */
export type Tab = (typeof tabs)[number]
