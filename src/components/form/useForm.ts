import { computed, onBeforeUnmount, onMounted, ref } from 'vue'
import { isInDoubt } from '@/common/openTries'
import type { Reply } from '@/common/reply'
import { type Submission, useSubmit } from '@/common/submit'
import { chooseAction, confirm, toast } from '@/platform/dialogs'
import { back, onBackPress, onShow } from '@/platform/navigation'
import { usePage } from '@/platform/navigation/page'
import { topPage } from '@/platform/navigation/pages'
import { useWritten, type Written } from './written'

interface FormSubmission extends Submission {
  /** What stands there is saved, and the person may go on writing. */
  settle(): void
}

interface FormOptions<Fields extends object, Known extends object, Args extends unknown[]> extends Written<
  Fields,
  Known
> {
  /** What is missing or wrong, in words for the person: nothing is sent before. */
  fault?: (...args: Args) => string | false | undefined
  /** How he is told of it. */
  tell?: (fault: string) => unknown
  /**
   * Sends it. `changes` are the fields that he has touched: everything else stays as it is by then, whatever this form has
   * loaded.
   */
  save: (submission: FormSubmission, changes: Partial<Fields>, ...args: Args) => unknown
  /** A guest signs in first, and finds his form as he left it. */
  members?: boolean
  /** What whoever leaves is told, as long as nothing is on its way. "": nothing is lost with what is written here. */
  unsent?: string
  /** Or he may keep it as a draft: what `save` is told, which then leaves by itself. */
  keepDraft?: NoInfer<Args>
}

/**
 * A form, from what it begins with until it is saved. Nobody loses what he has written; what others change meanwhile comes
 * in wherever he hasn't; while it is sent it stands still, and it ends with the first `leave`. `FormPage` shows it.
 */
export function useForm<Fields extends object, Known extends object = Fields, Args extends unknown[] = []>({
  fields,
  load,
  handed = false,
  lasts = false,
  begin,
  uploads = [],
  fault,
  tell = toast,
  save,
  members = false,
  unsent = '还没有提交，离开后填写的内容不会保留',
  keepDraft,
}: FormOptions<Fields, Known, Args>) {
  const page = usePage()
  const { record, isThere, isEdited, contents, changes, settle } = useWritten({
    fields,
    load,
    handed,
    lasts,
    begin,
    uploads,
  })
  /** What has gone out last. */
  let sent = contents()

  const underWay = ref(0)
  const isOver = ref(false)
  const isSending = computed(() => underWay.value > 0 && !isOver.value)
  /** Where it goes on from here, as long as the page hasn't: no way leads back into what is out. */
  let wayOn: (() => unknown) | undefined
  // Whoever was elsewhere meanwhile doesn't come back to it as if it was never sent.
  onShow(() => {
    isOver.value = false
    wayOn?.()
  })

  let isLeft = false
  /** What was uploaded for nothing goes, once nothing is on its way any more that may name it. */
  const discardFiles = () => isLeft && !underWay.value && uploads.forEach((each) => each.discard())

  /** Whatever else can be done with the thing, as deleting it: the form stands still for that too. */
  function useStep<Args extends unknown[]>(action: (submission: Submission, ...args: Args) => unknown) {
    return useSubmit(
      async (submission, ...args: Args) => {
        const leave: Submission['leave'] = (step, delay) => {
          settle()
          isOver.value = true
          wayOn = () => {
            wayOn = undefined
            step()
          }
          return submission.leave(() => wayOn?.(), delay)
        }
        underWay.value++
        try {
          await action({ ...submission, leave }, ...args)
        } finally {
          underWay.value--
          discardFiles()
        }
      },
      { members },
    )
  }

  const submit = useStep(async (submission, ...args: Args) => {
    const problem = fault?.(...args)
    if (problem) return void tell(problem)
    let isWhole = true
    for (const each of uploads) isWhole = (await each.send()) && isWhole
    if (!isWhole) return
    const content = contents()
    /** The files belong to what is sent now. */
    const withFiles =
      <Answer>(request: () => Reply<Answer>) =>
      () => {
        sent = content
        const reply = request()
        for (const each of uploads) each.keep(reply)
        return reply
      }
    try {
      await save(
        {
          ...submission,
          settle,
          send: (request, sending) => submission.send(withFiles(request), sending),
          sendOnce(request, { adopt, ...creating }) {
            const adoptSent =
              adopt &&
              ((found: Parameters<typeof adopt>[0]) => {
                settle(sent)
                adopt(found)
              })
            return submission.sendOnce(withFiles(request), { content, ...creating, adopt: adoptSent })
          },
        },
        changes(),
        ...args,
      )
    } catch (problem) {
      // Another phone may have been first.
      if (lasts) record.load()
      throw problem
    }
  })

  /** Tells whether he leaves what isn't saved. */
  async function askToLeave() {
    if (isInDoubt(page)) {
      const content = '刚才提交的还没有收到结果，离开后它仍可能成功'
      const wasSending = isSending.value
      const stands = () => isSending.value === wasSending
      return confirm({ content, cancelText: '继续等待', confirmText: '离开', stands })
    }
    if (!keepDraft) return confirm({ content: unsent, cancelText: '继续填写', confirmText: '离开' })
    const choice = await chooseAction(['存进草稿箱再离开', '不保存，直接离开'])
    if (choice === 0) submit(...keepDraft)
    return choice === 1
  }

  const isAtStake = () => isEdited() && (isInDoubt(page) || unsent !== '')

  async function leave() {
    if (wayOn) return wayOn()
    if (isAtStake() && !(await askToLeave())) return
    // It may have been sent while he was thinking, and the page have gone on.
    if (topPage() !== page) return
    back()
    isLeft = true
    discardFiles()
  }

  onBackPress(() => {
    leave()
    return true
  })
  const holdBack = (event: BeforeUnloadEvent) => isAtStake() && event.preventDefault()
  onMounted(() => addEventListener('beforeunload', holdBack))
  onBeforeUnmount(() => removeEventListener('beforeunload', holdBack))

  return {
    record,
    isThere,
    /** It is being sent. */
    isSending,
    /** Nothing on it can be changed: it is being sent, or has been. */
    isFixed: computed(() => underWay.value > 0 || isOver.value),
    submit,
    useStep,
    leave,
    isEdited,
    settle,
  }
}

export type Form = Pick<ReturnType<typeof useForm>, 'record' | 'isThere' | 'isSending' | 'isFixed' | 'leave'> & {
  submit: () => unknown
}
