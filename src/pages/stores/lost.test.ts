/*
 * Hands two cases to the shared check for lost requests: writing a review of store 2, and deleting
 * one. Each case brings the app to the point of sending, then tells how to count what the service
 * holds and how to see that the page is done.
 */
import { pages } from '@/components/pages'
import { linkTo } from '@/platform/navigation/route'
import { found } from '@service/common/endpoint'
import { storeReviewsOf } from '@service/subjects/stores'
import { outliveLosses } from '@tests/lost'
import { readText } from '@tests/person'

const reviews = pages.storeReviews({ id: 2, name: '' })
const form = pages.storeReviewForm({ id: 2, name: '' })
const text = '洗得很干净'

/**
 * Reads the total and not the rows, so a page size of 10 doesn't cap the count.
 */
const countReviews = async (ask: (path: string, body?: object) => Promise<{ data: { page: { totalNum: number } } }>) =>
  (await ask('/appStore/getStoreAppraise', { id: 2, type: 2, pageNo: 1, pageSize: 10 })).data.page.totalNum

outliveLosses([
  {
    name: 'a review',
    async open(app) {
      app.open(reviews)
      app.open(form)
      await app.tap('满意')
      await app.type('评价', text)
    },
    send: '发表评价',
    path: '/appStore/editStoreAppraise',
    other: { des: '要等很久', star: 2 },
    count: countReviews,
    done: ({ route }) => route === linkTo(reviews),
  },
  {
    name: 'a deleted review',
    async open(app) {
      const { world } = app.service
      const review = found(storeReviewsOf(world).find(({ store }) => store === 2))
      Object.assign(review, { author: world.people[0].id, text })
      app.open(reviews)
      await app.tap('删除评价')
    },
    send: /^删除$/,
    path: '/appStore/delStoreAppraise',
    // Negated, so that a deletion raises the count like a new review does: from 5 reviews to 4 is
    // from -5 to -4.
    count: async (ask) => -(await countReviews(ask)),
    done: ({ screen }) => !readText(screen).includes(text),
    once: true,
  },
])
