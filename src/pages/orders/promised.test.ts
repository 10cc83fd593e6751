/*
 * Lists pages for doWithLittle that have to work although the service tells them little. Each case
 * names the page, the replies by path, often the paths that are refused, the steps to take, the
 * texts to be seen and sometimes what must have been sent. The replies are built from the small
 * records below, which share numbers on purpose: order 7 holds the goods, and 8 is both a visit
 * and a package. Changing a number or a price in one of them therefore affects several cases.
 */
import { expect } from 'vitest'
import { pages } from '@/components/pages'
import { settled, until } from '@tests/kit'
import { doWithLittle } from '@tests/promised'

/**
 * Has neither price nor sukuId. The cases add them where the page should know them, and leave them
 * out where it has to manage without.
 */
const goods = { name: '慢食碗', suku: '大号', picture: '', createBy: 1, num: 1, foodStamps: 0 }
/**
 * Its price of 63 differs from the 120 that the service below cost, which shows whose amount a
 * page displays.
 */
const refund = { message: '拍错了', orderSn: 'TK1', createTime: '2026-12-24 10:00', price: 63, refundImages: [] }
const service = { picture: '', name: '上门洗澡', tasteName: '', sukuName: '小型犬', realMoney: 120 }
/**
 * The parcel's company and number are blank, as the buyer has yet to fill them in.
 */
const refundLine = { goodsId: 1, num: 1, orderId: 7, logisticsCompany: '', logisticsNumber: '' }
/**
 * Without "as const", isServicesGoods would widen from 1 to any number.
 */
const serviceLine = { goodsId: 1, num: 1, orderId: 7, addressId: 1, isServicesGoods: 1 } as const
/**
 * What lines of goods and of a package have in common; price and state are added by those who use
 * it.
 */
const line = {
  id: 1,
  sukuId: 3,
  num: 1,
  picture: '',
  sukuName: '',
  creteBy: 1,
  name: '慢食碗',
  des: '大号',
  tasteId: 2,
}
const delivered = {
  orderId: 7,
  orderState: 4,
  orderType: 1,
  totalNum: 1,
  totalPrice: 63,
  good: [{ ...line, price: 63, foodStamps: 0, state: 4 }],
}
/**
 * Its orderId of 8 is also the id of the visit below, so a look-up by number alone could confuse
 * the two.
 */
const doctorPackage = {
  orderId: 8,
  serviceOrderType: 3,
  state: 2,
  storeId: 3,
  storeName: '安心宠物医院',
  totalNum: 1,
  totalPrice: 399,
  tickets: [],
  good: [{ ...line, name: '年度体检', goodsImage: '', serviceOrderType: 1, storeId: 3, realPrice: 399 }],
}
/**
 * Has no state, so each case that opens it has to choose one.
 */
const booking = {
  id: 9,
  serviceOrderType: 2,
  num: 1,
  totalPrice: 128,
  storeName: '泡泡宠物生活馆',
  serviceType: 2,
  petId: '1',
}
/**
 * Carries the address as text beside its id, so the page can show it even when the address itself
 * can't be loaded.
 */
const atHome = { serviceType: 1, addressId: 3, Detail: '文三路128号' }
/**
 * Numbered by id, while the package of the same number has an orderId.
 */
const visit = {
  id: 8,
  serviceOrderType: 1,
  state: 1,
  num: 1,
  totalPrice: 120,
  good: { name: '上门洗澡', des: '小型犬', sukuName: '', picture: '' },
}

/** An order of two goods by itself, with what it tells of each besides. */
const bothGoods = (one: object, other: object) => ({
  '/order/getGoodsOrder': {
    data: { orderStatus: 4, realPrice: 126, foodStamps: 0, sendPrice: 8 },
    sukuList: [
      { ...goods, price: 63, sukuId: 3, ...one },
      { ...goods, name: '饮水机', price: 63, sukuId: 4, ...other },
    ],
  },
})
/**
 * One row of the refund list, tying a refund to one size of goods in order 7. Cases use it to
 * confirm or contradict what the order says.
 */
const entryOf = (refundId: number, sukuId: number) => ({ refundId, sukuId, orderId: 7, orderType: 1, state: 4 })
/** The visit by itself. */
const placed = {
  id: 1111113,
  totalPrice: 120,
  orderMessage: { extraServiceOne: -1, extraServiceTwo: -1 },
  good: [],
}

doWithLittle([
  {
    name: 'a refund of goods that were sent',
    open: pages.goodsRefund(7, 3),
    replies: {
      '/order/getGoodsOrder': {
        data: { orderStatus: 3, realPrice: 63, foodStamps: 0, sendPrice: 8 },
        sukuList: [{ ...goods, price: 63 }],
      },
    },
    refused: ['/user/getMyRefund'],
    sees: ['退款金额 63 退货原因'],
  },
  {
    name: 'the parcel of a refund whose line stands last',
    open: pages.refundDetails(5, [refundLine]),
    replies: {
      '/order/getRefundOrder': {
        ...refund,
        refundStatus: 4,
        orderType: 1,
        goodsOrder: {
          data: { orderStatus: 7, sendPrice: 8 },
          sukuList: [
            { ...goods, status: 3 },
            { ...goods, status: 7 },
          ],
        },
      },
      '/order/addRefundLogNum': null,
    },
    // The goods in this reply have no price, so the 63 can only come from the refund itself. The
    // number is typed for the goods with status 7, which stand second here.
    does: async (app) => {
      await app.see('退款金额 : 63')
      await app.type('物流公司：', '顺丰速运')
      await app.type('快递单号：', 'SF1')
      await app.tap('确认提交')
    },
    sees: ['退款/售后'],
    sent: { '/order/addRefundLogNum': { refundId: '5', logisticsNumber: 'SF1' } },
  },
  {
    name: 'the order behind the refund of a service',
    open: pages.refundDetails(5, [serviceLine]),
    replies: {
      '/order/getRefundOrder': {
        ...refund,
        refundStatus: 1,
        orderType: 2,
        serverOrder: { ...service, orderStatus: 8 },
      },
    },
    refused: ['/order/orderTime', '/user/getMyOrder'],
    // The amount is the refund's 63, not the 120 that the service cost. The order's page then has
    // to open although the order list is refused.
    does: async (app) => {
      await app.see('退款金额 : ￥63.00')
      await app.tap(/上门洗澡/)
    },
    sees: ['订单详情'],
  },
  {
    name: 'the page of a visit whose order doesn’t name it',
    open: pages.homeOrder([{ ...serviceLine, orderId: 8, orderStatus: 3 }]),
    replies: { '/user/getServiceOrderById': { serviceOrder: [{ ...placed, state: 3 }] } },
    refused: ['/order/orderTime'],
    // The order has an empty list of goods and the line that was handed over has no price, so the
    // 120 is the order's own totalPrice.
    does: (app) => app.see('实付： ￥120.00'),
    sees: ['申请售后'],
  },
  {
    name: 'the refund of a visit that doesn’t say how much comes back',
    open: pages.serviceRefund(8),
    replies: { '/order/getServerOrder': { ...service, refundMoney: 0, orderStatus: 3 } },
    sees: ['退款金额 ￥120.00'],
  },
  {
    name: 'the review of a visit that waits for one, though a row stands there,',
    open: pages.review({ ...visit, goodsId: 1, state: 5 }, 'service'),
    replies: {
      '/user/getServiceOrderById': { serviceOrder: [{ ...placed, state: 5 }] },
      '/order/getOrderAppar': { date: [{ goodsName: '上门洗澡', goodsAppraise: { senderScore: 0 } }] },
      '/order/orderAppraise': null,
    },
    // The row that stands there has a score of 0 and no text, while the order is still in state 5.
    // The form therefore has to be open and take a review.
    async does(app) {
      await app.type('对服务人员的评价', '准时')
      await app.type('对服务的评价', '很干净')
      await app.tap('发表评价')
      await app.see('评价完成')
      // Going back shows the form again after its review was sent, and its button must stay
      // disabled so that the same review can't go out twice.
      app.back()
      // Its order may go on later.
      await until(async () => expect(await app.find('发表评价')).toHaveProperty('disabled', true))
    },
    sees: ['评价服务'],
    sent: { '/order/orderAppraise': { orderId: 8, description: '很干净' } },
  },
  {
    name: 'the invoice of a visit that has cost nothing since',
    open: pages.orderCentre('services'),
    replies: {
      '/user/getMyOrder': {
        serviceOrder: [{ ...visit, state: 6, totalPrice: 0, tickets: [{ id: 5 }] }],
        page: { totalPage: 1 },
      },
    },
    sees: ['查看发票'],
  },
  {
    name: 'the visit that is given back, beside a package of the same number',
    open: pages.refundDetails(5, [{ ...serviceLine, orderId: 8 }]),
    replies: {
      '/user/getMyOrder': { serviceOrder: [doctorPackage, { ...visit, state: 8 }], page: { totalPage: 1 } },
      '/order/getRefundOrder': {
        ...refund,
        refundStatus: 1,
        orderType: 2,
        serverOrder: { ...service, orderStatus: 8 },
      },
    },
    refused: ['/order/orderTime', '/user/getServiceOrderById'],
    // The request for the visit by its number is refused, so the page has to say that it couldn't
    // load. Showing the package, which is in the list under the same 8, would be wrong.
    does: (app) => app.tap(/上门洗澡/),
    sees: ['没有加载出来，服务繁忙'],
  },
  {
    name: 'what its buyer keeps of an order that is being refunded',
    open: pages.goodsOrder([
      { goodsId: 1, sukuId: 4, num: 1, orderId: 7, orderStatus: 7, state: 4 },
      { goodsId: 1, sukuId: 3, num: 1, orderId: 7, orderStatus: 7, state: 7 },
    ]),
    replies: {
      '/order/getGoodsOrder': {
        data: { orderStatus: 7, realPrice: 126, foodStamps: 0, sendPrice: 8 },
        sukuList: [
          { ...goods, price: 63, sukuId: 3, refundId: 5 },
          { ...goods, price: 63, sukuId: 4 },
        ],
      },
      '/order/getRefundOrder': {
        ...refund,
        refundStatus: 1,
        orderType: 1,
        goodsOrder: { data: { orderStatus: 7 }, sukuList: [{ ...goods, status: 7 }] },
      },
    },
    refused: ['/order/orderTime', '/order/getGoodsOrderLogistics'],
    sees: ['申请售后'],
  },
  {
    name: 'a refund that waits for its parcel, beside goods that are paid back,',
    open: pages.refundDetails(5, [{ ...refundLine, sukuId: 3 }]),
    replies: {
      ...bothGoods({}, { refundId: 6 }),
      '/user/getMyRefund': { order: [entryOf(5, 3), entryOf(6, 4)] },
      '/order/getRefundOrder': {
        ...refund,
        refundStatus: 4,
        orderType: 1,
        goodsOrder: {
          data: { orderStatus: 4 },
          sukuList: [
            { ...goods, status: 4 },
            { ...goods, name: '饮水机', status: 8 },
          ],
        },
      },
    },
    // Refund 5 belongs to size 3, whose status is 4, and refund 6 to size 4, whose status is 8.
    // The page must follow the first and ask for the parcel; taking the status of the other goods
    // would show the refund as completed.
    async does(app) {
      await app.see('退款金额 : 63')
      await app.gone('已完成退款')
    },
    sees: ['填写退货快递信息', '确认提交'],
  },
  {
    name: 'a refund that its order names on other goods',
    open: pages.goodsOrder([{ goodsId: 1, sukuId: 4, num: 1, orderId: 7, orderStatus: 4, state: 7 }]),
    replies: {
      ...bothGoods({ refundId: 5 }, {}),
      '/user/getMyRefund': { order: [entryOf(5, 4)] },
      '/order/getRefundOrder': {
        ...refund,
        refundStatus: 1,
        orderType: 1,
        goodsOrder: { data: { orderStatus: 4 }, sukuList: [{ ...goods, name: '饮水机', status: 7 }] },
      },
      '/order/undoRefundOrder': null,
    },
    refused: ['/order/orderTime', '/order/getGoodsOrderLogistics'],
    // The order names refund 5 on size 3, but the refund list names it on size 4, and the list has
    // to win. Size 3 can then still be given back, which is why 申请售后 shows, while the opened size
    // 4 can have its request revoked.
    async does(app) {
      await app.see('申请售后')
      await app.tap('撤销退款')
      await app.tap('确定')
    },
    sees: ['已撤销退款'],
    sent: { '/order/undoRefundOrder': { refundId: 5 } },
  },
  {
    name: 'refunded goods whose ids are texts where the order was listed',
    open: pages.goodsOrder([
      { goodsId: 1, sukuId: '3' as never, num: 1, orderId: 7, orderStatus: 8, state: 8 },
      { goodsId: 1, sukuId: '4' as never, num: 1, orderId: 7, orderStatus: 8, state: 8 },
    ]),
    replies: {
      '/order/getGoodsOrder': {
        data: { orderStatus: 8, realPrice: 126, foodStamps: 0, sendPrice: 8 },
        sukuList: [
          { ...goods, price: 63, sukuId: 3 },
          { ...goods, price: 63, sukuId: 4 },
        ],
      },
    },
    refused: ['/order/orderTime', '/order/getGoodsOrderLogistics'],
    // The lines that were handed over have the ids '3' and '4', the reply has 3 and 4. Compared
    // strictly they would never match, both goods would seem returnable and 申请售后 would show.
    async does(app) {
      await app.see('您的退款申请已完成')
      await app.gone('申请售后')
    },
    sees: ['订单详情'],
  },
  {
    name: 'the review of an order',
    open: pages.review(delivered, 'goods'),
    replies: {},
    refused: ['/order/getOrderAppar'],
    // The look-up of earlier reviews is refused, and the form still has to accept text.
    does: (app) => app.type('慢食碗的评价', '很合适'),
    sees: ['发表评价'],
  },
  {
    name: "a doctor's package among the orders",
    open: pages.orderCentre('services'),
    replies: { '/user/getMyOrder': { serviceOrder: [doctorPackage], page: { totalPage: 1 } } },
    sees: ['年度体检', '实付款: ￥399.00'],
  },
  {
    name: 'a booking in a state that the app doesn’t know, which nobody has to pay,',
    open: pages.booked({ ...booking, state: 10 }),
    replies: {},
    // A state that isn't known must not pass for unpaid, so no word of paying may show. The price
    // of 128 still does.
    async does(app) {
      await app.see('泡泡宠物生活馆')
      await app.gone(/待付|付款/)
    },
    sees: ['￥128.00'],
  },
  {
    name: 'an unpaid booking whose address is gone',
    open: pages.booked({ ...booking, ...atHome, state: 1 }),
    replies: { '/order/getAddressById': { data: null } },
    // The address comes back as null, so the street can only be read from the booking's own
    // Detail. Paying has to go on regardless, with the booking's full 128.
    does: (app) => app.tap('付款'),
    sees: ['文三路128号', '当前商品需要支付128元'],
  },
  {
    name: 'a paid booking that only the lists know',
    open: pages.booked({ ...booking, ...atHome, state: 2 }),
    replies: { '/user/getServiceOrderById': { serviceOrder: [] } },
    sees: ['文三路128号'],
  },
  {
    name: "a visit with the number of a doctor's package, when its list shows again",
    open: pages.orderCentre('services'),
    replies: { '/user/getMyOrder': { serviceOrder: [doctorPackage, visit], page: { totalPage: 1 } } },
    // Leaving and coming back makes the list ask again. The visit is in state 1 and the package in
    // state 2, both numbered 8; if one were taken for the other, the visit would no longer show as
    // waiting for its 120.
    async does(app) {
      await app.see('年度体检')
      app.open(pages.about)
      app.back()
      // Waits for the second request and then for the page to settle, or the check could pass on
      // what the first reply had shown.
      await until(() => expect(app.sent('/user/getMyOrder')).toHaveLength(2))
      await settled()
    },
    sees: ['待付款: ￥120.00'],
  },
  {
    name: 'the way from an order to its refund',
    open: pages.orderCentre('goods'),
    replies: {
      '/user/getMyOrder': {
        // Its line may still say how far it was before.
        goodOrder: [{ ...delivered, orderState: 7, refundId: 5 }],
        page: { totalPage: 1 },
      },
      '/order/getRefundOrder': {
        ...refund,
        refundStatus: 4,
        orderType: 1,
        goodsOrder: { data: { orderStatus: 7 }, sukuList: [goods] },
      },
    },
    refused: ['/user/getMyRefund'],
    // The order is in state 7 while its line still says 4. The tap has to go by the order and its
    // refundId of 5, as the refund list is refused.
    does: (app) => app.tap(/^慢食碗/),
    sees: ['请退回货品并填写快递单号'],
  },
  {
    name: 'the refund of one of several goods that are given back',
    open: pages.orderCentre('goods'),
    replies: {
      '/user/getMyOrder': {
        goodOrder: [
          {
            ...delivered,
            orderState: 7,
            refundId: 5,
            good: [
              { ...line, price: 63, foodStamps: 0, state: 7 },
              { ...line, sukuId: 4, name: '饮水机', price: 63, foodStamps: 0, state: 7 },
            ],
          },
        ],
        page: { totalPage: 1 },
      },
      '/order/getGoodsOrder': {
        data: { orderStatus: 7, realPrice: 126, foodStamps: 0, sendPrice: 8 },
        sukuList: [
          { ...goods, price: 63, sukuId: 3, refundId: 5 },
          { ...goods, name: '饮水机', price: 63, sukuId: 4, refundId: 6 },
        ],
      },
      '/order/undoRefundOrder': null,
    },
    refused: ['/user/getMyRefund', '/order/getRefundOrder', '/order/orderTime', '/order/getGoodsOrderLogistics'],
    // The listed order names refund 5 alone, which belongs to the other goods. The right number,
    // 6, stands only on the line of 饮水机 in the order's own reply, so revoking must send that one.
    async does(app) {
      await app.tap(/^饮水机/)
      await app.tap('撤销退款')
      await app.tap('确定')
    },
    sees: ['已撤销退款'],
    sent: { '/order/undoRefundOrder': { refundId: 6 } },
  },
])
