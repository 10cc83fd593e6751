import type { Person, World } from './world.ts'

/** What was sent, before an endpoint reads it: a record, a list, or the form of an upload. */
export type Received = object

/**
 * Answers one path: what it returns becomes the `data` of the reply. `me` is missing for guests, who are told apart by
 * their devices alone. Each endpoint names what it is sent by the client's own call: `SentBy<typeof getAddress>`.
 * `token` is the sign-in that asks.
 */
export type Endpoint = (body: never, me?: Person, device?: string, token?: string) => unknown
/** An area of the service, the default export of its file in `areas/`: its endpoints by path. */
export type Area = (world: World) => Record<string, Endpoint>

export interface ServerSide {
  receive?(text: string): void
  closed(): void
}

/** Answers whoever connects to a socket. An area exports its own as `sockets`, by the second part of their path. */
export type SocketEndpoint = (world: World, me: Person | undefined, send: (text: string) => void) => ServerSide

export class Refusal extends Error {
  constructor(
    message: string,
    readonly code = 1,
  ) {
    super(message)
  }
}

export function refuse(message: string, code?: number): never {
  throw new Refusal(message, code)
}

/** An endpoint that guests may not use. */
export const forSignedIn =
  <Body>(answer: (body: Body, me: Person, token?: string) => unknown) =>
  (body: Body, me?: Person, _device?: string, token?: string) =>
    answer(body, me ?? refuse('token不存在'), token)

export function found<Row>(row: Row | undefined): Row {
  return row ?? refuse('内容不存在')
}

/** How many pieces somebody wants: a whole number from 1 on. */
export function countOf(wanted: unknown) {
  const count = Number(wanted)
  return Number.isInteger(count) && count > 0 ? count : refuse('商品数量有误')
}

const wholeFrom1 = (wanted: unknown, otherwise: number) => Math.max(1, Math.floor(Number(wanted) || otherwise))

/** One page of rows with the honest `page` record that every list reply carries. */
export function paged<Row>(rows: Row[], asked: { pageNo?: unknown; pageSize?: unknown }) {
  const pageNo = wholeFrom1(asked.pageNo, 1)
  const pageSize = wholeFrom1(asked.pageSize, 10)
  const start = (pageNo - 1) * pageSize
  return {
    rows: rows.slice(start, start + pageSize),
    page: { pageNo, pageSize, totalNum: rows.length, totalPage: Math.ceil(rows.length / pageSize) },
  }
}
