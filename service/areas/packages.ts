/*
 * Lets anyone read the packages of a hospital, and lets its doctors edit them. Every change passes
 * through practice, which demands a doctor, and a package that exists already also through
 * ownPackage.
 */
import type { deletePackage, getPackageForm, getPackagePage, getPackagesOf, WirePackageForm } from '@/api/packages'
import type { SentBy } from '@/common/ajax'
import { practiceOf } from '../subjects/doctors.ts'
import { type Area, forSignedIn, paged, refuse } from '../common/endpoint.ts'
import { findGoods, removeGoods } from '../subjects/goods.ts'
import { isPackage, packageForm, packageRow, packagesOf, storePackage } from '../subjects/packages.ts'
import { findStore } from '../subjects/stores.ts'
import type { Person } from '../common/world.ts'

/** What the doctors of a hospital offer there. */
const packages: Area = (world) => {
  const practice = (me: Person) => practiceOf(world, me) ?? refuse('只有医生可以管理套餐')

  // Two conditions: the goods must be a package, and it must belong to the doctor's own hospital.
  // Without the first, other goods of the same store could be edited or deleted here.
  function ownPackage(me: Person, id: unknown) {
    const goods = findGoods(world, Number(id))
    return isPackage(goods) && goods.store === practice(me).id ? goods : refuse('套餐不属于你的医院')
  }

  return {
    /** All of them, or a page where one is asked for. */
    '/goods/getDoctorGoodsRecommend'({
      id,
      pageNo,
      pageSize,
    }: SentBy<typeof getPackagesOf> & Partial<SentBy<typeof getPackagePage>>) {
      const all = packagesOf(world, findStore(world, id).id).map(packageRow)
      // Without a page number the page is made as long as the list, so that all rows fit on it: 23
      // packages, a page of 23.
      const { rows, page } = paged(all, pageNo ? { pageNo, pageSize } : { pageSize: all.length })
      return { data: rows, page }
    },

    '/goods/getHospitalGoods': forSignedIn(({ id }: SentBy<typeof getPackageForm>, me) => ({
      data: packageForm(ownPackage(me, id)),
    })),

    '/goods/editGoods': forSignedIn((form: WirePackageForm, me) => {
      const store = practice(me)
      // An id means a change, none a new package. Ownership is checked while the arguments are
      // worked out, so nothing is stored if it is refused.
      storePackage(world, store.id, form, form.id ? ownPackage(me, form.id) : undefined)
    }),

    '/goods/deleteGoods': forSignedIn(({ id }: SentBy<typeof deletePackage>, me) =>
      removeGoods(world, ownPackage(me, id).id),
    ),
  }
}

export default packages
