import { type Area, forMembers, found, paged, refuse } from '../endpoint.ts'
import { notify } from './unread.ts'
import type { Content, Person, World } from '../world.ts'

export const personById = (world: World, id: number) => found(world.people.find((person) => person.id === Number(id)))

/** The author as lists and threads show him. */
export function brief(world: World, id: number) {
  const { name, head, frame, isMember, level, intro } = personById(world, id)
  return {
    userId: id,
    name,
    portraitImage: head,
    decorationImage: frame,
    isVip: Number(isMember),
    grade: level,
    gradeUrl: `/content/levels/${level}.png`,
    des: intro,
  }
}

/** How the reader and another person follow each other. */
export const ties = (world: World, id: number, me?: Person) => ({
  myFocus: !!me?.follows.has(id),
  heFocus: !!me && personById(world, id).follows.has(me.id),
})

const sum = (contents: Content[], count: (content: Content) => number) =>
  contents.reduce((total, content) => total + count(content), 0)

function profile(world: World, person: Person) {
  const contents = [...world.posts, ...world.items].filter(({ author }) => author === person.id)
  return {
    ...brief(world, person.id),
    gender: person.gender,
    city: person.city,
    petMasterId: `LN${person.id}`,
    focusCount: person.follows.size,
    fansCount: world.people.filter(({ follows }) => follows.has(person.id)).length,
    giveCount: sum(contents, ({ likes, otherLikes }) => likes.size + otherLikes),
    collectionCount: sum(contents, ({ collectors }) => collectors.size),
    isDoctor: false,
    petList: [],
  }
}

/** What only the person himself may see. */
const ownProfile = (world: World, me: Person) => ({
  ...profile(world, me),
  phone: me.phone,
  hasPassword: !!me.password,
  hasBindWx: me.openIds.size > 0,
  foodPet: me.cans,
  score: me.points,
  checkMasterId: 1,
})

const people: Area = (world) => {
  const byName = (name = '') => world.people.filter((person) => person.name.includes(name))

  return {
    '/appUser/getUserMessage': ({ otherId }, me) =>
      otherId
        ? { ...profile(world, personById(world, otherId)), ...ties(world, Number(otherId), me), checkDarkRoom: false }
        : ownProfile(world, me ?? refuse('请先登录')),

    '/appUser/getAppUserMessage': (_, me) => ownProfile(world, me ?? refuse('请先登录')),

    '/appUser/getMyFocus'(body, me) {
      const owner = body.otherId ? personById(world, body.otherId) : me
      const related = byName(body.condition).filter(({ id, follows }) =>
        body.state === 2 ? !!owner && follows.has(owner.id) : owner?.follows.has(id),
      )
      const { rows, page } = paged(related, body)
      return { date: rows.map(({ id }) => ({ id, ...ties(world, id, me), userMessage: brief(world, id) })), page }
    },

    '/appUser/updateUserFocus': forMembers(({ id }, me) => {
      const other = personById(world, id)
      if (other === me) refuse('不能关注自己')
      if (me.follows.delete(other.id)) return
      me.follows.add(other.id)
      notify(world, { to: other.id, kind: 6, from: me.id })
    }),

    '/appUser/searchPerson'(body, me) {
      const { rows, page } = paged(byName(body.condition), body)
      return { date: rows.map(({ id }) => ({ ...brief(world, id), ...ties(world, id, me) })), page }
    },

    '/appUser/appReport': forMembers(({ type, reportId, reason }, me) => {
      if (!reason) refuse('举报理由不能为空')
      const report = `${me.id}/${type}/${reportId}`
      if (world.reports.has(report)) return { code: 201 }
      world.reports.add(report)
      return { code: 200 }
    }),
  }
}

export default people
