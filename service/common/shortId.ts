/** An id as people read it. Its end tells it from all others of a day. */
export const shortId = (id: number) => String(id).slice(-8)
