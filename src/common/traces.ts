import type { Id } from './id'
import { keysOf } from './keysOf'
import { Refused } from './read'
import { answered, askOn, readAs, type Reply } from './reply'

/** What a try leaves behind: how the thing that it has made is recognised when its answer was lost. */
export interface Trace<State, Found> {
  /**
   * Asked before the try and after it, then with what was there before. Where the service doesn't tell, the try goes out all
   * the same.
   */
  look: (before?: State) => Reply<State>
  /** What the answer would have told; nothing where the try has left nothing. */
  find: (before: State, now: State) => Found | undefined
  /** Nobody promises that it shows there. Where it isn't found, the person decides whether to try again. */
  mayHide?: boolean
}

/** The service may write blanks and amounts in its own way. A tax number is no amount. */
function plain(value: unknown) {
  const text = String(value ?? '').replace(/\s/g, '')
  return text.length > 15 || Number.isNaN(Number(text)) ? text : Number(text)
}

/**
 * Tells a row by what was written in these fields, or in all. Only those belong here that the list tells as they were sent:
 * what isn't recognised is sent again.
 */
export function like<Written extends object, Field extends keyof Written>(written: Written, ...fields: Field[]) {
  // Somebody may write on before the service is asked.
  const values = (fields.length ? fields : keysOf(written)).map((field) => [field, plain(written[field])] as const)
  return (row: Pick<Written, Field>) => values.every(([field, value]) => plain(row[field as Field]) === value)
}

/** Rows without an id go by all that they say. */
const nameOf = (row: { id?: Id }) => String(row.id ?? JSON.stringify(row))

/** Where several rows say the same, only as many of them are new as have been added. */
function newOnes<Row extends object>(before: object[], now: Row[]) {
  const known = before.map(nameOf)
  return now.filter((row) => {
    const place = known.indexOf(nameOf(row))
    if (place >= 0) known.splice(place, 1)
    return place < 0
  })
}

/**
 * For whatever stands in a list from then on. `look` gives the newest rows, and `isIt` tells by what it holds whether one is
 * what was sent: another phone, or another page of this one, may have made something else meanwhile.
 */
export function newIn<Row extends object>(
  look: (before?: Row[]) => Reply<Row[]>,
  isIt: (row: NoInfer<Row>) => boolean,
): Trace<Row[], Row>
export function newIn<Row extends object, Found>(
  look: (before?: Row[]) => Reply<Row[]>,
  isIt: (row: NoInfer<Row>) => boolean,
  read: (row: Row) => Found,
): Trace<Row[], Found>
export function newIn<Row extends object>(
  look: (before?: Row[]) => Reply<Row[]>,
  isIt: (row: Row) => boolean,
  read = (row: Row): unknown => row,
) {
  return {
    look,
    find(before: Row[], now: Row[]) {
      const row = newOnes(before, now).find(isIt)
      return row && read(row)
    },
  }
}

/**
 * For what is taken from a balance: only that tells, as no log knows one line from another. Where something else has come or
 * gone meanwhile, nobody knows: then the question is as good as refused.
 */
export const takenFrom = (look: () => Reply<number>, amount: number): Trace<number, true> => ({
  look,
  find(before, now) {
    const isEqual = (one: number, other: number) => Math.abs(one - other) < 0.005
    if (isEqual(before, now)) return
    if (!isEqual(before - now, amount)) throw new Refused('')
    return true
  },
})

/** For a list that tells too little: whatever wasn't there before is asked for by itself. */
export function inDetail<Row extends { id: Id }, Whole extends { id: Id }>(
  list: () => Reply<Row[]>,
  ask: (id: Row['id']) => Reply<Whole>,
) {
  const askEach = ([row, ...others]: Row[]): Reply<Whole[]> =>
    row ? askOn(ask(row.id), (whole) => readAs(askEach(others), (more) => [whole, ...more])) : answered([])
  return (before?: Whole[]) =>
    // Of what was there before, nobody needs more than the id.
    askOn(list(), (rows) => (before ? askEach(newOnes(before, rows)) : answered(rows as object[] as Whole[])))
}
