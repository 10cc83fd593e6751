import { reactive, ref, toRaw, watch } from 'vue'
import {
  type CircleItem,
  getWrittenItem,
  newItem,
  type SavedItem,
  saveItem,
  traces,
  type WritingKind,
} from '@/api/writing'
import { trackEdits } from '@/common/leaving'
import { useRecord } from '@/common/record'
import { type Submission, useSubmit } from '@/common/submit'
import { toast } from '@/platform/dialogs'
import { draftProblem, publishProblem } from './circleItem'
import { useMedium } from './medium'

type Purpose = 'draft' | 'next' | 'publish'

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

  /** The id comes from the service with the first save. */
  const edits = trackEdits(() => [{ ...item, id: 0 }, Object.values(media).map(({ newest }) => newest.value?.address)])

  /**
   * An atlas entry belongs to everybody: whoever improves it makes a draft of his own with the first save, which must
   * happen only once.
   */
  let isOwn = kind !== 'atlas'
  const loaded = ref(!id)
  const record = useRecord(() => getWrittenItem(id!, kind), { inForm: true })

  watch(record.data, (known) => {
    const { item: stored, media: files } = known!
    Object.assign(item, stored)
    // Some replies leave the park out, or its name, which the opening page knows.
    const { parkId, parkName } = stored
    if (!parkId || (!parkName && parkId === park.parkId)) Object.assign(item, park)
    for (const name of ['display', 'cover', 'video'] as const) media[name].show(files[name])
    edits.settle()
    loaded.value = true
  })
  if (id) record.load()

  async function filesAreStored() {
    for (const medium of Object.values(media)) if (!(await medium.send())) return false
    return true
  }

  /** It is out, and nobody has told its id: whatever is written on can't go with it any more. */
  let isClosed = false
  const isEdited = () => loaded.value && !isClosed && edits.isEdited()

  /** Whatever was written meanwhile isn't saved yet. */
  function adopt(stored: SavedItem) {
    item.id = stored.id ?? item.id
    isOwn = true
    edits.noteStored()
  }

  const isPublishing = ref(false)

  /** `done` follows once the service holds the item. */
  const save = useSubmit(
    async (
      { send, sendOnce, leave }: Submission,
      purpose: Purpose,
      done: (stored: SavedItem, leave: Submission['leave']) => unknown,
    ) => {
      isPublishing.value = purpose === 'publish'
      if (!(await filesAreStored())) return
      const problem = purpose === 'draft' ? draftProblem(kind, item) : publishProblem(kind, item, addresses())
      if (problem) return toast(problem, { duration: problem.startsWith('正文') ? 2000 : 1500 })
      const content = edits.describe()
      const [written, files] = [structuredClone(toRaw(item)), addresses()]
      const as = purpose === 'publish' ? 'published' : 'draft'

      function request() {
        edits.noteSent(content)
        const reply = saveItem(kind, { ...written, id: item.id }, files, as)
        for (const medium of Object.values(media)) medium.keep(reply)
        return reply
      }

      const refused = '没有保存成功，请重试'
      const creating = { refused, shownFor: 1000, content: [content, as], adopt, ...traces.item }
      const stored = await sendOnce(request, { id: isOwn ? item.id : undefined, ...creating })
      adopt(stored)
      isClosed = !item.id
      // The next step of an entry needs to know what the lost answer would have told.
      const isComplete = purpose !== 'next' || stored.assistCircleId !== undefined
      await done(isComplete ? stored : await send(request, { refused }), leave)
    },
    { members: true },
  )

  return {
    item,
    media,
    loaded,
    record,
    save,
    isPublishing,
    isEdited,
  }
}
