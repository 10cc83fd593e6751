/*
 * Lists the accounts that a sign-in can offer, and turns a carrier's token back into a phone
 * number. The first person of the world is the known owner, whose name, head and phone are read
 * anew at each request. Each account carries a `proof`, shaped for its provider and, with
 * `weixin`, also for the `wish`.
 */
import { type Area, refuse } from './endpoint.ts'
import type { Person } from './world.ts'

/** The accounts that WeChat, Apple and the carrier offer on the demo phone, each with its proof for the service. */
const newWeixin = { name: '云朵收集者', picture: '/content/heads/cloud.png', openId: 'wechat-new' }

/**
 * 13900000002 becomes 139****0002; a string of another length comes back unchanged.
 */
const maskPhone = (phone: string) => phone.replace(/^(...)....(....)$/, '$1****$2')

export const providers: Area = (world) => {
  const [owner] = world.people

  // One entry for each `wish`. Only `phone` uses the number, which is why both arguments are
  // passed to all three.
  const weixinProofs: Record<string, (account: typeof newWeixin, phone: string) => object> = {
    code: ({ openId }) => ({ code: openId }),
    profile: ({ name, picture, openId }) => ({ nickName: name, avatarUrl: picture, code: openId }),
    phone: (_, phone) => ({ encryptedData: btoa(phone), iv: btoa('lunoria') }),
  }

  const weixinAccounts = (person: Person, wish: string) => {
    const prove = weixinProofs[wish] ?? refuse('不支持的授权')
    const known = { name: person.name, picture: person.head, openId: 'wechat-doudou' }
    return [
      { ...known, note: '已绑定手机号', proof: prove(known, person.phone) },
      { ...newWeixin, note: '第一次使用 Lunoria', proof: prove(newWeixin, '13900000002') },
    ]
  }

  const appleAccount = (name: string, note: string, face: string, identityToken: string, openId: string) => ({
    name,
    note,
    picture: `/content/heads/${face}.png`,
    proof: { identityToken, openId },
  })

  const accounts: Record<string, (wish: string) => object[]> = {
    weixin: (wish) => weixinAccounts(owner, wish),
    apple: () => [
      appleAccount(owner.name, '已绑定手机号', 'dog-face-0', 'valid', 'apple-doudou'),
      appleAccount('新的 Apple 账户', '需要绑定手机号', 'red-apple', 'valid', 'apple-new'),
      appleAccount('隐藏了身份的账户', '需要绑定手机号', 'sunglasses', 'valid', ''),
      appleAccount('过期的账户', '身份验证会失败', 'hourglass-done', '', 'apple-old'),
    ],
    univerify: () => [
      {
        name: maskPhone(owner.phone),
        note: '中国移动提供认证服务',
        picture: '/content/heads/mobile-phone.png',
        proof: { access_token: btoa(owner.phone), openid: 'carrier-demo' },
      },
    ],
  }

  // An unknown provider falls back to a function that refuses when called. `/cloud/getMeble`
  // undoes the `btoa` of the `univerify` proof, so the two must change together.
  return {
    '/provider/accounts': ({ provider, wish }) => (accounts[provider] ?? (() => refuse('不支持的登录方式')))(wish),
    '/cloud/getMeble': ({ access_token }) => ({ result: { phoneNumber: atob(access_token) } }),
  }
}
