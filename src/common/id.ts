/** Ids come as numbers or texts from the service, and as texts from the routes of pages. */
export type Id = number | string

export const isSameId = (one?: Id | null, other?: Id | null) => String(one) === String(other)
