import { reactive } from 'vue'
import { expect, test, vi } from 'vitest'
import { viewPictures } from '@/platform/pictureViewer'
import { openComponent, until } from '@tests/kit'
import type { Medium } from '@/api/content'
import type { PostRow } from '@/api/posts'
import PostCard from './PostCard.vue'

const media = (kinds: string): Medium[] =>
  [...kinds].map((kind, index) => ({ type: kind === 'v' ? 2 : 1, url: `/content/${kind}${index}.png` }))

const createPost = (kinds = ''): PostRow =>
  reactive({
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
      data: ['一', '二'].map((content) => ({ userMessage: { name: '阿布' }, content })),
    },
  })

const article = '/pages/share/sharearticles/sharearticles?id=5195'
const video = (comments?: number) =>
  `/pages/css3/index?src=${encodeURIComponent('/content/v0.png')}&id=5195&version=2${comments ? `&commenType=${comments}` : ''}`

test.each([
  { kinds: '', labels: 2, opens: `${article}&index=4`, comments: undefined },
  { kinds: 'pp', labels: 1, opens: `${article}&index=4`, comments: `${article}&index=4` },
  { kinds: 'v', labels: 1, opens: video(1), comments: video(2) },
  { kinds: 'pppp', labels: 0, opens: `${article}&index=4`, comments: `${article}&index=4` },
  { kinds: '', found: true, labels: 1, opens: article, comments: article },
  { kinds: 'v', found: true, labels: 1, opens: article, comments: article, plays: video() },
])('media "$kinds", found: $found', async ({ kinds, found, labels, opens, comments, plays }) => {
  const props = found ? { post: createPost(kinds), found } : { post: createPost(kinds), row: 4, textLabels: 2 }
  const app = await openComponent(PostCard, props)
  expect(app.screen.innerText.match(/# /g) ?? []).toHaveLength(labels)
  const from = app.route
  const leadsTo = async (name: string | RegExp, route: string) => {
    await app.tap(name)
    expect(app.route).toBe(route)
    app.back()
    await until(() => expect(app.route).toBe(from))
  }
  await leadsTo(/^看海/, opens)
  if (comments) await leadsTo('查看全部评论', comments)
  else await app.gone('查看全部评论')
  if (plays) await leadsTo('播放视频', plays)
})

test('a picture of the strip opens at its own place among the pictures', async () => {
  const viewer = vi.fn(async () => {})
  viewPictures.answer(viewer)
  const app = await openComponent(PostCard, { post: createPost('vppp') })
  await app.tap('查看第3张')
  expect(viewer).toHaveBeenCalledWith(['/content/p1.png', '/content/p2.png', '/content/p3.png'], 1, expect.anything())
})

test('a like turns with the tap and stays, whatever the service says', async () => {
  const app = await openComponent(PostCard, { post: createPost() })
  app.service.answer('/appCircle/exitCircleGive', { getScore: 2 })
  const release = app.service.hold('/appCircle/exitCircleGive')
  await app.tap('7人撒狗粮')
  await app.see('8人撒狗粮')
  await app.gone('成长值')
  release()
  await app.see('撒狗粮+2成长值')

  app.service.refuse('/appCircle/exitCircleGive')
  await app.tap('8人撒狗粮')
  await app.tap('7人撒狗粮')
  await until(() => expect(app.sent('/appCircle/exitCircleGive')).toHaveLength(3))
  await app.see('8人撒狗粮')

  await app.tap('收藏')
  await until(() => expect(app.sent('/appCircle/editAppCollection')).toEqual([{ id: 5195, version: 2 }]))
  await app.find('收藏 3')
})

test('in a search the reader joins the likers and leaves them again', async () => {
  const me = { userId: 1001, header: '/content/heads/me.png', decorationImage: '' }
  const app = await openComponent(PostCard, { post: createPost(), found: true, me })
  const heads = () => app.screen.querySelectorAll(`[src="${me.header}"]`).length
  await app.tap('7人撒狗粮')
  await until(() => expect(heads()).toBe(1))
  await app.tap('8人撒狗粮')
  await until(() => expect(heads()).toBe(0))
})
