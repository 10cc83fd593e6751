/*
 * Binds a phone number from a page opened by a link and checks each complaint of the form, the
 * request and what storage keeps.
 */
import { expect, test } from 'vitest'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { openApp } from '@tests/kit'

test('binding a phone signs in without the tour, and never to the account that a link names', async () => {
  const app = await openApp('/pages/login/Bind_phone/Bind_phone?isIOS=false&openid=somebody-else', {
    as: 'nobody',
    stored: { showHistory: ['柯基'], postLabelHistory: ['柯基'] },
  })
  await app.tap('绑定')
  await app.see('请认真阅读并且勾选协议')
  await app.tap('注册即代表同意Lunoria')
  await app.tap('绑定')
  await app.see('手机号码不能为空')
  await app.type('请输入您的手机号', '19900000000')
  await app.tap('绑定')
  await app.see('验证码错误')
  await app.type('请输入验证码', '123456')
  await app.tap('绑定')
  await app.at(pages.salonTab)

  // The first request carried no code and was refused. In this one the link's `openid` and
  // `isIOS=false` have left no trace.
  expect(app.sent('/appUser/appLogin')[1]).toEqual({
    phone: '19900000000',
    cid: storage.get('cid'),
    type: 3,
    openid: '',
    telCode: '123456',
    isIOS: true,
  })
  expect(storage.get('showHistory')).toEqual([])
  // The search history is emptied, but that of the labels stays.
  expect(storage.get('postLabelHistory')).toEqual(['柯基'])
  expect(storage.get('isLonginPhone')).toBeUndefined()
})
