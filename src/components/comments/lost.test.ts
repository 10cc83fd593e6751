/*
 * Checks what becomes of comments, answers, deletions and likes when the service's reply to them
 * is lost. The cases for outliveLosses each open the article, act, and compare both the service's
 * count and the screen with the state before. Two tests of their own follow, for a like and for a
 * second comment written after a loss.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { chooseImage } from '@/platform/album'
import { keepFile } from '@/platform/files'
import { found } from '@service/common/endpoint'
import { openApp, type TestApp, until } from '@tests/kit'
import { outliveLosses } from '@tests/lost'

const id = 8008
const words = '打卡'
const article = pages.item({ id, kind: 'parkPost' })
/** The place of somebody who has commented on it. */
const writer = 3

const writing = '/appCircle/appUserReplay'
type Ask = Parameters<Parameters<typeof outliveLosses>[0][number]['count']>[0]
/**
 * The total takes in replies, so the case of an answer can use it too.
 */
const countComments = async (ask: Ask): Promise<number> =>
  (await ask('/appCircle/getCircleReplay', { circleId: id, version: 1, pageNo: 1 })).data.allTotal

/**
 * Pages marked inert are left out, or a thread on one of them would be counted as well.
 */
const entries = ({ screen }: TestApp) => [...screen.querySelectorAll<HTMLElement>('.page:not([inert]) .select-text')]
/**
 * An entry counts when it ends with the words, whatever text stands before them.
 */
const countShown = (app: TestApp) => entries(app).filter(({ textContent }) => textContent!.endsWith(words)).length

/** A top comment below the article, by its author where one is named. */
const commentOf = ({ service: { world } }: TestApp, author?: number) =>
  found(
    world.comments.find(
      (comment) =>
        comment.of === `1/${id}` &&
        comment.id === comment.thread &&
        (author === undefined || comment.author === found(world.people[author]).id),
    ),
  )

/**
 * Set while a case opens and read by its `done`, so `open` has to run first.
 */
let shown = 0
let gone = ''
async function openArticle(app: TestApp) {
  app.open(article)
  await app.find(/的评论的更多操作/)
  shown = countShown(app)
}

async function writeWords(app: TestApp) {
  await app.type('写评论', words)
  await app.tap('发送')
}

const isOneMore = (app: TestApp) => countShown(app) === shown + 1

/**
 * Only uploaded pictures count; one under another path, like that of `other` below, doesn't.
 */
const ownPictures = ({ screen }: TestApp) =>
  screen.querySelectorAll('.page:not([inert]) [aria-label="评论"] img[src*="/uploads/"]').length

outliveLosses([
  {
    name: 'a comment',
    open: openArticle,
    send: writeWords,
    path: writing,
    other: { content: '路过' },
    count: countComments,
    done: isOneMore,
  },
  {
    name: 'a picture without a word',
    async open(app) {
      chooseImage.answer(async () => [keepFile(new Blob(['cat'], { type: 'image/png' }))])
      await openArticle(app)
      // Replaces the count of entries with the words that openArticle has just stored, because
      // `done` compares pictures here.
      shown = ownPictures(app)
    },
    async send(app) {
      const field = await app.find('写评论')
      field.focus()
      await app.find('图片')
      // A send that failed puts its picture back into the field, so one is chosen only where none
      // is attached.
      if (!app.screen.querySelector('[aria-label="移除图片"]')) await app.tap('图片')
      await app.tap('发送')
    },
    path: writing,
    other: { images: '/content/pictures/dog-face_trophy-7-4x3.png' },
    count: countComments,
    done: (app) => ownPictures(app) === shown + 1,
  },
  {
    name: 'an answer to a comment',
    async open(app) {
      await openArticle(app)
      // Tapping the comment makes it the target, so the words go out as an answer.
      await app.tap(commentOf(app).text)
    },
    send: writeWords,
    path: writing,
    other: { content: '路过' },
    count: countComments,
    done: isOneMore,
  },
  {
    name: 'a deleted comment',
    as: writer,
    async open(app) {
      await openArticle(app)
      // Read while the comment still stands, for `done` to look for afterwards.
      gone = commentOf(app, writer).text
      await app.tap(`${found(app.service.world.people[writer]).name}的评论的更多操作`)
    },
    send: '删除',
    path: '/appCircle/delCircleReplay',
    // Negated, so that a deletion raises the count by one as a new comment does: 7 comments, then
    // 6, give -7, then -6.
    count: async (ask) => -(await countComments(ask)),
    done: (app) => entries(app).every(({ textContent }) => !textContent!.includes(gone)),
    once: true,
  },
])

test('a like of a comment whose answer was lost stays as the service has it', async () => {
  const app = await openApp(article)
  const { people, comments } = app.service.world
  const { id: author, name } = found(people[writer])
  const { likes } = found(comments.find((comment) => comment.of === `1/${id}` && comment.author === author))
  const before = likes.size
  const asked = () => app.sent('/appCircle/getCircleReplay').length
  for (const wanted of [1, 0]) {
    // With 3 likes before, the first round finds the button at 3 and ends at 4; the second finds 4
    // and ends at 3.
    const button = await app.find(`赞${name}的评论，${before + 1 - wanted}`)
    const times = asked()
    app.service.lose('/appCircle/editRelayGive')
    button.click()
    // The thread is asked for once more after the loss, which is how the screen learns the true
    // number.
    await until(() => expect(asked()).toBe(times + 1))
    await app.find(`赞${name}的评论，${before + wanted}`)
    expect(likes.size).toBe(before + wanted)
  }
  // One request for each tap: a lost like isn't sent again, as that would take it back.
  expect(app.sent('/appCircle/editRelayGive')).toHaveLength(2)
})

test('what was written before a lost answer stands there, and what is written since is a comment of its own', async () => {
  const app = await openApp(article)
  await app.find(/的评论的更多操作/)
  const work = (request: Request) => app.service.fetch(request)
  app.answerAll(async (request) => {
    // The service stores the comment before the answer is dropped. From then on every request
    // fails, so the app can't find out either.
    if (request.url.endsWith(writing)) await work(request)
    if (app.sent(writing).length) throw new TypeError('Failed to fetch')
    return work(request)
  })
  await writeWords(app)
  await app.see('还不知道是否成功')
  app.answerAll(work)
  await app.type('写评论', '第二句')
  // This tap brings the first comment into the thread without sending it twice; the second
  // sentence is in the field for the next tap.
  await app.tap('发送')
  await until(() => expect(countShown(app)).toBe(1))
  const field = (await app.find('写评论')) as HTMLTextAreaElement
  await until(() => expect(field.value).toBe('第二句'))
  await app.tap('发送')
  await app.see(/第二句.*打卡/)
  expect(app.sent(writing)).toMatchObject([{ content: words }, { content: '第二句' }])
})
