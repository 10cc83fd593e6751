/*
 * Runs the page of a post against the local service, once as its author and otherwise as a reader.
 * openPost lays the post over another page, so a test can tell whether it was left. Likes and
 * follows are shown before the service answers, and several tests hold, refuse or drop answers to
 * see that the page ends up right. The rest covers reporting, sharing, the web build and turning
 * the pictures.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { pages } from '@/components/pages'
import { confirm } from '@/platform/dialogs'
import { open } from '@/platform/navigation'
import { share } from '@/platform/share'
import { openApp, settled, until } from '@tests/kit'

const clock = '2026-12-24 10:00'
const own = 5199
const others = 5195

// Without this, the deletion would wait for somebody to agree. The action that comes with the
// question is run, and its result counts as the answer.
beforeEach(() => void confirm.answer(async ({ action }) => action?.() ?? true))

/** Opens the post on top of another page. */
async function openPost(id: number, setting = {}) {
  const app = await openApp(pages.threePartyAgreement, { clock, ...setting })
  open(pages.post(id))
  await app.find('更多')
  await settled()
  return app
}

test('the author deletes his post', async () => {
  const app = await openPost(own)
  await app.tap('更多')
  await app.wait(400)
  await app.see('编辑')
  await app.gone('举报')
  await app.tap('删除')
  await app.at(pages.threePartyAgreement)
  // The whole list is compared, so the post was deleted with exactly one request.
  expect(app.sent('/appUser/editMyShareStatus')).toEqual([{ id: String(own), type: 2 }])
})

test('a post that is gone says so; one that only got lost comes with the next try', async () => {
  const app = await openApp(pages.post(1), { clock })
  await app.see('内容不存在')
  await app.gone('占领该地')

  // Only one request is dropped, so the tap on 重试 gets through.
  app.service.drop('/appCircle/getAppPatById')
  open(pages.post(others))
  await app.tap('重试')
  await app.find('撒狗粮')
})

test('a refused deletion leaves the post open', async () => {
  const app = await openPost(own)
  app.service.refuse('/appUser/editMyShareStatus')
  await app.tap('更多')
  await app.wait(400)
  await app.tap('删除')
  // Nothing is expected to happen, so the test waits long enough for a wrong departure to show
  // before it looks at the route.
  await app.wait(3000)
  expect(app.route).toMatch('sharearticles')
})

test.each([
  ['撒狗粮', '/appCircle/exitCircleGive'],
  [/^(关注|已关注|已互关)$/, '/appUser/updateUserFocus'],
] as const)('%s turns with the tap, and back where the service refuses it', async (name, path) => {
  const app = await openPost(others)
  const button = await app.find(name)
  // Compared with itself and not with a fixed text, because the start may be any of the three
  // follow labels.
  const before = button.textContent
  const turned = () => until(() => expect(button.textContent).not.toBe(before))
  app.service.refuse(path)
  // While the answer is held, the changed text can only come from the tap. Once released, the
  // refusal has to bring the old text back.
  const answer = app.service.hold(path)
  await app.tap(name)
  await turned()
  answer()
  await until(() => expect(button.textContent).toBe(before))
  // The refusal was good for one request. This one is accepted, so the change must still stand
  // after everything has settled.
  await app.tap(name)
  await settled()
  await turned()
})

test('an answer to an earlier question does not take back a like', async () => {
  const app = await openPost(others)
  const like = await app.find('撒狗粮')
  const liked = like.ariaPressed
  const release = app.service.hold('/appCircle/getAppPatById')
  // Going away and coming back makes the page ask for the post again. That second question is the
  // one held back.
  open(pages.signIn)
  app.back()
  await until(() => expect(app.sent('/appCircle/getAppPatById')).toHaveLength(2))
  await app.tap('撒狗粮')
  await until(() => expect(like.ariaPressed).not.toBe(liked))
  // This answer belongs to a question from before the like, and now arrives after it.
  release()
  await app.wait(50)
  expect(like.ariaPressed).not.toBe(liked)
})

test('reporting the post, after a look at the actions of a comment, names the post', async () => {
  const app = await openPost(others)
  // Post and comments both have a list of actions. Looking at that of a comment first would show
  // whether its target is left behind for the report.
  await app.tap(/的评论的更多操作$/)
  await app.wait(400)
  await app.tap('取消')
  await app.wait(400)
  await app.tap('更多')
  await app.wait(400)
  await app.tap('举报')
  await app.wait(400)
  await app.tap('其他')
  await app.at(pages.complaint({ of: 'content', id: others }, 7))
})

test('Weibo gets the link without a picture, the others with the first one', async () => {
  const shared = vi.fn(async () => true)
  share.answer(shared)
  const app = await openPost(others)
  await app.tap('更多')
  await app.wait(400)
  await app.tap('微博')
  // The first call has to be in before the next tap, because the calls are told apart by their
  // order below.
  await until(() => expect(shared).toHaveBeenCalledOnce())
  await app.tap('朋友圈')
  await until(() => expect(shared).toHaveBeenCalledTimes(2))
  // The question mark is escaped to be taken literally, and the dollar sign allows nothing after
  // the id.
  const link = expect.stringMatching(`/#/pages/share/sharearticles/sharearticles\\?id=${others}$`)
  expect(shared).toHaveBeenNthCalledWith(1, 'weibo', expect.objectContaining({ link, picture: '' }))
  expect(shared).toHaveBeenNthCalledWith(
    2,
    'moments',
    expect.objectContaining({ picture: expect.stringMatching('/content/pictures/') }),
  )
})

test('the web build shows the post without its comments', async () => {
  const app = await openPost(others, { on: 'web' })
  await app.see('打开APP')
  await app.gone('说点什么')
  await app.gone('全部评论')
  // It isn't enough that the comments are out of sight: they must not even be asked for.
  expect(app.sent('/appCircle/getCircleReplay')).toEqual([])
})

test('a mouse turns the big picture without opening it; there the arrows turn it, also at the end of the row', async () => {
  const app = await openPost(own)
  const [first, second] = [1, 2].map((place) => app.screen.querySelector(`[alt=查看第${place}张]`)!)
  // A pull of 200 pixels to the left at the same height, which starts and ends on the same
  // picture.
  const at = { sourcePosition: { x: 300, y: 100 }, targetPosition: { x: 100, y: 100 } }
  await userEvent.dragAndDrop(first!, first!, at)
  // Without blanks this is the counter in the post. The big view writes its own with blanks, as in
  // 2 / 2.
  await app.see('2/2')
  await app.wait(500)
  // Letting go of the mouse after a pull must not count as a click on the picture.
  expect(document.querySelector('[aria-label="图片"]')).toBeNull()

  await userEvent.click(second!)
  await app.see('2 / 2')
  await userEvent.keyboard('{ArrowLeft}')
  await app.see('1 / 2')
  // This button goes with the last picture.
  ;(await app.find('下一张')).focus()
  await userEvent.keyboard('{ArrowRight}')
  await app.see('2 / 2')
  // The button that had the focus is gone by now, and the keys have to work all the same.
  await userEvent.keyboard('{ArrowLeft}')
  await app.see('1 / 2')
})
