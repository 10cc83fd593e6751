/** Rows two by two, an odd last one alone. */
export const inPairs = <Row>(rows: Row[]) =>
  rows.flatMap((row, place) => (place % 2 ? [] : [[row, ...rows.slice(place + 1, place + 2)] as const]))
