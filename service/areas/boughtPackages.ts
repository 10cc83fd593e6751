/*
 * Lists the service packages that the signed-in person has bought, one page at a time, each in the
 * wire form of a service order.
 */
import type { getBoughtPackages } from '@/api/boughtPackages'
import type { SentBy } from '@/common/ajax'
import { type Area, forSignedIn, paged } from '../common/endpoint.ts'
import { serviceOrder } from '../subjects/orderDetails.ts'
import { boughtPackagesOf } from '../subjects/orders.ts'

const boughtPackages: Area = (world) => ({
  /** `state` 1 gives what can still be redeemed, 2 what has been. */
  '/user/getMyDiagnosisOrder': forSignedIn((body: SentBy<typeof getBoughtPackages>, me) => {
    // Any `state` other than 2 gives the packages still to be redeemed.
    const { rows, page } = paged(boughtPackagesOf(world, me, Number(body.state) === 2), body)
    return { data: rows.map(serviceOrder), page }
  }),
})

export default boughtPackages
