/*
 * Turns two fixed companies into wire records. Every call takes fresh ids from the world's shared
 * counter, so asking twice gives other ids; the company listed first has isActive 1, the other 0.
 */
import type { WireCompany } from '@/api/companies'
import type { Person, World } from '../common/world.ts'

const companies: [name: string, taxNumber: string, address: string][] = [
  ['成都豆豆与朋友文化传媒有限公司', '91510104MA6DOUDOU1', '四川省成都市锦江区东大街 99 号 8 楼'],
  ['成都短腿宠物用品有限公司', '91510107MA1CORGI22', '四川省成都市武侯区科华北路 62 号 15 楼'],
]

/** Only the first person runs a business beside the dog. */
export const demoCompanies = (person: Person, world: World): WireCompany[] =>
  person === world.people[0]
    ? companies.map(([name, remake, address], place) => ({
        id: ++world.lastId,
        name,
        remake,
        address,
        isActive: Number(place === 0),
      }))
    : []
