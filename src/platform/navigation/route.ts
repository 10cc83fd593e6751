import type { PagePath, TabPath } from '@/routes'

export type Query = Record<string, string>
export type QueryValues = Record<string, string | number | boolean | null | undefined>

/** "/pages/login/Login", also with a query; or a path relative to the page on top, as "../login/Login". */
export type Route = `/${PagePath}` | `/${PagePath}?${string}` | `.${string}`

/** Where a tap leads: to a page by itself, or with what it is handed. */
export type Destination = Route | { path: `/${PagePath}`; handed: QueryValues }

/** One that lies on top of another. Tabs don't: `switchTab` shows them. */
export type Stacked = Exclude<Destination, `/${TabPath}` | `/${TabPath}?${string}`>

function decode(text: string) {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

function parseQuery(text: string): Query {
  const query: Query = {}
  for (const pair of text.split('&').filter(Boolean)) {
    const [key = '', ...value] = pair.split('=')
    query[decode(key)] = decode(value.join('='))
  }
  return query
}

export function writeRoute(path: string, query: Query) {
  const pairs = Object.entries(query).map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(value)}`)
  return `/${path}${pairs.length ? `?${pairs.join('&')}` : ''}`
}

/** The address of a page with all it is handed, as a link to share names it. */
export function linkTo(page: Destination) {
  if (typeof page === 'string') return page
  const { path, query } = readRoute(page, '')
  return writeRoute(path, query)
}

/** Climbs one folder from the page's own for each "../". */
function resolvePath(path: string, from: string) {
  if (path.startsWith('/')) return path.slice(1)
  const folders = from.split('/').slice(0, -1)
  for (const step of path.split('/')) {
    if (step === '..') folders.pop()
    else if (step !== '.') folders.push(step)
  }
  return folders.join('/')
}

/** The path and query of a page, seen from the page `from`; `handed` holds only what it is handed, not its route's query. */
export function readRoute(to: Destination, from: string) {
  const [route, values] = typeof to === 'string' ? [to, {}] : [to.path, to.handed]
  const [path = '', ...search] = route.split('?')
  const handed: Query = {}
  for (const [key, value] of Object.entries(values)) {
    if (value !== undefined && value !== null) handed[key] = String(value)
  }
  return { path: resolvePath(path, from), query: { ...parseQuery(search.join('?')), ...handed }, handed }
}
