import { ajax, type SentBy } from '@/common/ajax'
import type { Id } from '@/common/id'
import { codeOf, ifTold, isYes, listOrNone, numberOf, pageOf, readRows, recordOf, textOf } from '@/common/read'
import { answered, askOn } from '@/common/reply'
import { userId } from '@/common/session'
import { storage } from '@/common/storage'
import { type Cents, toCents } from '@/rules/money'
import { hasTurned, latest, markOf, noteChange, noteLook, noteMark, noteRecord, noteStale, turnMark } from './memory'
import { type ProfilePet, readProfilePet, type WirePetSummary } from './pets'

declare module '@/common/storage' {
  interface StoredValues {
    /** The tour of the Mine tab was seen. */
    mineBoot: boolean
    // Of the signed-in person, for pages that don't load his record.
    phone: string
    myHeader: string
    hasPassword: boolean
    hasBindWx: boolean
    grade: number
    isVip: boolean | number
    isDoctor: boolean
    myStoreId: number
    /** The Show post that the privacy panel turns or deletes. */
    check_share_id: Id
  }
}

/** A person as lists, details and comments show him. Whether the reader follows or has blocked him is in the memory. */
export interface Person {
  userId: number
  name: string
  /** The address of his head picture. */
  head: string
  /** The address of what stands around it, or "". */
  frame: string
  isMember: boolean
  level?: number
  levelPicture?: string
  /** One line about himself. */
  intro?: string
}

export interface WirePerson {
  userId: number
  name: string
  portraitImage: string
  decorationImage: string
  isVip: boolean | number
  grade?: number
  gradeUrl?: string
  des?: string
}

/** Who has written something. Some lists tell no id: then nothing leads to his page. */
export type Author = Omit<Person, 'userId'> & Partial<Pick<Person, 'userId'>>

interface WireTies {
  /** The reader follows this person. */
  myFocus?: boolean | number | null
  /** This person follows the reader. */
  heFocus?: boolean | number | null
}

export const personThing = (id: Id) => ({ kind: 'person', id })

export function noteTies(id: Id, { myFocus, heFocus }: WireTies, fans?: number) {
  noteMark('follow', personThing(id), myFocus, fans)
  noteMark('followed by', personThing(id), heFocus)
}

const look = ({ userId, name, head, frame, isMember, level, levelPicture, intro }: Person): Person => ({
  userId,
  name,
  head,
  frame,
  isMember,
  level,
  levelPicture,
  intro,
})

const readLook = (wire: Partial<WirePerson>) => ({
  name: textOf(wire.name),
  head: textOf(wire.portraitImage),
  frame: textOf(wire.decorationImage),
  isMember: isYes(wire.isVip),
  level: codeOf(wire.grade),
  levelPicture: wire.gradeUrl ?? undefined,
  intro: ifTold(wire.des, textOf),
})

/** Reads whoever stands in a row: an author, a fan. */
export function readPerson(wire: (Partial<WirePerson> & WireTies) | null | undefined): Person {
  const known = recordOf(wire, 'userId')
  noteTies(known.userId, known)
  return { userId: known.userId, ...readLook(known) }
}

export function readAuthor(wire: Partial<WirePerson> | null | undefined): Author | undefined {
  if (wire?.userId) return readPerson(wire)
  return wire?.name ? readLook(wire) : undefined
}

/** At the places of the service's numbers. */
const genders = ['female', 'male', 'secret'] as const

/** In the order of their numbers on the wire, which begin with 1. */
export const ownerIdChanges = ['open', 'recent', 'closed'] as const
export type OwnerIdChange = (typeof ownerIdChanges)[number]

/** A person in full: the reader himself, or somebody else as the reader may see him. */
export interface Profile extends Person {
  level: number
  levelPicture: string
  intro: string
  gender: (typeof genders)[number]
  /** YYYY-MM-DD. Where he has told none, it is saved again just as it came. */
  birthday?: string | null
  /** The same holds for it. */
  city?: string | null
  /** The number that he is found by. */
  ownerId: string
  /** How many people he follows. */
  followed: number
  fans: number
  /** Likes and favourites that his content has received. */
  likes: number
  favourites: number
  isDoctor: boolean
  /** A doctor's store. */
  storeId?: number
  pets: ProfilePet[]

  // Of the reader himself.
  /** The preset head picture in use. */
  portraitId?: number
  /** When his membership ends. */
  memberUntil: string
  /** Whether he may change his owner id: once a year, if at all. */
  ownerIdChange?: OwnerIdChange
  phone: string
  hasPassword: boolean
  hasWeixin: boolean
  cans: Cents
  coupons: number
  /** Growth points, where they were asked for. */
  growth: number
  /** The claim of a store: under review, or granted with the store's id. */
  claim?: { storeId?: number }
}

export interface WireProfile extends Partial<WirePerson>, WireTies {
  /** 0 female, 1 male, 2 not told. */
  gender: number
  birthday?: string | null
  city?: string | null
  petMasterId: string
  focusCount: number
  fansCount: number
  giveCount: number
  collectionCount: number
  isDoctor: boolean
  storeId?: number
  petList: WirePetSummary[]
  checkDarkRoom?: boolean
  portraitId?: number
  vipTime?: string | null
  checkMasterId?: number
  phone?: string
  hasPassword?: boolean
  hasBindWx?: boolean
  foodPet?: number
  cardNum?: number
  score?: number
  /** 1 under review, 2 granted. */
  claimStatus?: number | ''
  claimStoreId?: number | ''
}

function readClaim({ claimStatus, claimStoreId }: WireProfile): Profile['claim'] {
  if (codeOf(claimStatus) === 1) return {}
  return codeOf(claimStatus) === 2 ? { storeId: Number(claimStoreId) } : undefined
}

/** `id`: whose record was asked for. */
function readProfile(wire: WireProfile, id: Id | null): Profile {
  const { intro = '', level, levelPicture = '', ...person } = readPerson({ ...wire, userId: wire.userId ?? Number(id) })
  return {
    ...person,
    intro,
    level: level || 1,
    levelPicture,
    gender: genders[wire.gender] ?? 'male',
    birthday: wire.birthday,
    city: wire.city,
    ownerId: textOf(wire.petMasterId),
    followed: numberOf(wire.focusCount),
    fans: numberOf(wire.fansCount),
    likes: numberOf(wire.giveCount),
    favourites: numberOf(wire.collectionCount),
    isDoctor: isYes(wire.isDoctor),
    storeId: wire.storeId,
    pets: readRows(listOrNone(wire.petList), readProfilePet),
    portraitId: wire.portraitId,
    memberUntil: textOf(wire.vipTime),
    ownerIdChange: ownerIdChanges[(codeOf(wire.checkMasterId) ?? 0) - 1],
    phone: textOf(wire.phone),
    hasPassword: isYes(wire.hasPassword),
    hasWeixin: isYes(wire.hasBindWx),
    cans: toCents(wire.foodPet),
    coupons: numberOf(wire.cardNum),
    growth: numberOf(wire.score),
    claim: readClaim(wire),
  }
}

/** Everything that names the reader shows him as he looks by now. */
function readOwnProfile(wire: WireProfile) {
  const profile = readProfile(wire, userId())
  const { gender, birthday, city, ownerId, ownerIdChange, phone, hasPassword, hasWeixin } = profile
  const account = { ownerId, ownerIdChange, phone, hasPassword, hasWeixin }
  noteLook(personThing(profile.userId), { ...look(profile), gender, birthday, city, ...account })
  return profile
}

/** The reader's own record. */
export const getOwnProfile = () => ajax.post('/appUser/getUserMessage', { userId: userId() }, readOwnProfile)

/**
 * Whether the reader is a doctor. What the phone has stored of him goes with each sign-in: it only counts where his record is
 * refused.
 */
export const whetherDoctor = () =>
  askOn(
    getOwnProfile(),
    ({ isDoctor }) => answered(isDoctor),
    () => answered(Boolean(storage.get('isDoctor'))),
  )

/** The reader's own record by his token; his growth points only where they are asked for. */
export const getAccount = ({ withGrowth = false } = {}) =>
  ajax.post('/appUser/getAppUserMessage', withGrowth ? { type: 1 } : {}, readOwnProfile)

/** Somebody else's record, as the reader may see it. */
export const getProfile = (otherId: Id) =>
  ajax.post('/appUser/getUserMessage', { userId: userId(), otherId }, (wire: WireProfile) => {
    const profile = readProfile(wire, otherId)
    noteTies(otherId, wire, profile.fans)
    noteMark('block', personThing(otherId), wire.checkDarkRoom)
    return noteRecord(personThing(otherId), profile)
  })

/** What others see of the reader, as far as he can write it himself. */
export type OwnFacts = Pick<Profile, 'name' | 'gender' | 'intro' | 'birthday' | 'city'>

export const saveProfile = (profile: OwnFacts & Pick<Profile, 'userId'>) => {
  const { userId, name, gender, intro, birthday, city } = profile
  const sent = { name, gender: genders.indexOf(gender), des: intro, birthday, city }
  return ajax.post('/appUser/updateAppUserInfo', sent, () =>
    noteChange(personThing(userId), { name, gender, intro, birthday, city }),
  )
}

/** The reader has changed this of his account. */
export const noteAccount = (
  change: Partial<Pick<Profile, 'ownerId' | 'ownerIdChange' | 'phone' | 'hasPassword' | 'hasWeixin'>>,
) => noteChange(personThing(userId() ?? 0), change)

/** Everything else stays as it is by now. */
export const changeProfile = (changes: Partial<OwnFacts>) =>
  askOn(getAccount(), (newest) => saveProfile({ ...newest, ...changes }))

/** The newcomer has answered the mall's welcome. */
export const answerWelcome = () => ajax.post('/user/updateUserStatus')

/** Whether the reader has blocked this person. */
export const isBlocked = (otherId: Id) =>
  ajax.post('/appRules/checkUserDarkRoom', { otherId }, (blocked: boolean) => {
    noteMark('block', personThing(otherId), blocked)
    return isYes(blocked)
  })

const flipBlock = (otherId: Id) => ajax.post('/appRules/editUserDarkRoom', { otherId })
export type BlockFlip = SentBy<typeof flipBlock>

/** Blocks somebody, or no longer. Tells whether that has come about. */
export async function turnBlock(otherId: Id) {
  const isDone = await hasTurned(
    'block',
    personThing(otherId),
    () => flipBlock(otherId),
    () => isBlocked(otherId),
  )
  // The posts that were kept for the next start may be his, or have his comments.
  if (isDone) storage.remove('showList')
  noteStale('follows')
  return isDone
}

const flipFollow = (id: Id) => ajax.post('/appUser/updateUserFocus', { id })
export type FollowFlip = SentBy<typeof flipFollow>

/** Follows a person, or no longer. */
export async function turnFollow(id: Id) {
  await turnMark(
    'follow',
    personThing(id),
    () => flipFollow(id),
    () => getProfile(id),
  )
  noteStale('follows')
}

/** How the reader and this person stand to each other. */
export const tiesWith = (id: Id) => ({
  follows: markOf('follow', personThing(id)).on,
  isFollowed: markOf('followed by', personThing(id)).on,
  hasBlocked: markOf('block', personThing(id)).on,
})

interface WireFollow extends WireTies {
  userMessage: WirePerson
}

const follows = { followed: 1, fans: 2 } as const

/** One page of the people whom somebody follows, or of his fans; without `otherId` the reader's own. */
export const getFollows = (
  which: keyof typeof follows,
  pageNo: number,
  { condition = '', otherId = null as string | null, pageSize = 15 } = {},
) =>
  ajax.post(
    '/appUser/getMyFocus',
    { state: follows[which], pageNo, pageSize, condition, otherId },
    pageOf(({ userMessage, myFocus, heFocus }: WireFollow) => readPerson({ ...userMessage, myFocus, heFocus })),
  )

/** How many people the reader follows. */
export const countFollowed = () =>
  ajax.post(
    '/appUser/getMyFocus',
    { state: follows.followed, pageNo: 1, pageSize: 10, condition: '', otherId: null },
    ({ page }: { page?: { totalNum?: number } }) => numberOf(page?.totalNum),
  )

export const searchPeople = (condition: string, pageNo: number) =>
  ajax.post('/appUser/searchPerson', { pageSize: 10, pageNo, condition }, pageOf(readPerson))

/** A person as he looks by now: the reader may have changed his own name or head. */
export const lookOf = <Shown extends { userId?: number }>(person: Shown): Shown =>
  person.userId ? latest(personThing(person.userId), person) : person

/** The reader as he looks by now, once his record has been read. */
export function ownLook(): Person | undefined {
  const known: Partial<Person> = latest(personThing(userId() ?? 0), {})
  return known.userId ? (known as Person) : undefined
}
