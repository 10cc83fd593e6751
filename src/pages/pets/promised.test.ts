/*
 * Opens a dog's vaccine list on two sparse replies and expects the vaccine's name, which neither
 * spells out: it follows from `type` 1 with `typeIndex` 5.
 */
import { pages } from '@/components/pages'
import { careKind } from '@/rules/careKinds'
import { doWithLittle } from '@tests/promised'

const record = { id: 7, type: 1, typeIndex: 5, petId: 1, costMoney: 80, images: [], createTime: '2026-03-01' }

doWithLittle([
  {
    name: 'the vaccines of a dog, one of which tells that it is one,',
    open: pages.kindRecords({ kind: careKind(1), id: 7 }, 1),
    replies: {
      '/appPet/getAppNewPetLog': { data: [record] },
      '/appPet/getAppPetLog': { ...record, petType: 1 },
    },
    sees: ['卫佳五'],
  },
])
