/*
 * Maps the paths of the settings area to the pages that show them. Each page and each legal text
 * is imported by a function, so it is loaded when its route is opened and not with this table.
 * Pages that belong to an account are wrapped in forSignedIn, while the settings start page, the
 * about pages and the legal texts are open to everybody. The group page decides by its type
 * parameter, because feedback is one of its groups.
 */
import { settingGroups } from '@/api/userSettings'
import { forSignedIn } from '@/components/forSignedIn'
import { legalPage } from '@/components/legalText'
import type { AreaRoutes } from '@/routes'

/**
 * Built once and used for two paths below, so the page in the app and its copy on the web can't
 * drift apart.
 */
const privacyPolicy = legalPage('隐私政策', () => import('./texts/privacyPolicy.txt?raw'))
const userAgreement = legalPage('用户服务协议', () => import('./texts/userAgreement.txt?raw'))
/**
 * Kept as a loader and not as a page, since the member agreement needs the bare text as well.
 */
const renewalRules = () => import('./texts/renewalRules.txt?raw')

/** Members agree to the rules of renewal at the same time. */
async function memberAgreement() {
  // Both texts are asked for at the same time. If either fails to load, the whole agreement fails,
  // so nobody gets to see it without the rules.
  const [agreement, rules] = await Promise.all([import('./texts/memberAgreement.txt?raw'), renewalRules()])
  // The result has the shape of a raw text import, with the text under default, so legalPage can
  // take this function like any other loader. The heading marks where the second text begins.
  return { default: `${agreement.default}\n\n# 自动续费规则\n\n${rules.default}` }
}

/**
 * The keys are the addresses by which pages are opened, so changing one breaks the links to it.
 * With satisfies, the table is checked against AreaRoutes and still keeps its exact keys in its
 * type.
 */
export default {
  'pages_mine/Settings/Settings': () => import('./SettingsPage.vue'),
  'pages_mine/Settings_Info/Settings_Info': forSignedIn(
    () => import('./SettingsGroupPage.vue'),
    // Everybody can say what he thinks.
    ({ type }) => type !== String(settingGroups.feedback),
  ),
  'pages_mine/Settings_Info/private_chat': forSignedIn(() => import('./PrivateChatPage.vue')),
  'pages_mine/Settings_Info/black_house': forSignedIn(() => import('./BlockedPage.vue')),

  'pages_mine/SMS_verification/SMS_verification': forSignedIn(() => import('./PhoneCheckPage.vue')),
  'pages_mine/Password_verification/Password_verification': forSignedIn(() => import('./PasswordCheckPage.vue')),
  'pages_mine/Bind_new_phone/Bind_new_phone': forSignedIn(() => import('./NewPhonePage.vue')),
  'pages_mine/Set_password/Set_password': forSignedIn(() => import('./SetPasswordPage.vue')),
  'pages_mine/Set_NewPassword/Set_NewPassword': forSignedIn(() => import('./ChangePasswordPage.vue')),
  'pages_mine/ChangeID/ChangeID': forSignedIn(() => import('./OwnerIdPage.vue')),

  'pages_mine/address_management/address_management': forSignedIn(() => import('./AddressesPage.vue')),
  'pages_mine/newAddress/newAddress': forSignedIn(() => import('./AddressFormPage.vue')),
  'pages_mine/addNewCompany/addNewCompany': forSignedIn(() => import('./CompanyFormPage.vue')),

  'pages_mine/about/about': () => import('./AboutPage.vue'),
  'pages_mine/about/agreement': () => import('./AgreementsPage.vue'),
  'pages_mine/about/reward': () => import('./unlinked/RewardStoryPage.vue'),
  'pages_mine/CanTips/CanTips': () => import('./CansAgreementPage.vue'),

  'pages_mine/privacyPolicy/privacyPolicy': privacyPolicy,
  'pages_mine/about/userServe': userAgreement,
  // The phone company's sign-in page links to these copies on the web.
  'm/privacyPolicy': privacyPolicy,
  'm/userPolicy': userAgreement,
  'pages/member/serverAgreement': legalPage('会员服务协议', memberAgreement),
  'pages/member/renewal': legalPage('自动续费服务规则', renewalRules),
  'pages_mine/about/userBehavior': legalPage('用户行为规范', () => import('./texts/userBehavior.txt?raw')),
  'pages_mine/realAgreement/realAgreement': legalPage(
    '实名认证协议',
    () => import('./texts/realNameAgreement.txt?raw'),
  ),
  'pages_mine/rules/rules': legalPage('积分规则', () => import('./texts/pointsRules.txt?raw')),
  'pages_mine/levelRule/LevelRule': legalPage('等级规则', () => import('./texts/levelRules.txt?raw')),
} satisfies AreaRoutes
