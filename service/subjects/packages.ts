/*
 * Turns the form in which an animal hospital writes a package into goods on the shelf, and such
 * goods back into list rows and an editable form. Amounts are cents inside and pass through
 * amountOf on the way in and fromCents on the way out. Every check in storePackage comes before
 * addGoods is called, so a refused form adds nothing to the shelf, though it may have used up some
 * ids.
 */
import type { WirePackage, WirePackageForm, WirePackageGroup } from '@/api/packages'
import { type Cents, fromCents, toCents } from '@/rules/money'
import { noOffer } from '@/rules/prices'
import { refuse } from '../common/endpoint.ts'
import { addGoods, type Goods, goodsOf, type Variant } from './goods.ts'
import type { World } from '../common/world.ts'

type Package = Goods & Required<Pick<Goods, 'store' | 'whole'>>

/**
 * Looks at the shelf alone; the type holds because storePackage gives whatever it puts there both
 * a store and a whole price.
 */
export const isPackage = (goods: Goods): goods is Package => goods.shelf === 'package'

/** What an animal hospital sells, the latest first. */
export const packagesOf = (world: World, store: number) =>
  goodsOf(world)
    .filter(isPackage)
    .filter((goods) => goods.store === store)
    .sort((one, other) => other.id - one.id)

export const packageRow = ({ id, name, pictures: [cover = ''], animals, whole }: Package): WirePackage => ({
  id,
  goodsImage: cover,
  name,
  price: fromCents(whole.price),
  oldPrice: fromCents(whole.worth),
  catOrDog: animals,
  labels: [],
})

/**
 * Null and an empty text become NaN so that a field left blank can't pass as a price of 0. NaN >=
 * 0 is false, so one comparison refuses blanks and negative amounts alike, while a real 0 is
 * accepted.
 */
function amountOf(price: number | string | null): Cents {
  const amount = price === null || price === '' ? NaN : toCents(price)
  return amount >= 0 ? amount : refuse('请填写正确的价格')
}

const textOf = (text: unknown) => (typeof text === 'string' && text.trim() ? text : refuse('请填写完整信息'))

/**
 * Refuses null entries before the callbacks take them apart. An empty list passes here.
 */
const listIn = <Row>(rows: Row[] | undefined) =>
  Array.isArray(rows) && rows.every(Boolean) ? rows : refuse('参数错误')

/** Puts a package on the shelf as its doctor has written it. How many there are and were sold stays as it is. */
export function storePackage(world: World, store: number, form: WirePackageForm, known?: Goods) {
  /** Far from the goods of the mall. */
  const newId = () => 2_000_000 + ++world.lastId
  /** What is there already keeps its id: carts and open pages name it. */
  const idIn = (rows: { id: number }[] = [], id?: number) => rows.find((row) => row.id === id)?.id ?? newId()
  // Units are looked up across all groups, so one that moves to another group keeps its id.
  const units = known?.variants.flatMap((variant) => variant.units)
  const cover = textOf(form.goodsImage)
  // The first known unit sets the stock of every unit, new ones included; a stock of 0 stays 0.
  const stock = known?.variants[0]?.units[0]?.stock ?? 9999
  const variants = listIn(form.wxGoodsTastes).map((group): Variant => ({
    id: idIn(known?.variants, group.id),
    name: textOf(group.name),
    pictures: listIn(group.tasteImages).map(({ pictureUrl }) => textOf(pictureUrl)),
    facts: {},
    units: listIn(group.wxGoodsSukus).map(({ id, description, price }) => ({
      id: idIn(units, id),
      spec: textOf(description),
      picture: cover,
      price: amountOf(price),
      stamps: 0,
      oldPrice: 0,
      stock,
    })),
  }))
  // Only the first group needs a picture, but each needs a unit. Without any group, the optional
  // chaining gives undefined, which is refused too.
  if (!variants[0]?.pictures.length || !variants.every(({ units }) => units.length)) refuse('请填写完整信息')
  // The form counts from 0 and goods from 1: 2 becomes 3, and packageForm takes the 1 off again. A
  // missing value gives NaN, which the list doesn't include.
  const animals = Number(form.createBy) + 1
  if (![1, 2, 3].includes(animals)) refuse('请选择套餐类别')
  // Summed from the units, not read from the form: parts of 12000 and 8000 cents are worth 20000.
  const worth = variants.flatMap(({ units }) => units).reduce((sum, { price }) => sum + price, 0)
  addGoods(world, {
    id: known?.id ?? newId(),
    shelf: 'package',
    name: textOf(form.name),
    text: String(form.description ?? ''),
    kind: 0,
    brand: '',
    animals,
    sold: known?.sold ?? 0,
    isNew: !known,
    pictures: [cover],
    variants,
    offer: noOffer,
    store,
    whole: { price: amountOf(form.price), worth },
  })
}

/** The package as its doctor wrote it. */
export const packageForm = (goods: Package): WirePackageForm => ({
  createBy: goods.animals - 1,
  description: goods.text,
  goodsImage: goods.pictures[0] ?? '',
  goodsType: 4,
  id: goods.id,
  labels: '',
  name: goods.name,
  num: 0,
  goodsSort: 0,
  sellNum: 0,
  oldPrice: fromCents(goods.whole.worth),
  price: fromCents(goods.whole.price),
  storeId: goods.store,
  wxGoodsPictures: [],
  wxGoodsTastes: goods.variants.map(({ id, name, pictures, units }): WirePackageGroup => ({
    id,
    name,
    tasteImages: pictures.map((pictureUrl) => ({ pictureUrl })),
    wxGoodsSukus: units.map(({ id, spec, price, oldPrice }) => ({
      id,
      description: spec,
      oldPrice: fromCents(oldPrice),
      price: fromCents(price),
    })),
  })),
})
