import { forMembers } from '@/components/forMembers'
import { legalPage } from '@/components/legalText'
import type { AreaRoutes } from '@/routes'

const privacyPolicy = legalPage('隐私政策', () => import('./texts/privacyPolicy.txt?raw'))
const userAgreement = legalPage('用户服务协议', () => import('./texts/userAgreement.txt?raw'))
const renewalRules = () => import('./texts/renewalRules.txt?raw')

/** Members agree to the rules of renewal at the same time. */
async function memberAgreement() {
  const [agreement, rules] = await Promise.all([import('./texts/memberAgreement.txt?raw'), renewalRules()])
  return { default: `${agreement.default}\n\n# 自动续费规则\n\n${rules.default}` }
}

export default {
  'pages_mine/Settings/Settings': () => import('./SettingsPage.vue'),
  'pages_mine/Settings_Info/Settings_Info': forMembers(() => import('./SettingsGroupPage.vue')),
  'pages_mine/Settings_Info/private_chat': forMembers(() => import('./PrivateChatPage.vue')),
  'pages_mine/Settings_Info/black_house': forMembers(() => import('./BlockedPage.vue')),

  'pages_mine/SMS_verification/SMS_verification': forMembers(() => import('./PhoneCheckPage.vue')),
  'pages_mine/Password_verification/Password_verification': forMembers(() => import('./PasswordCheckPage.vue')),
  'pages_mine/Bind_new_phone/Bind_new_phone': forMembers(() => import('./NewPhonePage.vue')),
  'pages_mine/Set_password/Set_password': forMembers(() => import('./SetPasswordPage.vue')),
  'pages_mine/Set_NewPassword/Set_NewPassword': forMembers(() => import('./ChangePasswordPage.vue')),
  'pages_mine/ChangeID/ChangeID': forMembers(() => import('./OwnerIdPage.vue')),

  'pages_mine/address_management/address_management': forMembers(() => import('./AddressesPage.vue')),
  'pages_mine/newAddress/newAddress': forMembers(() => import('./AddressFormPage.vue')),
  'pages_mine/addNewCompany/addNewCompany': forMembers(() => import('./CompanyFormPage.vue')),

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
