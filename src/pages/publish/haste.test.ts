/*
 * Describes for outliveHaste how posts, drafts and atlas texts are written, sent and deleted. Each
 * entry opens a page, writes one of two values, names the request path, and reads back through
 * held what the service has. Entries with creates give a list there, the others the one value that
 * was changed.
 */
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { topPage } from '@/platform/navigation/pages'
import { type TestApp, until } from '@tests/kit'
import { outliveHaste } from '@tests/haste'
import type { askAs } from '@tests/service'
// On a busy machine the page is built before a test waits for it.
import './PostEditorPage.vue'

type Ask = ReturnType<typeof askAs>

const ofPage = { pageNo: 1, pageSize: 100 }
/**
 * Takes the path first and the service later, so the result fits held directly. Rows carry their
 * title under one of two names, and either will do.
 */
const titlesIn = (path: string) => async (ask: Ask) =>
  (await ask(path, ofPage)).data.date.map((row: { title?: string; titelName?: string }) => row.title ?? row.titelName)

async function writeShow(app: TestApp, title: string) {
  await app.type('添加标题会获得更多曝光～', title)
  await app.type('分享你的养宠生活，记录和ta的点滴', '今天也遛了狗')
}

/**
 * The editor's field is filled through its markup. While the field is missing the assignment
 * throws, and until tries again. Only the top page is searched, so an editor on a page beneath is
 * left alone.
 */
const writeText = (_: TestApp, text: string) =>
  until(() => {
    const field = topPage()!.scroller!.querySelector('.ql-editor')
    field!.innerHTML = `<p>${text}</p>`
  })

async function writeParkPost(app: TestApp, title: string) {
  await app.type('标题', title)
  await writeText(app, '今天也遛了狗')
}

const skipTour = () => storage.set('post3Boot', true)

/**
 * The given fields come last and win over the defaults: the atlas entry below replaces
 * circleTypeId 1 with 4.
 */
async function saveDraft(ask: Ask, draft: object = {}) {
  skipTour()
  const { data } = await ask('/appCircle/editAppCircle', { circleTypeId: 1, titelName: '草稿', status: 4, ...draft })
  return data.id as number
}

outliveHaste([
  {
    name: 'a Show post',
    on: pages.postEditor('post'),
    write: writeShow,
    send: '发布',
    values: ['打卡', '又打卡'],
    path: '/appCircle/createAppPat',
    held: titlesIn('/appUser/getMyShare'),
    creates: true,
  },
  {
    name: 'a changed Show post',
    // Opens the first post of the list, the same row that held reads afterwards.
    async on(ask) {
      const [{ id }] = (await ask('/appUser/getMyShare', ofPage)).data.date
      return pages.postEditor('post', { id })
    },
    write: (app, title) => app.type('添加标题会获得更多曝光～', title),
    send: '发布',
    values: ['打卡', '又打卡'],
    path: '/appCircle/createAppPat',
    held: async (ask) => (await titlesIn('/appUser/getMyShare')(ask))[0],
  },
  {
    name: 'a draft',
    // The flag has to be set before the editor opens, or the tour for first visitors would come
    // up.
    async on() {
      skipTour()
      return pages.postEditor('parkPost')
    },
    write: writeParkPost,
    send: '存草稿',
    values: ['打卡', '又打卡'],
    path: '/appCircle/editAppCircle',
    held: titlesIn('/appCircle/getDraftBoxList'),
    creates: true,
  },
  {
    name: 'a changed draft',
    on: async (ask) => pages.postEditor('parkPost', { id: await saveDraft(ask) }),
    write: (app, title) => app.type('标题', title),
    send: '存草稿',
    values: ['打卡', '又打卡'],
    path: '/appCircle/editAppCircle',
    held: async (ask) => (await titlesIn('/appCircle/getDraftBoxList')(ask))[0],
  },
  {
    name: 'a text of an atlas entry',
    async on(ask) {
      return pages.identifyStep({ id: await saveDraft(ask, { circleTypeId: 4 }), name: '柯基' })
    },
    write: writeText,
    send: '存草稿',
    values: ['耳朵大', '腿短'],
    path: '/appCircle/setZeroHourCircle',
    // The id given to the page is not at hand here, so the draft is looked up again as the first
    // in the box. The result is the inside of the first text's paragraph, or undefined while
    // nothing is stored.
    async held(ask) {
      const [{ id }] = (await ask('/appCircle/getDraftBoxList', ofPage)).data.date
      const { contentList } = (await ask('/appCircle/getDraftBox', { id, typeId: 4 })).data.date
      return /<p>(.*)<\/p>/.exec(contentList[0]?.oneContent)?.[1]
    },
  },
  {
    name: 'a deleted draft',
    async on(ask) {
      for (const titelName of ['一号', '二号', '三号']) await saveDraft(ask, { titelName })
      return pages.drafts
    },
    // The tap is itself the request, so this entry has no button to send with.
    write: (app, title) => app.tap(`删除草稿${title}`),
    values: ['一号', '三号'],
    path: '/appCircle/deleteMyCircle',
    // Gives the titles that are gone, so a deletion adds to the list just as a new post does
    // elsewhere. With 二号 and 三号 left, it is 一号 alone.
    held: async (ask) => {
      const left = await titlesIn('/appCircle/getDraftBoxList')(ask)
      return ['一号', '二号', '三号'].filter((title) => !left.includes(title))
    },
    creates: true,
  },
])
