import { type CartLine, getCart } from '@/api/cart'
import { usePagedList } from '@/common/pagedList'
import { forThisPerson } from '@/common/person'
import { readAs, type Reply } from '@/common/reply'
import { insistOnSaving } from '@/common/unsaved'
import { toast } from '@/platform/dialogs'

/** The lines of a cart as the reader changes them. The service is told of each change; `stored` follows when it has it. */
export function useCartList(stored: () => unknown) {
  /**
   * What the reader has changed in each line: a count or a tick until the service has stored it, a unit as long as he is
   * here. However old an answer is, it takes none of that back.
   */
  const changes = new Map<number, Partial<CartLine>>()
  /** How many pieces the service has of each line. */
  const pieces = new Map<number, number>()
  /** What the service is being told of each line. */
  const telling = new Map<string, () => Reply<unknown>>()
  const isBeingTold = ({ id }: CartLine) => telling.has(`count/${id}`) || telling.has(`tick/${id}`)

  /** Where more were put in, the line shows those, and no unit that was chosen here before. */
  function asLeft(line: CartLine): CartLine {
    if (!isBeingTold(line)) {
      if (line.count > (pieces.get(line.id) ?? Infinity)) changes.delete(line.id)
      pieces.set(line.id, line.count)
    }
    return { ...line, ...changes.get(line.id) }
  }

  const list = usePagedList((page) => readAs(getCart(page), (answer) => ({ ...answer, rows: answer.rows.map(asLeft) })))
  const lines = list.rows

  /** The line as it stands there now: an answer may have replaced the one that was tapped. */
  const current = (line: CartLine) => lines.value.find(({ id }) => id === line.id) ?? line

  function set(line: CartLine, values: Partial<CartLine>) {
    changes.set(line.id, { ...changes.get(line.id), ...values })
    Object.assign(current(line), values)
  }

  let told: Promise<unknown> = Promise.resolve()

  /** The service has stored the line, or won't. The choice of a unit is never told to it. */
  function forget(line: CartLine) {
    if (changes.get(line.id)?.unitId === undefined && !isBeingTold(line)) changes.delete(line.id)
  }

  /** One request at a time, so that quick taps end as the last one says. What wasn't stored doesn't stay on the screen. */
  async function store(line: CartLine, of: 'count' | 'tick', request: () => Reply<unknown>) {
    list.noteChange()
    const what = `${of}/${line.id}`
    if (of === 'count') pieces.set(line.id, current(line).count)
    const isBusy = telling.has(what)
    telling.set(what, request)
    if (isBusy) return
    const isSamePerson = forThisPerson()
    let sent, outcome
    do {
      sent = telling.get(what)!
      outcome = await insistOnSaving(sent)
      if (!isSamePerson()) return
    } while (telling.get(what) !== sent)
    telling.delete(what)
    forget(line)
    list.noteChange()
    if (outcome.end === 'done') return stored()
    toast(outcome.end === 'refused' ? outcome.reason || '刚才的改动没有保存' : '网络出错，刚才的改动没有保存')
    if (!telling.size) list.reload()
  }

  const tell = (...what: Parameters<typeof store>) => void (told = Promise.all([told, store(...what)]))

  return {
    list,
    lines,
    current,
    set,
    tell,
    isTelling: () => telling.size > 0,
    /** Ends once the service has heard of every change. */
    whenTold: () => told,
  }
}
