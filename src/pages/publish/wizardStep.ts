import { computed, ref, watch } from 'vue'
import { type AtlasStep, getAtlasTexts, reviewedEntry, type RichText, saveAtlasTexts } from '@/api/writing'
import { readHandedOver } from '@/common/handedOver'
import { askToLeave, trackEdits, unlessEdited, useLeaving } from '@/common/leaving'
import { useRecord } from '@/common/record'
import { type Submission, useSubmit } from '@/common/submit'
import { chooseAction, confirm, toast } from '@/platform/dialogs'
import { back } from '@/platform/navigation'
import { usePage } from '@/platform/navigation/page'
import { countLetters } from './circleItem'

interface Part extends RichText {
  isEdited: boolean
}

/** A text counts with its markup until it is edited here, less its empty lines. */
const lengthOf = ({ html, text, isEdited }: Part) =>
  isEdited ? countLetters(text) : html.replace(/<p><br><\/p>/gi, '').length

/** An atlas entry's texts of one kind, on their way from the service and back. */
export function useWizardStep(step: AtlasStep, partCount: number) {
  const page = usePage()
  const { id = '', name = '', label = '', ...query } = page.query
  const labels = label.split(',').filter(Boolean)
  const told = readHandedOver<{ assistCircleId: unknown }>(`{"assistCircleId":${query.assistCircleId || null}}`)
  const assistCircleId = told?.assistCircleId ?? null
  const texts = ref<Part[]>([])
  const loaded = ref(false)
  const edits = trackEdits(() => texts.value.map(({ html }) => html))

  const record = useRecord(() => getAtlasTexts(id, step), { inForm: true })

  watch(record.data, (known) => {
    texts.value = known!.slice(0, partCount).map((html) => ({ html, text: '', isEdited: false }))
    edits.settle()
    loaded.value = true
  })
  record.load()

  const isEdited = () => loaded.value && edits.isEdited()
  const isBlank = () => texts.value.every((part) => !lengthOf(part))
  const fits = () =>
    texts.value.every((part) => {
      const length = lengthOf(part)
      return !length || (length >= 50 && length <= 2000)
    })

  /** `done` follows once the service has accepted the texts. */
  const save = useSubmit(
    async (
      { send, sendOnce, leave }: Submission,
      as: 'draft' | 'review',
      done: (leave: Submission['leave'], growth: number) => unknown,
    ) => {
      const content = edits.describe()
      const htmls = texts.value.map(({ html }) => html)
      const refused = '没有保存成功，请重试'

      function request() {
        edits.noteSent(content)
        return saveAtlasTexts({ id, assistCircleId }, step, htmls, as)
      }

      const growth =
        as === 'draft'
          ? await send(request, { refused })
          : await sendOnce(request, { refused, content, adopt: edits.noteStored, ...reviewedEntry(id) })
      edits.noteStored()
      await done(leave, growth)
    },
    { members: true },
  )

  /** An entry that is out is no longer gone back into. */
  let wayBack: () => unknown = back

  async function leave() {
    if (!isEdited()) return wayBack()
    // It goes on its way, whatever is chosen here.
    if (save.busy.value) {
      if (await askToLeave(page, '还没有发送完，确定离开吗？')) back()
      return
    }
    const choice = await chooseAction(['存进草稿箱再离开', '不保存，直接离开'])
    if (choice === 0) save('draft', (leave) => leave(unlessEdited(isEdited, back)))
    if (choice === 1) back()
  }
  useLeaving(isEdited, leave)

  async function saveDraft() {
    if (isBlank()) return toast('当前页面并未填写内容')
    if (!(await confirm({ content: '把它存进草稿箱吗？', confirmText: '存草稿' }))) return
    save('draft', () => toast('保存成功'))
  }

  return {
    name,
    labels,
    texts,
    loaded,
    record,
    busy: computed(() => save.busy.value),
    write: (index: number, text: RichText) => (texts.value[index] = { ...text, isEdited: true }),
    fits,
    isEdited,
    save,
    saveDraft,
    leave,
    endWith: (end: () => unknown) => (wayBack = end),
    /** What the next step needs to know of the entry. */
    entry: () => ({ id, name, label, assistCircleId: JSON.stringify(assistCircleId) }),
  }
}

export type WizardStep = ReturnType<typeof useWizardStep>
