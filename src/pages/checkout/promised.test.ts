/*
 * Feeds the checkout and invoice pages with sparse replies and names the words that must show all
 * the same. The checkout helper builds the address of a one-line order, while line and preview
 * hold what the replies of the two checkout cases share. The list goes to doWithLittle as a whole,
 * and a case may act on its page through does before the words are looked for.
 */
import type { WireOrderLine } from '@/api/orderLines'
import { pages } from '@/components/pages'
import { doWithLittle } from '@tests/promised'

const checkout = (line: Partial<WireOrderLine>) =>
  pages.checkout([{ goodsId: 601, num: 2, isServicesGoods: 2, ...line }])

const line = {
  num: 2,
  name: '烘焙粮',
  tasteName: '鸡肉',
  des: '2kg',
  goodsUrl: '',
  createBy: 1,
  price: 200,
  petPrice: 0,
}
/**
 * The sum of 140 is the service's own and not 200 less the discount of 10, so the page must show
 * it as it came.
 */
const preview = {
  totalMoney: 140,
  totalOriginalPrice: 200,
  totalDiscountPrice: 10,
  totalPetMoney: 0,
  petCount: 0,
  userFood: 500,
  activeMoney: 0,
  isVip: true,
  isHospital: false,
  coupon: [],
}

doWithLittle([
  {
    name: 'the sum of cans',
    open: checkout({ orderType: 1 }),
    replies: {
      '/order/gotoAppOrder': {
        ...preview,
        data: [{ orderType: 1 }],
        gslist: [{ ...line, orderType: 1, goodsType: 1 }],
      },
    },
    does: (app) => app.tap('确认兑换'),
    sees: ['合计：140', '共计：(当前罐头: 500) 140', '会员折扣 -10', '完成兑换将扣除140罐头'],
  },
  {
    name: 'the sum of a group buy',
    open: checkout({ orderType: 3, spellId: 4001, spellPrice: 70 }),
    replies: {
      '/order/gotoAppOrder': {
        ...preview,
        data: [{ orderType: 3 }],
        gslist: [{ ...line, orderType: 3, goodsType: 1, spellPrice: 70 }],
      },
    },
    sees: ['合计：￥140.00'],
  },
  {
    name: 'the invoice for a booking',
    open: pages.invoice({ of: 'service', orderId: 7 }),
    replies: {
      '/user/getServiceOrderById': { serviceOrder: [{ orderNo: 'B-7', orderPrice: 88, good: [{ sukuName: '' }] }] },
      '/user/getMyCompany': { date: [] },
    },
    sees: ['订单编号: B-7 开票金额: ￥88'],
  },
  {
    name: 'the invoice for an order that nobody tells of',
    open: pages.invoice({ of: 'goods', orderId: 7 }),
    replies: { '/user/getMyCompany': { date: [] } },
    refused: ['/order/getGoodsOrder'],
    // The order's own reply is refused here, so the form must reach the confirmation with nothing
    // but the typed title.
    async does(app) {
      await app.type('发票抬头', '苏禾')
      await app.tap('提交申请')
    },
    sees: ['确认提交'],
  },
])
