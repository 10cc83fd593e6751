import type { Person, World } from './world.ts'

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- each endpoint names the fields that it reads
export type Body = any
/**
 * Answers one path: what it returns becomes the `data` of the reply. `me` is missing for guests, who are told apart by
 * their devices alone.
 */
export type Endpoint = (body: Body, me?: Person, device?: string) => unknown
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
export const forMembers =
  (answer: (body: Body, me: Person) => unknown): Endpoint =>
  (body, me) =>
    answer(body, me ?? refuse('token不存在'))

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
