/*
 * Plays the outside services a phone signs in with. It lists the accounts of a provider, each with
 * a note on its state and the proof the app would get, and later trades a carrier proof for the
 * phone number behind it. The first person of the world owns the phone, and the carrier's proofs
 * are issued and redeemed through the same `world`, so a number comes back just for a proof issued
 * there.
 */
import type { AccountsQuestion, CarrierProof } from '@/platform/signInProviders'
import { issueProof, takeProof } from '../subjects/carrier.ts'
import { type Area, refuse } from '../common/endpoint.ts'

const newWeixin = { name: '云朵收集者', picture: '/content/heads/cloud.png', openId: 'wechat-new' }

/**
 * Hides the middle four of eleven characters: 12345678901 becomes 123****8901. Text of another
 * length stays as it is.
 */
const maskPhone = (phone: string) => phone.replace(/^(...)....(....)$/, '$1****$2')

/** Plays WeChat, Apple and the carrier: the accounts on the demo phone, each with the proof that signs it in. */
const providers: Area = (world) => {
  // Read once when the area is set up, so a later change of this person's name, picture or phone
  // does not show in these accounts. The world must have at least one person by then.
  const { name, head, phone } = world.people[0]
  const known = { name, picture: head, openId: 'wechat-doudou' }

  // Looks among both WeChat and Apple ids, and is asked anew with each listing, so the note
  // changes once the account has signed in or a phone is bound.
  function tellUse(openId: string) {
    const person = world.people.find(({ weixinIds, appleIds }) => weixinIds.has(openId) || appleIds.has(openId))
    if (!person) return '第一次使用 Lunoria'
    return person.phone ? '已绑定手机号' : '还没有绑定手机号'
  }

  const weixinProofs: Record<string, (account: typeof newWeixin, phone: string) => object> = {
    code: ({ openId }) => ({ code: openId }),
    profile: ({ name, picture, openId }) => ({ nickName: name, avatarUrl: picture, code: openId }),
    phone: (_, phone) => ({ encryptedData: issueProof(world, phone), iv: btoa('lunoria') }),
  }

  const weixinAccounts = (wish: string) => {
    // An unknown wish is refused before a proof is issued for either account.
    const prove = weixinProofs[wish] ?? refuse('不支持的授权')
    return [
      { ...known, note: tellUse(known.openId), proof: prove(known, phone) },
      { ...newWeixin, note: tellUse(newWeixin.openId), proof: prove(newWeixin, '13900000002') },
    ]
  }

  const appleAccount = (name: string, note: string, face: string, identityToken: string, openId: string) => ({
    name,
    note,
    picture: `/content/heads/${face}.png`,
    proof: { identityToken, openId },
  })

  const accounts: Record<AccountsQuestion['provider'], (wish: string) => object[]> = {
    weixin: weixinAccounts,
    // The first two accounts get their note from `tellUse`, while the last two have fixed notes
    // because they show special cases: a hidden identity and a failed check.
    apple: () => [
      appleAccount(name, tellUse('apple-doudou'), 'dog-face-0', 'valid', 'apple-doudou'),
      appleAccount('新的 Apple 账户', tellUse('apple-new'), 'red-apple', 'valid', 'apple-new'),
      appleAccount('隐藏了身份的账户', '需要绑定手机号', 'sunglasses', 'valid', ''),
      appleAccount('过期的账户', '身份验证会失败', 'hourglass-done', '', 'apple-old'),
    ],
    // Each listing issues a fresh proof.
    univerify: () => [
      {
        name: maskPhone(phone),
        note: '中国移动提供认证服务',
        picture: '/content/heads/mobile-phone.png',
        proof: { access_token: issueProof(world, phone), openid: 'carrier-demo' },
      },
    ],
  }

  // The refusal for an unknown provider is wrapped in a function so that it runs just when no
  // entry is found.
  return {
    '/provider/accounts': ({ provider, wish }: AccountsQuestion) =>
      (accounts[provider] ?? (() => refuse('不支持的登录方式')))(wish),
    '/cloud/getMeble': ({ access_token }: CarrierProof, _, device) => ({
      result: { phoneNumber: takeProof(world, access_token, device) },
    }),
  }
}

export default providers
