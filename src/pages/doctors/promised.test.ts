/*
 * Opens pages on short, handwritten replies and states what must be readable all the same. An
 * entry names the page, the replies by path and the texts to see; where someone has to act first,
 * `does` holds the steps, and `sent` the body expected from them. Samples used more than once
 * stand at the top, and entries add to them what their page needs.
 */
import { pages } from '@/components/pages'
import { doWithLittle } from '@tests/promised'

const hospital = { name: '安心宠物医院', openTitle: '全天营业', address: { detailed: '莫干山路518号' } }
/**
 * The distance is text here, while the page of a doctor gets it as a number. Five skills are
 * given, and the list has to show all of them, parted by spaces.
 */
const summary = {
  doctorId: 3,
  doctorUserId: 1005,
  name: '兽医小林',
  tag: '主治医师',
  coverImg: '',
  skill_direction: ['普通全科', '消化内科', '疫苗驱虫', '骨科', '猫科'],
  distance: '3.8',
  store: hospital,
}
/**
 * Shared by the doctor's page, which adds catOrDog, and by the hospital's list, which adds labels.
 */
const offer = { id: 9, goodsImage: '', name: '体检套餐', price: 99, oldPrice: 199 }
/**
 * Stands both in the stored package and in what is expected to be sent, so a group nobody touched
 * must go back as it came, with its prices still text.
 */
const group = {
  name: '基础检查',
  tasteImages: [{ pictureUrl: '/content/a.png' }],
  wxGoodsSukus: [{ description: '触诊', oldPrice: '0', price: '60' }],
}
/**
 * Carries no id: the 9 that is sent with the change comes from the page that was opened.
 */
const stored = {
  createBy: 2,
  name: '体检套餐',
  price: 99,
  description: '',
  goodsImage: '/content/a.png',
  wxGoodsTastes: [group],
}
const order = {
  orderId: 8,
  state: 2,
  good: [{ goodsImage: '', name: '体检套餐', realPrice: 99, storeId: 4, serviceOrderType: 3 }],
  doctorCancel: { cancelNum: '4711' },
}

doWithLittle([
  {
    name: 'the list of doctors',
    open: pages.doctors,
    replies: {
      '/appStore/getDoctorList': { page: { totalPage: 1 }, date: [summary] },
      '/appStore/getDoctorLabel': [{ id: 1, name: '骨科', typeName: '外科' }],
    },
    sees: ['兽医小林', '普通全科 消化内科 疫苗驱虫 骨科 猫科'],
  },
  {
    name: 'a doctor',
    open: pages.doctor({ id: 3, distance: 3.8, userId: 1005 }),
    replies: {
      '/appStore/getDoctorById': {
        name: '兽医小林',
        tag: '主治医师',
        doctorNumber: 'A1',
        detailsImg: '',
        workingTime: 9,
        skill_direction: ['骨科'],
        store: { ...hospital, picture: '', address: { storeId: 4, detailed: '莫干山路518号' } },
      },
      '/goods/getDoctorGoodsRecommend': { data: [{ ...offer, catOrDog: 3 }] },
      '/appCircle/getUserPetList': [],
    },
    sees: ['兽医小林', '安心宠物医院', '体检套餐'],
  },
  {
    name: 'a package',
    open: pages.package(9, 4),
    replies: {
      '/goods/getGoodsDetail': {
        id: 9,
        name: '体检套餐',
        price: 99,
        oldPrice: 199,
        sellNum: 12,
        createBy: 2,
        storeId: 4,
      },
      '/goods/getGoodsSuku': {
        data: [
          {
            id: 1,
            tasteName: '基础检查',
            mainPicture: ['/content/a.png'],
            miniPicture: '',
            suku: [{ sukuId: 2, sukuName: '', des: '触诊', price: 60, num: 5 }],
          },
        ],
      },
      '/user/checkShopping': false,
    },
    sees: ['基础检查', '触诊', '已抢购 12 件'],
  },
  {
    name: 'the list of a hospital’s packages',
    as: 4,
    open: pages.packages(4),
    replies: { '/goods/getDoctorGoodsRecommend': { data: [{ ...offer, labels: '' }], page: { totalPage: 1 } } },
    sees: ['体检套餐'],
  },
  {
    name: 'a changed package',
    as: 4,
    open: pages.packageForm(9),
    replies: { '/goods/getHospitalGoods': { data: stored }, '/goods/editGoods': null },
    // Only the name is changed, so all else that is sent has to come from the loaded package.
    async does(app) {
      await app.type(/^套餐名称/, '全面体检')
      await app.tap('确认')
    },
    sees: ['提交成功'],
    sent: { '/goods/editGoods': { id: 9, name: '全面体检', wxGoodsTastes: [group] } },
  },
  {
    name: 'the list of treatments',
    open: pages.boughtPackages,
    replies: { '/user/getMyDiagnosisOrder': { data: [order], page: { totalPage: 1 } } },
    // The code is spelled out only after this tap: 4711 is read as 4 7 1 1.
    does: (app) => app.tap('查看核销码'),
    sees: ['4 7 1 1'],
  },
])
