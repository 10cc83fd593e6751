/*
 * Maps the addresses of the sign-in area to their pages, each loaded by a dynamic import when
 * first needed.
 */
import type { AreaRoutes } from '@/routes'

export default {
  'pages/login/Login': () => import('./SignInPage.vue'),
  'pages/login/Bind_phone/Bind_phone': () => import('./BindPhonePage.vue'),
  'pages/login/forget_password/forget_password': () => import('./ResetPasswordPage.vue'),
  'pages/salon/fristLogin/fristLogin': () => import('./TourPage.vue'),
} satisfies AreaRoutes
