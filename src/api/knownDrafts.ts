import { type Id, isSameId } from '@/common/id'
import { isMe, userId } from '@/common/session'
import { storage } from '@/common/storage'

declare module '@/common/storage' {
  interface StoredValues {
    /** What people have kept as drafts from this phone, each under his own id. */
    knownDrafts: (KnownDraft & { person: Id | null })[]
  }
}

/**
 * A draft that was begun here, and what is published of which it is a new version, if any. No list tells that, only the
 * answer to saving it: whoever has heard it remembers it.
 */
interface KnownDraft {
  id: Id
  of?: Id
  /** The published text that it goes back to. */
  began?: string
}

/** Their texts may be long. */
const most = 30

const all = () => storage.get('knownDrafts') ?? []
const own = (): KnownDraft[] => all().filter(({ person }) => isMe(person ?? undefined))

export const knownDraft = (id?: Id) => own().find((draft) => isSameId(draft.id, id))

/** The new version that somebody has begun of what is published. */
export const draftOf = (published: Id) => own().findLast(({ of }) => isSameId(of, published))

export const noteDraft = (draft: KnownDraft) =>
  storage.set(
    'knownDrafts',
    [...all().filter(({ id }) => !isSameId(id, draft.id)), { person: userId(), ...draft }].slice(-most),
  )
