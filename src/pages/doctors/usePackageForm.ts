import { nextTick, ref, watch } from 'vue'
import { getPackageForm, getPackagesOf, type PackageForm, savePackage } from '@/api/packages'
import { useUnsaved } from '@/common/leaving'
import { useRecord } from '@/common/record'
import { readAs } from '@/common/reply'
import { storage } from '@/common/storage'
import { newIn, useSubmit } from '@/common/submit'
import { usePageNotices } from '@/components/ui/pageNotices'
import { useUploads } from '@/components/upload/uploads'
import { back } from '@/platform/navigation'
import { isPackageComplete, newPackage } from './packageForm'

/**
 * A package while its doctor writes it: an empty one, or the one with this id. `showMissing` leads him to what is still
 * to be filled in.
 */
export function usePackageForm(id: string | undefined, showMissing: () => void) {
  const stored = useRecord(() => getPackageForm(id!), { inForm: true })
  /** Missing until the package to change has arrived. */
  const draft = ref<PackageForm | undefined>(id ? undefined : newPackage())
  const cover = useUploads({ max: 1 })
  const photos = useUploads()
  const notices = usePageNotices()
  /** What is left out is marked from the first try on. */
  const isTried = ref(false)
  const isSending = ref(false)

  const { leave, settle } = useUnsaved(() => [draft.value, cover.shown.value, photos.shown.value])

  watch(stored.data, (known) => {
    if (!known) return
    draft.value = known
    cover.load([known.cover].filter(Boolean))
    photos.load(known.pictures)
    settle()
  })
  if (id) stored.load()

  async function check() {
    if (draft.value && isPackageComplete(draft.value) && cover.files.value.length && photos.files.value.length)
      return true
    isTried.value = true
    notices.tell('请填写完整信息', 2000)
    await nextTick()
    showMissing()
    return false
  }

  /** Every cover that this form has sent. It was uploaded for it alone, and other doctors of the hospital write too. */
  const covers = new Set<string>()
  const getOwnNew = () =>
    readAs(getPackagesOf(storage.get('myStoreId')!), (all) => all.filter(({ picture }) => covers.has(picture)))

  const save = useSubmit(
    async ({ sendOnce, leave }) => {
      if (!(await check())) return
      isSending.value = true
      try {
        if (!(await cover.send()) || !(await photos.send())) return
        const [picture = ''] = cover.pictures.value
        const form = { ...draft.value!, cover: picture, pictures: photos.pictures.value }
        covers.add(form.cover)
        await sendOnce(() => savePackage(form), {
          refused: '没有保存成功，请重试',
          id: form.id,
          content: form,
          adopt: ({ id }) => (draft.value!.id = id),
          ...newIn(getOwnNew),
        })
      } finally {
        isSending.value = false
      }
      settle()
      notices.tell('提交成功', 2000)
      await leave(back, 2000)
    },
    { members: true },
  )

  return { stored, draft, cover, photos, notices, isTried, isSending, leave, save }
}
