import { ref, watch } from 'vue'
import { askBeforeReload } from '@/platform/apps'
import { confirm, showLoading } from '@/platform/dialogs'
import { closeSent, livingPages } from '@/platform/navigation/pages'
import { personChanges } from './changes'
import { pause } from './patience'
import { insist, type Reply } from './reply'
import { signOut } from './session'

/** What the person has changed or sent, until the service has taken it, or he has heard that it didn't. */
const unsaved = new Set<Promise<boolean>>()
watch(
  personChanges,
  () => {
    unsaved.clear()
    closeSent()
  },
  { flush: 'sync' },
)

/** Whoever signs out waits for this change. It ends with whether the service has taken it. */
export function untilSaved(change: Promise<boolean>) {
  const saved = change.catch(() => false)
  unsaved.add(saved)
  saved.then(() => unsaved.delete(saved))
}

/** For a change that nobody waits for on the page. */
export function insistOnSaving(change: () => Reply<unknown>) {
  const outcome = insist(change)
  untilSaved(outcome.then(({ end }) => end === 'done'))
  return outcome
}

async function areSaved() {
  let all = true
  while (unsaved.size) all = (await Promise.all(unsaved)).every(Boolean) && all
  return all
}

const unsentElsewhere: (() => string[])[] = []

/** Names what waits elsewhere than on forms: begun, or sent without success. It would be lost with the sign-in. */
export const countUnsent = (list: () => string[]) => void unsentElsewhere.push(list)
askBeforeReload(() => unsentElsewhere.some((list) => list().length > 0))

function listUnsent() {
  const forms = livingPages.filter((page) => page.unsent?.()).map(({ title }) => title)
  return [...new Set([...forms, ...unsentElsewhere.flatMap((list) => list())])].join('、')
}

/** How long somebody waits to be signed out before he is asked, in ms. */
const longestWait = 3000

/** Whether all has been saved, or the person agrees to lose it. The question goes once it is. */
async function waitForSaving() {
  const isSaved = ref(false)
  const end = areSaved().then((all) => (isSaved.value = all))
  const hide = showLoading('正在保存', { mask: true })
  await Promise.race([end, pause(longestWait)])
  hide()
  if (isSaved.value) return 'saved'
  const unsent = listUnsent()
  const content = `刚才提交的还没有成功，现在退出可能会丢失${unsent && `。填写的内容也会一起丢失：${unsent}`}`
  const isAgreed = await confirm({ content, confirmText: '仍要退出', stands: () => !isSaved.value })
  if (isSaved.value) return 'saved'
  return isAgreed ? 'given up' : 'awaited'
}

async function mayLeave() {
  const end = unsaved.size ? await waitForSaving() : 'saved'
  if (end !== 'saved') return end === 'given up'
  const unsent = listUnsent()
  return !unsent || confirm({ content: `还没有提交的内容会随退出丢失：${unsent}`, confirmText: '仍要退出' })
}

async function leave() {
  if (await mayLeave()) signOut()
}

let leaving: Promise<void> | undefined

/** Signs out once the service has taken all that the person has changed. Where it doesn't, or takes long, he decides. */
export const signOutWhenSaved = () => (leaving ??= leave().finally(() => (leaving = undefined)))
