/*
 * Builds the form for the reader's own facts, from loading the account to sending the changes and
 * leaving.
 */
import { changeProfile, getAccount, type OwnFacts } from '@/api/people'
import { useForm } from '@/components/form/useForm'
import { toast } from '@/platform/dialogs'
import { back } from '@/platform/navigation'

/** The reader edits these facts about himself. */
export const useOwnProfile = <Fields extends Partial<OwnFacts>>(fields: Fields, fault?: () => string | false) =>
  useForm({
    fields,
    load: () => getAccount(),
    fault,
    tell: (text) => toast(text, { duration: 1000 }),
    async save({ send, leave }, changes) {
      // Awaited first, so an error thrown here skips both the message of success and the way back.
      await send(() => changeProfile(changes), { refused: '修改失败', thing: 'profile' })
      toast('保存成功', { duration: 1000 })
      await leave(back, 1500)
    },
  })
