/*
 * Plays a form whose request is lost, held or refused, and checks what the person is told and how
 * often the request goes out. The tests fill in the company form as a person would, while the
 * service behind it is made to fail. After a lost answer the list tells whether the company was
 * added; where the list fails too, the person decides whether to send again.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { confirm } from '@/platform/dialogs'
import { openApp, until } from '@tests/kit'
import { lose } from '@tests/lost'

const book = pages.about
const add = '/user/addMyCompany'
const list = '/user/getMyCompany'

test('whoever leaves a form in doubt is told so, and asked before he sends the same once more', async () => {
  const app = await openApp(book)
  const questions: string[] = []
  // `void` turns the answer into undefined, so the question is noted and declined.
  confirm.answer(async ({ content }) => void questions.push(content))
  async function write() {
    app.open(pages.companyForm())
    await app.type('公司名称', '豆豆宠物')
    await app.type('详细地址', '人民南路 1 号')
  }

  await write()
  const network = lose(app, add, { arrives: true, lasts: true })
  await app.tap('保存')
  await app.see('还不知道是否成功')
  app.back()
  await app.see('刚才提交的还没有收到结果，它仍可能成功')
  await app.tap('不保留，直接离开')
  await app.at(book)

  network.heal()
  await write()
  await app.tap('保存')
  await until(() => expect(questions).toEqual(['上次提交的已经成功，这次的还要提交吗？']))
  expect(app.sent(add)).toHaveLength(1)
  // He has been told, so this one is wanted.
  await app.tap('保存')
  await app.see('保存成功')
  expect(app.sent(add)).toHaveLength(2)
  expect(questions).toHaveLength(1)
})

test('what is cleared up after a lost answer is told on its own page alone, and there again', async () => {
  const app = await openApp(book)
  app.open(pages.companyForm())
  await app.type('公司名称', '豆豆宠物')
  await app.type('详细地址', '人民南路 1 号')
  app.service.lose(add)
  const clearing = '网络不稳，正在确认'
  await app.tap('保存')
  await until(() => expect(app.sent(add)).toHaveLength(1))
  // The list is also asked before the try, so it is held only once the add has gone out: what
  // waits here is the look afterwards.
  const release = app.service.hold(list)
  await app.see(clearing)
  app.open(pages.about)
  await app.gone(clearing)
  app.back()
  await app.see(clearing)
  release()
  await app.see('保存成功')
  await app.gone(clearing)
})

test('whoever is asked whether to leave is not held to what the answer has overtaken', async () => {
  const app = await openApp(book)
  app.open(pages.companyForm())
  await app.type('公司名称', '豆豆宠物')
  await app.type('详细地址', '人民南路 1 号')
  const release = app.service.hold(add)
  // Held and refused together: the refusal arrives only at `release`, while the question about
  // leaving is open.
  app.service.refuse(add, { msg: '这家公司不存在' })
  await app.tap('保存')
  app.back()
  await app.see('刚才提交的还没有收到结果')
  release()
  await app.see('这家公司不存在')
  await app.gone('刚才提交的还没有收到结果')
  app.back()
  await app.see('还没有提交')
})

test('where the service tells nothing of what it has, nobody sends the same twice without knowing', async () => {
  const app = await openApp(book)
  const questions: string[] = []
  // `push` returns the new length: the first question is declined (1 > 1), a second one accepted
  // (2 > 1).
  confirm.answer(async ({ content }) => questions.push(content) > 1)
  app.open(pages.companyForm())
  await app.type('公司名称', '豆豆宠物')
  await app.type('详细地址', '人民南路 1 号')
  app.answerAll(async (request) => {
    if (request.url.endsWith(list)) return Response.json({ code: 1, msg: '服务繁忙' })
    const answer = await app.service.fetch(request)
    // The service has taken the first add all the same, and only its answer is replaced by a 504;
    // the second add gets its real answer.
    return request.url.endsWith(add) && app.sent(add).length < 2 ? new Response('', { status: 504 }) : answer
  })
  await app.tap('保存')
  await app.see('还不知道是否成功，请查看后再决定是否重新提交')
  await app.tap('保存')
  await until(() => expect(questions).toEqual(['不知道上次提交的是否成功，再提交可能会重复']))
  expect(app.sent(add)).toHaveLength(1)
  await app.tap('保存')
  await app.see('保存成功')
  expect(app.sent(add)).toHaveLength(2)
})
