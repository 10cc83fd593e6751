/*
 * Takes reviews of ordered goods and gives back those of an order. A review belongs to one line of
 * the order, which is worked out from the goods; it is stored first and rewarded after that.
 */
import type { getOrderReviews, reviewOrder, WireOrderReview } from '@/api/orderReviews'
import type { SentBy } from '@/common/ajax'
import { type Area, forSignedIn, found, refuse } from '../common/endpoint.ts'
import { fullSpec } from '../subjects/orderDetails.ts'
import { rewardReview } from '../subjects/orderRewards.ts'
import { addReview, findOrder } from '../subjects/orders.ts'
import { refundOf } from '../subjects/refunds.ts'
import { timeOnWire } from '../common/time.ts'

const orderReviews: Area = (world) => ({
  '/order/orderAppraise': forSignedIn((body: SentBy<typeof reviewOrder>, me) => {
    const order = findOrder(world, me, body.orderId)
    const score = Number(body.sendScore)
    // Written as a negated range so that NaN, from a score that is no number, is refused as well.
    // Both 1 and 5 are allowed.
    if (!body.description || !(score >= 1 && score <= 5)) refuse('请填写评价')
    // Refunded lines can't be reviewed. If none is left, the found() below gets undefined.
    const lines = order.lines.filter((line) => line.goodsId === Number(body.goodsId) && !refundOf(order, line))
    // The same goods may stand there in two sizes.
    const unreviewed = lines.find((each) => !order.reviews.some(({ line }) => line === each))
    // With sizes S and L in one order, the first review goes to S, the second to L, and a third
    // falls back to S. Lines are compared as objects, so a review has to keep the very line and no
    // copy.
    const line = found(unreviewed ?? lines[0])
    addReview(order, {
      line,
      score,
      text: String(body.description),
      staffText: String(body.sendAppraise),
      pictures: body.picture.map(String),
    })
    rewardReview(world, order, line)
  }),

  '/order/getOrderAppar': forSignedIn(
    ({ orderId }: SentBy<typeof getOrderReviews>, me): { date: WireOrderReview[] } => {
      const order = findOrder(world, me, orderId)
      const date = order.reviews.map(({ line, score, text, staffText, pictures, time }) => ({
        goodsImage: line.picture,
        goodsName: line.name,
        goodsAppraise: {
          remarks: order.kind === 'goods' ? fullSpec(line) : line.spec,
          createTime: timeOnWire(time),
          senderScore: score,
          senderAppraise: staffText,
          description: text,
        },
        pictures: pictures.map((goodsUrl) => ({ goodsUrl })),
      }))
      return { date }
    },
  ),
})

export default orderReviews
