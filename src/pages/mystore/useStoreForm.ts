import { computed, reactive, watch } from 'vue'
import type { Medium } from '@/api/content'
import {
  changeStore,
  getFormLabels,
  getHospitalExtras,
  getStoreCategories,
  getStoredStore,
  sendStore,
  type StoredStore,
  type StoreForm,
  tracesOfStore,
} from '@/api/storeForms'
import { events } from '@/common/events'
import type { Id } from '@/common/id'
import { useRecord } from '@/common/record'
import { readAs, unanswered } from '@/common/reply'
import { storage } from '@/common/storage'
import { useForm } from '@/components/form/useForm'
import { usePageNotices } from '@/components/ui/pageNotices'
import { useUploads } from '@/components/upload/uploads'
import { back } from '@/platform/navigation'
import { draftOf, formOf, isStoreComplete, newDraft, type Use } from './storeForm'

const mediaOf = (...urls: string[]) => urls.filter(Boolean).map((url): Medium => ({ kind: 'picture', url }))

/** What the form shows of a store. */
const fieldsOf = (store: StoredStore) => ({
  ...draftOf(store),
  photos: mediaOf(...store.photos),
  cover: mediaOf(store.cover),
  licence: mediaOf(store.licence),
})

/** A store form while it is filled in: an empty one, or one that begins with what is known about a store. */
export function useStoreForm(use: Use, { storeId, isMerchant }: { storeId?: Id; isMerchant?: boolean } = {}) {
  const photos = useUploads({ atOnce: true })
  // The second place is for the picture that takes the place of the first.
  const cover = useUploads({ max: 2, perPick: 1, atOnce: true })
  const licence = useUploads({ max: 2, perPick: 1, atOnce: true })
  const notices = usePageNotices()

  const draft = reactive({
    ...newDraft(),
    photos: photos.media,
    cover: cover.media,
    licence: licence.media,
    /** The merchant agreement was accepted from here. */
    agreed: false,
    /** What somebody has found wrong, in the order of his taps. */
    faults: [] as string[],
  })
  events.on('merchantAgreed', () => (draft.agreed = true))

  const labels = useRecord(getFormLabels)
  const categories = useRecord(getStoreCategories)
  const hospitalExtras = useRecord(getHospitalExtras)
  watch(() => draft.categories, labels.load, { immediate: true })
  categories.load()
  hospitalExtras.load()
  /** What a category brings is there with it, and moves nothing later on. */
  const isAwaited = computed(() =>
    [categories, labels, hospitalExtras].some(({ data, missing }) => !data.value && !missing.value),
  )

  function writeForm(written: typeof draft, of?: StoredStore): StoreForm {
    const { photos, cover, licence, agreed, faults, ...store } = written
    const lastOf = (media: Medium[]) => media.at(-1)?.url ?? ''
    const pictures = { cover: lastOf(cover), photos: photos.map(({ url }) => url) }
    const form = formOf(store, pictures, labels.data.value ?? new Map(), use, of)
    return use === 'report' ? { ...form, faults } : { ...form, merchant: { licence: lastOf(licence), agreed } }
  }

  function fault() {
    const isReady = isStoreComplete(draft, draft.photos, use) && (use !== 'report' || draft.faults.length)
    if (!isReady) return '请填写完整信息'
    return use === 'add' && isMerchant && !draft.licence.length && '商家请提交营业执照相片'
  }

  const form = useForm({
    fields: draft,
    load:
      use === 'add'
        ? undefined
        : () => readAs(storeId ? getStoredStore(storeId) : unanswered, (store) => ({ ...fieldsOf(store), store })),
    uploads: [photos, cover, licence],
    isMeant: () => use !== 'report' || storage.get('shopID') === storeId,
    fault,
    tell: notices.tell,
    async save({ send, sendOnce, leave }, changes) {
      // A refusal may explain how opening hours are written: that takes a while to read.
      const sending = { refused: '没有提交成功，请重试', shownFor: 4000 }
      const written = writeForm(draft)
      const change = (newest: StoredStore) => writeForm({ ...draft, ...fieldsOf(newest), ...changes }, newest)
      const isPlaceKnown = await (use === 'add'
        ? sendOnce(() => sendStore(written), { ...sending, ...tracesOfStore(written) })
        : send(() => changeStore(storeId!, change), { ...sending, thing: `store ${storeId}` }))
      if (!isPlaceKnown) return notices.tell('请填写正确位置', 1500)
      notices.tell('已成功提交')
      await leave(back, 1500)
    },
    signedIn: use !== 'report',
  })

  /** A store comes together with what its own categories bring. */
  const isThere = computed<boolean>((was) => was || (form.isThere.value && (use === 'add' || !isAwaited.value)))

  return {
    use,
    isMerchant,
    draft,
    form: { ...form, isThere },
    labels,
    categories,
    hospitalExtras,
    isAwaited,
    photos,
    cover,
    licence,
    notices,
  }
}

export type StoreFormState = ReturnType<typeof useStoreForm>
