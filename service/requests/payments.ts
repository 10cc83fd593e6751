import { asReceived, either, type Requests, text } from '../common/wire.ts'

/** Each company has its order as the service has made it. Apple is told what is bought, whose it is, and a mark. */
const question = either(
  { channel: 'alipay', order: text },
  { channel: 'wxpay', order: asReceived({ timeStamp: text, nonceStr: text, package: text, paySign: text }) },
  { channel: 'appleiap', order: { productId: text, userTag: text, mark: text } },
)

/** What stands in for the payment sheets of Alipay, WeChat Pay and Apple. */
export default {
  '/pay/products': { ids: [text] },
  '/pay/order': question,
  '/pay/settle': question,
} satisfies Requests
