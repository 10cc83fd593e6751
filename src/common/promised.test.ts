import { expect } from 'vitest'
import { pages } from '@/components/pages'
import { found } from '@service/common/endpoint'
import { firstPet } from '@service/subjects/pets'
import { until } from '@tests/kit'
import { doWithLittle } from '@tests/promised'

/** What is asked before something new goes out only serves to know it again. */
doWithLittle([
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
      await until(() => expect(app.sent('/appPet/editAppPetLog')).toHaveLength(1))
    },
    sees: ['零食'],
  },
  {
    name: 'a case for a doctor',
    open: pages.caseForm({ userId: 1005 }),
    replies: {},
    refused: ['/appStore/getMedicalReportByUser'],
    async does(app) {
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
      await app.type('输入消息', '周六见\n')
      await until(() => expect(app.sent('/exchange/sendOne')).toHaveLength(1))
    },
    sees: ['周六见'],
  },
])
