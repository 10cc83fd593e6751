import { ref } from 'vue'
import { getAccount, type Profile, saveProfile } from '@/api/people'
import { useUnsaved } from '@/common/leaving'
import { readAs } from '@/common/readAs'
import { useSubmit } from '@/common/submit'
import { toast } from '@/platform/dialogs'
import { back } from '@/platform/navigation'

const edited = ['name', 'gender', 'des', 'birthday', 'city'] as const

/** The reader's own record while he edits these fields of it. Nothing can be saved before it is there. */
export function useOwnProfile(...own: (typeof edited)[number][]) {
  const person = ref<Profile>()
  const { leave: close, settle } = useUnsaved(() => own.map((field) => person.value?.[field]))
  const missing = ref(false)

  /** Loads the record; once there is one, `merge` takes from a newer one what it wants. */
  async function load(merge?: (fresh: Profile) => void) {
    const reply = getAccount()
    missing.value = false
    reply.then(
      (fresh) => {
        if (person.value) return merge?.(fresh)
        person.value = fresh
        settle()
      },
      () => {},
    )
    const accepted = (await reply.outcome).accepted
    missing.value = !accepted && !person.value
    return accepted
  }

  const save = useSubmit(async ({ send, leave }) => {
    const saved = { ...person.value! }
    const find = () =>
      readAs(getAccount(), (stored) => edited.every((field) => stored[field] === saved[field]) || undefined)
    await send<unknown>(saveProfile(saved), { refused: '修改失败', find })
    settle()
    toast('保存成功', { duration: 1000 })
    await leave(back, 1500)
  })

  return { person, missing, load, save, close }
}
