const wednesday = 3

const dayFrom = (now: Date, days: number) => new Date(now.getFullYear(), now.getMonth(), now.getDate() + days)

/** Every Wednesday is member day. */
export function memberDayAt(now: Date) {
  const isToday = now.getDay() === wednesday
  const next = dayFrom(now, (wednesday - now.getDay() + 7) % 7 || 7)
  return {
    isToday,
    /** The next one that hasn't begun yet. */
    next,
    /** The end of today's, or the beginning of the next one. */
    turn: isToday ? dayFrom(now, 1) : next,
  }
}
