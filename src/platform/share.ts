import { ability } from './ability'
import { send } from './network'
import { ask } from './sheets/sheet'

export type ShareTarget = 'chat' | 'moments' | 'weibo' | 'qq'

/** A web link with its card, or a picture alone. */
export type Shared =
  | { link: string; title: string; summary?: string; picture?: string }
  | { link?: undefined; title?: string; picture: string }

/** True when the phone has handed it over. */
export const share = ability(async (target: ShareTarget, shared: Shared): Promise<boolean> => {
  if (!shared.link && !shared.picture) return false
  try {
    const data = await readShared(shared)
    if (navigator.canShare?.(data)) {
      await navigator.share(data)
      return true
    }
  } catch {
    return false
  }
  await ask(() => import('@/platform/sheets/SystemShareSheet.vue'), { target, shared })
  return false
})

async function readShared(shared: Shared): Promise<ShareData> {
  if (shared.link) return { title: shared.title, text: shared.summary, url: shared.link }
  const content = await (await send(new Request(shared.picture!))).blob()
  const name = `lunoria.${content.type.split('/')[1]}`
  return { title: shared.title, files: [new File([content], name, { type: content.type })] }
}
