/*
 * Gives a demo person a starting address list from the matching resident, with postage worked out
 * from each region code. Each address takes its id from the world's shared counter, so building a
 * list moves `lastId` on.
 */
import type { KeptAddress } from '../subjects/addresses.ts'
import type { Person, World } from '../common/world.ts'
import { residentOf } from './people.ts'
import type { Resident } from './residents.ts'

/** Where the first demo person has things sent besides. */
const others: Pick<Resident, 'called' | 'lives'>[] = [
  { called: '苏禾（公司）', lives: ['四川省', '成都市', '武侯区', '510107', '科华北路 62 号 15 楼前台'] },
  { called: '苏妈妈', lives: ['浙江省', '杭州市', '西湖区', '330106', '文三路 259 号 3 幢 1 单元 201'] },
]

/** Postage grows with the way from the storehouse in Chengdu. */
export function postageTo(regionCode: string | null) {
  // The first two digits decide: '510107' gives '51' and 8_00, '330106' gives '33' and 12_00. Null
  // becomes the text "null", matches no case and costs 12_00.
  const province = String(regionCode).slice(0, 2)
  if (province === '51') return 8_00
  return ['15', '54', '63', '65'].includes(province) ? 22_00 : 12_00
}

export function demoAddresses(person: Person, world: World): KeptAddress[] {
  const resident = residentOf(person)
  if (!resident) return []
  // The resident must stay first: index 0 gets the person's own phone and is the active address.
  // The first person is recognised by identity, so a copy of that object would miss the extra two.
  return [resident, ...(person === world.people[0] ? others : [])].map(
    ({ called, lives: [province, city, county, reginCode, detail] }, index) => ({
      id: ++world.lastId,
      name: called,
      phone: index ? `1390000${1000 + index}` : person.phone,
      updateBy: province + city + county,
      reginCode,
      detail,
      isActive: Number(index === 0),
      postage: postageTo(reginCode),
      createBy: person.id,
    }),
  )
}
