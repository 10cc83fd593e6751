/*
 * Opens pages on answers that carry little, in shapes the pages have to cope with, and hands each
 * case to `doWithLittle`. `replies` and `refused` set what the service says, `does` is the
 * person's step, and `sees` and `sent` are what has to come of it.
 */
import { pages } from '@/components/pages'
import { doWithLittle } from '@tests/promised'

/**
 * With the state 0 it is still to be claimed, hence the 我要领取 expected below.
 */
const coupon = { id: 1, url: '/content/coupon.svg', state: 0 }

doWithLittle([
  {
    name: 'membership by stored value, with its lists under `data`,',
    open: pages.plans,
    replies: {
      '/vip/getVipList': { data: [{ id: 31, name: '月卡', price: 25 }] },
      '/user/getMyPresent': { data: [coupon] },
    },
    refused: ['/user/getUserBalance'],
    // The balance is refused, yet the order still goes out.
    does: (app) => app.tap('立即开通'),
    sees: ['月卡', '我要领取'],
    sent: { '/vip/buyVip': { id: 31, type: 2 } },
  },
  {
    name: 'a coupon in a list under `data`',
    open: pages.coupons,
    replies: { '/user/getMyCoupon': { data: [{ url: coupon.url, overTime: '2027-03-01 00:00:00' }] } },
    sees: ['2027-03-01'],
  },
  {
    name: 'the goods of a member day, which have no id there,',
    open: pages.memberDay,
    replies: {
      '/goods/getWenShop': [{ picture: '', name: '咪语 深海鱼成猫粮', oldPrice: 101.5, newPrice: 72.5, saleNum: 3 }],
    },
    // The list gives no id, so the page has to find 2003 by other means before it can open the
    // goods.
    does: (app) => app.tap(/^咪语/),
    sees: ['立即购买'],
    sent: { '/goods/getPetGoodsById': { id: '2003' } },
  },
  {
    name: 'an invitation without an id',
    open: '/pages/dropService/onShare/onShare',
    replies: { '/vip/getMyShare': { userid: 1001, head: '/content/headImg1.png', help: [{ headUrl: '' }] } },
    sees: ['好友助力进度 1人'],
  },
])
