import { onScopeDispose } from 'vue'
import { userId } from '@/common/session'
import { storage } from '@/common/storage'
import { connect, type Socket } from '@/platform/network'
import { settings } from '@/platform/settings'
import type { ChatFrame } from '@/api/chats'

const shortestPause = 1000
const longestPause = 30_000

/**
 * Listens for messages as long as its page lives. A lost connection is opened again, with growing pauses; `opened` also
 * runs then, since something may have come meanwhile.
 */
export function useChatSocket(taken: (frame: ChatFrame) => void, opened: () => void) {
  let pause = shortestPause
  let next: ReturnType<typeof setTimeout>
  let stop = () => {}

  function start() {
    /** The first frame of each connection is no message. */
    let greeted = false
    let over = false

    function again() {
      if (over) return
      over = true
      next = setTimeout(start, pause)
      pause = Math.min(2 * pause, longestPause)
    }

    const socket: Socket = connect(`${settings.socketHost}/ws/asset/${userId() ?? ''}`, storage.get('token') ?? '', {
      opened,
      received(text) {
        const frame = greeted && parse(text)
        if (frame) taken(frame)
        greeted = true
        pause = shortestPause
      },
      failed: again,
      closed: again,
    })
    stop = () => {
      over = true
      socket.close()
    }
  }

  start()
  onScopeDispose(() => {
    stop()
    clearTimeout(next)
  })
}

/** Nothing where the text is no message. */
function parse(text: string): ChatFrame | undefined {
  try {
    return JSON.parse(text) ?? undefined
  } catch {
    console.info('A frame of the chat socket could not be read')
  }
}
