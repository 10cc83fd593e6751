/*
 * Checks `orderList` as a plain function, without an app. An expected pair is `dowmItem`, 0 for
 * goods and 1 for services, then `selectId`; absent counts work like zero.
 */
import { expect, test } from 'vitest'
import type { OrderCounts } from '@/api/orders'
import { orderList } from './orderList'

test.each([
  ['待付款', {}, [0, 1]],
  ['待付款', { servicePayNum: 2 }, [1, 1]],
  ['待付款', { goodsPayNum: 1, servicePayNum: 2 }, [0, 1]],
  ['待服务', {}, [1, 2]],
  ['待收货', {}, [0, 3]],
  ['待评价', { serviceAppraiseNum: 1 }, [1, 3]],
  ['待评价', { goodsAppraiseNum: 1, serviceAppraiseNum: 1 }, [0, 4]],
] as const)('%s with %o waiting opens the list and tab %o', (entry, counts, opened) => {
  const { dowmItem, selectId } = orderList(entry, counts as unknown as OrderCounts)
  expect([dowmItem, selectId]).toEqual(opened)
})
