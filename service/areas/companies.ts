/*
 * Gives each person a list of companies, begun from the demo ones, to read, extend, change and
 * shorten. The handlers work directly on the array that companiesOf hands out: push, splice and
 * Object.assign are the saving, and nothing writes the list back afterwards.
 */
import type { deleteCompany, saveCompany } from '@/api/companies'
import type { SentBy } from '@/common/ajax'
import { demoCompanies } from '../demo/companies.ts'
import { type Area, forSignedIn, found, refuse } from '../common/endpoint.ts'
import { keptForEach } from '../common/world.ts'

const companiesOf = keptForEach(demoCompanies)

const companies: Area = (world) => ({
  '/user/getMyCompany': forSignedIn((_, me) => ({ date: companiesOf(world, me) })),

  '/user/addMyCompany': forSignedIn(({ name, remake, address }: SentBy<typeof saveCompany>, me) => {
    if (!name || !address) refuse('请填写完整信息')
    const mine = companiesOf(world, me)
    // The length is read before the push, so the first company of an empty list gets isActive 1
    // and later ones 0.
    mine.push({ id: ++world.lastId, name, remake, address, isActive: Number(!mine.length) })
  }),

  '/user/editMyCompany': forSignedIn((sent: SentBy<typeof saveCompany | typeof deleteCompany>, me) => {
    const mine = companiesOf(world, me)
    const { name, remake, address } = sent
    const company = found(mine.find((each) => each.id === Number(sent.id)))
    // A delFalg of 2 deletes; otherwise the three fields are overwritten, while id and isActive
    // stay.
    if (sent.delFalg === 2) mine.splice(mine.indexOf(company), 1)
    else Object.assign(company, { name, remake, address })
  }),
})

export default companies
