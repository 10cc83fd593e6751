import { number, optional, type Requests, text } from '../common/wire.ts'

export default {
  '/appUser/getUserSingIn': {},

  // A month, as "2024.3".
  '/appUser/getUserSingInByMonth': { history: text },

  // A day of this month; 1 makes up one that was missed.
  '/appUser/createSingIn': { day: number, type: optional(1) },
} satisfies Requests
