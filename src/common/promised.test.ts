/*
 * Hands doWithLittle a table of things people do in the app, each with a page to open, the paths
 * to be refused, the steps, and what must be seen or sent in the end. Many steps first read or
 * prepare records in the service's world, then open the page under test with their ids. Some
 * refuse further paths midway, once the page has used them, so the order of their lines matters.
 */
import { expect } from 'vitest'
import { plainDate } from '@/common/dates'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { confirm } from '@/platform/dialogs'
import { careKind } from '@/rules/careKinds'
import { slots } from '@/rules/slots'
import { found } from '@service/common/endpoint'
import { inDays } from '@service/common/time'
import { ordersOf } from '@service/subjects/orders'
import { firstPet } from '@service/subjects/pets'
import { findStore, slotState } from '@service/subjects/stores'
import { until } from '@tests/kit'
import { doWithLittle } from '@tests/promised'
import { askAs } from '@tests/service'

/**
 * Status 4 here. The park post below spreads this record and replaces its type, title and text,
 * while the atlas entry sends it as it is.
 */
const draft = { circleTypeId: 4, titelName: '柯基', value: '小短腿', status: 4, petId: 1, petSonId: 3, labels: [] }

/** What is asked before something goes out only guards it, helps, or serves to know it again. */
doWithLittle([
  {
    name: 'a booking',
    open: pages.threePartyAgreement,
    replies: {},
    refused: ['/appStore/getStoreListById'],
    async does(app) {
      const { world } = app.service
      const date = plainDate(inDays(3))
      // The slot is looked up in the world, as the first for which slotState reports nothing, so
      // the case doesn't depend on a fixed hour being free. Its step and startTime both go into
      // the page's address.
      const { step, startTime } = found(slots.find(({ step }) => !slotState(world, findStore(world, 1), date, step)))
      app.open(pages.booking({ time: `${date} ${startTime}`, slot: step, itemId: 11, mode: 'store' }))
      // The pet has to be picked before the refusals below begin.
      await app.tap(/^豆豆/)
      // The rest is refused once it was there.
      for (const path of ['/user/userinfo', '/appStore/getStoreItemById', '/order/getAddressList'])
        app.service.refuse(path, { always: true })
      // From agreement to payment, each tap has to work without the person, the store's item or
      // the addresses being told again.
      for (const name of ['我已阅读并同意', '确认预约', '去支付', '确认支付']) await app.tap(name)
    },
    sees: ['确认付款'],
  },
  {
    name: 'the draft of another phone',
    open: pages.threePartyAgreement,
    replies: {},
    refused: ['/appUser/getMyCircleShare'],
    async does(app) {
      const park = {
        ...draft,
        circleTypeId: 1,
        titelName: '露营',
        content: '<p>带上小狗</p>',
        contentGuide: '带上小狗',
      }
      // Saved by asking the service directly, so the app has not written this draft itself and
      // gets nothing but its id. Publishing must then send the same title with status 2 instead of
      // 4.
      const { id } = (await askAs(app.service, 0)('/appCircle/editAppCircle', park)).data
      storage.set('post3Boot', true)
      // Has to stand before the tap on 发布, so that a question to confirm is answered with yes.
      confirm.answer(async () => true)
      app.open(pages.postEditor('parkPost', { id }))
      // The four characters of 带上小狗 are counted here, so the text has arrived before it is
      // published.
      await app.see('4/2000')
      await app.tap('发布')
    },
    sees: [],
    sent: { '/appCircle/editAppCircle': { status: 2, titelName: '露营' } },
  },
  {
    name: 'a step of an atlas entry',
    open: pages.threePartyAgreement,
    replies: {},
    refused: ['/appCircle/getDraftBoxList'],
    async does(app) {
      // The reply's two ids are all that ties the page to the saved entry.
      const { id, assistCircleId } = (await askAs(app.service, 0)('/appCircle/editAppCircle', draft)).data
      app.open(pages.guideStep({ id, name: '柯基', label: '', assistCircleId }))
      await app.tap('下一步')
    },
    sees: ['品种鉴别'],
  },
  {
    name: 'a reminder',
    open: pages.threePartyAgreement,
    replies: {},
    refused: ['/appPet/getAppNewPetLog'],
    async does(app) {
      const { world } = app.service
      app.open(pages.reminder(careKind(5), { id: firstPet(world, found(world.people[0])).id, kind: 'dog' }))
      // The time is matched by the beginning of its label, and 确定 closes that choice before 保存 is
      // tapped.
      for (const name of ['提醒我', /^提醒时间/, '确定', '保存']) await app.tap(name)
    },
    sees: ['保存成功'],
  },
  {
    name: "a company's invoice",
    open: pages.threePartyAgreement,
    replies: {},
    refused: ['/user/getMyOrder'],
    async does(app) {
      const { world } = app.service
      const orders = ordersOf(world, found(world.people[0]))
      // Only a paid order of kind home without an invoice will do here.
      const { id } = found(orders.find(({ kind, paidAt, invoices }) => kind === 'home' && paidAt && !invoices.length))
      app.open(pages.invoice({ of: 'service', orderId: id }))
      await app.tap('企业')
      // Once this prompt has gone, the company's name is filled in. Refusing the company's path
      // any earlier could leave the form empty.
      await app.gone('填写需要开具发票的企业名称')
      app.service.refuse('/user/getMyCompany', { always: true })
      await app.tap('提交申请')
      await app.tap('确认提交')
    },
    sees: ['提交成功'],
  },
  {
    name: 'a case about a pet that no list tells',
    open: pages.caseForm({ userId: 1005 }, 1),
    replies: {},
    refused: ['/appCircle/getUserPetList', '/user/userinfo'],
    async does(app) {
      // No pet is picked in this case: the 1 given to caseForm has to come back as petId, though
      // the list of pets is refused.
      await app.type('病况主诉', '吐了三次')
      await app.tap('开始问诊')
    },
    sees: [],
    sent: { '/appStore/editMedicalReport': { mainSuit: '吐了三次', petId: 1 } },
  },
  {
    name: 'the list of consultations',
    open: pages.consultations,
    replies: {},
    refused: ['/appUser/getUserMessage'],
    sees: ['兽医小林'],
  },
  {
    name: 'a care record',
    open: pages.threePartyAgreement,
    replies: {},
    refused: ['/appPet/getAppNewPetLog'],
    async does(app) {
      const { world } = app.service
      app.open(pages.pet(firstPet(world, found(world.people[0])).id))
      await app.tap('添加记录/提醒')
      await app.tap('其他')
      await app.type('记录名称', '零食')
      await app.type('花费', '30')
      await app.tap('保存')
      // The length is checked again until it holds, so the case doesn't end before the record has
      // gone out.
      await until(() => expect(app.sent('/appPet/editAppPetLog')).toHaveLength(1))
    },
    sees: ['零食'],
  },
  {
    name: 'a case for a doctor',
    open: pages.caseForm({ userId: 1005 }),
    replies: {},
    refused: ['/appStore/getMedicalReportByUser', '/appCircle/getUserPetList'],
    async does(app) {
      // Without a pet in the address, the first tap leads to the choice of one, and the form is
      // filled in only after that. The same button then sends it, once 确认 is tapped.
      await app.tap('开始问诊')
      await app.tap(/^豆豆/)
      await app.type('病况主诉', '吐了三次')
      await app.tap('开始问诊')
      await app.tap('确认')
      await until(() => expect(app.sent('/appStore/editMedicalReport')).toHaveLength(1))
    },
    sees: [],
  },
  {
    name: 'a message',
    open: pages.chat({ userId: 1002, name: '三花大王' }),
    replies: {},
    refused: ['/appUser/getAppChatBySendUser'],
    async does(app) {
      // The line break at the end sends the message, as no button is tapped.
      await app.type('输入消息', '周六见\n')
      // The words alone would prove little, since they were just typed; one request to sendOne
      // shows that they went out.
      await until(() => expect(app.sent('/exchange/sendOne')).toHaveLength(1))
    },
    sees: ['周六见'],
  },
])
