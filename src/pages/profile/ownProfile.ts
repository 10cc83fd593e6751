import { ref, watch } from 'vue'
import { getAccount, type Profile, saveProfile } from '@/api/people'
import { useUnsaved } from '@/common/leaving'
import { useRecord } from '@/common/record'
import { useSubmit } from '@/common/submit'
import { toast } from '@/platform/dialogs'
import { back } from '@/platform/navigation'

/**
 * The reader's own record while he edits these fields of it. What other pages change comes in with each load; what was
 * edited here and not saved stays. Nothing can be saved before the record is there.
 */
export function useOwnProfile(...own: ('name' | 'gender' | 'intro' | 'birthday' | 'city')[]) {
  const { data, missing, load } = useRecord(getAccount)
  const person = ref<Profile>()
  const { leave: close, settle } = useUnsaved(() => own.map((field) => person.value?.[field]))

  watch(
    data,
    (fresh) => {
      if (!fresh) return
      const known = person.value
      const edited = known && Object.fromEntries(own.map((field) => [field, known[field]]))
      person.value = { ...fresh, ...edited }
      if (!edited) settle()
    },
    { flush: 'sync' },
  )

  const save = useSubmit(async ({ send, leave }) => {
    const saved = { ...person.value! }
    await send(() => saveProfile(saved), { refused: '修改失败' })
    settle()
    toast('保存成功', { duration: 1000 })
    await leave(back, 1500)
  })

  return { person, missing, load, save, close }
}
