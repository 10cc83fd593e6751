import { computed, ref } from 'vue'
import { type Cents, yuan } from '@/rules/money'
import { bonusFor, topUps } from '@/rules/topUps'

/** In yuan, as somebody would type them. */
export const presets = [500, 1000, 5000] as const

/** Why an amount of one's own choice can't be stored; nothing where it can. */
export function refusalOf(typed: string) {
  const amount = Number(typed)
  if (Number.isNaN(amount)) return '请填数字，比如500'
  if (!(amount >= 1) || amount % topUps.step) return `必须为${topUps.step}的倍数`
  if (amount < topUps.from) return `必须储值${topUps.from}以上`
  if (amount > topUps.to) return `一次最多储值${topUps.to}`
}

/**
 * The amount that is stored, and the field in which one is typed. The exchange of commission types into the same field; only
 * a confirmed amount counts for storing.
 */
export function useAmounts() {
  const typed = ref<string | number>('')
  const preset = ref<number>(presets[0])
  /** As the person has typed it, while that is chosen. */
  const own = ref('')
  const inForce = computed(() => own.value || preset.value)

  function choose(price: number) {
    preset.value = price
    own.value = ''
  }

  /** Gives the reason why not. */
  function confirm() {
    const text = String(typed.value)
    const refusal = refusalOf(text)
    if (!refusal) own.value = text
    return refusal
  }

  /** Whoever closes the field without confirming finds there what is in force. */
  const putBack = () => void (typed.value = String(inForce.value))

  return { typed, preset, own, inForce, choose, confirm, putBack }
}

/** What storing an amount brings. Each has a card that explains it, in this order. */
export const bonuses = ['储值金', '粮票', '送积分', '免单券', '服务券'] as const
export type BonusName = (typeof bonuses)[number]

export interface Bonus {
  name: BonusName
  value: string
  /** An invitation makes more of it. */
  sparkles?: boolean
}

/** `isInvited`: he has typed the code of an invitation; `isPromoted`: a promotion has brought him. */
export function bonusesOf(
  amount: Cents,
  { isInvited, isPromoted }: { isInvited: boolean; isPromoted: boolean },
): Bonus[] {
  const short = { short: true }
  const { stamps, points, coupon, factor } = bonusFor(amount, { isDoubled: isInvited || isPromoted })
  return [
    { name: '储值金', value: yuan(amount, short) },
    { name: '粮票', value: String(stamps) },
    { name: '送积分', value: String(points) },
    ...(isInvited ? [] : [{ name: '免单券' as const, value: yuan(coupon, short) }]),
    { name: '服务券', value: `${factor * 10}折`, sparkles: isInvited },
  ]
}
