import { type Component, createApp, h, shallowRef, Transition } from 'vue'
import { topPage } from '../navigation/pages'
import { toast } from '../notices'
import './sheet.css'

type Loader = () => Promise<{ default: Component }>

export interface OpenSheet<Answer> {
  /** What the sheet has sent with `answer`; nothing when it was closed. */
  answer: Promise<Answer | undefined>
  close(): void
}

/**
 * Lays a sheet over the app. It stays after an answer, until it is closed here or by the person. It belongs to the page that
 * was on top when it was asked for: where its code comes later than the next page, it doesn't open at all.
 */
export function showOver<Answer>(load: Loader, props: object = {}, page = topPage()): OpenSheet<Answer> {
  const sheet = shallowRef<Component>()
  const phone = document.querySelector('.phone')
  let isClosed = false
  let settle: (answer?: Answer) => void
  const answer = new Promise<Answer | undefined>((resolve) => (settle = resolve))

  function close() {
    isClosed = true
    settle()
    sheet.value = undefined
    page?.handlers.backPress.delete(closeOnBack)
  }

  /** Its code hasn't arrived. */
  function lose() {
    if (topPage() === page) toast('网络出错，请重试')
    close()
  }

  function closeOnBack() {
    close()
    return true
  }

  function answered(value?: Answer) {
    if (value === undefined) close()
    else settle(value)
  }

  const overlay = createApp(() =>
    h(Transition, { name: 'sheet', appear: true, onAfterLeave: remove }, () =>
      sheet.value ? h(sheet.value, { ...props, onAnswer: answered }) : undefined,
    ),
  )
  const place = document.createElement('div')
  function remove() {
    overlay.unmount()
    place.remove()
  }

  load().then((module) => {
    // An answer may also come after the app has gone.
    if (isClosed || !phone || topPage() !== page) return close()
    phone.append(place)
    sheet.value = module.default
    page?.handlers.backPress.add(closeOnBack)
    overlay.mount(place)
  }, lose)
  return { answer, close }
}

/** Asks with a sheet that goes once it has its answer. */
export async function ask<Answer>(load: Loader, props: object = {}, page = topPage()) {
  const sheet = showOver<Answer>(load, props, page)
  const answer = await sheet.answer
  sheet.close()
  return answer
}
