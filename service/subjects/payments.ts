import { type Cents, money } from '@/rules/money'
import { refuse } from '../common/endpoint.ts'
import { balanceOf, type MovementKind, mustHave, spend } from './purse.ts'
import { kept, keptForEach, type Person, type World } from '../common/world.ts'

export interface Bill {
  title: string
  amount: Cents
  /** Nobody else settles it. */
  payer: number
  /** Refuses what can't be paid any more: asked before a payment sheet opens. `paid` refuses it too. */
  check?: () => void
  /** What the service does once it is paid. */
  paid?: () => void
  isPaid?: boolean
}

/** What people have to pay, or have paid, by the id in its payment information. */
export const billsOf = kept(() => new Map<string, Bill>())

/** Makes the order information that the payment sheets take: `data` for Alipay, the record itself for WeChat Pay. */
export function createPayment(world: World, bill: Bill) {
  const id = `bill-${crypto.randomUUID()}`
  billsOf(world).set(id, bill)
  return {
    data: `out_trade_no=${id}&total_amount=${money(bill.amount)}`,
    package: `prepay_id=${id}`,
    timeStamp: String(Math.floor(Date.now() / 1000)),
    nonceStr: id,
    paySign: 'demo',
  }
}

/**
 * What people buy from their stored value, such as cards and memberships: it pays as far as it goes, WeChat Pay the rest.
 * Gives the reply that the app expects, in which `code` 20 means that nothing is left to pay. `bought` runs once, after
 * the payment, and hears what the balance has paid.
 */
export function payFromBalance(
  world: World,
  me: Person,
  { name, price, kind }: { name: string; price: Cents; kind?: MovementKind },
  bought: (fromBalance: Cents) => void,
) {
  const fromBalance = Math.min(balanceOf(world, me, 'money'), price)
  const check = () => mustHave(world, me, { money: fromBalance })
  function paid() {
    spend(world, me, { money: fromBalance }, name, kind)
    bought(fromBalance)
  }
  const due = price - fromBalance
  if (due) return createPayment(world, { title: name, amount: due, payer: me.id, check, paid })
  paid()
  return { code: 20 }
}

/** What somebody has paid Apple for. */
const applePurchases = keptForEach((): { product: string; mark: string; isReported?: boolean }[] => [])

/** Whether Apple has taken money for the purchase with this mark. */
export const isPaidToApple = (world: World, me: Person, mark: string) =>
  applePurchases(world, me).some((purchase) => purchase.mark === mark)

export const notePurchase = (world: World, me: Person, product: string, mark: string) =>
  void applePurchases(world, me).push({ product, mark })

/** The app reports a purchase: each counts once, and none that was never paid. */
export function takePurchase(world: World, me: Person, product: string) {
  const purchase = applePurchases(world, me).find((each) => each.product === product && !each.isReported)
  if (!purchase) refuse('没有找到这笔付款')
  purchase.isReported = true
}
