import { asReceived, either, number, numeric, optional, orNull, type Requests, text } from '../common/wire.ts'

/** What a list shows. */
const choice = {
  // 1 mixed, 2 the most sold, 3 the newest, 4 the cheapest, 5 the dearest first.
  state: either(1, 2, 3, 4, 5),
  // A kind of goods, or 0 for all.
  type: number,
  condition: text,
  pageNo: number,
  pageSize: 10,
}

export default {
  '/goods/getBannerList': { type: 1 },
  '/goods/getGoodsKinds': { type: 1 },
  '/goods/getNormalGoods': { ...choice, goodsType: 3, brandIds: text },
  '/goods/selectPetGoodsList': choice,

  // With `id`, those that go with these goods.
  '/goods/getGoodsRecommend': { pageNo: 1, pageSize: number, id: optional(numeric) },

  '/goods/getGoodsDetail': { id: numeric, userId: orNull(numeric) },
  '/goods/getGoodsSuku': { id: numeric },
  '/goods/getPetGoodsById': { id: numeric },
  '/goods/getPetGoodsSukuById': { id: numeric },

  // A row of the member day.
  '/goods/getWenShopDetail': asReceived({ id: number }),
} satisfies Requests
