import { ability } from './ability'
import { confirm } from './dialogs'
import { fileAt } from './files'
import { ask } from './sheets/sheet'

export type ShareTarget = 'chat' | 'moments' | 'weibo' | 'qq'

/** A web link with its card, or a picture of this phone alone. */
export type Shared =
  | { link: string; title: string; summary?: string; picture?: string }
  | { link?: undefined; title?: string; picture: string }

/** True when the phone has handed it over. */
export const share = ability(async (target: ShareTarget, shared: Shared): Promise<boolean> => {
  if (!shared.link && !shared.picture) return false
  const data: ShareData =
    shared.link === undefined
      ? { title: shared.title, files: [fileAt(shared.picture)] }
      : { title: shared.title, text: shared.summary, url: shared.link }
  if (!navigator.canShare?.(data)) {
    await ask(() => import('@/platform/sheets/SystemShareSheet.vue'), { target, shared })
    return false
  }
  return handToPhone(data, '分享')
})

/**
 * Opens the phone's own sheet and tells whether the person has done something there. Phones allow that only soon after a
 * tap. To draw a picture may take longer: then another tap is asked for, on `what` is to be done.
 */
export async function handToPhone(data: ShareData, what: string) {
  let end = await openSystemSheet(data)
  if (end === 'too late') {
    const tryAgain = async () => {
      end = await openSystemSheet(data)
      return true
    }
    await confirm({ content: `图片准备好了，现在可以${what}`, confirmText: what, action: tryAgain })
  }
  return end === 'done'
}

async function openSystemSheet(data: ShareData) {
  try {
    await navigator.share(data)
    return 'done'
  } catch (problem) {
    return (problem as DOMException).name === 'NotAllowedError' ? 'too late' : 'cancelled'
  }
}
