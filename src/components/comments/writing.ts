import { computed, reactive, ref, shallowRef, watch } from 'vue'
import type { TopComment } from '@/api/comments'
import type { Content } from '@/api/content'
import { isDeleted } from '@/api/memory'
import { personChanges } from '@/common/changes'
import { forItsWriter } from '@/common/person'
import { countUnsent } from '@/common/unsaved'

/** Whom the next comment answers, and the top comment it will stand under. */
export interface Target {
  commentId: number
  userId: number
  name: string
  threadId: number
  top: TopComment
}

/** What is answered: the ids of its top comment and of itself. Empty for a new top comment. */
export const placeOf = (target?: Target) => (target ? `${target.top.id}/${target.commentId}` : '')

/** What somebody is writing about one content, and to whom. */
function createWriting(content: Content) {
  /** What was begun and not sent, by the place of what it answers. It is there again when that is answered. */
  const words = reactive(new Map<string, string>())
  const target = shallowRef<Target>()
  return {
    content,
    isOwn: forItsWriter(),
    words,
    target,
    text: computed({
      get: () => words.get(placeOf(target.value)) ?? '',
      set: (text) => words.set(placeOf(target.value), text),
    }),
    picture: ref(''),
    /** How often he has begun to write. */
    beginnings: 0,
    /** How many comments have arrived after their page was left. */
    late: ref(0),
  }
}

/** They outlive their pages: whoever comes back finds his words, also those that failed to go out meanwhile. */
const writings = new Map<string, ReturnType<typeof createWriting>>()

/** Nobody finds what another person has written. A guest who signs in goes on where he was. */
function keepOwn() {
  for (const [key, { isOwn }] of writings) if (!isOwn()) writings.delete(key)
}
watch(personChanges, keepOwn, { flush: 'sync' })

/** What its own author has deleted takes along what was begun there. */
const isBegun = ({ content, words, picture }: ReturnType<typeof createWriting>) =>
  !isDeleted(content) && Boolean(picture.value || [...words.values()].some((text) => text.trim()))
countUnsent(() => ([...writings.values()].some(isBegun) ? ['评论'] : []))

/** `place`: where else than under the content its comments are written. */
export function getWriting(content: Content, place = '') {
  const key = `${place}/${content.kind}/${content.id}`
  const writing = writings.get(key) ?? createWriting(content)
  writings.set(key, writing)
  if (!writing.text.value && !writing.picture.value) writing.target.value = undefined
  return writing
}
