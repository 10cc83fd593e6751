/*
 * Answers the store's requests: banners, kinds, lists of goods and pet food, recommendations and
 * the details of one product. Lists go through choose, which filters by shelf, kind and banner,
 * sorts, and then searches; the result is paged and turned into summaries. Detail requests look a
 * product up by id and build the wire record or its variants from it. Prices kept in cents are
 * converted on the way out.
 */
import type {
  getGoods,
  getGoodsList,
  getMemberDayDetail,
  getPetFoodList,
  getRecommendedGoods,
  getVariants,
  GoodsKind,
  MallBanner,
  WireGoods,
  WireGoodsSummary,
  WirePetFood,
  WireTaste,
} from '@/api/goods'
import type { SentBy } from '@/common/ajax'
import { fromCents } from '@/rules/money'
import { goodsKinds } from '../demo/shelves.ts'
import { type Area, paged } from '../common/endpoint.ts'
import { basePrice, findGoods, type Goods, goodsOf, pictureOf, priceOf, unitIn } from '../subjects/goods.ts'
import { factorOf } from '../subjects/membership.ts'
import { offerOnWire } from '../subjects/sales.ts'
import { search } from '../common/search.ts'
import type { AnimalKind } from '../common/words.ts'

/**
 * The id is the place counted from 1, and goods.kind refers to it, so reordering goodsKinds
 * changes which kind existing goods belong to.
 */
const kinds = goodsKinds.map(({ kind, picture }, place): GoodsKind => ({
  id: place + 1,
  name: kind,
  picture: `/content/pictures/${picture}-1x1.png`,
}))

/** What their brands have of these kinds. */
const banners: (MallBanner & { kinds: string[] })[] = [
  {
    image: '/content/banners/咪语罐头节_猫主子的鲜肉餐桌_canned-food.png',
    brandIds: '咪语',
    kinds: ['湿粮'],
  },
  {
    image: '/content/banners/大口吃肉_山野松果，真材实料_meat-on-bone.png',
    brandIds: '山野,松果',
    kinds: ['犬粮', '猫粮', '犬零食', '猫零食', '湿粮'],
  },
  { image: '/content/banners/带上它出发_小岛出行装备季_backpack.png', brandIds: '小岛', kinds: ['用品'] },
  { image: '/content/banners/睡个好觉_团团保暖好物满199减20_tent.png', brandIds: '团团', kinds: ['用品'] },
]

/** What the first unit costs now, as lists show it. */
const listPrice = (goods: Goods) => priceOf(unitIn(goods))
/** Mixes the kinds, always in the same way. */
const placeOf = ({ id }: Goods) => (id * 7919) % 1009
/**
 * As 1009 is prime, two goods share a place just when their ids differ by a multiple of it. Id 1
 * lands at 7919 % 1009 = 856 and id 2 at 15838 % 1009 = 703, so 2 comes before 1.
 */
const mixed = (one: Goods, other: Goods) => placeOf(one) - placeOf(other)

const kindOf = ({ kind }: Goods) => kinds[kind - 1]?.name ?? ''

/**
 * Indexed by animals % 3: 1 is for dogs, 2 for cats, and 0 or 3 for both.
 */
const eaters: AnimalKind[][] = [['猫', '狗'], ['狗'], ['猫']]

const readGoods = (goods: Goods) => ({
  name: goods.name,
  texts: [kindOf(goods), ...goods.variants.map(({ name }) => name)],
  serves: eaters[goods.animals % 3],
})

/** By the number that asks for it; all others mix. */
const sorts: Record<number, typeof mixed> = {
  2: (one, other) => other.sold - one.sold,
  3: (one, other) => Number(other.isNew) - Number(one.isNew) || other.id - one.id,
  4: (one, other) => listPrice(one) - listPrice(other),
  5: (one, other) => listPrice(other) - listPrice(one),
}

const summary = (goods: Goods): WireGoodsSummary => ({
  id: goods.id,
  name: goods.name,
  goodsImage: pictureOf(unitIn(goods).variant),
  price: fromCents(listPrice(goods)),
  catOrDog: goods.animals,
  sellNum: goods.sold,
})

function record(goods: Goods): WireGoods {
  const { unit } = unitIn(goods)
  // The order of keys matters: price, oldPrice and num come after the spread offer, so they win
  // over fields of the same name in it. The old price is the worth of goods.whole where there is
  // one, else that of the unit.
  return {
    id: goods.id,
    name: goods.name,
    des: goods.text,
    sellNum: goods.sold,
    createBy: goods.animals,
    detailPicture: goods.pictures,
    ...offerOnWire(goods),
    price: fromCents(listPrice(goods)),
    oldPrice: fromCents(goods.whole?.worth ?? unit.oldPrice),
    num: unit.stock,
    storeId: goods.store,
  }
}

/**
 * Each unit gets its own basePrice here, unlike the lists, which show priceOf for one unit. On the
 * wire sukuName carries the unit's picture and des its spec.
 */
const tastes = (goods: Goods) =>
  goods.variants.map((variant): WireTaste => ({
    id: variant.id,
    tasteName: variant.name,
    mainPicture: variant.pictures,
    miniPicture: pictureOf(variant),
    param: Object.entries(variant.facts).map(([name, value]) => ({ name, value })),
    suku: variant.units.map((unit) => ({
      sukuId: unit.id,
      sukuName: unit.picture,
      des: unit.spec,
      price: fromCents(basePrice({ goods, unit })),
      petPrice: unit.stamps,
      oldPrice: fromCents(unit.oldPrice),
      // What never runs out has no number that could travel.
      num: Math.min(unit.stock, 9999),
    })),
  }))

/** What somebody wants to see of the store, or of the pet food. */
type Choice = Partial<SentBy<typeof getGoodsList>>

const goodsArea: Area = (world) => {
  /** What is chosen of one shelf, in order. */
  function choose(shelf: Goods['shelf'], { state = 1, type = 0, condition = '', brandIds = '' }: Choice) {
    // The match must be exact. An empty or unknown brandIds finds no banner, and then neither
    // brand nor kind is narrowed by one.
    const banner = banners.find((each) => each.brandIds === brandIds)
    // filter hands on a new array, so sorting in place leaves the world's goods as they were.
    // State 1, the default, has no entry in sorts and gets the mixed order.
    const offered = goodsOf(world)
      .filter((goods) => goods.shelf === shelf && (!Number(type) || goods.kind === Number(type)))
      .filter((goods) => !banner || (banner.brandIds.includes(goods.brand) && banner.kinds.includes(kindOf(goods))))
      .sort(sorts[state] ?? mixed)
    const found = search(offered, String(condition), readGoods)
    // A requested sort is applied again after the search and so has the last word; in the mixed
    // case the order that search returns stands.
    return sorts[state] ? found.sort(sorts[state]) : found
  }

  return {
    '/goods/getBannerList': () => ({ date: banners.map(({ image, brandIds }): MallBanner => ({ image, brandIds })) }),
    '/goods/getGoodsKinds': () => ({ data: kinds }),

    '/goods/getNormalGoods'(body: SentBy<typeof getGoodsList>) {
      const { rows, page } = paged(choose('online', body), body)
      return { data: rows.map((goods) => ({ ...summary(goods), isNew: Number(goods.isNew) })), page }
    },

    '/goods/selectPetGoodsList'(body: SentBy<typeof getPetFoodList>) {
      const { rows, page } = paged(choose('petFood', body), body)
      const data = rows.map((goods) => {
        const { stamps, oldPrice } = unitIn(goods).unit
        return { ...summary(goods), petPrice: stamps, oldPrice: fromCents(oldPrice) }
      })
      return { data, page }
    },

    /** Of the same kind first. Without an id it is asked after a service at home was cancelled: another may suit better. */
    '/goods/getGoodsRecommend'(body: SentBy<typeof getRecommendedGoods>, me) {
      const about = goodsOf(world).find(({ id }) => id === Number(body.id))
      // Goods from the petFood shelf are answered with goods from the online shelf; a service, or
      // an id that matches nothing, with services.
      const shelf = about && about.shelf !== 'service' ? 'online' : 'service'
      // Without a product to compare with, this is 0 throughout, and the stable sort below keeps
      // the order that choose gave.
      const near = (goods: Goods) => Number(goods.kind === about?.kind)
      // Leaves out the product itself and the one its behind field points to.
      const others = choose(shelf, {}).filter((goods) => goods !== about && goods.id !== about?.behind)
      const { rows, page } = paged(
        others.sort((one, other) => near(other) - near(one)),
        body,
      )
      return { data: rows.map(summary), page, discount: factorOf(world, me) }
    },

    '/goods/getGoodsDetail': ({ id }: SentBy<typeof getGoods>) => record(findGoods(world, id)),
    '/goods/getGoodsSuku': ({ id }: SentBy<typeof getVariants>) => ({ data: tastes(findGoods(world, id)) }),
    '/goods/getPetGoodsSukuById': ({ id }: SentBy<typeof getVariants>) => ({ data: tastes(findGoods(world, id)) }),
    '/goods/getPetGoodsById'({ id }: SentBy<typeof getGoods>): { data: WirePetFood; detailPicture: string[] } {
      const goods = findGoods(world, id)
      // A product with behind set reports that id as goodsId, otherwise its own.
      return { data: { ...record(goods), goodsId: goods.behind ?? goods.id }, detailPicture: goods.pictures }
    },

    '/goods/getWenShopDetail'({ id }: SentBy<typeof getMemberDayDetail>): WireGoods & { picture: string } {
      const goods = findGoods(world, id)
      return { ...record(goods), picture: pictureOf(unitIn(goods).variant) }
    },
  }
}

export default goodsArea
