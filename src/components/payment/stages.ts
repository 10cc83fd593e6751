import { purchaseKind, type PurchaseName } from '@/api/payments'
import type { Id } from '@/common/id'

/**
 * Where a purchase stands. It may outlive the app there, and end well all the same.
 *
 *     waiting    nothing is under way
 *     ordering   something was sent that may come about, and no payment sheet has opened yet
 *     paying     a payment sheet has opened, and nobody has heard how it ended
 *     paid       its buyer knows
 */
export interface Stage {
  name: 'waiting' | 'ordering' | 'paying' | 'paid'
  /** The order that is being paid. As soon as it is known, the service tells by it how the purchase stands. */
  order?: Id
  /** Until then, and for all but orders: what its list had before the last try, as far as the service has told. */
  before?: Id[]
  /** There was an end, but nobody has heard which. */
  isLost?: boolean
}

interface Staged {
  kind: PurchaseName
  stage: Stage
}

/** All that happens to a purchase, and the stage that it is in from then on. */
const steps = {
  /** Nothing has gone out for it, or that has come to nothing. */
  begun: (): Stage => ({ name: 'waiting' }),
  /** Where money always goes by a payment sheet, nothing comes about before that. */
  sent: ({ kind }: Staged, { order, before }: Partial<Stage>): Stage => ({
    name: purchaseKind(kind).needsSheet ? 'waiting' : 'ordering',
    order,
    before,
  }),
  opened: ({ stage }: Staged): Stage => ({ ...stage, name: 'paying' }),
  lost: ({ stage }: Staged): Stage => ({ ...stage, isLost: true }),
  /** For all that anybody knows. What is no order may turn up in its log all the same, where that is told. */
  unpaid: ({ kind, stage: { before } }: Staged): Stage =>
    purchaseKind(kind).order ? { name: 'waiting' } : { name: 'waiting', before, isLost: !before },
  paid: (): Stage => ({ name: 'paid' }),
}

export type Step = keyof typeof steps

export const isPaid = ({ stage }: Pick<Staged, 'stage'>) => stage.name === 'paid'

/**
 * Every stage is written by this. `tried`: the purchase as whoever reports the step knows it; `now`: as it is known by now.
 * What is paid stays paid, whatever is still heard of an earlier try.
 */
export const stageAfter = (step: Step, tried: Staged, now: Staged, known: Partial<Stage> = {}) =>
  isPaid(now) ? now.stage : steps[step](tried, known)

/** Nobody knows how the last try has ended. */
export const isInDoubt = ({ stage }: Pick<Staged, 'stage'>) => stage.name === 'ordering' || stage.name === 'paying'

/** It has ended, and nobody has heard how. */
export const isLost = (tried: Pick<Staged, 'stage'>) => isInDoubt(tried) && Boolean(tried.stage.isLost)
