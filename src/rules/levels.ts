/** The six levels in their order, each with the growth points from which on it is somebody's own. */
export const levels = [
  { name: '饲养员', from: 0 },
  { name: '初级驯兽师', from: 200 },
  { name: '中级驯兽师', from: 800 },
  { name: '高级驯兽师', from: 3000 },
  { name: '园长', from: 10_000 },
  { name: '首席园长', from: 50_000 },
] as const

/** Levels count from 1. */
export const levelOf = (level: number) => levels[level - 1] ?? levels[0]

export type LevelName = (typeof levels)[number]['name']

export const levelName = (level: number): LevelName => levelOf(level).name

/** Where each level ends. The last one has no end, and repeats the number before it. */
export const levelEnds = levels.map(({ from }, place) => levels[place + 1]?.from ?? from)

export const levelAt = (points: number) => levels.filter(({ from }) => points >= from).length || 1

/** The growth points of what people do; members earn twice as much. */
export const growthOf = { post: 5, parkPost: 5, article: 10, like: 1, comment: 1 }

export type GrowthDeed = keyof typeof growthOf

export const memberGrowth = 2
