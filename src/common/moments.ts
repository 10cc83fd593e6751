/**
 * Which came first: the question that a reply answers, or what the person has done meanwhile? Late replies must not take
 * his deeds back.
 */
let latest = 0
let asked = Infinity

export const nextMoment = () => ++latest

/** Reads a reply to what was asked at that moment. */
export function since<Value>(moment: number, read: () => Value) {
  asked = moment
  try {
    return read()
  } finally {
    asked = Infinity
  }
}

/** Whether the reply that is being read was asked for before this moment. */
export const isOlderThan = (moment: number) => asked < moment

/** When the reply that is being read was asked for; outside of replies, now. */
export const momentOfQuestion = () => (asked === Infinity ? nextMoment() : asked)
