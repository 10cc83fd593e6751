/*
 * Joins the fields of a package, its two upload fields and the common handling of forms. The draft
 * holds no copy of the pictures but looks into the upload fields, so both show one state. The
 * draft's id decides at each save between creating and changing.
 */
import { computed, nextTick, reactive, ref } from 'vue'
import { changePackage, getOwnPackages, getPackageForm, savePackage } from '@/api/packages'
import { like, newIn } from '@/common/traces'
import { useForm } from '@/components/form/useForm'
import { usePageNotices } from '@/components/ui/pageNotices'
import { useUploads } from '@/components/upload/uploads'
import { back } from '@/platform/navigation'
import { usePage } from '@/platform/navigation/page'
import { toCents } from '@/rules/money'
import { isPackageComplete, newPackage, priceFault } from './packageForm'

/** A package while its doctor writes it: an empty one, or the one with this id. */
export function usePackageForm(id?: string) {
  const page = usePage()
  const cover = useUploads({ max: 1 })
  const photos = useUploads()
  const notices = usePageNotices()
  /** What is left out is marked from the first try on. */
  const isTried = ref(false)

  const draft = reactive({
    ...newPackage(),
    cover: computed({
      // No cover reads as '', and setting '' empties the upload field, since the filter drops it.
      get: () => cover.pictures.value[0] ?? '',
      set: (picture) => (cover.pictures.value = [picture].filter(Boolean)),
    }),
    pictures: photos.pictures,
  })
  // Counts files, not pictures, because a chosen file may not be uploaded yet.
  const isComplete = () => isPackageComplete(draft) && cover.files.value.length > 0 && photos.files.value.length > 0

  const form = useForm({
    fields: draft,
    load: id ? () => getPackageForm(id) : undefined,
    uploads: [cover, photos],
    fault: () => !isComplete() && (priceFault(draft) || '请填写完整信息'),
    async tell(fault) {
      isTried.value = true
      notices.tell(fault, 2000)
      // The marks appear only after isTried has been rendered; without this wait the query could
      // find none.
      await nextTick()
      page.scroller?.querySelector('[data-missing]')?.scrollIntoView({ block: 'center', behavior: 'smooth' })
    },
    async save({ sendOnce, leave }, changes) {
      await sendOnce(() => (draft.id ? changePackage(draft, changes) : savePackage(draft)), {
        refused: '没有保存成功，请重试',
        id: draft.id,
        thing: 'packages',
        // With the id taken over, another save changes this package instead of creating a second
        // one.
        adopt: (stored) => (draft.id = stored.id),
        ...newIn(getOwnPackages, like({ name: draft.name, price: toCents(draft.price) })),
      })
      notices.tell('提交成功', 2000)
      await leave(back, 2000)
    },
    signedIn: true,
  })

  return { form, draft, cover, photos, notices, isTried }
}
