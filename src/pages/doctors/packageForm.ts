import type { PackageForm, PackageGroup, PackageItem } from '@/api/packages'
import { amountFault } from '@/common/readings'

const newItem = (): PackageItem => ({ text: '', price: '' })
const newGroup = (): PackageGroup => ({ name: '', items: [newItem()] })

export const newPackage = (): PackageForm => ({
  id: undefined,
  cover: '',
  pictures: [],
  name: '',
  intro: '',
  animals: [],
  price: '',
  groups: [newGroup()],
})

/** The first group always stays, and so does the first service of each. */
export const addGroup = ({ groups }: PackageForm) => groups.push(newGroup())
export const removeGroup = ({ groups }: PackageForm) => groups.length > 1 && groups.pop()
export const addItem = ({ items }: PackageGroup) => items.push(newItem())

export const isWritten = ({ name, items }: PackageGroup) =>
  Boolean(name) || items.some(({ text, price }) => text || price !== '')

export const isText = (text: string) => Boolean(text.trim())

/** Something may be free. */
export const isPrice = (price: number | string) => price !== '' && Number(price) >= 0

/** What is wrong with a price that stands there. */
export const priceFault = ({ price, groups }: PackageForm) =>
  [...groups.flatMap(({ items }) => items), { price }]
    .map(({ price }) => price !== '' && amountFault('价格', String(price), { from0: true }))
    .find(Boolean)

/** The pictures stand apart: they may not be uploaded yet. The introduction can be left out. */
export const isPackageComplete = ({ name, animals, price, groups }: PackageForm) =>
  isText(name) &&
  animals.length > 0 &&
  isPrice(price) &&
  groups.every((group) => isText(group.name) && group.items.every((item) => isText(item.text) && isPrice(item.price)))
