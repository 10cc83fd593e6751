import { ref } from 'vue'
import { later } from '@/common/later'
import { oneAtATime } from '@/common/oneAtATime'
import { keepOwnLook } from '@/common/ownLook'
import { toast } from '@/platform/dialogs'
import { back } from '@/platform/navigation'
import { getAccount, saveProfile, type Profile } from '@/api/people'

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

  const save = oneAtATime(async (step) => {
    const saved = { ...person.value! }
    try {
      await step(saveProfile(saved))
    } catch {
      return toast('修改失败')
    }
    keepOwnLook(saved)
    toast('保存成功', { duration: 1000 })
    await later(1500, back)
  })

  return { person, missing, load, save }
}
