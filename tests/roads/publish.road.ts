/*
 * Publishing is followed from the editor to the place where others see it. The first road fills a
 * post, survives a refused upload, stores a draft, reopens and publishes it, then looks for it in
 * its column. The second comments on a video and shares it. Titles and comments end in digits of
 * the clock, so what is found at the end is what this run wrote.
 */
import { expect, test } from 'vitest'
import { takePhoneOf } from './phone'

test('a post with nine pictures, one of them refused at first, waits as a draft and then tops the salon tab', async () => {
  const phone = await takePhoneOf('13800000006')
  const { page } = phone
  const title = `好吃的冻干 ${Date.now() % 100000}`
  await phone.open('/pages/salon/salon')
  await phone.tap('发布')
  await phone.dialog().tap(/^种个草/)
  await phone.tap('跳过')
  await phone.type('请输入标题', title)
  await phone.tap(/^分类/)
  await phone.tap('零食大全')

  const text = page.getByRole('textbox', { name: /^种草内容/ })
  await text.click()
  // `insertText` enters the text at once, without key presses: 14 characters 16 times over make
  // 224.
  await page.keyboard.insertText('狗狗吃得很香，配料表也干净。'.repeat(16))
  // The browser would lose what it holds back at the moment when a route ends, so this one stays.
  let refusals = 1
  // The first upload meets a count of 1 and gets an error reply; the counter is then 0 and falls
  // further, so later uploads, the retry included, reach the service.
  await page.route('**/user/upImg', (route) =>
    refusals-- > 0 ? route.fulfill({ json: { code: 1, msg: '服务繁忙' } }) : route.continue(),
  )
  await phone.addPhoto('插入图片', 9)
  await phone.tap('重试')
  // Nine pictures in the text mean that the retry has filled the gap. The draft must not be stored
  // sooner, for the same nine are expected when it is reopened.
  await expect.poll(() => text.locator('img').count()).toBe(9)
  await phone.tap('存草稿')
  await phone.dialog().tap('存草稿')
  await phone.hear('保存成功')
  await phone.tap('关闭')

  await phone.tap('发布')
  await phone.dialog().tap(/^种个草/)
  await phone.tap('草稿箱')
  await phone.tap(new RegExp(`^${title}`))
  // The name may match more than one editor by now, and the last match is the one checked.
  await expect.poll(() => text.last().locator('img').count()).toBe(9)
  await phone.tap('发布')
  await phone.hear('发布+10成长值')
  await phone.tap('返回')
  await phone.tap('关闭')
  await phone.tap('种个草啦')
  await phone.see(title)
})

test('a video from the feed is commented on and shared', async () => {
  const phone = await takePhoneOf('13800000007')
  const words = `好想养一只 ${Date.now() % 100000}`
  await phone.open('/pages/share/shareSearch/shareSearch')
  await phone.type('输入搜索的内容', '奶茶准时上班\n')
  await phone.tap('播放视频')
  await phone.control(/^(播放|暂停)$/).waitFor()
  await phone.tap(/^评论 \d+$/)
  const comments = phone.dialog('评论')
  await comments.tap('说点什么')
  await phone.type('写评论', words)
  await phone.tap('发表')
  await comments.see(words)
  await phone.tap('关闭')

  // The phone's own way to share, which a desktop browser lacks.
  await phone.page.evaluate(() => Object.assign(navigator, { canShare: () => true, share: async () => {} }))
  await phone.tap('分享')
  await phone.tap('微信好友')
  await phone.hear('已分享')
})
