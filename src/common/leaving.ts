import { onMounted, onBeforeUnmount } from 'vue'
import { confirm, toast } from '@/platform/dialogs'
import { back, onBackPress } from '@/platform/navigation'
import { usePage } from '@/platform/navigation/page'
import { type Page, topPage } from '@/platform/navigation/pages'
import { isInDoubt } from './openTries'

/**
 * Nobody loses what he wrote: the back key takes the page's own way out, which asks, and the browser asks before it
 * reloads or closes the app.
 */
export function useLeaving(isEdited: () => boolean, leave: () => unknown) {
  onBackPress(() => {
    leave()
    return true
  })
  const ask = (event: BeforeUnloadEvent) => isEdited() && event.preventDefault()
  onMounted(() => addEventListener('beforeunload', ask))
  onBeforeUnmount(() => removeEventListener('beforeunload', ask))
}

/** Asks whether to leave what is written on a page. `unsent` says what is lost as long as nothing has gone out. */
export function askToLeave(page: Page, unsent: string, stay = '取消') {
  const content = isInDoubt(page) ? '刚才提交的还没有收到结果，离开后它仍可能成功' : unsent
  return confirm({ content, confirmText: '离开', cancelText: stay })
}

/** Tells whether something was written that isn't saved. `content` gives all that counts as written. */
export function trackEdits(content: () => unknown) {
  const describe = () => JSON.stringify(content())
  let saved = describe()
  let sent = saved
  return {
    describe,
    isEdited: () => describe() !== saved,
    /** What stands there now needs no saving. */
    settle: () => void (saved = describe()),
    /** This goes out. What is written from then on isn't saved with it. */
    noteSent: (written: string) => void (sent = written),
    /** The service holds what has gone out last. */
    noteStored: () => void (saved = sent),
  }
}

/** A form that isn't lost by a wrong tap. */
export function useUnsaved(content: () => unknown) {
  const page = usePage()
  const { isEdited, settle } = trackEdits(content)

  async function leave() {
    if (isEdited() && !(await askToLeave(page, '还没有提交，离开后填写的内容不会保留', '继续填写'))) return
    // It may have been sent while he was thinking, and the page have gone on.
    if (topPage() === page) back()
  }
  useLeaving(isEdited, leave)

  return { leave, settle }
}

/** The way on from a text that has been saved. Whoever has written on meanwhile stays, and saves that too. */
export const unlessEdited = (isEdited: () => boolean, step: () => unknown) => () =>
  isEdited() ? toast('后来的改动还没有保存，请再提交一次', { duration: 3000 }) : step()
