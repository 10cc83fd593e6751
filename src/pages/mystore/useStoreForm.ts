import { ref, watch } from 'vue'
import { getStoredStore, getTracesOf, sendStore, type StoreForm } from '@/api/storeForms'
import { events } from '@/common/events'
import type { Id } from '@/common/id'
import { useUnsaved } from '@/common/leaving'
import { useRecord } from '@/common/record'
import { newIn, useSubmit } from '@/common/submit'
import { usePageNotices } from '@/components/ui/pageNotices'
import { useUploads } from '@/components/upload/uploads'
import { back } from '@/platform/navigation'
import { draftOf, formOf, isStoreComplete, newDraft, type StoreDraft, type Use } from './storeForm'

/** A store form while it is filled in: an empty one, or one that begins with what is known about a store. */
export function useStoreForm(use: Use, { storeId, isMerchant }: { storeId?: Id; isMerchant?: boolean } = {}) {
  const stored = useRecord(() => getStoredStore(storeId!))
  /** Missing until the store to change has arrived. */
  const draft = ref<StoreDraft | undefined>(use === 'add' ? newDraft() : undefined)
  const photos = useUploads({ atOnce: true })
  // The second place is for the picture that takes the place of the first.
  const cover = useUploads({ max: 2, perPick: 1, atOnce: true })
  const licence = useUploads({ max: 2, perPick: 1, atOnce: true })
  const agreed = ref(false)
  /** What somebody has found wrong, in the order of his taps. */
  const faults = ref<string[]>([])
  const notices = usePageNotices()

  events.on('merchantAgreed', () => (agreed.value = true))

  const pictures = [photos, cover, licence]
  const { leave, settle } = useUnsaved(() => [
    draft.value,
    faults.value,
    agreed.value,
    pictures.map(({ shown }) => shown.value),
  ])

  function begin(store: NonNullable<typeof stored.data.value>) {
    draft.value = draftOf(store)
    photos.load(store.photos)
    cover.load([store.cover].filter(Boolean))
    licence.load([store.licence].filter(Boolean))
    settle()
  }
  watch(stored.data, (store) => store && !draft.value && begin(store))
  if (use !== 'add') stored.load()

  const isReady = () =>
    draft.value && isStoreComplete(draft.value, photos.files.value, use) && (use !== 'report' || faults.value.length)

  function writeForm(): StoreForm {
    const [front] = cover.pictures.value
    const form = formOf(draft.value!, { cover: front ?? '', photos: photos.pictures.value }, use)
    if (use === 'report') return { ...form, of: stored.data.value, faults: faults.value }
    return {
      ...form,
      of: stored.data.value,
      merchant: { licence: licence.pictures.value[0] ?? '', agreed: agreed.value },
    }
  }

  const save = useSubmit(
    async ({ sendOnce, leave }) => {
      if (!isReady()) return notices.tell('请填写完整信息')
      if (use === 'add' && isMerchant && !licence.files.value.length) return notices.tell('商家请提交营业执照相片')
      for (const uploads of pictures) if (!(await uploads.send())) return
      const form = writeForm()
      const isPlaceKnown = await sendOnce(() => sendStore(form), {
        refused: '没有提交成功，请重试',
        content: form,
        // The next change builds on this one.
        adopt: form.of && stored.load,
        ...newIn(
          () => getTracesOf(form),
          () => true,
        ),
      })
      if (!isPlaceKnown) return notices.tell('请填写正确位置', 1500)
      settle()
      notices.tell('已成功提交')
      await leave(back, 1500)
    },
    { members: true },
  )

  return { use, isMerchant, stored, draft, photos, cover, licence, agreed, faults, notices, leave, save }
}

export type StoreFormState = ReturnType<typeof useStoreForm>
