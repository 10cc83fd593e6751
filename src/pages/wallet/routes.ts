/*
 * Maps the paths of the wallet to the pages behind them. Each page is a function that imports it,
 * so its code is loaded when it is needed and not with this table. `forSignedIn` and `forDoctors`
 * wrap the pages that are meant for some visitors, `legalPage` makes a page of a title and a raw
 * text, and the others stand without a wrapper.
 */
import { h } from 'vue'
import { forDoctors, forSignedIn } from '@/components/forSignedIn'
import { legalPage } from '@/components/legalText'
import type { AreaRoutes } from '@/routes'

/**
 * Two routes share one component and differ in `of`.
 */
const monthLog = (of: 'money' | 'stamps') =>
  forSignedIn(async () => {
    // The result has the shape of an imported module, a component under `default`, so it can stand
    // where the other routes have a plain import. The component does nothing but pass `of` on.
    const { default: MonthLogPage } = await import('./MonthLogPage.vue')
    return { default: () => h(MonthLogPage, { of }) }
  })

/**
 * `satisfies` checks the table against `AreaRoutes` and still keeps the exact paths in its type,
 * which an annotation would widen.
 */
export default {
  // A promotion brings people who hold a token and no user id yet.
  'pages_mine/recharge/recharge': forSignedIn(
    () => import('./TopUpPage.vue'),
    ({ type }) => type !== '1',
  ),
  'pages_mine/recharge/grant-log/grant-log': () => import('./unlinked/GrantLogPage.vue'),
  'pages_mine/myWallet/myWallet': monthLog('money'),
  'pages_mine/myPetFood/myPetFood': monthLog('stamps'),
  'pages_mine/balance/balance': forSignedIn(() => import('./unlinked/MoneyDetailsPage.vue')),
  'pages_mine/balance/withdrawalRules/withdrawalRules': legalPage(
    '提现规则',
    () => import('./texts/withdrawalRules.txt?raw'),
  ),

  'pages_mine/commission/commission': forSignedIn(() => import('./unlinked/CommissionPage.vue')),
  'pages_mine/choseCard/choseCard': forSignedIn(() => import('./BankCardsPage.vue')),
  'pages_mine/addNewCard/addNewCard': forSignedIn(() => import('./AddBankCardPage.vue')),
  'pages_mine/bankCard/bankCard': () => import('./unlinked/BanksPage.vue'),
  'pages_mine/liftRealMoney/liftRealMoney': forSignedIn(() => import('./WithdrawPage.vue')),
  'pages_mine/realName/realName': forSignedIn(() => import('./RealNamePage.vue')),
  'pages_mine/face/face': forSignedIn(() => import('./FacePage.vue')),
  'pages_mine/faceAgreement/faceAgreement': () => import('./FaceConsentPage.vue'),

  'pages_mine/write_off/write_off': forDoctors(() => import('./RedeemPage.vue')),
  'pages_mine/write_off/Write_off_details': forDoctors(() => import('./EarningsPage.vue')),
  'pages_mine/404/profit': () => import('./ProfitPage.vue'),

  'pages_mine/myFavoriteFood/myFavoriteFood': forSignedIn(() => import('./unlinked/GrainPage.vue')),
  'pages_mine/myFavoriteFood/myFavoriteFoodRules/myFavoriteFoodRules': legalPage(
    '宠粮规则',
    () => import('./texts/grainRules.txt?raw'),
  ),

  'pages_mine/myPetFoodImage/myPetFoodImage': () => import('./CansPage.vue'),
  'pages_mine/Grain_currency_record/Grain_currency_record': forSignedIn(() => import('./CansLogPage.vue')),
} satisfies AreaRoutes
