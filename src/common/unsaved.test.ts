/*
 * Checks what keeps a person from losing things when he signs out or reloads. Signing out waits up
 * to three seconds for changes on their way, and asks if they aren't saved by then; where all is
 * saved, it asks only about what was never sent. The tests hold or drop single paths of the
 * service to reach these cases.
 */
import { expect, test } from 'vitest'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { found } from '@service/common/endpoint'
import { chatBetween } from '@service/subjects/chats'
import { openApp, type TestApp, until } from '@tests/kit'
import { askAs } from '@tests/service'

const turn = '/appUser/editUserSettings'
const question = '刚才提交的还没有成功，现在退出可能会丢失'

/**
 * Expects the settings right below the open page, as the button to sign out is there.
 */
async function signOut(app: TestApp) {
  app.back()
  await app.at(pages.settings)
  await app.tap('退出登录')
}

/** What somebody does just before he signs out: the second change waits for the first. */
const deeds = [
  {
    name: 'a privacy switch that was turned behind another',
    on: pages.settingsGroup('privacy'),
    path: turn,
    async act(app: TestApp) {
      await app.tap('公开我的帖子')
      // The first change has to be on its way before the second tap, or nothing would wait behind
      // it.
      await until(() => expect(app.service.held).toBe(1))
      await app.tap('公开我的宠物')
    },
    async held({ service }: TestApp) {
      const { data } = await askAs(service, 0)('/appUser/getUserSettings', { type: '1' })
      return [data.openMyCircle, data.openMyPet]
    },
    wanted: [0, 0],
  },
  {
    name: 'a text behind another',
    on: pages.chat({ userId: 1002, name: '三花大王' }),
    path: '/exchange/sendOne',
    act: (app: TestApp) => app.type('输入消息', '在吗\n').then(() => app.type('输入消息', '周六见\n')),
    held: async ({ service }: TestApp) =>
      chatBetween(service.world, 1, 1001, 1002)
        .letters.slice(-2)
        .map(({ message }) => message),
    wanted: ['在吗', '周六见'],
  },
]

test.each(deeds)('whoever signs out on a slow line is out once $name has arrived', async (deed) => {
  const app = await openApp(pages.settings)
  app.open(deed.on)
  const release = app.service.hold(deed.path)
  await deed.act(app)
  await signOut(app)
  await app.see('正在保存')
  await app.see(question)
  expect(storage.get('userId')).toBe(1001)
  // Nobody taps an answer: once both changes are saved, `stands` turns false, the question goes
  // and the sign-out runs by itself.
  release()
  await app.at(pages.salonTab)
  expect(await deed.held(app)).toEqual(deed.wanted)
})

test('where the line is dead, he decides whether to lose what he has changed and written', async () => {
  const app = await openApp(pages.settings)
  app.open(pages.postEditor('post'))
  await app.type('添加标题会获得更多曝光～', '打卡')
  app.back()
  await app.tap('保留内容，下次继续')
  await app.at(pages.settings)
  app.open(pages.settingsGroup('privacy'))
  const release = app.service.hold(turn)
  app.service.drop(turn, { always: true })
  await app.tap('公开我的帖子')
  await signOut(app)
  release()
  // The kept draft is named behind the question, because `listUnsent` adds what would be lost as
  // well.
  await app.see(new RegExp(`${question}.*发布 Show`))
  await app.tap('取消')
  await app.gone(question)
  expect(storage.get('userId')).toBe(1001)
  // He has heard of the change.
  await app.tap('退出登录')
  // A change leaves `unsaved` when it ends, failed or not, so this time nothing is waited for and
  // only the draft is asked about.
  await app.see('还没有提交的内容会随退出丢失：发布 Show')
  await app.tap('仍要退出')
  await app.at(pages.salonTab)
})

test.each([
  { written: 'a comment', on: pages.post(5193), field: '写评论' },
  { written: 'a message', on: pages.chat({ userId: 1002, name: '三花大王' }), field: '输入消息' },
])('the browser asks before a reload loses $written that waits', async ({ on, field }) => {
  const app = await openApp(pages.about)
  // `dispatchEvent` returns false when a listener has prevented the default, which is how a page
  // has the browser ask before a reload.
  const asks = () => !dispatchEvent(new Event('beforeunload', { cancelable: true }))
  app.open(on)
  await app.type(field, '周六见')
  app.back()
  await app.at(pages.about)
  expect(asks()).toBe(true)
  app.open(on)
  await app.type(field, ' ')
  expect(asks()).toBe(false)
})

test('whoever has deleted his post may sign out unasked, whatever he had begun to write under it', async () => {
  const app = await openApp(pages.settings)
  const own = found(app.service.world.posts.find(({ author }) => author === 1001))
  app.open(pages.post(own.id))
  await app.type('写评论', '补充一句')
  ;(await app.find('写评论')).blur()
  await app.tap('更多')
  await app.tap('删除')
  await app.tap('删除')
  await app.at(pages.settings)
  await app.tap('退出登录')
  // No answer is tapped on the way here: a question about the comment would keep this tab from
  // opening.
  await app.at(pages.salonTab)
})
