import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { listOf, listOrNone, pageOf, readRows, recordOf, textOf } from '@/common/read'
import { answered, askOn, ifGone, readAs } from '@/common/reply'
import { storage } from '@/common/storage'
import { type Cents, toCents } from '@/rules/money'
import { type Animal, type Goods, readAnimals, type Unit, type Variant, writeAnimals } from './goods'
import { findDeleted, isDeleted, latest, noteChange, noteDeleted, noteRecord } from './memory'
import type { WireOrderLine } from './orderLines'
import { getOwnProfile } from './people'

export interface WirePackage {
  id: number
  goodsImage: string
  name: string
  price: number
  oldPrice: number
  /** 1 dogs, 2 cats, 3 both. */
  catOrDog?: number
  labels?: string[]
}

/** What an animal hospital sells: several services for one price, redeemed there with a code. */
export interface Package {
  id: number
  name: string
  picture: string
  price: Cents
  /** What its services cost by themselves. */
  oldPrice: Cents
  animals: Animal[]
  labels: string[]
}

const thing = (id: Id) => ({ kind: 'package', id })

/** The package as its doctor has changed it since it was loaded. */
export const latestPackage = (known: Package) => latest(thing(known.id), known)

const readPackage = (wire: WirePackage): Package =>
  noteRecord(thing(wire.id), {
    id: recordOf(wire, 'id').id,
    name: textOf(wire.name),
    picture: textOf(wire.goodsImage),
    price: toCents(wire.price),
    oldPrice: toCents(wire.oldPrice),
    animals: readAnimals(wire.catOrDog),
    labels: listOrNone(wire.labels),
  })

const list = '/goods/getDoctorGoodsRecommend'

/** Everything that a store sells, for its own page or for that of a doctor who works there. */
export const getPackagesOf = (id: Id, page: 'store' | 'doctor' = 'doctor') =>
  ajax.post(list, { id, ...(page === 'store' && { type: 1 }) }, ({ data }: { data: WirePackage[] }) =>
    readRows(listOf(data), readPackage),
  )

/** The same, page by page, for those who look after it. */
export const getPackagePage = (id: Id, pageNo: number) =>
  ajax.post(list, { id, pageNo, pageSize: 10 }, pageOf(readPackage))

export const isPackageDeleted = ({ id }: Package) => isDeleted(thing(id))

export const deletePackage = (id: Id) => ajax.post('/goods/deleteGoods', { id }, () => noteDeleted(thing(id)))

/** Whether it has been deleted, by whichever doctor of the hospital. */
export const findDeletedPackage = (id: Id) => findDeleted(thing(id), getOwnPackages())

/** A package on its way to the checkout. It is priced whole, and known by the first thing in it. */
export const packageToBuy = (goods: Goods, { id, name }: Variant, first: Unit): WireOrderLine => ({
  goodsId: goods.id,
  tasteId: id,
  sukuId: first.id,
  name: goods.name,
  goodsUrl: first.picture,
  shoppingType: 1,
  num: 1,
  isServicesGoods: 2,
  createBy: goods.animalCode,
  storeId: goods.storeId,
  picture: goods.pictures,
  tasteName: name.replace('&', ','),
  des: first.spec,
  orderType: 1,
  isShop: 1,
  goodsType: 4,
})

interface WirePackageItem {
  /** Missing until the service has stored it. */
  id?: number
  description: string
  oldPrice: number
  price: number | string
}

export interface WirePackageGroup {
  /** Missing until the service has stored it. */
  id?: number
  name: string
  tasteImages: { pictureUrl: string }[]
  wxGoodsSukus: WirePackageItem[]
}

/** A package as its doctor writes it. */
export interface WirePackageForm {
  /** 0 dogs, 1 cats, 2 both. */
  createBy: number
  description: string
  goodsImage: string
  goodsType: 4
  id: number | null
  labels: ''
  name: string
  num: 0
  goodsSort: 0
  sellNum: 0
  oldPrice: number
  price: number | string
  storeId: number
  wxGoodsPictures: []
  wxGoodsTastes: WirePackageGroup[]
}

/** One service in a package. */
export interface PackageItem {
  text: string
  /** In yuan as typed, or "". */
  price: number | string
  /** As the service knows it already: it goes back whole. */
  wire?: WirePackageItem
}

/** Services under one heading. */
export interface PackageGroup {
  name: string
  items: PackageItem[]
  wire?: WirePackageGroup
}

export interface PackageForm {
  /** Missing until the service has stored it. */
  id?: number
  cover: string
  pictures: string[]
  name: string
  intro: string
  /** For whom it is; none until that is chosen. */
  animals: Animal[]
  price: number | string
  groups: PackageGroup[]
}

/** What the services cost by themselves. */
export const worthOf = (groups: PackageGroup[]): Cents =>
  groups.flatMap(({ items }) => items).reduce((sum, { price }) => sum + (toCents(price) || 0), 0)

const readForm = (id: number, wire: WirePackageForm): PackageForm => {
  const { name, wxGoodsTastes } = recordOf(wire, 'name')
  const groups = listOf(wxGoodsTastes)
  const { tasteImages } = recordOf(groups[0])
  return {
    id,
    cover: textOf(wire.goodsImage),
    pictures: readRows(listOrNone(tasteImages), ({ pictureUrl }) => pictureUrl),
    name,
    intro: textOf(wire.description),
    animals: readAnimals(Number(wire.createBy) + 1),
    price: wire.price ?? '',
    groups: groups.map((group) => ({
      name: textOf(group.name),
      items: listOf(group.wxGoodsSukus).map((item) => ({
        text: textOf(item.description),
        price: item.price ?? '',
        wire: item,
      })),
      wire: group,
    })),
  }
}

/** The package's pictures stand in its first group. */
function writeGroup({ name, items, wire }: PackageGroup, pictures?: string[]): WirePackageGroup {
  const known = listOrNone(wire?.tasteImages)
  return {
    ...wire,
    name,
    tasteImages:
      pictures?.map((pictureUrl) => known.find((image) => image.pictureUrl === pictureUrl) ?? { pictureUrl }) ?? known,
    wxGoodsSukus: items.map((item) => ({ oldPrice: 0, ...item.wire, description: item.text, price: item.price })),
  }
}

const writeForm = (form: PackageForm, storeId: number): WirePackageForm => ({
  createBy: writeAnimals(form.animals) - 1,
  description: form.intro,
  goodsImage: form.cover,
  goodsType: 4,
  id: form.id ?? null,
  labels: '',
  name: form.name,
  num: 0,
  goodsSort: 0,
  sellNum: 0,
  oldPrice: worthOf(form.groups) / 100,
  price: form.price,
  storeId,
  wxGoodsPictures: [],
  wxGoodsTastes: form.groups.map((group, place) => writeGroup(group, place ? undefined : form.pictures)),
})

export const getPackageForm = (id: Id) =>
  ajax.post('/goods/getHospitalGoods', { id }, ({ data }: { data: WirePackageForm }) => readForm(Number(id), data))

/** The hospital of the signed-in doctor. The Mine tab has noted it, unless he has come by a link before he saw that. */
const getOwnHospital = () => {
  const known = storage.get('myStoreId')
  return known ? answered(known) : readAs(getOwnProfile(), (me) => recordOf(me, 'storeId').storeId)
}

/** Everything that the signed-in doctor's hospital sells. */
export const getOwnPackages = () => askOn(getOwnHospital(), (storeId) => getPackagesOf(storeId))

function noteSaved({ id, name, cover: picture, price, groups, animals }: PackageForm) {
  if (id) noteChange(thing(id), { name, picture, price: toCents(price), oldPrice: worthOf(groups), animals })
}

/** Creates a package without an id, else replaces it. */
export const savePackage = (form: PackageForm) =>
  askOn(getOwnHospital(), (storeId) =>
    ajax.post('/goods/editGoods', writeForm(form, storeId), (): unknown => noteSaved(form)),
  )

/** Everything else stays as it is by now. What was deleted on another phone is kept by whoever still writes in it. */
export const changePackage = (form: PackageForm, changes: Partial<PackageForm>) =>
  askOn(
    getPackageForm(form.id!),
    (newest) => savePackage({ ...newest, ...changes }),
    ifGone(
      () => findDeletedPackage(form.id!),
      () => savePackage({ ...form, ...changes, id: undefined }),
    ),
  )
