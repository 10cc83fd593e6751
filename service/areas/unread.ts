import type { Area, SocketEndpoint } from '../endpoint.ts'
import type { Notice, World } from '../world.ts'

const unreadOf = (world: World, reader: number) => world.notices.filter(({ to, isRead }) => to === reader && !isRead)

/** Leaves a notice for somebody; open unread sockets hear of it at once. */
export function notify(world: World, { to, kind, from }: Pick<Notice, 'kind' | 'from'> & { to?: number }) {
  if (!to || to === from) return
  world.notices.push({ to, kind, from, time: Date.now(), isRead: false })
  for (const tell of world.unreadListeners) tell(to)
}

/** The unread socket: the total as a number, when it opens and after every change. */
const unreadSocket: SocketEndpoint = (world, reader, send) => {
  const tell = () => send(String(reader ? unreadOf(world, reader.id).length : 0))
  const listener = (to: number) => to === reader?.id && tell()
  world.unreadListeners.add(listener)
  tell()
  return { closed: () => void world.unreadListeners.delete(listener) }
}

const unread: Area = (world) => ({
  '/appUser/getAppMessage'(_, me) {
    const notices = me ? unreadOf(world, me.id) : []
    const kinds = [1, 2, 3, 4, 5, 6, 7, 8, 9]
    return {
      count: notices.length,
      date: kinds.map((type) => ({ type, num: notices.filter(({ kind }) => kind === type).length })),
    }
  },
})

export default unread
export const sockets = { assetTwo: unreadSocket }
