import type { PageLoader } from '@/platform/navigation/pages'
import type { Route } from '@/platform/navigation/route'

const tables = import.meta.glob<Record<string, PageLoader>>('../src/pages/*/routes.ts', {
  eager: true,
  import: 'default',
})

const goods = JSON.stringify([{ goodsId: 603, num: 1, isServicesGoods: 2, orderType: 1 }])
const bath = JSON.stringify([{ goodsId: 1111119, num: 1, isServicesGoods: 1, orderType: 1 }])

const contributors = JSON.stringify([
  { userId: 1002, name: '三花大王', portraitImage: '/content/heads/cat-face-1.png' },
])

const treatment = JSON.stringify({
  orderId: 1,
  state: 2,
  good: [{ name: '猫三联疫苗套餐', goodsImage: '', realPrice: 268, storeId: 3, serviceOrderType: 2 }],
  doctorCancel: { cancelNum: '1234' },
})

/** What a page is opened with where it shows nothing without it. */
const queries: Record<string, string> = {
  'pages/salon/My_salon/My_salon': 'type=2',
  'pages/salon/banner_description/banner_description': 'type=2',
  'pages_mine/myPetsRecordList/weight_trend': 'petId=1',
  'pages/dropService/subscribe/subscribe': 'id=1111113&list=2',
  'pages/dropService/sureOder/sureOder': 'serverTime="2027-1-5 10:00"&serviceType=1&itemId=11&timeId=3',
  'pages/dropService/reserveTime/reserveTime': 'storeId=1&serviceType=2&itemId=11',
  'pages/shopping/product/product': 'id=601&list=2',
  'pages/shopping/evaluate/evaluate': 'id=601',
  'pages/shopping/collocation/collocation': 'id=3001',
  'pages/shopping/goods_spell/goods_spell': 'id=4001&activeType=0',
  'pages/shopping/single/single': 'coupId=41',
  'pages/share/sharearticles/sharearticles': 'id=5196',
  'pages_mine/article/article': 'id=8003&type=1',
  'pages/salon/pet_Atlas/atlas_article/atlas_article': 'id=8108',
  'pages/salon/pet_Atlas/atlas_Author/atlas_Author': `author=${encodeURIComponent(contributors)}`,
  'pages/salon/pet_Atlas/pet_advice/pet_advice': 'type=0',
  'pages/salon/StudyMain/StudyMain': 'mainId=8080',
  'pages/salon/pet_era/eraIn': 'id=704',
  'pages/Famous_doctor/expert_details': 'id=1&distance=2.8&doctorUserId=1005',
  'pages/Famous_doctor/product': 'id=50030&storeId=3',
  'pages/mine/myGoodsBag/myGoodsBag': 'storeId=3',
  'pages/mine/toAddSetPages/toAddSetPages': 'type=1',
  'pages_order/treatment_order/treatment_msg': `goods=${encodeURIComponent(treatment)}`,
  'pages/css3/index': 'id=5184&version=2&src=/content/videos/hamster_wheel.webm',
  'pages_shoppingCart/order/order': `shopArray=${encodeURIComponent(goods)}`,
  'pages_shoppingCart/buyServices/buyServices': `shopArray=${encodeURIComponent(bath)}`,
  'pages/Pets_medicine/Pets_medicine': 'DoctorId=1005',
  'pages/instantMSG_doctor/instantMSG_doctor': 'id=1005&isFromDoctor=false',
  'pages/shopping/petdoctor/petdoctor_Info/petdoctor_Info': 'id=1005&isFromDoctor=false',
  'pages/shopping/petdoctor/diagnosis_report/diagnosis_report': 'id=6001',
  'pages/shopping/petdoctor/diagnosis_report/Add_notes/Add_notes': 'reportId=6001',
  'pages/mine/myStore/myStoreInfo': 'shopId=1',
  'pages_mine/Settings_Info/Settings_Info': 'type=1',
  'pages/mine/Other_users/Other_users': 'id=1002',
  'pages/mine/Report_user/Report_user': 'type=4&reportId=1002&reasonIndex=7',
  'pages/share/post/post': 'postType=1&type=2',
  'pages/share/post_Category/post_Category': 'type=3',
  'pages_mine/myIntegral/myIntegral': 'integral=350&totalPoints=800&Lv=2',
  'pages_mine/getPhone/getPhone': 'type=1&userInfo=%7B%22nickName%22%3A%22%E5%B0%8F%E7%B1%B3%22%7D',
}

const doctorTools = ['/write_off/', '/myGoodsBag/', '/toAddSetPages/', '/treatment_report']

/** Whether only a doctor finds something on the page. */
export const isForDoctors = (route: Route) => doctorTools.some((part) => route.includes(part))

/** The pages of each area of the app, each with what it is opened with. */
export const pagesByArea = Object.entries(tables).map(([file, pages]): [area: string, routes: Route[]] => [
  file.split('/').at(-2)!,
  Object.keys(pages).map((path) => `/${path}?${queries[path] ?? 'id=1'}` as Route),
])
