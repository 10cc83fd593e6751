/*
 * Tells a signed-in person what a level brings and how much growth today's deeds have earned.
 * Neither endpoint changes anything; the figures come from the person, the level rules and the
 * list of today's deeds.
 */
import type { getLevelRights, WireGrowth, WireLevelRights } from '@/api/levels'
import type { SentBy } from '@/common/ajax'
import { levelEnds, levels } from '@/rules/levels'
import { dayLimit, deedsToday, earnedBy } from '../subjects/deeds.ts'
import { type Area, forSignedIn } from '../common/endpoint.ts'
import { isMember, portraitsOf } from '../subjects/people.ts'

const levelArea: Area = (world) => ({
  '/appUser/getUserLevelPower': forSignedIn(({ level }: SentBy<typeof getLevelRights>, me): WireLevelRights => {
    // Brings whatever is asked into the range of known levels: 2.7 becomes 2, while 0, -3 and text
    // that is no number become 1, and anything too high becomes the last level.
    const asked = Math.min(levels.length, Math.max(1, Math.floor(Number(level)) || 1))
    return {
      power: {
        level: asked,
        headDecoration: portraitsOf(world).filter(({ startLevel }) => startLevel <= asked).length,
      },
      score: me.growth,
      grade: me.level,
      levPower: levelEnds,
    }
  }),

  '/appTask/getAchieveTask': forSignedIn((_, me): WireGrowth => {
    // Read once, so that the total and the scores by kind tell of the same moment.
    const today = deedsToday(world, me)
    return {
      isVip: isMember(me),
      totalScore: today.reduce((sum, { earned }) => sum + earned, 0),
      ceilingScore: dayLimit(me),
      shareScore: earnedBy(today, 'post'),
      postScore: earnedBy(today, 'parkPost'),
      sendGrassScore: earnedBy(today, 'seeding', 'atlas'),
      sendDogFoodScore: earnedBy(today, 'like'),
      commentsScore: earnedBy(today, 'comment'),
    }
  }),
})

export default levelArea
