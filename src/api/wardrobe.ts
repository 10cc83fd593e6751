import { ajax, type SentBy } from '@/common/ajax'
import { codeOf, listOf, listOrNone, readRows } from '@/common/read'
import { askOn, readAs } from '@/common/reply'
import { noteChange } from './memory'
import { getOwnProfile, personThing } from './people'

/** A head picture as the service offers it. */
export interface Portrait {
  id: number
  /** In the grid. */
  thumbnail: string
  /** In the preview, and once worn. */
  picture: string
  isForMembers: boolean
  /** The level from which it may be chosen. */
  startLevel: number
}

/** A frame around the head picture. */
export interface Pendant {
  id: number
  picture: string
}

export interface WirePendant {
  id: number
  imageUrl: string
}

export interface WirePortrait extends WirePendant {
  headUrl: string
  vip: number
  startLevel: number
}

interface WireWardrobe {
  portraitList: { level: number; date: WirePortrait[] }[]
  decorationList: { date: WirePendant[] }[]
}

const readPortrait = ({ id, headUrl, imageUrl, vip, startLevel }: WirePortrait): Portrait => ({
  id,
  thumbnail: headUrl,
  picture: imageUrl,
  isForMembers: codeOf(vip) === 1,
  startLevel,
})

/** The head pictures by the level from which they are open, and the pendants. */
export const getWardrobe = () =>
  ajax.post('/appUser/getUserHeadImgList', {}, ({ portraitList, decorationList }: WireWardrobe) => ({
    portraits: readRows(listOf(portraitList), ({ level, date }) => ({
      level,
      portraits: readRows(listOrNone(date), readPortrait),
    })),
    pendants: readRows(listOrNone(listOrNone(decorationList)[0]?.date), ({ id, imageUrl }): Pendant => ({
      id,
      picture: imageUrl,
    })),
  }))

/** How somebody wants to look. What he leaves out stays as it is by then. */
interface Outfit {
  portrait?: Portrait
  /** To be put on, or taken off. */
  pendant?: Pendant & { isOn: boolean }
}

const frameOf = ({ picture, isOn }: NonNullable<Outfit['pendant']>) => (isOn ? picture : '')

/** Without a pendant the worn one stays; the worn one's own id takes it off. */
const wear = (portraitId: number | undefined, decorationId: number | null) =>
  ajax.post('/appUser/updateUserHeader', { portraitId, decorationId })
export type Wearing = SentBy<typeof wear>

/** Gives what has changed in the person's record. */
export const dress = ({ portrait, pendant }: Outfit) =>
  askOn(getOwnProfile(), (now) => {
    const head = portrait?.picture ?? now.head
    const frame = pendant ? frameOf(pendant) : now.frame
    const portraitId = portrait?.id ?? now.portraitId
    // The service only knows how to turn a pendant over, and another phone may have done that.
    return readAs(wear(portraitId, pendant && frame !== now.frame ? pendant.id : null), () => {
      noteChange(personThing(now.userId), { head, frame })
      return { head, frame, portraitId }
    })
  })

/** After a lost answer: the same, once it has come about. */
export const findDressed = ({ portrait, pendant }: Outfit) =>
  readAs(getOwnProfile(), ({ head, frame, portraitId }) => {
    const isDone = (!portrait || portrait.picture === head) && (!pendant || frameOf(pendant) === frame)
    return isDone ? { head, frame, portraitId } : undefined
  })
