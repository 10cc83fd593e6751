import { either, type Requests, text } from '../common/wire.ts'

/** What stands in for WeChat, Apple and the phone company. */
export default {
  '/provider/accounts': { provider: either('weixin', 'apple', 'univerify'), wish: text },

  // Gives the number that the phone company has confirmed.
  '/cloud/getMeble': { access_token: text, openid: text },
} satisfies Requests
