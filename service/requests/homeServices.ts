import { either, number, numeric, type Requests, text } from '../common/wire.ts'

export default {
  // A day, as "2027-1-1".
  '/order/getUseServiceTime': { startTime: text },

  '/order/createAppServerOrder': {
    payType: 2,
    addressId: numeric,
    // The day and the half hour, 1 to 30; "" and 0 where something is added to a visit.
    startTime: text,
    timeId: number,
    // Joined with commas.
    petId: text,
    goodsId: numeric,
    tasteId: numeric,
    sukuId: numeric,
    reMark: '',
    couponId: null,
    foodDikou: '2',
    cardId: '',
    goodsNum: number,
    getPoint: number,
    getPetFoodNum: number,
    foodMoney: 0,
    // Extras: -1 none. The second is a large dog (0) or the size of a home.
    serviceOne: either(-1, 0),
    serviceOneName: text,
    serviceOnePrice: number,
    serviceOneNum: number,
    serviceTwo: either(-1, 0, 1, 2),
    serviceTwoName: text,
    serviceTwoPrice: number,
    serviceTwoNum: number,
    // 1: another pet has the same service.
    isOneself: either(0, 1),
    // 1 Alipay, 2 WeChat Pay.
    isPayment: either(1, 2),
  },

  // Extras alone, for a visit that is paid.
  '/order/FillingMoney': {
    orderId: numeric,
    bgMoney: numeric,
    remakes: either('洗澡补差', '美容补差', '数量补差', '时间补差'),
  },

  '/user/getServiceOrderById': { id: numeric },

  '/appUser/openServiceShop': {},
  '/goods/getServicesGoods': {},
} satisfies Requests
