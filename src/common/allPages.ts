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

const join = <Row>(all: Reply<Row[]>, next: Reply<ListPage<Row>>) =>
  askOn(all, (before) => readAs(next, ({ rows }) => [...before, ...rows]))

/** Until one is empty, or the last one comes again. */
const pagesFrom = <Row>(ask: (page: number) => Reply<ListPage<Row>>, page: number, before: Row[]): Reply<Row[]> =>
  askOn(ask(page), ({ rows }) => {
    const isOver = !rows.length || JSON.stringify(rows) === JSON.stringify(before.slice(-rows.length))
    return isOver ? answered(before) : pagesFrom(ask, page + 1, [...before, ...rows])
  })
