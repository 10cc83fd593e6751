/*
 * Checks by the address that is opened where `openEntry` leads. An expected pair names the list
 * first, 0 for goods and 1 for services, and then the status tab.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { openApp } from '@tests/kit'
import { openEntry } from './orderEntries'

test.each([
  ['待付款', {}, [0, 1]],
  ['待付款', { servicesToPay: 2 }, [1, 1]],
  ['待付款', { goodsToPay: 1, servicesToPay: 2 }, [0, 1]],
  ['待服务', {}, [1, 2]],
  ['待收货', {}, [0, 3]],
  ['待评价', { servicesToReview: 1 }, [1, 3]],
  ['待评价', { goodsToReview: 1, servicesToReview: 1 }, [0, 4]],
] as const)('%s with %o waiting opens the list and tab %o', async (entry, counts, [list, tab]) => {
  const app = await openApp(pages.threePartyAgreement)
  openEntry(entry, counts)
  expect(app.route).toMatch(`selectId=${tab}&dowmItem=${list}`)
})
