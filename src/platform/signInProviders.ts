import { ability } from './ability'
import { askService } from './askService'
import { systemInfo } from './device'
import { topPage } from './navigation/pages'
import { ask, type OpenSheet, showOver } from './sheets/sheet'

type Provider = 'weixin' | 'apple' | 'univerify'

/** An account that the provider's stand-in offers, with the proof that the app gets for it. */
export interface Account<Proof = unknown> {
  name: string
  picture: string
  note: string
  proof: Proof
}

export interface AccountsQuestion {
  provider: Provider
  /** What the app wants to have of the account. */
  wish: string
}

const accountsOf = async <Proof>(provider: Provider, wish: string) => {
  const question: AccountsQuestion = { provider, wish }
  return (await askService<Account<Proof>[]>('/provider/accounts', question)) ?? []
}

async function chooseAccount<Proof>(provider: Provider, wish: string, reason: string) {
  const page = topPage()
  const props = { provider, accounts: await accountsOf<Proof>(provider, wish), reason }
  const account = await ask<Account<Proof>>(() => import('./sheets/AccountSheet.vue'), props, page)
  return account?.proof
}

export const signInProviders = ability((): Provider[] =>
  systemInfo().platform === 'ios' ? ['weixin', 'apple', 'univerify'] : ['weixin', 'univerify'],
)

/** Each of these gives nothing when the person declines. */
export const weixinCode = ability(
  async () => (await chooseAccount<{ code: string }>('weixin', 'code', '使用微信登录'))?.code,
)

export interface WeixinProfile {
  nickName: string
  avatarUrl: string
  /** Proves the account to the service, once. */
  code: string
}

export const weixinProfile = ability((reason: string) => chooseAccount<WeixinProfile>('weixin', 'profile', reason))

/** The phone number of the WeChat account, readable for the service alone. */
export const weixinPhoneNumber = ability(() =>
  chooseAccount<{ encryptedData: string; iv: string }>('weixin', 'phone', '获取你的手机号'),
)

export const appleIdentity = ability(() =>
  chooseAccount<{ identityToken: string; openId: string }>('apple', 'identity', '通过 Apple 登录'),
)

/** Tells whether the carrier can confirm the number in this device; rejects with the carrier's message. */
export const prepareOneClick = ability(async () => {
  if (!navigator.onLine) throw new Error('请打开移动网络后重试')
})

/** What the app writes on the carrier's page. */
export interface OneClickTexts {
  button: string
  /** The consent line: plain words, and terms with the address of their page. */
  terms: (string | { title: string; address: string })[]
}

export interface CarrierProof {
  access_token: string
  openid: string
}

let carrierPage: OpenSheet<CarrierProof> | undefined

/**
 * Opens the carrier's full-screen page. After the person has agreed it stays until `closeOneClick`, which also keeps it from
 * opening where it is still on its way.
 */
export const oneClickLogin = ability((texts: OneClickTexts): Promise<CarrierProof | undefined> => {
  const props: { texts: OneClickTexts; account?: Account<CarrierProof> } = { texts }
  carrierPage = showOver(async () => {
    ;[props.account] = await accountsOf<CarrierProof>('univerify', 'number')
    if (!props.account) throw new Error('The carrier has not answered.')
    return import('./sheets/CarrierPage.vue')
  }, props)
  return carrierPage.answer
})

export const closeOneClick = ability(() => carrierPage?.close())

/** Runs a function of the app's cloud by its name; nothing comes back when it fails. */
export const callCloud = ability((name: 'getMeble', proof: CarrierProof) =>
  askService<{ result: { phoneNumber: string } }>(`/cloud/${name}`, proof),
)
