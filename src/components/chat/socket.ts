import { type LiveMessage, readFrame } from '@/api/chats'
import { isGuest, userId } from '@/common/session'
import { storage } from '@/common/storage'
import { connect, onNetworkBack, type Socket } from '@/platform/network'
import { settings } from '@/platform/settings'

const shortestPause = 1000
const longestPause = 10_000

interface Listener {
  /** The connection stands, perhaps anew: something may have come meanwhile. */
  opened(): void
  received(message: LiveMessage): void
}

/**
 * Listens for the messages of all chats until `stop`. A lost connection is opened again: with growing pauses, or
 * at once when the network is back and by `wake`. Once the sign-in has ended, that waits for `restart`.
 */
export function listen({ opened, received }: Listener) {
  let pause = shortestPause
  let next: ReturnType<typeof setTimeout> | undefined
  let end = () => {}

  function start() {
    clearTimeout(next)
    next = undefined
    if (isGuest()) return
    /** The first frame of each connection is no message. */
    let greeted = false
    let over = false

    function again() {
      if (over) return
      over = true
      next = setTimeout(start, pause)
      pause = Math.min(2 * pause, longestPause)
    }

    const socket: Socket = connect(`${settings.socketHost}/ws/asset/${userId()}`, storage.get('token') ?? '', {
      opened: () => over || opened(),
      received(text) {
        const message = greeted && !over && readFrame(text)
        if (message) received(message)
        greeted = true
        pause = shortestPause
      },
      failed: again,
      closed: again,
    })
    end = () => {
      over = true
      socket.close()
    }
  }

  function restart() {
    end()
    pause = shortestPause
    start()
  }

  start()
  // What seems to stand may have died with the network.
  const unfollow = onNetworkBack(restart)
  return {
    stop() {
      unfollow()
      end()
      clearTimeout(next)
    },
    restart,
    /** Something tells that the service can be reached. */
    wake: () => next !== undefined && restart(),
  }
}
