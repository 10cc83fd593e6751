import type { Reply } from './ajax'

/** The same reply, with its data brought into another form. */
export const readAs = <From, To>(reply: Reply<From>, read: (data: From) => To): Reply<To> =>
  Object.assign(reply.then(read), { ended: reply.ended })
