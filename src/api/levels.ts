import { ajax } from '@/common/ajax'
import { isYes, listOrNone, recordOf } from '@/common/read'
import type { GrowthDeed } from '@/rules/levels'

export interface WireLevelRights {
  power: { headDecoration: number; level: number }
  score: number
  grade: number
  levPower: (number | string)[]
}

/** What a level brings, with how far the reader is himself. */
interface LevelRights {
  /** The level whose rights these are. */
  level: number
  /** Head pictures that only this level and those above it can choose. */
  heads: number
  ownLevel: number
  growth: number
  /** By level: the growth from which on it is completed. */
  ends: number[]
}

export const getLevelRights = (level: number) =>
  ajax.post('/appUser/getUserLevelPower', { level }, (wire: WireLevelRights): LevelRights => {
    const { power, score, grade, levPower } = recordOf(wire, 'power')
    return {
      level: Number(power.level ?? level),
      heads: Number(power.headDecoration ?? 0),
      ownLevel: Number(grade) || 1,
      growth: Number(score ?? 0),
      ends: listOrNone(levPower).map(Number),
    }
  })

export interface WireGrowth {
  isVip: boolean
  totalScore: number
  ceilingScore: number
  shareScore: number
  postScore: number
  sendGrassScore: number
  sendDogFoodScore: number
  commentsScore: number
}

/** What the reader's deeds have earned today. */
export interface Growth {
  isMember: boolean
  total: number
  /** More than this doesn't count. */
  limit: number
  earned: Record<GrowthDeed, number>
}

export const getGrowth = () =>
  ajax.post('/appTask/getAchieveTask', {}, (wire: WireGrowth): Growth => {
    const growth = recordOf(wire)
    return {
      isMember: isYes(growth.isVip),
      total: Number(growth.totalScore ?? 0),
      limit: Number(growth.ceilingScore ?? 0),
      earned: {
        post: Number(growth.shareScore ?? 0),
        parkPost: Number(growth.postScore ?? 0),
        article: Number(growth.sendGrassScore ?? 0),
        like: Number(growth.sendDogFoodScore ?? 0),
        comment: Number(growth.commentsScore ?? 0),
      },
    }
  })
