import { demoPeople } from './demo/people'

export interface Person {
  id: number
  phone: string
  password: string
  name: string
  /** One line about oneself. */
  intro: string
  /** Address of the head picture. */
  head: string
  /** Address of the pendant around the head picture, or "". */
  frame: string
  isMember: boolean
  level: number
  /** 1 male, 0 female, 2 not told. */
  gender: number
  city: string
  cans: number
  /** Ids of the people followed, latest last. */
  follows: Set<number>
  /** The WeChat or Apple accounts that sign this person in. */
  openIds: Set<string>
  interests: string[]
}

/** Something that waits to be read. Kinds: 1 system, 3 service, 4 comments, 5 likes and favourites, 6 fans. */
export interface Notice {
  to: number
  kind: number
  from?: number
  time: number
  isRead: boolean
}

/** Everything the service remembers. Each area adds its own records here. */
export function createWorld() {
  const people = demoPeople()
  return {
    people,
    /** Who holds which login token. */
    tokens: new Map<string, Person>(),
    uploads: new Map<string, File>(),
    notices: demoNotices(people),
    unreadListeners: new Set<(to: number) => void>(),
  }
}

export type World = ReturnType<typeof createWorld>

function demoNotices([reader, ...others]: Person[]): Notice[] {
  return [4, 4, 5, 5, 5, 5, 6, 6, 1, 3, 5, 4].map((kind, index) => ({
    to: reader.id,
    kind,
    from: others[index].id,
    time: Date.now() - (index + 1) * 5_400_000,
    isRead: false,
  }))
}
