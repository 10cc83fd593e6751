/*
 * Drives the report page through the opened app and a test service, checking both what the reader
 * is told and which requests went out. The tests cover double taps, repeated reports, blank
 * reasons, a lost answer and a refusal that leads through sign-in.
 */
import { expect, test } from 'vitest'
import { leaveSignIn } from '@/common/session'
import { pages } from '@/components/pages'
import { chooseImage } from '@/platform/album'
import { reviewTime } from '@service/subjects/claims'
import { openApp, until } from '@tests/kit'
import { samplePicture } from '@tests/samples'

test('a report goes out once with its screenshot, and a second one is told as known', async () => {
  const app = await openApp(pages.showTab, { clock: '2026-12-24 10:00', stored: { shareBoot: true } })
  chooseImage.answer(async () => [await samplePicture()])
  const send = async () => {
    app.open(pages.complaint({ of: 'person', id: 1002 }, 5))
    await app.see('谩骂攻击')
    await app.tap('添加图片')
    await until(() => expect(app.screen.querySelector('img[alt="已选图片"]')).toBeTruthy())
    const button = await app.find('提交')
    // Both clicks come without an await between them, so the second lands before an answer can.
    // Two calls of `send` make four clicks, yet two requests are expected below.
    button.click()
    button.click()
  }
  await send()
  await app.see('举报成功')
  await app.wait(1500)
  await app.at(pages.showTab)
  await send()
  await app.see('已举报该用户,不能重复举报')
  await app.wait(1500)
  await app.at(pages.showTab)
  // The wait uses the service's own review time, so the notice is due whatever that constant is.
  await app.wait(reviewTime)
  app.open(pages.systemNotices)
  await app.see('你以“谩骂攻击”为由的举报已经核实')

  const reports = app.sent('/appUser/appReport')
  expect(reports).toHaveLength(2)
  const images = [expect.any(String)]
  expect(reports[0]).toMatchObject({ type: '4', reportId: '1002', reason: '谩骂攻击', description: '', images })
})

test('a reason of blanks is refused; a report whose answer was lost is filed once', async () => {
  const app = await openApp(pages.complaint({ of: 'content', id: 5196 }, 7))
  await app.type('举报理由', '   ')
  await app.tap('提交')
  await app.see('举报理由不能为空')
  await app.type('举报理由', ' 标题党 ')
  app.service.lose('/appUser/appReport')
  await app.tap('提交')
  await app.see('举报成功')
  // One tap led to a second request, because the first answer was lost. The repeat must read as a
  // success, not as a report already known, and the reason keeps its outer blanks.
  expect(app.sent('/appUser/appReport')[1]).toMatchObject({ reason: ' 标题党 ' })
})

test('a guest reports too; where the service wants to know who he is, his words wait for him', async () => {
  const app = await openApp(pages.complaint({ of: 'person', id: 1002 }, 7), { as: 'guest' })
  await app.type('举报理由', '冒充兽医')
  app.service.refuse('/appUser/appReport', { msg: '登陆失效' })
  await app.tap('提交')
  await app.at(pages.signIn)
  // Leaving sign-in must uncover the same form with its text, which can then be sent without
  // typing it again.
  leaveSignIn()
  await until(() => expect(app.screen.querySelector('textarea')?.value).toBe('冒充兽医'))
  await app.tap('提交')
  await app.see('举报成功')
})
