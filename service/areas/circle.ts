/*
 * Shows a single item and lets whoever asked a question choose the answer that solves it. Both
 * handlers find items through `byId`. Choosing writes the answer's id into the question, and that
 * id is what later shows the question as solved and keeps the bounty from being paid twice.
 */
import type { chooseSolution, getItem, getSolution } from '@/api/items'
import type { SentBy } from '@/common/ajax'
import type { Id } from '@/common/id'
import { itemKindNumber } from '@/rules/itemKinds'
import { entryDetails } from '../subjects/atlas.ts'
import { readThreadName } from '../subjects/comments.ts'
import { likeCount } from '../subjects/contents.ts'
import { type Area, forMembers, found, refuse } from '../common/endpoint.ts'
import { remember } from '../subjects/history.ts'
import { notify } from '../subjects/notices.ts'
import { brief, personById, ties } from '../subjects/people.ts'
import { maySee } from '../subjects/privacy.ts'
import { give } from '../subjects/purse.ts'
import { timeText } from '../common/time.ts'
import type { Item, Person } from '../common/world.ts'

const circle: Area = (world) => {
  const byId = (id: Id) => found(world.items.find((item) => item.id === Number(id)))

  // Works without a reader: his like and collection then count as false. Details of atlas entries
  // are spread last and would replace fields of the same name.
  const wireItem = (item: Item, me?: Person) => ({
    id: item.id,
    titleName: item.title,
    content: item.html,
    value: item.text,
    contentGuide: item.guide,
    pictures: item.media,
    coverPhoto: item.cover,
    labels: item.labels,
    time: timeText(item.time),
    circleTypeId: itemKindNumber(item.kind),
    type: item.category,
    circleSonId: item.park?.id ?? null,
    circleSonName: item.park?.name ?? null,
    circleSonPicture: item.park?.picture ?? null,
    sendPrice: item.bounty,
    helpStatus: item.adopted ? 2 : 1,
    checkGive: !!me && item.likes.has(me.id),
    giveTotal: likeCount(item),
    checkCollection: !!me && item.collectors.has(me.id),
    collectionTotal: item.collectors.size,
    iSFocus: ties(world, item.author, me).myFocus,
    user: brief(world, item.author),
    showLabels: item.sort,
    ...(item.kind === 'atlas' && entryDetails(world, item)),
  })

  return {
    '/appCircle/getAppCircle'({ id }: SentBy<typeof getItem>, me) {
      const item = byId(id)
      // Hidden items are reported as not existing, so the reply doesn't give away that they are
      // there.
      if (!maySee(world, me, item)) refuse('内容不存在')
      // Stands after the check, so that a refused item doesn't enter the history.
      remember(world, me, false, item.id)
      return wireItem(item, me)
    },

    '/appCircle/getCircleSolve': ({ id }: SentBy<typeof getSolution>) => ({ replyId: byId(id).adopted ?? null }),

    '/appCircle/circleSolve': forMembers(({ replyId }: SentBy<typeof chooseSolution>, me) => {
      // A comment whose thread is its own id began that thread. Replies further down can't be
      // chosen.
      const answer = found(world.comments.find(({ id, thread }) => id === replyId && thread === id))
      // The question is derived from the answer and not taken from the request, so the two can't
      // be mismatched.
      const question = byId(readThreadName(answer.of).id)
      if (question.kind !== 'question' || question.author !== me.id) refuse('只有提问者可以采纳')
      if (question.adopted || answer.author === me.id) refuse('不能采纳该回答')
      // Set before the cans are given. A second attempt is stopped by the check above.
      question.adopted = answer.id
      const { bounty } = question
      give(world, personById(world, answer.author), { cans: bounty }, '回答被采纳')
      // A bounty of 20 is mentioned in the notice, while one of 0 leaves that part out.
      const text = `采纳了你的回答${bounty ? `，${bounty}个罐头已到账` : ''}`
      notify(world, { to: answer.author, kind: 'comments', from: me.id, about: answer.of, text })
    }),
  }
}

export default circle
