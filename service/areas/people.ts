/*
 * Serves profiles, follows, blocks and the search for people. A profile starts from one common
 * part, to which come private details for the person himself or the ties to the reader for others.
 * Follows are stored with the follower alone, so fans are found by looking through all people.
 * Following and blocking are switches: the same request sent again undoes the first.
 */
import type {
  BlockFlip,
  FollowFlip,
  getFollows,
  getProfile,
  isBlocked,
  saveProfile,
  searchPeople,
  WireProfile,
} from '@/api/people'
import type { SentBy } from '@/common/ajax'
import { isMeantBy } from '@/common/typed'
import { lengthOf } from '@/rules/textLength'
import { likeCount } from '../subjects/contents.ts'
import { type Area, forSignedIn, paged, refuse } from '../common/endpoint.ts'
import { notify } from '../subjects/notices.ts'
import { brief, hasNewOwnerId, personById, portraitsOf, ties } from '../subjects/people.ts'
import { areApart, blockedBy, closedAccounts } from '../subjects/privacy.ts'
import { addedParts } from '../subjects/profile.ts'
import { usableCoupons } from '../subjects/purse.ts'
import type { Content, Person, World } from '../common/world.ts'

const sum = (contents: Content[], count: (content: Content) => number) =>
  contents.reduce((total, content) => total + count(content), 0)

/** A person as `reader` may see him. */
function profile(world: World, person: Person, reader?: Person): WireProfile {
  // Likes and collections are added up over both posts and items, so an author with 3 likes on a
  // post and 4 on an item shows 7.
  const contents = [...world.posts, ...world.items].filter(({ author }) => author === person.id)
  // `addedParts` is spread last so that registered parts replace the defaults above it; the real
  // `petList` arrives this way.
  return {
    ...brief(world, person.id),
    gender: person.gender,
    city: person.city,
    petMasterId: person.masterId,
    focusCount: person.follows.size,
    fansCount: world.people.filter(({ follows }) => follows.has(person.id)).length,
    giveCount: sum(contents, likeCount),
    collectionCount: sum(contents, ({ collectors }) => collectors.size),
    isDoctor: false,
    petList: [],
    ...addedParts(world, person, reader),
  }
}

/** What only the person himself may see. */
function ownProfile(world: World, me: Person): WireProfile {
  // Passing `me` as person and as reader lets the added parts treat this as the owner's own view.
  return {
    ...profile(world, me, me),
    birthday: me.birthday || null,
    phone: me.phone,
    hasPassword: !!me.password,
    hasBindWx: me.weixinIds.size > 0,
    foodPet: me.cans,
    cardNum: usableCoupons(world, me).length,
    score: me.growth,
    portraitId: portraitsOf(world).find(({ imageUrl }) => imageUrl === me.head)?.id,
    checkMasterId: hasNewOwnerId(me) ? 2 : 1,
  }
}

function otherProfile(world: World, id: number, me?: Person): WireProfile {
  if (closedAccounts(world).has(id)) refuse('该用户已注销')
  // `checkDarkRoom` tells whether the reader has blocked this person, not the reverse.
  return {
    ...profile(world, personById(world, id), me),
    ...ties(world, id, me),
    checkDarkRoom: !!me && blockedBy(world, me).has(id),
  }
}

const people: Area = (world) => {
  // Closed accounts are left out here, which covers the search as well as the follow lists.
  const byName = (name = '') =>
    world.people.filter((person) => isMeantBy(name, person.name) && !closedAccounts(world).has(person.id))

  return {
    '/appUser/getUserMessage': ({ otherId }: Partial<SentBy<typeof getProfile>>, me) =>
      otherId ? otherProfile(world, Number(otherId), me) : ownProfile(world, me ?? refuse('token不存在')),

    '/appUser/getAppUserMessage': forSignedIn((_, me) => ownProfile(world, me)),

    '/appUser/updateAppUserInfo': forSignedIn(
      ({ name, gender, des, birthday, city }: SentBy<typeof saveProfile>, me) => {
        // Everything is checked before the first field is written, so a refused form changes
        // nothing.
        if (!name || lengthOf(name) > 20 || lengthOf(des ?? '') > 100) refuse('资料填写有误')
        // Writes into the person himself. An intro, birthday or city left out of the request is
        // emptied, not kept.
        Object.assign(me, {
          name,
          gender: Number(gender),
          intro: des ?? '',
          birthday: birthday ?? '',
          city: city ?? '',
        })
      },
    ),

    '/appUser/getMyFocus'(body: SentBy<typeof getFollows>, me) {
      const owner = body.otherId ? personById(world, body.otherId) : me
      // State 2 gives the owner's fans, other states give those he follows. Without an owner both
      // tests fail and the list is empty.
      const related = byName(body.condition).filter(({ id, follows }) =>
        body.state === 2 ? !!owner && follows.has(owner.id) : owner?.follows.has(id),
      )
      const { rows, page } = paged(related, body)
      // The ties are those with the reader, even when the list belongs to somebody else.
      return { date: rows.map(({ id }) => ({ id, ...ties(world, id, me), userMessage: brief(world, id) })), page }
    },

    '/appUser/updateUserFocus': forSignedIn(({ id }: FollowFlip, me) => {
      const other = personById(world, id)
      if (other === me) refuse('不能关注自己')
      // `delete` is true when he was followed, which ends the request here. It comes before the
      // privacy check, so unfollowing works between people who are kept apart.
      if (me.follows.delete(other.id)) return
      if (areApart(world, me, other)) refuse('暂时不能关注TA')
      me.follows.add(other.id)
      notify(world, { to: other.id, kind: 'fans', from: me.id })
    }),

    /** Whoever blocks somebody ends that they follow each other. */
    '/appRules/editUserDarkRoom': forSignedIn(({ otherId }: BlockFlip, me) => {
      const other = personById(world, otherId)
      if (other === me) refuse('不能拉黑自己')
      const blocked = blockedBy(world, me)
      // Lifting a block does not bring back the follows that were removed when it was set.
      if (blocked.delete(other.id)) return
      blocked.add(other.id)
      me.follows.delete(other.id)
      other.follows.delete(me.id)
    }),

    '/appRules/checkUserDarkRoom': forSignedIn(({ otherId }: SentBy<typeof isBlocked>, me) =>
      blockedBy(world, me).has(Number(otherId)),
    ),

    '/appUser/searchPerson'(body: SentBy<typeof searchPeople>, me) {
      const { rows, page } = paged(byName(body.condition), body)
      return { date: rows.map(({ id }) => ({ ...brief(world, id), ...ties(world, id, me) })), page }
    },

    '/user/updateUserStatus': () => true,
  }
}

export default people
