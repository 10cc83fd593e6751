/*
 * Gives a member his treatment orders page by page, each row written by `serviceOrder`.
 */
import type { getTreatmentOrders } from '@/api/treatmentOrders'
import type { SentBy } from '@/common/ajax'
import { type Area, forMembers, paged } from '../common/endpoint.ts'
import { serviceOrder } from '../subjects/orderDetails.ts'
import { treatmentsOf } from '../subjects/orders.ts'

const treatmentOrders: Area = (world) => ({
  /** `state` 1 gives what can still be redeemed, 2 what has been. */
  '/user/getMyDiagnosisOrder': forMembers((body: SentBy<typeof getTreatmentOrders>, me) => {
    // Only 2 asks for the redeemed ones; any other `state`, even a missing one, gives those still
    // open.
    const { rows, page } = paged(treatmentsOf(world, me, Number(body.state) === 2), body)
    return { data: rows.map(serviceOrder), page }
  }),
})

export default treatmentOrders
