/*
 * Lists portraits by level along with the pendants, and puts them on or takes a pendant off. What
 * is worn is kept on the person, as picture addresses in `head` and `frame`.
 */
import type { Wearing } from '@/api/wardrobe'
import { pendants } from '../demo/wardrobe.ts'
import { type Area, forSignedIn, found, refuse } from '../common/endpoint.ts'
import { isMember, portraitsOf } from '../subjects/people.ts'

const wardrobe: Area = (world) => ({
  '/appUser/getUserHeadImgList': forSignedIn(() => ({
    portraitList: [1, 2, 3, 4, 5, 6].map((level) => ({
      level,
      date: portraitsOf(world).filter(({ startLevel }) => startLevel === level),
    })),
    decorationList: [{ date: pendants }],
  })),

  /** No pendant named: the worn one stays. The worn one named: it comes off. */
  '/appUser/updateUserHeader': forSignedIn(({ portraitId, decorationId }: Wearing, me) => {
    const portrait = portraitId ? found(portraitsOf(world).find(({ id }) => id === Number(portraitId))) : undefined
    // The portrait already worn may be sent again even if it would be locked now, so that a
    // pendant can still be changed.
    const isWorn = portrait?.imageUrl === me.head
    if (portrait && !isWorn && (me.level < portrait.startLevel || (portrait.vip && !isMember(me)))) refuse('头像未解锁')
    const pendant = decorationId ? found(pendants.find(({ id }) => id === Number(decorationId))) : undefined
    if (pendant && !isMember(me)) refuse('挂件为会员专享')
    // Nothing changes before both checks have passed: a refused pendant leaves the portrait as it
    // was.
    if (portrait) me.head = portrait.imageUrl
    if (pendant) me.frame = me.frame === pendant.imageUrl ? '' : pendant.imageUrl
  }),
})

export default wardrobe
