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

/** Reads what the phone has kept from an earlier start: every reply is newer. */
export const fromEarlierStart = <Value>(read: () => Value) => since(0, read)

export const isFromEarlierStart = () => asked === 0

/** Whether the reply that is being read was asked for before this moment. */
export const isOlderThan = (moment: number) => asked < moment

/** When the reply that is being read was asked for; outside of replies, now. */
export const momentOfQuestion = () => (asked === Infinity ? nextMoment() : asked)
