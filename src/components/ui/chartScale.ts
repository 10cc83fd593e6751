/** Whole or simply broken steps are the ones that people read at a glance. */
const steps = [1, 2, 2.5, 5, 10]

/**
 * The lines of a chart's scale, from below, over all values. Small changes matter: it begins near the lowest value instead
 * of at nothing, unless that is far below the highest. The columns themselves tell it then.
 */
export function chartScale(values: number[]) {
  const highest = Math.max(...values, 0)
  const isNear = Math.min(...values, highest) * 1.5 > highest
  const lowest = isNear ? Math.min(...values) : 0
  // A weight that never changes still needs room above and below.
  const room = isNear ? Math.max((highest - lowest) * 0.5, highest * 0.05) : 0
  const rough = (highest - lowest + room || 1) / 4
  const power = 10 ** Math.floor(Math.log10(rough))
  const step = steps.find((each) => each * power >= rough * 0.999)! * power
  const first = Math.max(0, Math.floor((lowest - room) / step))
  const last = Math.max(first + 1, Math.ceil((highest / step) * 0.999_999))
  return Array.from({ length: last - first + 1 }, (_, line) => Number(((first + line) * step).toFixed(6)))
}
