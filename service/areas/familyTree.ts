/*
 * Keeps family trees of pets. A tree has two sources: the person's own members, an array whose
 * first entry is the elder, and bonds with pets of friends. Own pets join at once, while a
 * friend's pet needs a question, which ask sends as a notice and whose answer makes the bond.
 * Handlers change the array from membersOf in place, so its order and identity matter.
 */
import type { addRelative, createTree, getTree, removeFromTree, WireTree, WireTreeChange } from '@/api/familyTree'
import type { SentBy } from '@/common/ajax'
import { demoRequests } from '../demo/familyTree.ts'
import { type Area, forSignedIn, found, paged, refuse } from '../common/endpoint.ts'
import { answerLater } from '../subjects/chats.ts'
import { bondsOf, formerElderCall, hasFreeSeat, join, membersOf, part, treeOf } from '../subjects/familyTree.ts'
import { answerNotice, notify } from '../subjects/notices.ts'
import { isMember, personById } from '../subjects/people.ts'
import { firstPet, type KeptPet, ownPet, petsOf } from '../subjects/pets.ts'
import { areApart, isOpenTo } from '../subjects/privacy.ts'
import { relationTo } from '../subjects/relations.ts'
import type { Person } from '../common/world.ts'

const longestCall = 13

/**
 * Up to 13 UTF-16 units pass, and blanks alone are refused. The call is returned as it was sent,
 * outer blanks included.
 */
const checkCall = (call: unknown) =>
  typeof call === 'string' && call.trim() && call.length <= longestCall ? call : refuse('族谱关系有误')

const familyTree: Area = (world) => {
  /** Questions that wait for an answer: nobody is asked twice for the same pet. */
  const asked = new Set<string>()

  function ask(me: Person, one: KeptPet, friend: Person, two: KeptPet, relation: string) {
    // The key is who asks and which pet he wants, so asking again on behalf of another own pet
    // counts as the same question.
    const question = `${me.id}/${two.id}`
    // Returning nothing tells the caller that no new notice exists.
    if (asked.has(question)) return
    asked.add(question)
    const tell = (content: string) => notify(world, { to: me.id, kind: 'familyTree', title: '族谱更新', content })
    // The notice carries its own answer function, which holds on to both people and both pets
    // until somebody answers.
    return notify(world, {
      to: friend.id,
      kind: 'familyTree',
      title: '族谱邀请',
      content: `${me.name}想认“${two.name}”作${relationTo(one, relation)}。`,
      answer(agreed) {
        // Removed whatever the answer is, so that the pet can be asked for again after a no or a
        // lapsed invitation.
        asked.delete(question)
        if (!agreed) {
          tell(`${friend.name}婉拒了你对“${two.name}”的邀请。`)
          return '已婉拒'
        }
        // Whoever has closed his account, or is blocked, has no family to join any more.
        const areBothThere = petsOf(world, friend).includes(two) && petsOf(world, me).includes(one)
        if (!areBothThere || areApart(world, me, friend)) return '对方或宠物已经离开，邀请失效了'
        join(world, { owner: me, pet: one }, { owner: friend, pet: two }, relation)
        tell(`“${two.name}”加入了你的家族树。`)
        return '已加入族谱'
      },
    })
  }

  // The demo requests take the same way as real ones when the area is set up, so they also block a
  // second question for the same pet.
  for (const [from, to, relation] of demoRequests) {
    const [me, friend] = [found(world.people[from]), found(world.people[to])]
    ask(me, firstPet(world, me), friend, firstPet(world, friend), relation)
  }

  /** An own pet that has its place in the person's tree. */
  const ownMember = (me: Person, id: unknown) => membersOf(world, me).find((member) => member.id === Number(id))
  // A bond is a pair of sides, each with its owner. Only sides that belong to this person match,
  // so he can't rename the other one.
  const friendsPlace = (me: Person, id: unknown) =>
    bondsOf(world)
      .flat()
      .find((side) => side.owner === me && side.id === Number(id))

  // Returns the new length of the list, which is at least 1; applyPetTree relies on that.
  const addOwn = (me: Person, pet: number, call: string) =>
    membersOf(world, me).push({ id: ++world.lastId, pet, call: checkCall(call) })

  return {
    '/appPet/getMyPetTree'(body: SentBy<typeof getTree>, me?: Person): WireTree {
      const owner = personById(world, body.userId)
      // A tree closed to the reader comes back empty, not as an error.
      const entries = isOpenTo(world, owner, me, 'openPetTree') ? treeOf(world, owner) : []
      // Vague entries are for the owner only. They go before the paging, so that they leave no
      // gaps in the pages of others.
      const { rows, page } = paged(owner === me ? entries : entries.filter(({ isVague }) => !isVague), body)
      return { date: rows, page, userIsVip: isMember(owner) }
    },

    '/appPet/getMyPetList': forSignedIn((_, me) => ({ date: petsOf(world, me) })),

    '/appPet/createPetTree': forSignedIn(({ petId, joinTree }: SentBy<typeof createTree>, me) => {
      const elder = ownPet(world, me, petId)
      if (membersOf(world, me).length) refuse('已经有家族树了')
      // The elder has to be pushed before the others, since the first place is what makes him the
      // elder.
      addOwn(me, elder.id, formerElderCall)
      if (joinTree) for (const { id } of petsOf(world, me)) if (id !== elder.id) addOwn(me, id, '家庭成员')
    }),

    '/appPet/editMyPetTree': forSignedIn(({ id, petId, call }: WireTreeChange, me) => {
      if (call !== undefined) {
        // A request with a call only renames, looking among the own members first and then among
        // the bonds. Without a call it changes the elder.
        found(ownMember(me, id) ?? friendsPlace(me, id)).call = checkCall(call)
        return
      }
      const members = membersOf(world, me)
      const { id: wanted } = ownPet(world, me, petId)
      const [elder] = members
      if (elder?.id !== Number(id)) refuse('只能更换族长')
      if (elder.pet === wanted) return
      // A pet already in the tree keeps its entry and its call; any other gets a new entry. The
      // former elder stays as a member.
      const next = members.find(({ pet }) => pet === wanted) ?? {
        id: ++world.lastId,
        pet: wanted,
        call: formerElderCall,
      }
      // The arguments are worked out before splice empties the array, so the filter still sees all
      // members. From A, B, C with C as next it becomes C, A, B.
      members.splice(0, members.length, next, ...members.filter((member) => member !== next))
    }),

    '/appPet/cancelPetTree': forSignedIn(({ id }: SentBy<typeof removeFromTree>, me) => {
      const members = membersOf(world, me)
      const own = ownMember(me, id)
      // An unknown id leaves own undefined, which would equal the first entry of an empty tree;
      // hence the test for own.
      if (own && own === members[0]) refuse('族长不能离开家族树')
      // The void keeps the removed entry out of the answer.
      if (own) return void members.splice(members.indexOf(own), 1)
      // An id that is no own member is taken as one of a bond.
      part(world, me, Number(id))
    }),

    '/appPet/checkUserSeats': forSignedIn((_, me) => Number(hasFreeSeat(world, me))),

    /** 0: the family has no free seat. */
    '/appPet/applyPetTree': forSignedIn(({ onePetId, twoPetId, relation }: SentBy<typeof addRelative>, me) => {
      const one = ownPet(world, me, onePetId)
      const tree = treeOf(world, me)
      const has = (pet: number) => tree.some(({ petId }) => petId === pet)
      if (!has(one.id)) refuse(`${one.name}还不在家族树里`)
      if (has(Number(twoPetId))) refuse('它已经在家族树里了')
      checkCall(relation)
      // The request names only the pet, so its owner is searched among all people.
      const owner = found(
        world.people.find((person) => petsOf(world, person).some(({ id }) => id === Number(twoPetId))),
      )
      // An own pet needs neither friendship, free seat nor question. The length that addOwn
      // returns is never 0, so the answer is always 1.
      if (owner === me) return addOwn(me, Number(twoPetId), relation) && 1
      // Both must follow each other, and neither may be kept apart from the other.
      const areFriends = me.follows.has(owner.id) && owner.follows.has(me.id) && !areApart(world, me, owner)
      if (!areFriends) refuse('互相关注后才能添加')
      if (!hasFreeSeat(world, me)) return 0
      const question = ask(me, one, owner, ownPet(world, owner, twoPetId), relation)
      // A question already waiting gives no notice, so no second answer is planned, yet the
      // request still ends with 1.
      if (question) answerLater(world, owner, () => answerNotice(world, owner, question, true))
      return 1
    }),
  }
}

export default familyTree
