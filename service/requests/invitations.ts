import { numeric, type Requests } from '../common/wire.ts'

export default {
  // A person's id, or 0 for one's own invitation.
  'GET /vip/getMyShare': { helPId: numeric },

  // The invitation's id.
  'GET /vip/shareHelp': { helPId: numeric },

  'GET /vip/share': {},

  // Gives the picture of the code itself.
  '/user/getWechatqr': {},
} satisfies Requests
