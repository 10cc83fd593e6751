import { ref } from 'vue'
import { connect, type Socket } from '@/platform/network'
import { settings } from '@/platform/settings'
import { ajax } from './ajax'
import { userId } from './session'
import { storage } from './storage'

/** The person's unread messages, 99 at most. */
export const unread = ref(0)

/** The lines of the person's cart, as last stored under `CarNum`. */
export const cartLines = ref(0)

/** Asks for the count and keeps it for the tab bar of every page. */
export async function askCartLines() {
  cartLines.value = Number(await ajax.post<number>('/user/countShopping', { userId: userId() ?? '' }))
  storage.set('CarNum', cartLines.value)
}

function showUnread(count: number) {
  unread.value = Math.min(count, 99)
}

export async function askUnread() {
  const { count } = await ajax.post<{ count: number }>('/appUser/getAppMessage', { userId: userId() })
  showUnread(count)
}

let socket: Socket | undefined

/** Keeps the unread count fresh until `unfollowUnread`. A lost connection stays lost until the next call. */
export function followUnread() {
  unfollowUnread()
  socket = connect(`${settings.socketHost}/ws/assetTwo/${userId() ?? ''}`, storage.get('token') ?? '', {
    received: (text) => showUnread(Number(text) || 0),
    failed: () => console.info('Socket连接错误！'),
  })
}

export function unfollowUnread() {
  socket?.close()
  socket = undefined
}
