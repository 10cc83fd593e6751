import { type CartLine, getWholeCart } from '@/api/cart'
import type { Picked } from '@/api/goods'
import { noteStale } from '@/api/memory'
import { isSameId } from '@/common/id'
import type { Reply } from '@/common/reply'
import type { Submission } from '@/common/submit'

const piecesOf = (unit: number, cart: CartLine[]) =>
  cart.reduce((sum, { unitId, count }) => (isSameId(unitId, unit) ? sum + count : sum), 0)

/**
 * Puts goods into the cart, where they join a line of theirs or get a new one: there are more of them than before.
 * `before`: the cart, where it was asked for ahead. The person then waits for one answer after his tap, not for two.
 */
export async function putInCart(
  { sendOnce }: Submission,
  picked: Picked[],
  request: () => Reply<unknown>,
  before?: Reply<CartLine[]>,
) {
  function look() {
    const cart = before ?? getWholeCart()
    before = undefined
    return cart
  }
  await sendOnce(request, {
    refused: '没有加入成功，请重试',
    content: picked,
    look,
    find: (before, now) => picked.some(({ unitId }) => piecesOf(unitId, now) > piecesOf(unitId, before)) || undefined,
  })
  noteStale('cart')
}
