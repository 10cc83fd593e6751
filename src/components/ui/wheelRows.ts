/**
 * Lists the whole numbers from first to last, both included: 3 and 5 give 3, 4, 5.
 */
export function wheelRows(first: number, last: number) {
  return Array.from({ length: last - first + 1 }, (_, place) => first + place)
}
