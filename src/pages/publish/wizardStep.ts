import { reactive } from 'vue'
import { type AtlasStep, changeAtlasTexts, getAtlasTexts, reviewedEntry, type RichText } from '@/api/writing'
import { readHandedOver } from '@/common/handedOver'
import { readAs } from '@/common/reply'
import type { Submission } from '@/common/submit'
import { useForm } from '@/components/form/useForm'
import { confirm, toast } from '@/platform/dialogs'
import { back } from '@/platform/navigation'
import { usePage } from '@/platform/navigation/page'
import { countLetters } from './circleItem'
import { useTextPictures } from './textPictures'

interface StepOptions {
  step: AtlasStep
  partCount: number
  /** Said where a text is too short or too long to go on. */
  misfit: string
  /** Sends the whole entry in. */
  isLast?: boolean
  /** Follows once the service has accepted the texts. */
  goOn: (leave: Submission['leave'], growth: number) => unknown
}

/** An atlas entry's texts of one kind, on their way from the service and back. */
export function useWizardStep({ step, partCount, misfit, isLast = false, goOn }: StepOptions) {
  const { id = '', name = '', label = '', ...query } = usePage().query
  const labels = label.split(',').filter(Boolean)
  const told = readHandedOver<{ assistCircleId: unknown }>(`{"assistCircleId":${query.assistCircleId || null}}`)
  const assistCircleId = told?.assistCircleId ?? null

  /** With their markup. */
  const fields = reactive({ texts: [] as string[] })
  /** As they were written here. */
  const written: RichText[] = []

  /** A text counts with its markup until it is edited here, less its empty lines. */
  function lengthOf(html: string, index: number) {
    const own = written[index]
    return own?.html === html ? countLetters(own.text) : html.replace(/<p><br><\/p>/gi, '').length
  }
  const isBlank = () => !fields.texts.some(lengthOf)
  const fits = () => fields.texts.map(lengthOf).every((length) => !length || (length >= 50 && length <= 2000))

  const form = useForm({
    fields,
    load: () => readAs(getAtlasTexts(id, step), (texts) => ({ texts: texts.slice(0, partCount) })),
    uploads: [useTextPictures()],
    fault: (way: 'draft' | 'leave' | 'on') => way === 'on' && !fits() && misfit,
    async save({ send, sendOnce, leave, settle }, { texts }, way: 'draft' | 'leave' | 'on') {
      const as = isLast && way === 'on' ? 'review' : 'draft'
      const request = () => changeAtlasTexts({ entry: { id, assistCircleId }, step, texts, as })
      const sending = { refused: '没有保存成功，请重试', thing: `item ${id}` }
      const growth =
        as === 'draft'
          ? await send(request, sending)
          : await sendOnce(request, { ...sending, adopt() {}, ...reviewedEntry(id) })
      if (way === 'on') return goOn(leave, growth)
      settle()
      toast('保存成功')
      if (way === 'leave') await leave(back)
    },
    signedIn: true,
    keepDraft: ['leave'],
  })

  async function saveDraft() {
    if (isBlank()) return toast('当前页面并未填写内容')
    if (await confirm({ content: '把它存进草稿箱吗？', confirmText: '存草稿' })) form.submit('draft')
  }

  return {
    name,
    labels,
    fields,
    form,
    isLast,
    write(index: number, text: RichText) {
      written[index] = text
      fields.texts[index] = text.html
    },
    saveDraft,
    /** What the next step needs to know of the entry. */
    entry: { id, name, label, assistCircleId: JSON.stringify(assistCircleId) },
  }
}

export type WizardStep = ReturnType<typeof useWizardStep>
