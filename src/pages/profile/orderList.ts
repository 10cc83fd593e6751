import type { OrderCounts } from '@/api/orders'

/** The order centre's two lists. */
const goods = 0
const services = 1

/** Which list and status tab an entry opens. What waits only among the services is looked for there. */
const lists = {
  待付款: (counts?: OrderCounts) => ({
    dowmItem: counts && !counts.goodsPayNum && counts.servicePayNum ? services : goods,
    selectId: 1,
    num: counts?.payNum ?? 0,
  }),
  待服务: (counts?: OrderCounts) => ({ dowmItem: services, selectId: 2, num: counts?.serviceNum ?? 0 }),
  待发货: (counts?: OrderCounts) => ({ dowmItem: goods, selectId: 2, num: counts?.sendNum ?? 0 }),
  待收货: (counts?: OrderCounts) => ({ dowmItem: goods, selectId: 3, num: counts?.receiveNum ?? 0 }),
  待评价: (counts?: OrderCounts) => {
    const isService = counts && !counts.goodsAppraiseNum && counts.serviceAppraiseNum
    return { dowmItem: isService ? services : goods, selectId: isService ? 3 : 4, num: counts?.appraiseNum ?? 0 }
  },
}

export const orderList = (entry: keyof typeof lists, counts?: OrderCounts) => ({
  ...lists[entry](counts),
  popGesture: true,
})
