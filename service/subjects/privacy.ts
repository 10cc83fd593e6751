import type { UserSettings } from '@/api/userSettings'
import { type Content, kept, keptForEach, type Person, type Post, type World } from '../common/world.ts'

/** What a person lets others see and do, and which notices he wants: 1 yes, 0 no. */
export const settingsOf = keptForEach((person): UserSettings => ({
  id: person.id,
  openMyPet: 1,
  openJoinPark: 1,
  myShare: 1,
  openMyCircle: 1,
  openFriend: 1,
  openMyCollection: 1,
  openPetTree: 1,
  chatType: 1,
  personalized: 1,
  isReview: 1,
  isCollection: 1,
  isFans: 1,
  isChat: 1,
  isPush: 1,
  dateAndWifiAutoplay: 0,
  wifiAutoplay: 1,
  autoplay: 0,
}))

/** Ids of the people whom a person has blocked, the latest last. */
export const blockedBy = keptForEach(() => new Set<number>())

/** Ids of the people who have closed their account. */
export const closedAccounts = kept(() => new Set<number>())

/** One of the two has blocked the other. */
export const isBlockBetween = (world: World, one?: Person, other?: Person) =>
  !!one && !!other && (blockedBy(world, one).has(other.id) || blockedBy(world, other).has(one.id))

/**
 * One of the two has blocked the other, or closed his account: what either writes stays out of the other's lists and
 * threads, and they can't chat.
 */
export const areApart = (world: World, one?: Person, other?: Person) =>
  [one, other].some((person) => person && closedAccounts(world).has(person.id)) || isBlockBetween(world, one, other)

const findPerson = (world: World, id?: number) => world.people.find((person) => person.id === id)

/** Of comments, reviews and notices, those that the reader gets to see. */
export const readableFor = <Row extends { author?: number }>(world: World, reader: Person | undefined, rows: Row[]) =>
  rows.filter(({ author }) => !areApart(world, reader, findPerson(world, author)))

/** Who has closed his account, or blocked the reader, shows him nothing. Whom the reader has blocked himself still does. */
const isShutTo = (world: World, owner: Person, reader?: Person) =>
  closedAccounts(world).has(owner.id) || (!!reader && blockedBy(world, owner).has(reader.id))

/** Whether the reader gets to see what the owner opens or closes to others with this switch. */
export const isOpenTo = (world: World, owner: Person, reader?: Person, field?: keyof UserSettings) =>
  owner === reader || ((!field || settingsOf(world, owner)[field] === 1) && !isShutTo(world, owner, reader))

const isPost = (content: Content): content is Post => 'isPrivate' in content

/**
 * Whether the reader gets to see what somebody wrote: its author hasn't blocked him, and a Show post isn't private, nor are
 * all posts of its author.
 */
export function maySee(world: World, reader: Person | undefined, content: Content) {
  const author = findPerson(world, content.author)
  if (!author || author === reader) return true
  return isPost(content)
    ? !content.isPrivate && isOpenTo(world, author, reader, 'myShare')
    : !isShutTo(world, author, reader)
}
