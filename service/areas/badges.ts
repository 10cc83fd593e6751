import type { Area, SocketEndpoint } from '../common/endpoint.ts'
import { countUnread, onUnread } from '../subjects/notices.ts'

/** The unread socket: the total as a number, when it opens and after every change. */
const unreadSocket: SocketEndpoint = (world, reader, send) => {
  const tell = () => send(String(reader ? countUnread(world, reader).count : 0))
  tell()
  return { closed: onUnread(world, (to) => to === reader?.id && tell()) }
}

const badges: Area = (world) => ({
  '/appUser/getAppMessage': (_, me) => (me ? countUnread(world, me) : { count: 0, date: [] }),
})

export default badges
export const sockets = { assetTwo: unreadSocket }
