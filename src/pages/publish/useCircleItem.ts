import { reactive } from 'vue'
import {
  changeItem,
  type CircleItem,
  getWrittenItem,
  newItem,
  type Purpose,
  type SavedItem,
  saveItem,
  traces,
  type WritingKind,
} from '@/api/writing'
import type { Submission } from '@/common/submit'
import { useForm } from '@/components/form/useForm'
import { toast } from '@/platform/dialogs'
import { back } from '@/platform/navigation'
import { draftProblem, publishProblem } from './circleItem'
import { useMedium } from './medium'
import { useTextPictures } from './textPictures'

interface Beginning {
  id?: number
  /** It is a draft of its author. */
  isDraft: boolean
  park: Pick<CircleItem, 'parkId' | 'parkName'>
  /** Where a published item, or the first step of an atlas entry, leads to. */
  goOn: (saved: SavedItem, purpose: Purpose, leave: Submission['leave']) => unknown
}

/** What is done with an item. 'leave': it is kept as a draft, and the editor left. */
type Way = Purpose | 'leave'

/** The item being written, and what the service holds of it. */
export function useCircleItem(kind: WritingKind, { id, isDraft, park, goOn }: Beginning) {
  const media = { display: useMedium('picture'), cover: useMedium('picture'), video: useMedium('video') }
  const { display, cover, video } = media
  const item = reactive({
    ...newItem(),
    ...park,
    display: display.address,
    cover: cover.address,
    video: video.address,
  })

  /** What is published stays, whatever becomes of the draft that the first save makes beside it. */
  const published = isDraft ? undefined : id

  function adopt(saved: SavedItem) {
    id = saved.id ?? id
    isDraft = saved.isDraft
  }

  const form = useForm({
    fields: item,
    load: () => (id ? getWrittenItem(id, kind) : undefined),
    handed: !id,
    // The display picture's file stays, whoever leaves.
    uploads: [cover, video, { ...display, discard() {} }, useTextPictures()],
    fault: (way: Way) => (way === 'draft' || way === 'leave' ? draftProblem : publishProblem)(kind, item),
    tell: (problem) => toast(problem, { duration: problem.startsWith('正文') ? 2000 : 1500 }),
    async save({ send, sendOnce, leave, settle }, changes, way: Way) {
      const purpose = way === 'leave' ? 'draft' : way
      const request = () =>
        id ? changeItem({ id, kind, item, changes, purpose, isDraft }) : saveItem(kind, item, purpose)
      const sending = { refused: '没有保存成功，请重试', shownFor: 1000, thing: `item ${id}` }
      const isOut = purpose === 'publish'
      const creating = { ...sending, content: [item, isOut], adopt, ...traces.item(kind, item) }
      const saved = await sendOnce(request, { id: isDraft || isOut ? id : undefined, ...creating })
      adopt(saved)
      if (purpose === 'draft') {
        settle()
        toast('保存成功')
        if (way === 'leave') await leave(back, 2000)
        return
      }
      // The next step of an entry needs to know what the lost answer would have told.
      const isComplete = isOut || saved.assistCircleId !== undefined
      await goOn(isComplete ? saved : await send(request, sending), purpose, leave)
    },
    signedIn: true,
    keepDraft: ['leave'],
  })

  return {
    item,
    media,
    form,
    published,
    /** The draft has gone on without this editor: what is written here belongs to what it was opened with. */
    beginAnew() {
      id = published
      isDraft = false
    },
    getId: () => id,
  }
}
