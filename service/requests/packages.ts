import { asReceived, either, number, numeric, orNull, type Requests, text } from '../common/wire.ts'

/** One service in a package; one that is stored already keeps all that the service tells of it. */
const item = asReceived({ description: text, oldPrice: numeric, price: numeric })

const group = asReceived({ name: text, tasteImages: [asReceived({ pictureUrl: text })], wxGoodsSukus: [item] })

export default {
  // By the store's id: all of them, for its own page too, or page by page for those who look after them.
  '/goods/getDoctorGoodsRecommend': either(
    { id: numeric },
    { id: numeric, type: 1 },
    { id: numeric, pageNo: number, pageSize: 10 },
  ),

  '/goods/getHospitalGoods': { id: numeric },

  '/goods/editGoods': {
    // 0 for dogs, 1 for cats, 2 for both.
    createBy: either(0, 1, 2),
    description: text,
    goodsImage: text,
    goodsType: 4,
    // Null for a new one.
    id: orNull(number),
    labels: '',
    name: text,
    num: 0,
    goodsSort: 0,
    sellNum: 0,
    // What its services cost by themselves.
    oldPrice: number,
    price: numeric,
    storeId: number,
    wxGoodsPictures: [],
    wxGoodsTastes: [group],
  },

  '/goods/deleteGoods': { id: numeric },
} satisfies Requests
