import { reactive } from 'vue'
import { draftOf, knownDraft, noteDraft } from '@/api/knownDrafts'
import {
  changeItem,
  type CircleItem,
  findDraft,
  findPublishedItem,
  hasPublished,
  getWrittenItem,
  isWritten,
  type ItemChange,
  newItem,
  type Purpose,
  type SavedItem,
  saveItem,
  traces,
  type WritingKind,
} from '@/api/writing'
import { type Id, isSameId } from '@/common/id'
import { readAs, unlessRefused } from '@/common/reply'
import type { Submission } from '@/common/submit'
import { useForm } from '@/components/form/useForm'
import { toast } from '@/platform/dialogs'
import { back } from '@/platform/navigation'
import { draftProblem, publishProblem } from './circleItem'
import { useMedium } from './medium'
import { useTextPictures } from './textPictures'
import { useWarning } from './useWarning'

interface Beginning {
  id?: Id
  /** It is a draft of its author. */
  isDraft: boolean
  park: Pick<CircleItem, 'parkId' | 'parkName'>
  /** Where a published item, or the first step of an atlas entry, leads to. */
  goOn: (saved: SavedItem, purpose: Purpose, leave: Submission['leave']) => unknown
}

/** What is done with an item. 'leave': it is kept as a draft, and the editor left. */
type Way = Purpose | 'leave'

type Change = Pick<ItemChange, 'changes' | 'purpose' | 'replaced'>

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

  /** What is published already, of which this is a new version. It stays, whatever becomes of the draft beside it. */
  let published: Id | undefined = knownDraft(id)?.of ?? (isDraft ? undefined : id)
  // A reloaded page no longer knows that the draft box has opened it.
  isDraft ||= published !== id
  const warn = useWarning()

  function adopt(saved: SavedItem) {
    if (saved.isDraft && saved.id !== undefined) {
      if (id !== undefined && !isSameId(saved.id, id)) {
        // What it was written on is published, and stays.
        published ??= id
        noteDraft({ id: saved.id, of: published, began: JSON.stringify(form.record.data.value) })
      } else if (!isDraft) {
        published = undefined
        noteDraft({ id: saved.id })
      }
    }
    id = saved.id ?? id
    isDraft = saved.isDraft
  }

  const sending = () => ({ refused: '没有保存成功，请重试', thing: `item ${id}` })

  /** A draft neither takes the place of newer words without a question, nor brings back what was deleted. */
  async function mayPublish({ read }: Submission) {
    const of = published
    if (!isDraft) return true
    if (of === undefined) {
      const isOwn = knownDraft(id) !== undefined || (await read(unlessRefused(hasPublished))) === false
      return isOwn || warn('这篇草稿是在别处开始写的', '它可能会替换已发布的内容，要发布吗？', '发布')
    }
    const told = await read(unlessRefused(() => readAs(findPublishedItem(of, kind), (now) => ({ now }))))
    if (!told) return warn('已发布的内容可能改过', '用它替换现在的内容吗？', '替换')
    const { now } = told
    if (!now) return warn('已发布的那篇已经删除', '要重新发布吗？', '重新发布')
    const isAsWritten = now.title === item.title && now.body.html === item.body.html
    if (isAsWritten || knownDraft(id)?.began === JSON.stringify(now)) return true
    return warn('已发布的内容后来改过', '用它替换现在的内容吗？', '替换')
  }

  /** What is published has one draft: the one that is in the box already, where another is begun here. */
  async function findOtherDraft({ read }: Submission) {
    const other = !isDraft && published !== undefined && draftOf(published)
    return other ? (await read(unlessRefused(() => findDraft(other.id))))?.id : undefined
  }

  /** It was deleted on another phone. Whoever still writes in it keeps it, and decides whether others see it again. */
  async function mayStoreAnew(purpose: Purpose) {
    const news = isDraft ? '这篇草稿已经删除' : '这篇内容已经删除'
    if (purpose !== 'draft' && !(await warn(news, '仍要发布吗？', '发布'))) return false
    id = published = isDraft ? published : undefined
    isDraft = false
    return true
  }

  /** Gives nothing where it was deleted meanwhile, and stays so. */
  async function store(submission: Submission, change: Change): Promise<SavedItem | undefined> {
    const { purpose, replaced } = change
    const isOut = purpose === 'publish'
    let isSent = isWritten(kind, item)
    const onSend = (whole: CircleItem) => void (isSent = isWritten(kind, whole))
    const request = () =>
      id ? changeItem({ ...change, id, kind, item, isDraft, onSend }) : saveItem(kind, item, purpose)
    const saved = await submission.sendOnce(request, {
      ...sending(),
      id: replaced ?? (isDraft || isOut ? id : undefined),
      content: [item, isOut],
      adopt,
      ...traces.item(kind, (row) => isSent(row)),
    })
    if (!saved) return (await mayStoreAnew(purpose)) ? store(submission, { ...change, changes: item }) : undefined
    adopt(saved)
    // The next step of an entry needs to know what the lost answer would have told.
    const isComplete = purpose !== 'next' || saved.assistCircleId !== undefined
    return isComplete ? saved : ((await submission.send(request, sending())) ?? saved)
  }

  const form = useForm({
    fields: item,
    load: () => (id ? getWrittenItem(id, kind) : undefined),
    handed: !id,
    // The display picture's file stays, whoever leaves.
    uploads: [cover, video, { ...display, discard() {} }, useTextPictures()],
    fault: (way: Way) => (way === 'draft' || way === 'leave' ? draftProblem : publishProblem)(kind, item),
    tell: (problem) => toast(problem, { duration: problem.startsWith('正文') ? 2000 : 1500 }),
    async save(submission, changes, way: Way) {
      const purpose = way === 'leave' ? 'draft' : way
      if (purpose === 'publish' && !(await mayPublish(submission))) return
      const replaced = purpose === 'publish' ? undefined : await findOtherDraft(submission)
      if (replaced && !(await warn('草稿箱里已有它的草稿', '用现在写的替换吗？', '替换'))) return
      const saved = await store(submission, { changes, purpose, replaced })
      if (!saved) return
      if (purpose !== 'draft') return goOn(saved, purpose, submission.leave)
      submission.settle()
      toast('保存成功')
      if (way === 'leave') await submission.leave(back, 2000)
    },
    signedIn: true,
    keepDraft: ['leave'],
  })

  return {
    item,
    media,
    form,
    getOriginal: () => published,
    /** The draft has gone on without this editor: what is written here belongs to what it was opened with. */
    beginAnew() {
      id = published
      isDraft = false
    },
    getId: () => id,
  }
}
