import { reactive, ref, toRaw } from 'vue'
import { useRecord } from '@/common/record'
import type { Submission } from '@/common/submit'
import { toast } from '@/platform/dialogs'
import {
  type CircleItem,
  findSavedItem,
  getWrittenItem,
  newItem,
  type SavedItem,
  saveItem,
  type WritingKind,
} from '@/api/writing'
import { draftProblem, publishProblem } from './circleItem'
import { useEarlierTry } from './earlierTry'
import { useMedium } from './medium'

/**
 * The item being written and what the service holds of it. Every way out of the editor, and everything that it sends,
 * is decided from here.
 */
export function useCircleItem(
  kind: WritingKind,
  id: string | undefined,
  park: Pick<CircleItem, 'parkId' | 'parkName'>,
) {
  const item = reactive({ ...newItem(), ...park })
  const media = { display: useMedium('picture'), cover: useMedium('picture'), video: useMedium('video') }
  const addresses = () => ({
    display: media.display.address.value,
    cover: media.cover.address.value,
    video: media.video.address.value,
  })
  const earlierTry = useEarlierTry<SavedItem>()

  /** The id comes from the service with the first save. */
  const describe = () =>
    JSON.stringify([{ ...item, id: 0 }, Object.values(media).map(({ newest }) => newest.value?.address)])

  const loaded = ref(!id)
  let saved = describe()
  const record = useRecord(() => getWrittenItem(id!, kind))

  async function load() {
    if (!(await record.load())) return false
    const known = record.data.value!
    Object.assign(item, known.item)
    // Some replies leave the park out, which the opening page knows.
    if (!known.item.parkId) Object.assign(item, park)
    for (const name of ['display', 'cover', 'video'] as const) media[name].show(known.media[name])
    saved = describe()
    loaded.value = true
    return true
  }
  if (id) load()

  async function filesAreStored() {
    for (const medium of Object.values(media)) if (!(await medium.send())) return false
    return true
  }

  /** Gives the service's answer, or nothing where the item isn't complete. */
  async function save(submission: Submission, purpose: 'draft' | 'next' | 'publish') {
    if (!(await filesAreStored())) return
    const problem = purpose === 'draft' ? draftProblem(kind, item) : publishProblem(kind, item, addresses())
    if (problem) return void toast(problem)
    const earlier = item.id ? undefined : await earlierTry.find(submission)
    if (earlier) item.id = earlier.id
    const sent = describe()
    const as = purpose === 'publish' ? 'published' : 'draft'
    const copy = structuredClone(toRaw(item))
    const saving = saveItem(kind, item, addresses(), as)
    // After a lost answer the record may name them.
    const find = earlierTry.follow(saving, () => findSavedItem(kind, copy, as))
    const named = saving.outcome.then(({ accepted, unclear }) => accepted || Boolean(unclear))
    for (const medium of Object.values(media)) medium.keep(named)
    const reply = await submission.send(saving, {
      refused: '没有保存成功，请重试',
      ...(item.id ? { repeatable: true } : { find }),
    })
    // Whatever was written meanwhile isn't saved yet.
    saved = sent
    item.id = reply.id
    return reply
  }

  return {
    item,
    media,
    loaded,
    record: { missing: record.missing, load },
    save,
    isEdited: () => loaded.value && describe() !== saved,
  }
}
