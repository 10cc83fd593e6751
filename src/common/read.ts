/**
 * For the readers in `api`: what a reply must hold for a page to make sense of it. Where it doesn't, the reply counts as
 * refused, and the page offers to try again.
 */

class Unreadable extends Error {}

/**
 * Some replies are accepted and carry a refusal all the same, as a code of their own. A reader throws this with the words
 * for people: then the reply counts as refused.
 */
export class Refused extends Error {}

/** Codes come as a number or as text, and mean the same. Without one it is `undefined`, which is no 0. */
export const codeOf = (code: unknown) => ((code ?? '') === '' ? undefined : Number(code))

/** Whether a flag is set. As text, "0" isn't. */
export const isYes = (flag: unknown) => Boolean(flag) && flag !== '0'

/** A count or an amount: as a number, as text, or left out for none. */
export const numberOf = (value: unknown) => Number(value ?? 0) || 0

/** A text. One of digits alone may come as a number, and an empty one as `null`. */
export const textOf = (value: unknown) => String(value ?? '')

/** The day of a time such as "2022-01-05 10:03:00". */
export const dayOf = (time: unknown) => textOf(time).slice(0, 10)

/** Reads a field that some replies leave out: those say nothing of it. */
export const ifTold = <Wire, Value>(field: Wire | undefined, read: (field: Wire) => Value) =>
  field === undefined ? undefined : read(field)

/** A list that must be there. An empty one may come as `null`. Its broken rows, such as `null`, are left out. */
export function listOf<Row>(rows: Row[] | null | undefined, { atLeast = 0 } = {}): Row[] {
  if (rows !== null && !Array.isArray(rows)) throw new Unreadable('a list is missing')
  const whole = (rows ?? []).filter((row) => row !== null && row !== undefined)
  if (whole.length < atLeast) throw new Unreadable('a list is too short')
  return whole
}

/** A list that a record can do without. */
export const listOrNone = <Row>(rows: Row[] | null | undefined) => listOf(Array.isArray(rows) ? rows : [])

/** A record that must be there, with the fields without which nothing can be shown. */
export function recordOf<Wire extends object, Needed extends keyof Wire>(
  record: Wire | null | undefined,
  ...needed: Needed[]
): Wire & { [Field in Needed]-?: NonNullable<Wire[Field]> } {
  if (typeof record !== 'object' || record === null) throw new Unreadable('a record is missing')
  const missing = needed.find((field) => record[field] === null || record[field] === undefined)
  if (missing) throw new Unreadable(`${String(missing)} is missing`)
  return record as Wire & { [Field in Needed]-?: NonNullable<Wire[Field]> }
}

/** The value, read as of the same kind as the other one, which stands where there is none. */
function withDefault(value: unknown, otherwise: unknown) {
  if (typeof otherwise === 'string') return textOf(value ?? otherwise)
  if (typeof otherwise === 'number') return numberOf(value ?? otherwise)
  return value ?? otherwise
}

/** The record with these fields read as what they are, or as these values where it has none of its own. */
export function withDefaults<Wire extends object, Defaults extends Partial<Wire>>(record: Wire, defaults: Defaults) {
  const given = Object.entries(defaults).map(([name, value]) => [name, withDefault(record[name as keyof Wire], value)])
  return { ...record, ...Object.fromEntries(given) } as Omit<Wire, keyof Defaults> & {
    [Field in keyof Defaults]: Field extends keyof Wire ? NonNullable<Wire[Field]> : never
  }
}

/** A page of a list as the service sends it: the rows stand under the one or the other name. */
export interface WirePage<Row> {
  data?: Row[]
  date?: Row[]
  page?: { totalPage: number; totalNum?: number }
}

/** A list may come alone, too. */
export type WireList<Row> = Row[] | WirePage<Row>

export function rowsOf<Row>(reply: WireList<Row> | null) {
  if (reply === null || Array.isArray(reply)) return listOf(reply)
  const { data, date } = recordOf(reply)
  return listOf(date === undefined ? data : (data ?? date))
}

export interface ListPage<Row> {
  rows: Row[]
  /** Missing where the service doesn't tell: then an empty page is the last one. */
  pages?: number
  total?: number
}

/** Reads a page of a list, and each row by itself: one that can't be read is left out. */
export const pageOf =
  <Wire, Row = Wire>(read: (row: Wire) => Row = (row) => row as unknown as Row) =>
  (reply: WirePage<Wire>): ListPage<Row> => {
    const rows = readRows(rowsOf(reply), read)
    // 0 pages with rows on them: it doesn't tell how many there are.
    return { rows, pages: codeOf(reply.page?.totalPage) || undefined, total: codeOf(reply.page?.totalNum) }
  }

/** The same for a list that comes whole. */
export const wholeList =
  <Wire, Row>(read: (row: Wire) => Row) =>
  (reply: WirePage<Wire>): ListPage<Row> => ({ ...pageOf(read)(reply), pages: 1 })

/** Each row by itself: one broken record doesn't take the others along. */
export function readRows<Wire, Row>(rows: Wire[], read: (row: Wire) => Row): Row[] {
  return rows.flatMap((row) => {
    try {
      return [read(row)]
    } catch (problem) {
      if (problem instanceof Unreadable || problem instanceof TypeError) return []
      throw problem
    }
  })
}
