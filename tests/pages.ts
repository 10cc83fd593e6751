import { contentKinds } from '@/api/content'
import { pages } from '@/components/pages'
import type { PageLoader } from '@/platform/navigation/pages'
import { type Destination, linkTo, readRoute, type Route } from '@/platform/navigation/route'
import { careKind } from '@/rules/careKinds'

const tables = import.meta.glob<Record<string, PageLoader>>('../src/pages/*/routes.ts', {
  eager: true,
  import: 'default',
})

const treatment = {
  orderId: 1,
  state: 2,
  good: [{ name: '猫三联疫苗套餐', goodsImage: '', realPrice: 268, storeId: 3, serviceOrderType: 2 }],
  doctorCancel: { cancelNum: '1234' },
}

/** Orders of the first demo person. */
const visit = { goodsId: 1111111, num: 1, isServicesGoods: 1, orderId: 30031, orderStatus: 3, petId: '30004' } as const
const parcel = { orderId: 30017, unitId: 65700 }
const reviewed = { of: 'goods', orderId: 30018 } as const

/** What pages are opened with that show nothing without it. */
const filled = [
  pages.createPark,
  pages.columnStory,
  pages.homeService(1111113),
  pages.booking({ time: '2027-1-5 10:00', slot: 3, itemId: 11, mode: 'home' }),
  pages.slot({ storeId: 1, itemId: 11, mode: 'store' }),
  pages.goods(601),
  pages.goodsReviews(601),
  pages.bundle(3001),
  pages.groupGoods(4001),
  pages.couponGoods({ id: 41, missing: 15000, off: 2000 }),
  pages.post(5196),
  pages.item({ id: 8003, kind: 'news' }),
  pages.entry(8108),
  pages.contributors([
    { userId: 1002, name: '三花大王', head: '/content/heads/cat-face-1.png', frame: '', isMember: false },
  ]),
  pages.class(0),
  pages.advice(0),
  pages.teachingArticle(8080),
  pages.footprint(704),
  pages.doctor({ id: 1, distance: 2.8, userId: 1005 }),
  pages.package(50030, 3),
  pages.packages(3),
  pages.packageForm(),
  pages.treatmentOrder(treatment),
  pages.video('/content/videos/hamster_wheel.webm', { kind: contentKinds.post, id: 5197 }),
  pages.checkout([{ goodsId: 603, num: 1, isServicesGoods: 2, orderType: 1 }]),
  pages.homeCheckout([{ goodsId: 1111119, num: 1, isServicesGoods: 1, orderType: 1 }]),
  pages.unpaidOrder([visit]),
  pages.homeOrder([visit]),
  pages.goodsRefund(parcel.orderId, parcel.unitId),
  pages.serviceRefund(visit.orderId),
  `/pages_mine/refund/refund?type=1&orderId=${parcel.orderId}&sukuId=${parcel.unitId}`,
  pages.refundDetails(30026, []),
  pages.reviewDetails(reviewed),
  pages.invoice(reviewed),
  pages.invoiceStatus(1, reviewed),
  `/pages_shoppingCart/invoiceMessage/invoiceMessage?type=1&orderId=${reviewed.orderId}`,
  pages.groupChat({ id: 1, name: '每日遛狗打卡群' }),
  pages.kindRecords({ kind: careKind(1) }, 1),
  pages.recordForm(careKind(1), { id: 1, kind: 'dog' }),
  pages.reminder(careKind(1), { id: 1, kind: 'dog' }),
  pages.caseForm({ userId: 1005 }),
  pages.consultation({ userId: 1005, name: '' }),
  pages.medicalReport('case', 6001),
  pages.remarks(6001),
  pages.ownStore(1),
  pages.settingsGroup('privacy'),
  pages.otherUser(1002),
  pages.complaint({ of: 'person', id: 1002 }, 7),
  pages.postEditor('seeding'),
  pages.categoryPicker('atlas'),
  pages.phoneGate({ type: 1, userInfo: JSON.stringify({ nickName: '小米' }) }),
  '/pages_mine/myPetsRecordList/weight_trend?petId=1',
  '/pages/salon/pet_rare/pet_rare?type=1',
  '/pages/shopping/petdoctor/petdoctor_Info/petdoctor_Info?id=1005&isFromDoctor=false',
  '/pages_mine/myIntegral/myIntegral?integral=350&totalPoints=800&Lv=2',
] satisfies Destination[]
const addresses = new Map(filled.map((page) => [readRoute(page, '').path, linkTo(page)]))

const doctorTools = ['/write_off/', '/myGoodsBag/', '/toAddSetPages/', '/treatment_report']

/** Whether only a doctor finds something on the page. */
export const isForDoctors = (route: Route) => doctorTools.some((part) => route.includes(part))

/** The pages of each area of the app, each with what it is opened with. */
export const pagesByArea = Object.entries(tables).map(([file, loaders]): [area: string, routes: Route[]] => [
  file.split('/').at(-2)!,
  Object.keys(loaders).map((path) => (addresses.get(path) ?? `/${path}?id=1`) as Route),
])
