import { asReceived, either, number, numeric, optional, orNull, type Requests, text } from '../common/wire.ts'

/** What somebody buys. Each page that sells something sets what it knows, and the checkout sends that on whole. */
const orderLine = {
  goodsId: numeric,
  num: number,
  // 1 a service at home, 2 goods.
  isServicesGoods: either(1, 2),
  tasteId: optional(number),
  sukuId: optional(number),
  // Of goods; bundles and services have a `goodsName`.
  name: optional(text),
  goodsName: optional(text),
  goodsUrl: optional(text),
  picture: optional(either(text, [text])),
  sukuName: optional(text),
  tasteName: optional(text),
  des: optional(text),
  shoppingType: optional(1),
  // 1 for dogs, 2 for cats, 3 for both.
  createBy: optional(either(1, 2, 3)),
  // 1 costs cans, 2 yuan and food stamps, 3 a group buy.
  orderType: optional(either(1, 2, 3)),
  // 4 a doctor's package, with its store.
  goodsType: optional(either(1, 4)),
  isShop: optional(1),
  storeId: optional(number),
  spellId: optional(number),
  spellPrice: optional(number),
  // Of an order that exists.
  orderId: optional(number),
  addressId: optional(number),
  AddressDetail: optional(text),
  mailPrice: optional(number),
  orderStatus: optional(number),
  state: optional(number),
  serviceTime: optional(text),
  serviceTimeId: optional(number),
  Detail: optional(text),
  petId: optional(text),
  refundId: optional(number),
  logisticsCompany: optional(text),
  logisticsNumber: optional(text),
}

/**
 * A line of the cart goes on with all that the service has told of it, and with what the reader has changed since: the unit,
 * the count, and what follows from them.
 */
const cartLine = asReceived({
  id: number,
  goodsId: number,
  tasteId: number,
  sukuId: number,
  num: number,
  inventory: number,
  checked: 1,
  // What a piece costs at this count; without a discount for many, and with it.
  price: numeric,
  ordPrice: numeric,
  preferentialPrice: numeric,
  // On the last line under a coupon: what they still lack, and whether they get what it takes off.
  needEnough: optional(numeric),
  getFull: optional(either(true, false, 1, 0)),
  isServicesGoods: 2,
})

export default {
  '/order/gotoAppOrder': { shopArray: [orderLine, cartLine] },

  '/order/createAppOrder': {
    // The store's id for a doctor's package.
    addressId: numeric,
    couponId: orNull(number),
    // The preview's `activeMoney`.
    foodDikou: number,
    // The preview's `gslist`.
    goods: [asReceived({ num: numeric, price: numeric, RealPrice: numeric })],
    remark: '备注',
    // Both are the total.
    getPoint: numeric,
    getPetFoodNum: numeric,
    foodMoney: 0,
    // Of an order that waits for its payment.
    orderId: orNull(numeric),
    // The address's `remarks`, or 0.
    postage: numeric,
    // 1 Alipay, 2 WeChat Pay.
    isPayment: either(1, 2),
  },
} satisfies Requests
