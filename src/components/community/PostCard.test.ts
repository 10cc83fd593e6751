/*
 * Opens the card of one post as it stands in different feeds and checks what it shows, where its
 * taps lead and how it follows likes, comments and blocks. Tests get their post from createPost,
 * partly overridden, and openComponent gives them the screen, the route and a service whose
 * answers can be set, held back or refused. What the app remembers lies outside the card, so some
 * tests change it directly and then look at the card or at what was kept.
 */
import { expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { noteCommentTotal } from '@/api/comments'
import { contentKinds, turnCollected, type WireMedium } from '@/api/content'
import { markOf } from '@/api/memory'
import { readPerson, turnBlock } from '@/api/people'
import { getKeptPosts, getAndKeepNewestPosts, type Post, postContent, readPostRow } from '@/api/posts'
import { personChanges } from '@/common/changes'
import { pages } from '@/components/pages'
import { type Destination } from '@/platform/navigation/route'
import { viewPictures } from '@/platform/pictureViewer'
import { openComponent, until } from '@tests/kit'
import { askAs } from '@tests/service'
import PostCard from './PostCard.vue'
import type { PostPlaceName } from './postPlaces'

/**
 * One letter makes one medium, "v" a video and any other a picture. The index keeps the addresses
 * apart: "vppp" gives v0.png, p1.png, p2.png and p3.png.
 */
const media = (kinds: string): WireMedium[] =>
  [...kinds].map((kind, index) => ({ type: kind === 'v' ? 2 : 1, url: `/content/${kind}${index}.png` }))

/**
 * The tests look for these numbers: 7 likes become 8 after a tap, 2 favourites become 3. Both
 * comments carry the same name, so only the ids 1003 and 1004 tell their writers apart.
 */
const createPost = (kinds = '') =>
  readPostRow({
    id: 5195,
    title: '看海',
    value: '真好看',
    labels: '柯基,出游,海边',
    urls: media(kinds),
    address: '',
    createTime: '刚刚',
    checkGive: 0,
    checkCollection: 0,
    createUser: { userId: 1002, name: '三花大王', portraitImage: '', decorationImage: '', isVip: 1, grade: 5 },
    isFocus: false,
    giveList: { total: 7, userList: [] },
    collectionList: { total: 2 },
    replyList: {
      total: 3,
      data: ['一', '二'].map((content, index) => ({ userMessage: { userId: 1003 + index, name: '阿布' }, content })),
    },
  })

const article = pages.post(5195)
/**
 * The address is that of the medium at index 0, so it fits only posts whose kinds begin with "v".
 */
const video = pages.video('/content/v0.png', { kind: contentKinds.post, id: 5195 })
const videoWithComments = pages.video('/content/v0.png', { kind: contentKinds.post, id: 5195 }, true)

// A row without `opens` expects the post's own page, one without `comments` expects no link to
// them, and one without `plays` leaves the play button unchecked. The post has three labels, so
// the numbers here come from the card's limits.
test.each<{
  place: PostPlaceName
  kinds?: string
  labels: number
  opens?: Destination
  comments?: Destination
  plays?: Destination
}>([
  { place: 'salon', labels: 2, comments: article },
  { place: 'recommended', labels: 2 },
  { place: 'salon', kinds: 'pp', labels: 1, comments: article },
  { place: 'salon', kinds: 'v', labels: 1, opens: video, comments: videoWithComments },
  { place: 'salon', kinds: 'vppp', labels: 0, opens: video, comments: videoWithComments },
  { place: 'showSearch', labels: 1, comments: article },
  { place: 'salonSearch', kinds: 'v', labels: 1, comments: article, plays: video },
  { place: 'own', kinds: 'v', labels: 0, opens: video, comments: videoWithComments },
  { place: 'collection', kinds: 'vppp', labels: 0, opens: video, comments: article },
  { place: 'profile', kinds: 'v', labels: 0, comments: article, plays: video },
])('$place, media "$kinds"', async ({ place, kinds, labels, opens = article, comments, plays }) => {
  const app = await openComponent(PostCard, { post: createPost(kinds), place })
  expect(app.screen.innerText.match(/# /g) ?? []).toHaveLength(labels)
  // Every visit must be back here before the next tap, or that tap would look for its button on
  // the wrong page.
  const from = app.route
  const leadsTo = async (name: string | RegExp, page: Destination) => {
    await app.tap(name)
    await app.at(page)
    app.back()
    await app.at(from)
  }
  await leadsTo(/^看海/, opens)
  if (comments) await leadsTo('查看全部评论', comments)
  else await app.gone('查看全部评论')
  if (plays) await leadsTo('播放视频', plays)
})

test('a picture of the strip opens at its own place among the pictures', async () => {
  const viewer = vi.fn(async () => {})
  viewPictures.answer(viewer)
  const app = await openComponent(PostCard, { post: createPost('vppp'), place: 'own' })
  await app.tap('查看第3张')
  // The third medium, p2.png, is number 1 here, because the video in front is not among the
  // pictures and counting starts at 0.
  expect(viewer).toHaveBeenCalledWith(['/content/p1.png', '/content/p2.png', '/content/p3.png'], 1, expect.anything())
})

test('above a strip a leading video is left out where the feed wants that', async () => {
  const app = await openComponent(PostCard, { post: createPost('vppp'), place: 'salon' })
  // Waiting for the strip first makes sure the card is drawn; otherwise the missing video would
  // prove nothing.
  await app.find('查看第3张')
  expect(app.screen.querySelector('[aria-label="播放视频"]')).toBeNull()
})

test('a like turns with the tap, and back where the service refuses it', async () => {
  const app = await openComponent(PostCard, { post: createPost(), place: 'salon' })
  app.service.answer('/appCircle/exitCircleGive', { getScore: 2 })
  // While the answer is held back, the count must already read 8 and no growth value may be told.
  const release = app.service.hold('/appCircle/exitCircleGive')
  await app.tap('7人撒狗粮')
  await app.see('8人撒狗粮')
  await app.gone('成长值')
  release()
  await app.see('撒狗粮+2成长值')

  // This tap takes the like back, so a refusal has to return the count from 7 to 8.
  app.service.refuse('/appCircle/exitCircleGive')
  await app.tap('8人撒狗粮')
  await app.see('没有成功，请重试')
  await app.find('8人撒狗粮')

  await app.tap('收藏')
  // The service gets the kind of the content as `version`, and 2 stands for a post.
  await until(() => expect(app.sent('/appCircle/editAppCollection')).toEqual([{ id: 5195, version: 2 }]))
  await app.find('收藏 3')
})

test('a comment of which only the number is known leaves no empty room on the card', async () => {
  const app = await openComponent(PostCard, { post: { ...createPost(), firstComments: [] }, place: 'salon' })
  const height = () => app.screen.querySelector('article')!.offsetHeight
  noteCommentTotal(postContent(5195), 0)
  // Vue renders later than the change, so each height is measured after a tick.
  await nextTick()
  const before = height()
  noteCommentTotal(postContent(5195), 1)
  await nextTick()
  expect(height()).toBe(before)
})

test('the reader joins the likers in the salon and leaves them again', async () => {
  const app = await openComponent(PostCard, { post: createPost(), place: 'salon' })
  const { portraitImage } = (await askAs(app.service, 0)('/appUser/getAppUserMessage')).data
  const heads = () => app.screen.querySelectorAll(`[src="${portraitImage}"]`).length
  await app.tap('7人撒狗粮')
  await until(() => expect(heads()).toBe(1))
  await app.tap('8人撒狗粮')
  await until(() => expect(heads()).toBe(0))
})

test('the reader keeps his place among many who like a post', async () => {
  // Six likers are one more than the five heads this place has room for, and 1001 must still be
  // seen after the like.
  const likers = [1001, 1002, 1003, 1004, 1005, 1006].map((userId) =>
    readPerson({ userId, portraitImage: `/content/${userId}.png` }),
  )
  const app = await openComponent(PostCard, { post: { ...createPost(), likers }, place: 'collection' })
  await app.tap('7人撒狗粮')
  await until(() => expect(app.screen.querySelector('[src="/content/1001.png"]')).not.toBeNull())
})

test('whoever is blocked has nothing more to say on a card, nor at the next start without a network', async () => {
  const app = await openComponent(PostCard, { post: createPost(), place: 'salon' })
  await app.see('阿布：一')
  await getAndKeepNewestPosts(1).outcome
  // Without this, the empty list at the end could pass because nothing was ever kept.
  expect(getKeptPosts().length).toBeGreaterThan(0)
  // 1003 wrote the first comment; the second, by 1004, has to stay although the name is the same.
  await turnBlock(1003)
  await app.gone('阿布：一')
  await app.see('阿布：二')
  expect(getKeptPosts()).toEqual([])
})

test('a favourite that another phone has added since the last start stays, whatever was kept of its post', async () => {
  const app = await openComponent(PostCard, { post: createPost(), place: 'salon' })
  await getAndKeepNewestPosts(1).outcome
  // The app starts anew.
  personChanges.value++
  const [{ id }] = getKeptPosts() as [Post]
  const ask = askAs(app.service, 0)
  // Asked straight from the service, so that the app's own memory doesn't learn of the favourite.
  await ask('/appCircle/editAppCollection', { id, version: contentKinds.post })
  // The same request adds a favourite or takes it out, so sending it blindly would undo the one
  // just made.
  await turnCollected(postContent(id))
  expect(markOf('collect', postContent(id)).on).toBe(true)
  // The app's own mark could be on while the service has lost the favourite, so both are checked.
  const read = (await ask('/appCircle/getAppPatById', { id, userId: 1001 })).data
  expect(read.checkCollection).toBeTruthy()
})
