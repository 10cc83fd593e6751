import { either, number, numeric, optional, type Requests, text } from '../common/wire.ts'

const picked = {
  goodsId: numeric,
  // 1 goods of the online store, 2 pet food.
  version: either(1, 2),
  tasteId: number,
  sukuId: number,
  goodsName: text,
  goodsUrl: text,
  goodsNum: number,
}

/** The ids of lines, separated by commas. */
const lines = { remarks: text }

export default {
  // A guest has no id.
  '/user/countShopping': { userId: either(numeric, '') },
  '/user/checkShopping': { goodsId: numeric, userId: either(numeric, null) },

  // 1 the cart, 2 the favourites.
  '/user/getMyShopping': either({ type: 1, pageNo: number, pageSize: number }, { type: 2, pageNo: 1, pageSize: 100 }),

  // 1 puts it into the cart, 2 turns the favourite over. A service at home stands on no shelf. The price has two decimals.
  '/goods/addUserShopPing': either(
    { ...picked, shoppingType: 1 },
    { ...picked, shoppingType: 2, version: optional(either(1, 2)), price: text },
  ),

  '/goods/addBatchUserShopPing': [{ ...picked, version: 1, shoppingType: 1, ischeck: 1 }],
  '/goods/addCollection': lines,
  '/goods/delUserShopPing': lines,
  '/goods/editCheckShop': { id: number, ischeck: either(0, 1) },
  '/goods/editNumberShop': { id: number, goodsNum: number },
  '/goods/checkCoup': { coupId: numeric, pageNum: number, pageSize: 10 },
} satisfies Requests
