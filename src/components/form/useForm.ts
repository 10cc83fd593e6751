import { computed, onBeforeUnmount, ref } from 'vue'
import { submissions, whenCounted } from '@/common/changes'
import { isInDoubt } from '@/common/openTries'
import { forItsWriter } from '@/common/person'
import type { Reply } from '@/common/reply'
import { leadsBack, type Submission, useSubmit } from '@/common/submit'
import { askBeforeReload } from '@/platform/apps'
import { chooseAction, confirm, notices, say, toast } from '@/platform/dialogs'
import { back, onBackPress, onShow } from '@/platform/navigation'
import { usePage } from '@/platform/navigation/page'
import { closeSent, topPage } from '@/platform/navigation/pages'
import { useWritten, type Written } from './written'

interface FormSubmission extends Submission {
  /** What stands there is saved, and the person may go on writing. */
  settle(): void
  /** Nothing was written or added since it last went out, perhaps with a lost answer. */
  isAsSent(): boolean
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
  signedIn?: boolean
  /** A code, a password, a tap or two: it goes with the page, and nobody misses it. */
  light?: boolean
  /** Where the page's address doesn't tell what it is about: whether that is what somebody who opens it means now. */
  isMeant?: () => boolean
  /** Whoever leaves may keep it as a draft of the service: what `save` is told, which then leaves by itself. */
  keepDraft?: NoInfer<Args>
}

/**
 * A form, from what it begins with until it is saved. What somebody has written waits on its page, though he leaves that,
 * until the service has it or he throws it away; what others change meanwhile comes in wherever he hasn't written. While it
 * is sent it stands still, and it ends with the first `leave`. `FormPage` shows it.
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
  signedIn = false,
  light = false,
  isMeant = () => true,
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
  const atFirst = sent.fields
  // Whoever was elsewhere meanwhile doesn't come back to it as if it was never sent.
  onShow(() => {
    // Nor does a code or a password stand there that has done its work.
    if (light && isOver.value && !wayOn) Object.assign(fields, atFirst)
    isOver.value = false
    wayOn?.()
  })
  // What other pages and phones change comes in, also what was still on its way when the page was opened.
  if (load) whenCounted(submissions, () => wayOn || record.load(), { everyShow: true, ahead: true })

  const isOwn = forItsWriter()
  page.unsent = () => {
    if (light || !isOwn() || !isEdited()) return
    return isSending.value || !isMeant() ? 'apart' : 'ready'
  }

  /** Whatever else can be done with the thing, as deleting it: the form stands still for that too. */
  function useStep<Args extends unknown[]>(action: (submission: Submission, ...args: Args) => unknown) {
    return useSubmit(
      async (submission, ...args: Args) => {
        const leave: Submission['leave'] = (step, delay) => {
          settle()
          isOver.value = true
          closeSent()
          wayOn = () => {
            wayOn = undefined
            step()
          }
          return submission.leave(() => wayOn?.(), delay, leadsBack(step))
        }
        underWay.value++
        try {
          await action({ ...submission, leave }, ...args)
        } finally {
          underWay.value--
          closeSent()
        }
      },
      { signedIn },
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
          isAsSent: () => JSON.stringify(contents()) === JSON.stringify(sent),
          leave(step, delay) {
            // Whoever sees the page below finds it there.
            if (step === back && !notices.toast) say('已保存')
            return submission.leave(step, delay)
          },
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

  const unheard = '刚才提交的还没有收到结果'

  /** Whether he leaves what goes on without him. */
  function askToGo() {
    const wasSending = isSending.value
    const stands = () => isSending.value === wasSending
    const content = `${unheard}，离开后它仍可能成功${light ? '' : '。没有成功的话，填写的内容会留着'}`
    return confirm({ content, cancelText: '继续等待', confirmText: '离开', stands })
  }

  /** What becomes of what he has written, if he leaves. */
  async function askToLeave() {
    if (isSending.value || light) return (await askToGo()) && 'keep'
    const isUnheard = isInDoubt(page)
    const draft = !isUnheard && keepDraft
    const labels = [draft ? '存进草稿箱再离开' : '保留内容，下次继续', '不保留，直接离开']
    const choice = await chooseAction(labels, isUnheard ? `${unheard}，它仍可能成功` : '还没有提交')
    if (choice === 0 && draft) return void submit(...draft)
    return choice !== undefined && (['keep', 'throw away'] as const)[choice]
  }

  const isAtStake = () => isEdited() && (isInDoubt(page) || !light)

  async function leave() {
    if (wayOn) return wayOn()
    const end = isAtStake() ? await askToLeave() : 'keep'
    // It may have been sent while he was thinking, and the page have gone on.
    if (!end || topPage() !== page) return
    if (end === 'throw away') {
      page.unsent = undefined
      uploads.forEach((each) => each.discard())
    }
    back()
  }

  onBackPress(() => {
    leave()
    return true
  })
  onBeforeUnmount(askBeforeReload(isAtStake))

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
    /** What has gone out last; until then, what the form began with. */
    getSent: () => sent.fields,
  }
}

export type Form = Pick<ReturnType<typeof useForm>, 'record' | 'isThere' | 'isSending' | 'isFixed' | 'leave'> & {
  submit: () => unknown
}
