/**
 * Starts a slice of two at each even index and drops the odd ones, so an empty list stays empty.
 */
export const inPairs = <Row>(rows: Row[]) =>
  rows.flatMap((row, index) => (index % 2 ? [] : [rows.slice(index, index + 2)]))
