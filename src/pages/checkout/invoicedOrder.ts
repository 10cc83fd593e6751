import { computed } from 'vue'
import { useRecord } from '@/common/record'
import { getServiceOrder } from '@/api/homeServices'
import { getGoodsOrder } from '@/api/orders'

/** The order that an invoice is for; `type` is 1 for goods, anything else for a service. */
export function useInvoicedOrder(query: () => { type?: string; orderId?: string }) {
  const isGoods = () => Number(query().type) === 1
  const goods = useRecord(() => getGoodsOrder(query().orderId!))
  const service = useRecord(() => getServiceOrder(query().orderId!))

  const order = computed(() => {
    if (goods.data.value) {
      const { data, address, picture } = goods.data.value
      return { ...data, address, picture }
    }
    const found = service.data.value?.serviceOrder[0]
    return found && { ...found, picture: found.good[0]?.sukuName }
  })
  const load = () => (isGoods() ? goods : service).load()
  return { order, load }
}
