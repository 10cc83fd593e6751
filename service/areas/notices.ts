/*
 * Lists a person's notices, marks them as read, and takes answers to those that ask something.
 * Reading goes through one helper, which sets the marks and then pushes the new unread state.
 * Comments, reactions and new fans count as read as soon as their list is opened, and so do
 * service notices; the other kinds wait for a request that names the notice. The rows of the three
 * social lists are built in layers, from the sender to the post and then to what is special to the
 * list.
 */
import type {
  answerTreeRequest,
  deleteNotice,
  getCommentNotices,
  getNotices,
  markNoticeRead,
  WireCommentNotice,
  WireFollowNotice,
  WirePostNotice,
  WireReactionNotice,
  WireNotice,
} from '@/api/notices'
import type { SentBy } from '@/common/ajax'
import { itemKindNumber } from '@/rules/itemKinds'
import { noticeLists } from '@/rules/messageKinds'
import { readThreadName } from '../subjects/comments.ts'
import { findContent, itemVersion } from '../subjects/contents.ts'
import { type Area, forSignedIn, found, paged, refuse } from '../common/endpoint.ts'
import { answerNotice, type Notice, noticesFor, noticesOf, pushUnread } from '../subjects/notices.ts'
import { brief, ties } from '../subjects/people.ts'
import { timeText } from '../common/time.ts'
import type { Person } from '../common/world.ts'

const noticeArea: Area = (world) => {
  const ofKind = (me: Person, kind: Notice['kind']) => noticesFor(world, me).filter((notice) => notice.kind === kind)
  // Searches among the person's own notices, so an id of someone else's notice finds nothing.
  // Reading, answering and deleting by id all pass through here.
  const own = (me: Person, id: unknown) => found(noticesOf(world, me).find((notice) => notice.id === Number(id)))

  function read(me: Person, notices: Notice[]) {
    for (const notice of notices) notice.isRead = true
    // Pushed once after the loop, so that the count goes out when every mark is set, and not once
    // for each notice.
    pushUnread(world, me.id)
  }

  /** A list of what others did. Whoever opens it has seen all of it. */
  const seenAtOnce = <Row>(kind: Notice['kind'], write: (notice: Notice, me: Person) => Row) =>
    forSignedIn((body: SentBy<typeof getCommentNotices>, me) => {
      const all = ofKind(me, kind)
      // Marks the whole kind and not just the page asked for: with 30 notices and a page of 10,
      // all 30 are read after the first request.
      read(me, all)
      const { rows, page } = paged(all, body)
      return { data: rows.map((notice) => write(notice, me)), page }
    })

  // The part that all three social lists share. It needs a sender, so a notice without `from`
  // can't be written here.
  function writeNotice({ id, from, time }: Notice) {
    const { userId, name, portraitImage, decorationImage } = brief(world, found(from))
    return { id, userId, name, portraitImage, decorationImage, time: timeText(time) }
  }

  function writePostNotice(notice: Notice, me: Person): WirePostNotice {
    const { version, id: circleId } = readThreadName(found(notice.about))
    const content = findContent(world, { version, id: circleId }, me)
    // Not everything that can be commented on has a kind. Without one, circleType and coverPhoto
    // stay undefined and the version from the thread name is kept.
    const item = content && 'kind' in content ? content : undefined
    // Some posts have nothing to show but their cover.
    const medium = content?.media[0] ?? (item?.cover ? { type: 1, url: item.cover } : undefined)
    // The picture is the first medium, else the cover, else type 0 with an empty text. hasDel
    // needs a version above 0: a missing post of version 1 is reported as deleted, a board of
    // version -1 isn't.
    return {
      ...writeNotice(notice),
      version: version === 1 && item ? itemVersion(item) : version,
      circleId,
      circleType: item && itemKindNumber(item.kind),
      pictureType: medium?.type ?? 0,
      picture: medium?.url ?? '',
      coverPhoto: item?.cover,
      // The vote and the advice boards, below 0, are always there.
      hasDel: version > 0 && !content,
    }
  }

  const answer = (agreed: boolean) =>
    forSignedIn(({ id }: SentBy<typeof answerTreeRequest>, me) => {
      // An answer without a message means that there was nothing to answer, and is refused.
      // Deleting, below, ignores that case, since any notice may be deleted.
      const message = answerNotice(world, me, own(me, id), agreed) ?? refuse('这条消息不用回答')
      return { code: 200, message }
    })

  return {
    '/appUser/getAppMessageByType': forSignedIn((body: SentBy<typeof getNotices>, me) => {
      // `type` counts from 1 while the list starts at 0. A number outside it finds nothing and is
      // refused.
      const kind = noticeLists[body.type - 1] ?? refuse('没有这种消息')
      const all = ofKind(me, kind)
      const { rows, page } = paged(all, body)
      const data = rows.map((notice): WireNotice => {
        // The defaults fill in for undefined, so title and content reach the app as texts.
        const { id, title = '', content = '', time, isRead, isToDo, image, remake, answer } = notice
        return {
          id,
          title,
          content,
          time: timeText(time),
          status: (kind === 'service' ? isToDo?.() : isRead) ? 2 : 1,
          choseAgree: Number(!!answer),
          image,
          remake,
        }
      })
      // Service notices have nothing to tap: they are read where they are seen.
      if (kind === 'service') read(me, all)
      return { data, page }
    }),

    /** The phone's own notices and its badge were cleared. */
    '/appUser/hasClean': () => undefined,

    '/appPet/readPetTree': forSignedIn(({ id }: SentBy<typeof markNoticeRead>, me) => read(me, [own(me, id)])),

    /** Whoever deletes a question says no: else it would wait for ever, and couldn't be asked again. */
    '/appPet/deleteMessage': forSignedIn(({ id }: SentBy<typeof deleteNotice>, me) => {
      const notice = own(me, id)
      answerNotice(world, me, notice, false)
      const notices = noticesOf(world, me)
      // Cuts the notice out of the list in place. The index is looked up after answering, in case
      // the list has moved, and the notice must still be in it: an index of -1 would cut off the
      // last one instead.
      notices.splice(notices.indexOf(notice), 1)
    }),

    '/appPet/agreePetTree': answer(true),
    '/appPet/unAgreePetTree': answer(false),

    '/appCircle/getUserReplayList': seenAtOnce('comments', (notice, me): WireCommentNotice => ({
      ...writePostNotice(notice, me),
      content: notice.text ?? '',
    })),
    '/appCircle/getUserBehaviorList': seenAtOnce('reactions', (notice, me): WireReactionNotice => ({
      ...writePostNotice(notice, me),
      type: notice.collected ? 1 : 2,
    })),
    '/appCircle/getUserFocusId': seenAtOnce('fans', (notice, me): WireFollowNotice => ({
      ...writeNotice(notice),
      ...ties(world, found(notice.from), me),
    })),
  }
}

export default noticeArea
