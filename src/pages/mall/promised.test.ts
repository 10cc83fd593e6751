/*
 * Gives the app sparse or oddly typed replies through `doWithLittle` and checks what the pages
 * still show or send. The cases share a few records and spread them with small changes, so a
 * change to `line` shifts the sums that several of them expect.
 */
import { pages } from '@/components/pages'
import { doWithLittle } from '@tests/promised'

/** A line as the service tells it, with one unit more. */
const line = {
  id: 1,
  goodsId: 601,
  tasteId: 1,
  sukuId: 11,
  name: '慢食碗',
  tasteName: '蓝色',
  des: '小号',
  sukuName: '',
  goodsUrl: '',
  createBy: 1,
  num: 1,
  inventory: 9,
  checked: 1,
  orderType: 1,
  price: '100.00',
  ordPrice: 100,
  preferentialPrice: 100,
  petPrice: 0,
  goodsDiscount: 0.9,
  discountNumber: 3,
  marketingTool: 0,
  marketingNumber: 0,
  marketing: 1,
  couponId: 41,
  baseLine: 0,
  sukuList: [
    { sukuId: 12, sukuPrice: 50, sukuNum: 9, sukuName: '大号', sukuPicture: '', tasteId: 1, tasteName: '蓝色' },
  ],
}
/**
 * The list, its page totals and the separate count all come from the same lines, so they can't
 * disagree.
 */
const cart = (...data: object[]) => ({
  '/user/getMyShopping': { data, page: { totalNum: data.length, totalPage: 1 } },
  '/user/countShopping': data.length,
})
/**
 * Shares coupon 41 with `line`, and its 20 is what the notices below take off.
 */
const last = { ...line, id: 2, name: '食盆', baseLine: 1, resMoney: 20 }
/**
 * The id of the leader is the text '0', which is truthy in JavaScript, yet the page must read it
 * as nobody.
 */
const groupGoods = {
  '/goods/getGoodsSpell': {
    goodsDetail: { id: 601, name: '循环饮水机', detailPicture: [] },
    spellMap: {
      id: 5,
      price: 79,
      needNum: 20,
      nowNum: 0,
      voteNum: 8,
      leaderId: '0',
      sukuId: 11,
      startTime: '2026-12-24 10:00:00',
      endTime: '2026-12-30 10:00:00',
      defaultV: { status: 0, goodsId: 601, tasteId: 1, sukuName: '大号', oldPrice: 99 },
    },
  },
}

// The sums follow from the price of 100. One ticked line under a reached coupon makes 100 - 20 =
// 80, and two without the coupon make 200. For single goods, 84 at a discount of 0.5 becomes 42,
// but stays 84 where `discountNumber` is 0.
doWithLittle([
  {
    name: 'a coupon that the service counts as reached',
    open: pages.cart,
    replies: cart({ ...line, checked: 0 }, { ...last, needEnough: -1, getFull: true }),
    sees: ['总计 : 80.00(1件)', '已优惠20元'],
  },
  {
    name: 'a coupon that the service doesn’t count as reached',
    open: pages.cart,
    replies: cart(line, last),
    sees: ['总计 : 200.00(2件)', '凑够再减20元'],
  },
  {
    name: 'a coupon that one more piece reaches',
    open: pages.cart,
    replies: {
      ...cart(line, { ...last, needEnough: '99.00', getFull: 0 }),
      '/goods/editNumberShop': null,
    },
    // The answer is held back, so the screen shows what the app reckons by itself: one more piece
    // brings the missing 99 to -1, the coupon is reached, and 300 - 20 makes 280.
    does: async (app) => {
      await app.see('再购买99.00元再减20元')
      app.service.hold('/goods/editNumberShop')
      await app.tap('增加')
    },
    sees: ['总计 : 280.00(3件)'],
  },
  {
    name: 'a line of another size at the checkout',
    open: pages.cart,
    replies: {
      ...cart({ ...line, checked: 0, couponId: 0, marketing: 0 }),
      '/goods/editCheckShop': null,
      '/order/gotoAppOrder': { totalMoney: 50, gslist: [{ name: '慢食碗', num: 1, price: 50 }] },
    },
    // The line starts unticked because choosing a unit turns its tick, and the checkout takes
    // ticked lines. The new unit costs 50, and 0.9 of that is the 45.00 that must be sent.
    does: async (app) => {
      await app.tap(/更换规格/)
      await app.tap('蓝色 大号')
      await app.tap('确认')
      await app.tap('去结算')
    },
    sees: ['合计：50'],
    sent: {
      '/order/gotoAppOrder': {
        shopArray: [{ sukuId: 12, price: '50.00', ordPrice: '50.00', preferentialPrice: '45.00', isServicesGoods: 2 }],
      },
    },
  },
  {
    name: 'what comes off goods, whatever else their record names,',
    open: pages.goods(601),
    replies: {
      '/goods/getGoodsDetail': { id: 601, goodsId: null, name: '慢食碗', goodsDiscount: 0.5, discountNumber: 1 },
      '/goods/getGoodsSuku': { data: [{ id: 1, suku: [{ sukuId: 11, price: 84, num: 1 }] }] },
    },
    sees: ['42 已兑换 0 件'],
  },
  {
    name: 'goods whose discount has no count',
    open: pages.goods(601),
    replies: {
      '/goods/getGoodsDetail': { id: 601, name: '慢食碗', goodsDiscount: 0.5, discountNumber: 0 },
      '/goods/getGoodsSuku': { data: [{ id: 1, suku: [{ sukuId: 11, price: 84, num: 1 }] }] },
    },
    sees: ['84 已兑换 0 件'],
  },
  {
    name: 'a vote on the page of its goods',
    open: pages.groupGoods(5, 1, 'true'),
    replies: groupGoods,
    sees: ['已投小鱼干'],
  },
  {
    name: 'a group buy that nobody has claimed',
    open: pages.groupGoods(5, 2),
    replies: groupGoods,
    sees: ['我要认领'],
  },
])
