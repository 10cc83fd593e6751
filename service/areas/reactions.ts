import { type Area, type Body, forMembers, found, refuse } from '../endpoint.ts'
import { maySee } from '../privacy.ts'
import { give, spend } from '../purse.ts'
import { storeComments } from '../stores.ts'
import { personById } from './people.ts'
import { notify } from '../notices.ts'
import type { Content, Person, World } from '../world.ts'

/**
 * The content that a like, favourite or comment of the wire is for, if the reader may see it: 2 Show posts; 1, 5 and 6
 * circle items.
 */
export function findContent(world: World, { version, id }: Body, reader?: Person): Content | undefined {
  const contents: Record<number, Content[]> = { 1: world.items, 2: world.posts, 5: world.items, 6: world.items }
  return contents[Number(version)]?.find((content) => content.id === Number(id) && maySee(world, reader, content))
}

/** Flips whether `me` is in the set. */
export function toggle(people: Set<number>, me: Person) {
  if (people.delete(me.id)) return false
  people.add(me.id)
  return true
}

const reactions: Area = (world) => {
  /** People also like what others say about a store. */
  const contentOf = ({ version, id }: Body, me: Person) =>
    found(
      Number(version) === 4
        ? storeComments(world).find((comment) => comment.id === Number(id))
        : findContent(world, { version, id }, me),
    )
  const tellAuthor = ({ version, id }: Body, from: Person, collected: boolean) =>
    notify(world, {
      to: contentOf({ version, id }, from).author,
      kind: 5,
      from: from.id,
      about: `${version}/${id}`,
      collected,
    })

  return {
    '/appCircle/exitCircleGive': forMembers((body, me) => {
      const getScore = Number(toggle(contentOf(body, me).likes, me))
      if (getScore) tellAuthor(body, me, false)
      me.points += getScore
      return { getScore }
    }),

    '/appCircle/editAppCollection': forMembers((body, me) => {
      if (toggle(contentOf(body, me).collectors, me)) tellAuthor(body, me, true)
    }),

    /** 201 the level is too low, 202 too few cans, 203 nobody rewards himself. */
    '/appUser/editExceptional': forMembers(({ exceptionalPrice, exceptionalUserId }, me) => {
      const cans = Number(exceptionalPrice)
      if (!Number.isInteger(cans) || cans < 1 || cans > 50) refuse('请输入有效数字')
      const author = personById(world, exceptionalUserId)
      if (author === me) return { code: 203 }
      if (me.level < 2) return { code: 201 }
      if (me.cans < cans) return { code: 202 }
      spend(world, me, { cans }, '打赏作者')
      give(world, author, { cans }, '收到打赏')
      return { code: 200 }
    }),
  }
}

export default reactions
