/*
 * Offers goods that are sold together at one price: a paged list of the bundles that contain a
 * given article, and the details of one bundle. Each part of a bundle is a place, which joins
 * goods, variant and unit. Sums are made in cents and converted when they go out.
 */
import type { getBundle, getBundlesWith, WireBundle, WireBundleEntry, WireBundleUnit } from '@/api/bundles'
import type { SentBy } from '@/common/ajax'
import { fromCents } from '@/rules/money'
import { type Area, found, paged } from '../common/endpoint.ts'
import { pictureOf, type Place, priceOf } from '../subjects/goods.ts'
import { bundlesOf } from '../subjects/offers.ts'

/**
 * What the parts cost when bought singly, in cents; the list shows it as the old price.
 */
const sumOf = (places: Place[]) => places.reduce((sum, place) => sum + priceOf(place), 0)

const bundleUnit = (place: Place): WireBundleUnit => ({
  name: place.unit.picture,
  description: place.unit.spec,
  price: fromCents(priceOf(place)),
})

const bundles: Area = (world) => ({
  '/goods/getCollocationList'({ id, pageNo, pageSize }: SentBy<typeof getBundlesWith>) {
    const { rows, page } = paged(
      bundlesOf(world).filter(({ of }) => of.some(({ goods }) => goods.id === Number(id))),
      { pageNo, pageSize },
    )
    // The picture is that of the first part that isn't the article asked about. Names lose their
    // first word and the space after it, so 'Acme Salmon' becomes 'Salmon'; a name without a space
    // stays whole.
    const data = rows.map(({ id: bundle, price, of }): WireBundleEntry => ({
      id: bundle,
      picture: found(of.find(({ goods }) => goods.id !== Number(id))).unit.picture,
      name: of.map(({ goods }) => goods.name.replace(/^\S+ /, '')).join('+'),
      price: fromCents(price),
      oldPrice: fromCents(sumOf(of)),
    }))
    return { data, page }
  },

  '/goods/queryCollocation'({ id }: SentBy<typeof getBundle>): {
    data: WireBundle
    suku1: WireBundleUnit
    suku2: WireBundleUnit
  } {
    const { of, price } = found(bundlesOf(world).find((bundle) => bundle.id === Number(id)))
    const [one, two] = of
    // The scarcer part limits how many bundles there are: stocks of 5 and 3 give 3. The keys
    // ending in One and Two, like suku1 and suku2, follow the order of the parts in the bundle.
    return {
      data: {
        name: of.map(({ goods }) => goods.name).join(' + '),
        price: fromCents(price),
        num: Math.min(one.unit.stock, two.unit.stock),
        collocationImageList: [one, two].map(({ variant }) => ({ url: pictureOf(variant) })),
        goodsId: one.goods.id,
        goodsName: one.goods.name,
        tasteIdOne: one.variant.id,
        sukuIdOne: one.unit.id,
        goodsIdTwo: two.goods.id,
        goodsNameTwo: two.goods.name,
        tasteIdTwo: two.variant.id,
        sukuIdTwo: two.unit.id,
      },
      suku1: bundleUnit(one),
      suku2: bundleUnit(two),
    }
  },
})

export default bundles
