import { ref } from 'vue'
import { getAccount, type Profile, saveProfile } from '@/api/people'
import { readAs } from '@/common/readAs'
import { useSubmit } from '@/common/submit'
import { toast } from '@/platform/dialogs'
import { back } from '@/platform/navigation'

const edited = ['name', 'gender', 'des', 'birthday', 'city'] as const

/** The reader's own record while he edits it. Nothing can be saved before it is there. */
export function useOwnProfile() {
  const person = ref<Profile>()
  const missing = ref(false)

  /** Loads the record; once there is one, `merge` takes from a newer one what it wants. */
  async function load(merge?: (fresh: Profile) => void) {
    const reply = getAccount()
    missing.value = false
    reply.then(
      (fresh) => {
        if (!person.value) person.value = fresh
        else merge?.(fresh)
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
    toast('保存成功', { duration: 1000 })
    await leave(back, 1500)
  })

  return { person, missing, load, save }
}
