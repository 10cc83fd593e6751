import type { WireAddress } from '@/api/addresses'
import type { Person, World } from '../world.ts'
import { isDemoPerson } from './people.ts'

export type DemoAddress = WireAddress & { id: number }

type Sketch = [name: string, region: string, code: string, detail: string]

const owners: Sketch[] = [
  ['苏禾', '四川省成都市锦江区', '510104', '东大街芷泉段 88 号 3 栋 602'],
  ['苏禾（公司）', '上海市上海市徐汇区', '310104', '漕溪北路 398 号 15 楼前台'],
  ['苏妈妈', '浙江省杭州市西湖区', '330106', '文三路 259 号 3 幢 1 单元 201'],
]
const neighbours: Sketch[] = [['王先生', '四川省成都市武侯区', '510107', '科华北路 62 号力宝大厦 1206']]

/** Postage grows with the way from the storehouse in Chengdu. */
export function postageTo(regionCode: string | null) {
  const province = String(regionCode).slice(0, 2)
  if (province === '51') return 8
  return ['15', '54', '63', '65'].includes(province) ? 22 : 12
}

export function demoAddresses(person: Person, world: World): DemoAddress[] {
  if (!isDemoPerson(person)) return []
  return (person === world.people[0] ? owners : neighbours).map(([name, updateBy, reginCode, detail], index) => ({
    id: ++world.lastId,
    name,
    phone: index ? `1390000${1000 + index}` : person.phone,
    updateBy,
    reginCode,
    detail,
    isActive: Number(index === 0),
    remarks: postageTo(reginCode),
    createBy: person.id,
  }))
}
