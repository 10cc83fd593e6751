/*
 * Describes two hasty actions for `outliveHaste`, writing a review and deleting one: how to fill
 * the page, which path is called and how to read back from the service what took effect.
 */
import { pages } from '@/components/pages'
import { outliveHaste } from '@tests/haste'
import type { askAs } from '@tests/service'

const reviews = pages.storeReviews({ id: 2, name: '' })
const texts: [string, string] = ['洗得很干净', '洗得很香']

async function textsFrom(ask: ReturnType<typeof askAs>): Promise<string[]> {
  const { data } = await ask('/appStore/getStoreAppraise', { id: 2, type: 2, pageNo: 1, pageSize: 99 })
  return data.date.map(({ des }: { des: string }) => des)
}

outliveHaste([
  {
    name: 'a review',
    on: pages.storeReviewForm({ id: 2, name: '' }),
    async write(app, text) {
      await app.tap('满意')
      await app.type('评价', text)
    },
    send: '发表评价',
    values: texts,
    path: '/appStore/editStoreAppraise',
    held: textsFrom,
    creates: true,
  },
  {
    name: 'deleted reviews',
    // Both reviews are created before the page opens, so there is one to delete for each text.
    async on(ask) {
      for (const des of texts) await ask('/appStore/editStoreAppraise', { storeId: 2, des, star: 5 })
      return reviews
    },
    // The latest stands on top.
    write: (app, text) => app.tap('删除评价', 1 - texts.indexOf(text)),
    values: texts,
    path: '/appStore/delStoreAppraise',
    // A deletion leaves no text behind, so the missing ones are counted: if only 洗得很香 is left, the
    // result is 洗得很干净.
    async held(ask) {
      const left = await textsFrom(ask)
      return texts.filter((text) => !left.includes(text))
    },
    creates: true,
  },
])
