import type { WireCompany } from '@/api/companies'
import { demoCompanies } from '../demo/companies.ts'
import { type Area, forMembers, found, refuse } from '../endpoint.ts'
import { keptForEach } from '../world.ts'

const companiesOf = keptForEach(demoCompanies)

const companies: Area = (world) => ({
  '/user/getMyCompany': forMembers((_, me) => ({ date: companiesOf(world, me) })),

  '/user/addMyCompany': forMembers(({ name, remake, address }: WireCompany, me) => {
    if (!name || !address) refuse('请填写完整信息')
    const mine = companiesOf(world, me)
    mine.push({ id: ++world.lastId, name, remake, address, isActive: Number(!mine.length) })
  }),

  '/user/editMyCompany': forMembers(({ id, name, remake, address, delFalg }: WireCompany, me) => {
    const mine = companiesOf(world, me)
    const company = found(mine.find((each) => each.id === Number(id)))
    if (delFalg === 2) mine.splice(mine.indexOf(company), 1)
    else Object.assign(company, { name, remake, address })
  }),
})

export default companies
