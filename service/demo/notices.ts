/*
 * Gathers what a person finds among his notices. Somebody from outside the demo gets one welcome;
 * for the others, rows are drawn from the posts, items, comments and followers in the world and
 * joined with a few fixed ones. Each source gives its rows a time first, then all are sorted
 * together, and only the sorted list gets ids and read marks. The world must hold its content
 * before this runs, as later likes or comments aren't seen.
 */
import { anHour } from '@/common/dates'
import type { Notice } from '../subjects/notices.ts'
import type { Person, World } from '../common/world.ts'
import { isDemoPerson } from './people.ts'

type Sketch = Pick<Notice, 'kind' | 'title' | 'content'> & Partial<Notice>

/** The newest first. */
const sketches: Sketch[] = [
  { kind: 'system', title: '版本更新', content: '聊天里可以发语音了：按住说话，松开就送到。手指上滑，就当没说过。' },
  {
    kind: 'system',
    title: '周三会员日',
    content: '每周三，粮票换购里有几款口粮是狂欢价。',
    image: '/content/pictures/canned-food_party-popper-2-2x1.png',
  },
  { kind: 'system', title: '社区公约提醒', content: '晒照片时请遮住门牌和电话，保护好自己，也保护好毛孩子。' },
  { kind: 'service', title: '优惠券已到账：上门服务立减20元', content: '14天内可用。' },
]

/** What people did to somebody's posts, and what the service had to say. New accounts start with a welcome. */
export function demoNotices(world: World, person: Person): Notice[] {
  if (!isDemoPerson(person)) {
    const welcome = { kind: 'system', title: '欢迎来到 Lunoria', content: '先去园区逛逛，认识几位新朋友吧。' } as const
    return [{ ...welcome, id: ++world.lastId, time: Date.now(), isRead: false }]
  }
  const own = [
    ...world.posts.map((post) => ({ ...post, version: 2 })),
    ...world.items.map((item) => ({ ...item, version: 1 })),
  ]
    .filter(({ author }) => author === person.id)
    .sort((one, other) => other.time - one.time)
  const others = world.people.filter((each) => each !== person && isDemoPerson(each))

  const comments = world.comments
    .filter(({ author, of, answered }) => {
      // Posts and items are told apart by the version before the id, so '2/15' is a post and
      // '1/15' an item. A comment that answers somebody is told to him alone, even under another's
      // post.
      const isMine = own.some(({ version, id }) => of === `${version}/${id}`)
      return author !== person.id && (answered ? answered === person.id : isMine)
    })
    .map(({ id, author, of, text, time }): Sketch & { time: number } => ({
      kind: 'comments',
      from: author,
      about: of,
      text: text || '[图片]',
      comment: id,
      time,
    }))

  const reactions = own.flatMap(({ version, id, time, likes, collectors }) => {
    // His own like is dropped before the cut, so it takes no place among the few.
    const some = (people: Set<number>, most: number, collected: boolean) =>
      [...people]
        .filter((from) => from !== person.id)
        .slice(0, most)
        .map((from) => ({ from, collected }))
    const all = [...some(likes, 3, false), ...some(collectors, 1, true)]
    // All of them within two days.
    const step = Math.min(Date.now() - time, 48 * anHour) / (all.length + 1)
    // The extra one in the divisor keeps the last reaction before the present: four reactions to a
    // post ten hours old come after 2, 4, 6 and 8 hours.
    return all.map((reaction, index) => ({
      ...reaction,
      kind: 'reactions' as const,
      about: `${version}/${id}`,
      time: time + step * (index + 1),
    }))
  })
  const fans = others
    .filter(({ follows }) => follows.has(person.id))
    .map(({ id }): Sketch => ({ kind: 'fans', from: id }))

  const told = sketches.map((row, index) => {
    // One kind after the other would make the later ones look forgotten.
    const place = index - sketches.findIndex(({ kind }) => kind === row.kind)
    // The system's rows are 20 minutes, 19:20 and 38:20 hours old, the service's one hour. A row
    // with a time of its own would keep it.
    return { time: Date.now() - (place * 19 + (row.kind === 'service' ? 1 : 1 / 3)) * anHour, ...row }
  })

  const spread = (rows: Sketch[], step: number) =>
    rows.map((row, index) => ({ time: Date.now() - (index + 0.4) * step * anHour, ...row }))
  return [...told, ...reactions, ...spread(fans, 11), ...comments]
    .sort((one, other) => other.time - one.time)
    .map((row, index, rows) => {
      // The two newest of each kind stay unread. Ids are given from the newest down, so a higher
      // id means an older notice.
      const isNew = rows.slice(0, index).filter(({ kind }) => kind === row.kind).length < 2
      return { ...row, id: ++world.lastId, isRead: !isNew }
    })
}
