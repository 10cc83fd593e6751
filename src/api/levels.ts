import { ajax } from '@/common/ajax'
import { isYes, listOrNone, numberOf, recordOf } from '@/common/read'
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
      heads: numberOf(power.headDecoration),
      ownLevel: numberOf(grade) || 1,
      growth: numberOf(score),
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
      total: numberOf(growth.totalScore),
      limit: numberOf(growth.ceilingScore),
      earned: {
        post: numberOf(growth.shareScore),
        parkPost: numberOf(growth.postScore),
        article: numberOf(growth.sendGrassScore),
        like: numberOf(growth.sendDogFoodScore),
        comment: numberOf(growth.commentsScore),
      },
    }
  })
