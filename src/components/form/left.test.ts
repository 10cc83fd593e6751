/*
 * Drives the app through its screens to check what becomes of a form's content when the person
 * leaves it. The first test runs once per entry in `writings`: it sends, leaves while the answer
 * is held back, learns of the refusal, opens the form the same way, finds the content and sends
 * again. The others cover keeping and throwing away, the warning before sign-out, and content that
 * must not cross over to another store or pet.
 */
import { expect, test } from 'vitest'
import { events } from '@/common/events'
import { storage } from '@/common/storage'
import { signOutWhenSaved } from '@/common/unsaved'
import { pages } from '@/components/pages'
import { chooseImage } from '@/platform/album'
import { found } from '@service/common/endpoint'
import { reportsOf } from '@service/subjects/medicalReports'
import { openApp, type TestApp, until } from '@tests/kit'
import { isThere } from '@tests/person'
import { samplePicture } from '@tests/samples'

/** What somebody writes at length, and where he finds it again: by the road that has led him there. */
const writings = [
  {
    name: 'a review',
    below: pages.orderCentre('goods', 'toReview'),
    open: (app: TestApp) => app.tap(/^评价/),
    field: /的评价$/,
    send: '发表评价',
    path: '/order/orderAppraise',
  },
  {
    name: 'a question',
    below: pages.about,
    open: async (app: TestApp) => app.open(pages.helpForm),
    field: /^请对求助内容/,
    also: /^请输入问题/,
    send: '提交求助',
    path: '/appCircle/editAppCircle',
  },
  {
    name: 'a Show',
    below: pages.showTab,
    open: async (app: TestApp) => app.open(pages.postEditor('post')),
    field: '分享你的养宠生活，记录和ta的点滴',
    also: '添加标题会获得更多曝光～',
    send: '发布',
    path: '/appCircle/createAppPat',
    called: '发布 Show',
  },
  {
    name: 'a doctor’s report',
    as: 4,
    below: pages.about,
    open: async (app: TestApp) => {
      app.open(pages.medicalReport('write', found(reportsOf(app.service.world)[0]).id))
    },
    field: '诊断结果',
    send: '提交',
    path: '/appStore/editMedicalReport',
  },
]

const words = '写了很久的一段话'
/**
 * Text areas in a page marked `inert` are left out, so words that stand only there can't make the
 * check pass.
 */
const shown = (app: TestApp) => [...app.screen.querySelectorAll('.page:not([inert]) textarea')]

test.each(writings)('$name that fails after it was left waits where it was written', async (writing) => {
  const { as, below, open, field, also, send, path, called = '' } = writing
  const app = await openApp(below, { as, stored: { isDoctor: as === 4 } })
  chooseImage.answer(async () => [await samplePicture()])
  await open(app)
  await app.type(field, words)
  if (also) await app.type(also, '它怎么了？')
  await app.tap('添加图片')
  await app.find('删除图片')

  // The answer must still be open when he goes back: only then does the form ask with 离开 alone,
  // which keeps what is written.
  const release = app.service.hold(path)
  app.service.refuse(path)
  await app.tap(send)
  // The form sends its pictures first, so its own request goes out some time after the tap.
  await until(() => expect(app.sent(path)).toHaveLength(1))
  app.back()
  await app.tap('离开')
  await app.at(below)
  release()
  // For the Show this looks for 发布 Show directly before the colon; where `called` is empty, any
  // name may stand there.
  await app.see(new RegExp(`${called}：.*填写的内容还留在那一页`))

  await open(app)
  await app.find('删除图片')
  expect(shown(app).map((area) => (area as HTMLTextAreaElement).value)).toContain(words)
  await app.tap(send)
  // The refused request counts too, so the second try is at index 1.
  await until(() => expect(app.sent(path)).toHaveLength(2))
  expect(JSON.stringify(app.sent(path)[1])).toContain(words)
  // It is out: who opens the form next begins anew.
  await until(() => expect(isThere(app.screen, send)).toBe(false))
})

test('who leaves a form may keep what he has written, and hears of it before he signs out', async () => {
  const app = await openApp(pages.about)
  app.open(pages.companyForm())
  await app.type('公司名称', '豆豆宠物')
  app.back()
  await app.tap('保留内容，下次继续')
  await app.at(pages.about)
  signOutWhenSaved()
  await app.see('还没有提交的内容会随退出丢失')
  await app.tap('取消')

  app.open(pages.companyForm())
  expect(await app.find('公司名称')).toHaveProperty('control.value', '豆豆宠物')
  app.back()
  await app.tap('不保留，直接离开')
  await app.at(pages.about)
  app.open(pages.companyForm())
  expect(await app.find('公司名称')).toHaveProperty('control.value', '')
  // Nothing written is left after 不保留，直接离开, so this time signing out goes through without a
  // question.
  signOutWhenSaved()
  await app.at(pages.salonTab)
})

test('what was left belongs to its own store, and takes nothing that is chosen for another pet', async () => {
  const app = await openApp(pages.about, { stored: { shopID: 1 } })
  const phone = async () => ((await app.find('联系电话')) as HTMLLabelElement).control as HTMLInputElement
  async function leave() {
    app.back()
    await app.tap('保留内容，下次继续')
    await app.at(pages.about)
  }
  app.open(pages.reportStore())
  await app.type('联系电话', '0571-1234567')
  await leave()
  storage.set('shopID', 2)
  app.open(pages.reportStore())
  // Only the other store's number is ruled out, as the field needn't be empty at first.
  expect((await phone()).value).not.toBe('0571-1234567')
  app.back()
  await app.at(pages.about)
  storage.set('shopID', 1)
  app.open(pages.reportStore())
  expect((await phone()).value).toBe('0571-1234567')
  await leave()

  app.open(pages.petForm())
  await app.type(/昵称/, '小白')
  await leave()
  app.open(pages.addressForm())
  events.emit('breedChosen', '布偶猫', 'cat')
  app.back()
  await app.at(pages.about)
  app.open(pages.petForm())
  // Waits for the form to stand there; before that, the breed would be missing in any case.
  await app.find(/昵称/)
  await app.gone('布偶猫')
})
