/**
 * The words of the tables in `requests/`, which say what the remote service is told. Every field that an entry names must
 * be there, unless it is `optional`, and isn't null, unless it is `orNull`. No other field may be sent.
 */

/** What is wrong with a value, if anything. `where` is its place in the request, as `goods[0].num`. */
type Check = (value: unknown, where: string) => string[]

interface Fields {
  [field: string]: Rule
}

/**
 * A text, number, flag or null stands for itself, `[rule, …]` for a list of such, `[]` for an empty one, and a record for
 * one with these fields.
 */
export type Rule = Check | string | number | boolean | null | readonly Rule[] | Fields

/** What each request carries, by its path; before that stands `GET ` where it goes out so. */
export type Requests = Record<string, Rule>

const wrong = (value: unknown, where: string) => [
  value === undefined ? `${where} 缺失` : `${where} 不能是 ${JSON.stringify(value).slice(0, 100)}`,
]

/** All that is wrong with what was sent, against its entry in the tables. */
export function findFaults(rule: Rule, value: unknown, where = ''): string[] {
  if (typeof rule === 'function') return rule(value, where)
  if (Array.isArray(rule)) {
    if (!Array.isArray(value) || (!rule.length && value.length)) return wrong(value, where)
    return value.flatMap((each, place) => findFaults(either(...rule), each, `${where}[${place}]`))
  }
  if (typeof rule !== 'object' || rule === null) return value === rule ? [] : wrong(value, where)
  if (!isRecord(value)) return wrong(value, where)
  const unknown = Object.keys(value).filter((name) => !Object.hasOwn(rule, name))
  return [...asReceived(rule as Fields)(value, where), ...unknown.map((name) => `${inside(where, name)} 多余`)]
}

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

const inside = (where: string, name: string) => (where ? `${where}.${name}` : name)

const when =
  (fits: (value: unknown) => boolean): Check =>
  (value, where) =>
    fits(value) ? [] : wrong(value, where)

const isNumeric = (value: unknown) => typeof value === 'string' && value.trim() !== '' && Number.isFinite(Number(value))

export const text = when((value) => typeof value === 'string')
export const number = when((value) => typeof value === 'number')
/** A number or its text: as the service once sent it, or as it stood in an address. In queries and forms all is text. */
export const numeric = when((value) => typeof value === 'number' || isNumeric(value))
/** "2026-3-9" or "2026-03-09". */
export const day = when((value) => typeof value === 'string' && /^\d{4}-\d{1,2}-\d{1,2}$/.test(value))
export const file = when((value) => value instanceof File)

/** One of these; where none fits, what is wrong with the one that comes closest. */
export const either =
  (...rules: Rule[]): Check =>
  (value, where) =>
    rules
      .map((rule) => findFaults(rule, value, where))
      .reduce((least, next) => (next.length < least.length ? next : least))

export const orNull = (rule: Rule) => either(rule, null)

export const optional =
  (rule: Rule): Check =>
  (value, where) =>
    value === undefined ? [] : findFaults(rule, value, where)

/** A record that goes back as the service sent it, with these fields among others. */
export const asReceived =
  (fields: Fields): Check =>
  (value, where) =>
    isRecord(value)
      ? Object.entries(fields).flatMap(([name, rule]) => findFaults(rule, value[name], inside(where, name)))
      : wrong(value, where)
