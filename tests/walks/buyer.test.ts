/*
 * Generates random buying sessions with fast-check and runs each against an app prepared for it
 * alone. A session is a balance flag and a flat list of steps; `buy` hands the steps one by one to
 * the buyer from `startBuying`, lets him finish, and fails with his story if any faults come back.
 * The test repeats this in seeded rounds until its time is up.
 */
import fc from 'fast-check'
import { expect, test } from 'vitest'
import { closeApp, prepareApp } from '@tests/around'
import { startBuying, type Step } from './buyer'

const open = fc.record({
  do: fc.constant('open' as const),
  what: fc.constantFrom('goods', 'visit', 'booking', 'home booking', 'value', 'cans', 'card'),
  count: fc.constantFrom(1, 2),
})
/**
 * Repeated values are weights: 'cancelled' fills two of seven places among the sheets, and three
 * of five payments lose nothing on the way.
 */
const pay = fc.record({
  do: fc.constant('pay' as const),
  channel: fc.constantFrom('支付宝支付', '微信支付'),
  sheet: fc.constantFrom('paid', 'cancelled', 'cancelled', 'early', 'late', 'unheard', 'unheard, unpaid'),
  lost: fc.constantFrom(undefined, undefined, undefined, 'request', 'answer'),
})
const other = fc.record({
  do: fc.constantFrom(
    'change pet',
    'change day',
    'change place',
    'open own page',
    'pay on second phone',
    'cancel on second phone',
    'move on second phone',
    'rewrite place on second phone',
    'go back',
    'start anew',
  ),
})
const steps = fc.array(fc.oneof({ weight: 3, arbitrary: pay }, { weight: 2, arbitrary: other }), {
  minLength: 1,
  maxLength: 4,
})
const checkouts = fc.array(fc.tuple(open, pay, steps), { minLength: 1, maxLength: 2 })
/**
 * Flattening keeps the order within each checkout, so a walk has 3 to 12 steps: open, pay and one
 * to four more, once or twice.
 */
const walk: fc.Arbitrary<[boolean, Step[]]> = fc.tuple(
  fc.constantFrom(false, false, true),
  checkouts.map((all) => all.flatMap(([first, next, rest]): Step[] => [first, next, ...rest])),
)

/** Walks one way, and fails with its story where something is wrong at the end. */
async function buy([isRich, steps]: [boolean, Step[]]) {
  prepareApp()
  try {
    const buyer = await startBuying(isRich)
    for (const each of steps) await buyer.take(each)
    const { faults, story } = await buyer.finish()
    expect(faults, story.join('\n')).toEqual([])
  } finally {
    // Must also run after a failure, since shrinking calls `buy` again with smaller walks.
    await closeApp()
  }
}

/** A few dozen ways are the same each time; `npm run walks` goes on with new ones. */
const minutes = Number(import.meta.env.VITE_WALK_MINUTES ?? 0)

test(
  'whoever buys in whatever way pays what he has seen, once, and hears of it',
  // Once more, new ways would be walked.
  { retry: minutes ? 0 : 1, timeout: (minutes + 15) * 60_000 },
  async () => {
    // With no minutes set the end has passed once the first round is over, so just seed 1 is
    // walked.
    const end = performance.now() + minutes * 60_000
    let seed = minutes ? Date.now() % 1_000_000 : 1
    do {
      await fc.assert(fc.asyncProperty(walk, buy), { seed, numRuns: 36, endOnFailure: false })
      console.info('walked', seed)
      seed++
    } while (performance.now() < end)
  },
)
