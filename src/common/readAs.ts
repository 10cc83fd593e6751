import type { Reply } from './ajax'

/** The same reply, with its data brought into another form. */
export const readAs = <From, To>(reply: Reply<From>, read: (data: From) => To): Reply<To> =>
  Object.assign(reply.then(read), { outcome: reply.outcome })

/** A list that comes whole, for `usePagedList`. */
export const inOnePage = <Row>(reply: Reply<{ data?: Row[]; date?: Row[] }>) =>
  readAs(reply, ({ data, date }) => ({ data: data ?? date ?? [], page: { totalPage: 1 } }))
