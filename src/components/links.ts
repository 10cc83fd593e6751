import { userId } from '@/common/session'
import { storage } from '@/common/storage'
import { open, switchTab } from '@/platform/navigation'

/** The ways to pages that many areas lead to. Each takes what its page reads, and nothing else. */

/** False for a guest, and while the person isn't known yet. */
export const isMe = (id?: number | string) => Boolean(id) && String(id) === String(userId())

/** One's own profile is the Mine tab. */
export function openProfile(id: number | string) {
  if (isMe(id)) switchTab('/pages/mine/mine')
  else open('/pages/mine/Other_users/Other_users', { id })
}

/** A Show post. `row` is its place in the list that opens it, if that wants to hear what happens to it. */
export const openPost = (id: number | string, row?: number) =>
  open('/pages/share/sharearticles/sharearticles', { id, index: row })

/** How the page of a circle item is laid out: 0 a park's post, 1 news, 2 a seeding post, 4 a help question. */
export type ItemPageKind = 0 | 1 | 2 | 4

export const openItem = (id: number | string, kind: ItemPageKind, row?: number) =>
  open('/pages_mine/article/article', { id, type: kind, index: row })

/** The full-screen player, with the content that the video belongs to. `comments`: its comments slide up as well. */
export function openVideo(
  src: string,
  { kind, id }: { kind: number | string; id: number | string },
  comments?: boolean,
) {
  const commenType = comments === undefined ? undefined : comments ? 2 : 1
  open('/pages/css3/index', { src, id, version: kind, commenType })
}

export const openPark = (id: number | string) => open('/pages/salon/zoo_info/zoo_info', { id })

export function openStore(id: number | string) {
  storage.set('shopID', id)
  open('/pages/dropService/store_detail/store_detail', { id })
}

/** Goods of the online store are priced in cans, pet food in yuan and food stamps. */
export const openGoods = (id: number | string, kind: 'online' | 'petFood' = 'online') =>
  open('/pages/shopping/product/product', { id, isWednesday: 2, list: kind === 'online' ? 2 : 3 })

export const openChat = (person: { userId: number | string; name: string; portraitImage?: string }) =>
  open('/pages/instantMSG2/instantMSG2', { id: person.userId, name: person.name, img: person.portraitImage })

export const openHelpDesk = () =>
  openChat({ userId: 290, name: 'Lunoria客服', portraitImage: '/content/heads/headphone.png' })
