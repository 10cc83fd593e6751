const seatsByLevel = [3, 4, 4, 6, 6, 10] as const

/** How many pets of friends belong to a family, by the level of its owner. One that nobody has counts as the first. */
export const seatsAt = (level: number) => seatsByLevel[level - 1] ?? seatsByLevel[0]

/** What the elder of a family is called. */
export const elderCall = '族长'
