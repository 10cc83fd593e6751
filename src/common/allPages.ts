import type { ListPage } from './read'
import { answered, askOn, readAs, type Reply } from './reply'

/**
 * All rows of a list, for who looks for one of them: nobody promises on which page it stands. Where the service tells how
 * many pages there are, they are asked for at once.
 */
export const allPages = <Row>(ask: (page: number) => Reply<ListPage<Row>>): Reply<Row[]> =>
  askOn(ask(1), ({ rows, pages }) => {
    if (!pages) return rows.length ? pagesFrom(ask, 2, rows) : answered(rows)
    const others = Array.from({ length: pages - 1 }, (_, place) => ask(place + 2))
    return others.reduce(join, answered(rows))
  })

/**
 * The same for a list that doesn't tell how many pages it has: only an empty one is the last, however short those before it
 * are. Most lists end on the first, so the second is asked for along with it.
 */
export function allUncountedPages<Row>(ask: (page: number) => Reply<Row[]>) {
  const first = [ask(1), ask(2)]
  return allPages((page) => readAs(first[page - 1] ?? ask(page), (rows): ListPage<Row> => ({ rows })))
}

/** The first rows of a list, as many as are asked for, however short the service makes its pages. */
export const firstRows = <Row>(count: number, ask: (page: number, size: number) => Reply<ListPage<Row>>) =>
  allPages((page) =>
    readAs(ask(page, count), ({ rows, pages = Infinity }) => ({
      rows,
      pages: Math.min(pages, Math.ceil(count / (rows.length || count))),
    })),
  )

const join = <Row>(all: Reply<Row[]>, next: Reply<ListPage<Row>>) =>
  askOn(all, (before) => readAs(next, ({ rows }) => [...before, ...rows]))

/** Until one is empty, or the last one comes again. */
const pagesFrom = <Row>(ask: (page: number) => Reply<ListPage<Row>>, page: number, before: Row[]): Reply<Row[]> =>
  askOn(ask(page), ({ rows }) => {
    const isOver = !rows.length || JSON.stringify(rows) === JSON.stringify(before.slice(-rows.length))
    return isOver ? answered(before) : pagesFrom(ask, page + 1, [...before, ...rows])
  })
