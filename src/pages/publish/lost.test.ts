/*
 * Describes for outliveLosses how posts, drafts, atlas entries and deletions are sent, and how to
 * count what the service holds of them. Each entry prepares a page up to the last tap, names the
 * button and the request path, and tells by done what the page shows at the end. The counters and
 * the world kept at module level last from one entry to the next, so some counts depend on what
 * was opened before.
 */
import { expect } from 'vitest'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { chooseImage } from '@/platform/album'
import { confirm } from '@/platform/dialogs'
import { keepFile } from '@/platform/files'
import { found } from '@service/common/endpoint'
import type { Item, World } from '@service/common/world'
import { reviewsOf } from '@service/subjects/drafts'
import { type TestApp, until } from '@tests/kit'
import { outliveLosses } from '@tests/lost'
import { askAs } from '@tests/service'
// On a busy machine the page is built before a test waits for it.
import './PostEditorPage.vue'

/**
 * Taken from the signature of outliveLosses, so the counting functions follow it when it changes.
 */
type Ask = Parameters<Parameters<typeof outliveLosses>[0][number]['count']>[0]

/**
 * Success is told either in words or with the points gained, as in 发布+10成长值.
 */
const published = /发布(成功|\+)/

/**
 * All tours are marked as seen and every confirmation is answered with yes before the page opens.
 * Where a dialog brings an action, that action runs and its result is the answer.
 */
function openEditor(app: TestApp, kind: 'parkPost' | 'atlas', id?: number) {
  for (const flag of ['post1Boot', 'post2Boot', 'post3Boot'] as const) storage.set(flag, true)
  confirm.answer(async ({ action }) => !action || action())
  app.open(pages.postEditor(kind, { id }))
}

/**
 * The default text closes the paragraph put around it and begins another, so the field gets two:
 * one with a hard space, bold words and an escaped ampersand, and one that reads <3. Callers that
 * need only the id pass undefined to keep it.
 */
async function write(
  app: TestApp,
  kind: 'parkPost' | 'atlas',
  text = '今天也&nbsp;<strong>遛了</strong>狗 &amp; 猫</p><p>&lt;3',
  id?: number,
) {
  openEditor(app, kind, id)
  await app.type('标题', '打卡')
  await until(() => {
    const fields = app.screen.querySelectorAll('.ql-editor')
    // Nothing is filled until all fields are there, four for an atlas entry and one for a park
    // post. Otherwise some texts could stay empty.
    expect(fields).toHaveLength(kind === 'atlas' ? 4 : 1)
    for (const field of fields) field.innerHTML = `<p>${text}</p>`
  })
}

async function chooseBreed(app: TestApp) {
  await app.tap(/^品种 ?请选择/)
  await app.tap('犬类')
  await app.tap('中型犬')
  await app.tap('确定')
  await app.see('犬类-中型犬')
}

/**
 * The counts below are the rows of this one page, so they hold up to 100.
 */
const ofPage = { pageNo: 1, pageSize: 100 }
const countDrafts = async (ask: Ask) => (await ask('/appCircle/getDraftBoxList', ofPage)).data.date.length
const countItems = async (ask: Ask) => (await ask('/appUser/getMyCircleShare', ofPage)).data.date.length
/**
 * Drafts and published items together, so a second copy shows up wherever it lands.
 */
const countAll = async (ask: Ask) => (await countDrafts(ask)) + (await countItems(ask))

/** Another one each time: there is one draft for each. */
let turn = 0
/**
 * The index alternates between 0 and 1, so at least two items must match. The turn is shared by
 * all callers: the one after an own post may begin with the second match.
 */
const nextItem = ({ service }: TestApp, isMeant: (item: Item) => boolean) =>
  found(service.world.items.filter(isMeant)[turn++ % 2]).id
const ownPost = (app: TestApp) => nextItem(app, ({ kind, author }) => kind === 'parkPost' && author === 1001)

let draftsMade = 0
/**
 * Kept for the count of reviews, which reads the world itself and not an answer of the service.
 */
let world: World

outliveLosses([
  {
    name: 'a Show post',
    async open(app) {
      // His list may begin with others, and have more than a page of them.
      const { world } = app.service
      const own = () => world.posts.filter(({ author }) => author === 1001)
      while (own().length < 11) world.posts.push({ ...found(own()[0]), id: ++world.lastId })
      // 1e9 milliseconds are about eleven and a half days, so a post written now does not have the
      // latest time among his own.
      for (const post of own()) post.time = Date.now() + 1e9
      app.open(pages.postEditor('post'))
      await app.type('添加标题会获得更多曝光～', '打卡')
      await app.type('分享你的养宠生活，记录和ta的点滴', ' 今天也遛了狗\n\n3.50 元 ')
    },
    send: '发布',
    path: '/appCircle/createAppPat',
    other: { title: '下雨了' },
    count: async (ask) => (await ask('/appUser/getMyShare', ofPage)).data.date.length,
    done: published,
  },
  {
    name: 'a changed Show post',
    async open(app) {
      const { posts, people } = app.service.world
      const { id, title } = posts.find(({ author }) => author === people[0].id)!
      app.open(pages.postEditor('post', { id }))
      // Waits for the editor of an existing post before the title is replaced.
      await app.see('编辑 Show')
      await app.type('添加标题会获得更多曝光～', `${title}打卡`)
    },
    send: '发布',
    path: '/appCircle/createAppPat',
    // The number of posts stays the same after a change, so only those with the new ending are
    // counted.
    count: async (ask) =>
      (await ask('/appUser/getMyShare', ofPage)).data.date.filter(({ title }: { title: string }) =>
        title.endsWith('打卡'),
      ).length,
    done: published,
    once: true,
  },
  {
    name: 'a post for a park',
    open: (app) => write(app, 'parkPost'),
    send: '发布',
    path: '/appCircle/editAppCircle',
    other: { content: '<p>下雨了</p>' },
    count: countAll,
    done: published,
  },
  {
    name: 'a draft',
    open: (app) => write(app, 'parkPost'),
    send: '存草稿',
    path: '/appCircle/editAppCircle',
    other: { contentGuide: '下雨了' },
    count: countAll,
    done: '保存成功',
  },
  {
    name: 'a draft of a published post',
    open: (app) => write(app, 'parkPost', undefined, ownPost(app)),
    send: '存草稿',
    path: '/appCircle/editAppCircle',
    other: { id: null, titelName: '下雨了' },
    count: countAll,
    done: '保存成功',
  },
  {
    name: 'a draft with a new title, as another phone changes the text',
    async open(app) {
      const id = ownPost(app)
      openEditor(app, 'parkPost', id)
      await app.type('标题', '打卡')
      // Saved under the same id after the editor was opened and its title typed, but before the
      // draft is sent: the service then holds a title and text that this editor did not write.
      const changed = {
        id,
        circleTypeId: 1,
        titelName: '下雨了',
        content: '<p>在家</p>',
        contentGuide: '在家',
        status: 2,
      }
      await askAs(app.service, 0)('/appCircle/editAppCircle', changed)
    },
    send: '存草稿',
    path: '/appCircle/editAppCircle',
    count: countAll,
    done: '保存成功',
  },
  {
    name: 'the new version of a published post',
    async open(app) {
      const draft = { id: ownPost(app), circleTypeId: 1, titelName: '草稿', status: 4 }
      const { id } = (await askAs(app.service, 0)('/appCircle/editAppCircle', draft)).data
      // The same flag that openDraft sets, and likewise before the editor opens, which is how the
      // id is taken for a draft.
      storage.set('fromCaogao', true)
      await write(app, 'parkPost', undefined, id)
    },
    send: '发布',
    path: '/appCircle/editAppCircle',
    // The post was published before under another title, so the new title tells whether the new
    // version has arrived.
    count: async (ask) =>
      (await ask('/appUser/getMyCircleShare', ofPage)).data.date.filter(
        ({ titleName }: { titleName: string }) => titleName === '打卡',
      ).length,
    done: published,
    once: true,
  },
  {
    name: 'the first step of an atlas entry',
    async open(app) {
      chooseImage.answer(async () => [keepFile(new File(['x'], 'x.png'))])
      // The sentence has 15 characters, so five of them make 75, or 82 with the paragraph tags.
      // That lies within the 50 to 2000 that publishProblem asks of each section before the next
      // step.
      await write(app, 'atlas', '短腿长身，耳朵直立，聪明好动。'.repeat(5))
      await app.tap('添加展示图')
      await app.tap('添加封面')
      await app.type('品种印象', '小短腿')
      await chooseBreed(app)
    },
    send: '下一步',
    path: '/appCircle/editAppCircle',
    other: { titelName: '柴犬' },
    count: countDrafts,
    // The next step must have opened with an id in its address, not merely without one.
    done: ({ route }) => /post_raise.*assistCircleId=\d/.test(route),
  },
  {
    name: 'an atlas entry that is sent in',
    async open(app) {
      world = app.service.world
      await write(app, 'atlas')
      // Without a class even a draft is turned down by draftProblem, and there would be no entry
      // to go on with.
      await chooseBreed(app)
      await app.tap('存草稿')
      await app.see('保存成功')
      const [{ id }] = (await askAs(app.service, 0)('/appCircle/getDraftBoxList')).data.date
      app.open(pages.identifyStep({ id, name: '打卡' }))
      await app.see('品种名称')
    },
    send: '发布',
    path: '/appCircle/setZeroHourCircle',
    // An entry that is sent in waits for a review, so reviews are counted here instead of drafts
    // or items.
    count: async () => reviewsOf(world).size,
    done: '请等待后台审核',
  },
  {
    name: "a draft that improves somebody else's atlas entry",
    async open(app) {
      // Somebody else's entry, so the draft is begun on an item that its writer does not own.
      const id = nextItem(app, ({ kind, author }) => kind === 'atlas' && author !== 1001)
      await write(app, 'atlas', undefined, id)
    },
    send: '存草稿',
    path: '/appCircle/editAppCircle',
    count: countAll,
    done: '保存成功',
  },
  {
    name: 'a deleted draft',
    async open(app) {
      await write(app, 'parkPost')
      await app.tap('存草稿')
      await app.see('保存成功')
      // Raised only once the draft is known to be saved, since the count of deletions starts from
      // this number.
      draftsMade++
      app.open(pages.drafts)
    },
    send: '删除草稿打卡',
    path: '/appCircle/deleteMyCircle',
    // Deletions are what was made less what is left: two drafts made and one still in the box give
    // 1.
    count: async (ask) => draftsMade - (await countDrafts(ask)),
    done: '草稿箱是空的',
    once: true,
  },
])
