/** What people earn and pay in cans. */

/** For the first review of an order. */
export const cansForReview = 10

/** So many days with a check-in bring as many cans, and as many growth points; members get twice as much. */
export const checkInRewards = [
  { days: 7, worth: 5 },
  { days: 15, worth: 15 },
  { days: 30, worth: 30 },
]

/** What a missed check-in costs. */
export const makeUpCost = 5
