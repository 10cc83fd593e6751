import { ref, watch } from 'vue'
import { ajax } from '@/common/ajax'
import { personChanges } from '@/common/changes'
import { isOlderThan, momentOfQuestion, nextMoment } from '@/common/moments'
import { numberOf, recordOf } from '@/common/read'
import { isGuest, userId } from '@/common/session'
import { storage } from '@/common/storage'
import { connect, type Socket } from '@/platform/network'
import { settings } from '@/platform/settings'

declare module '@/common/storage' {
  interface StoredValues {
    /** How many lines the cart has. */
    CarNum: number
  }
}

/** The person's unread messages, 99 at most. */
export const unread = ref(0)

/** The lines of the person's cart, as last stored under `CarNum`. */
export const cartLines = ref(0)

watch(
  personChanges,
  () => {
    unread.value = cartLines.value = 0
    // A guest has a cart of his own, not that of whoever has just signed out.
    if (isGuest()) storage.remove('CarNum')
  },
  { flush: 'sync' },
)

/** When the length of the cart was asked for that the badges show. */
let counted = 0

/** Whatever tells the length of the cart tells it to the badges of every page, unless they know a newer one. */
function noteCartLines(count: number) {
  if (isOlderThan(counted)) return
  counted = momentOfQuestion()
  cartLines.value = count
  storage.set('CarNum', count)
}

/** Asks for the length of the cart. */
export const askCartLines = () =>
  ajax.post('/user/countShopping', { userId: userId() ?? '' }, (count: number) => noteCartLines(numberOf(count)))

function showUnread(count: number) {
  unread.value = Math.min(count, 99)
}

/** When the socket has told the count last. */
let told = 0

export const askUnread = () =>
  ajax.post('/appUser/getAppMessage', { userId: userId() }, (messages: { count: number }) => {
    const { count } = recordOf(messages)
    if (!isOlderThan(told)) showUnread(numberOf(count))
  })

let socket: Socket | undefined

/** Keeps the unread count fresh until `unfollowUnread`. A lost connection stays lost until the next call. */
export function followUnread() {
  unfollowUnread()
  socket = connect(`${settings.socketHost}/ws/assetTwo/${userId() ?? ''}`, storage.get('token') ?? '', {
    received(text) {
      told = nextMoment()
      showUnread(numberOf(text))
    },
    failed: () => console.info('Socket连接错误！'),
  })
}

export function unfollowUnread() {
  socket?.close()
  socket = undefined
}
