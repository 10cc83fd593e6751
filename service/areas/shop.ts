/*
 * Serves a fixed list of goods, the number of lines in a cart and a switch for favourite stores.
 * The goods are built once on load, while carts and favourites are kept for each person in a
 * world.
 */
import { type Area, forMembers, paged } from '../endpoint.ts'
import { keptForEach } from '../world.ts'

type GoodsSketch = [name: string, picture: string, price: number, animals: number, sold: number]

/** Animals: 1 dogs, 2 cats, 3 both. */
const goods = (
  [
    ['鸭肉冻干双拼全价犬粮 2kg', 'meat-on-bone', 128.9, 1, 2316],
    ['深海鱼成猫粮 无谷配方 1.8kg', 'fish', 149.9, 2, 1875],
    ['手工牛骨磨牙棒 12 支', 'bone', 39.9, 1, 964],
    ['逗猫水母自动玩具 可充电', 'jellyfish', 69, 2, 731],
    ['折叠随行水杯 550ml', 'droplet_backpack', 45, 3, 1208],
    ['豆腐猫砂 绿茶味 6L 四包', 'herb_package', 79.6, 2, 5420],
    ['宠物专用温和香波 500ml', 'soap_bathtub', 58, 3, 688],
    ['加厚四季通用宠物窝', 'bed', 99.5, 3, 1533],
    ['反光胸背带 带提手', 'dog_safety-vest', 88, 1, 842],
    ['鸡肉主食罐 24 罐整箱', 'cat_bowl-with-spoon', 215, 2, 3097],
  ] satisfies GoodsSketch[]
).map(([name, picture, price, catOrDog, sellNum], index) => ({
  id: 601 + index,
  name,
  goodsImage: `/content/pictures/${picture}-${index}-1x1.png`,
  price,
  catOrDog,
  sellNum,
}))

/** Ids of the goods in the cart, a line each. */
const cartOf = keptForEach((person, { people }) => (person === people[0] ? [601, 604] : []))
/** Ids of the stores kept as favourites. */
const favouriteStoresOf = keptForEach(() => new Set<number>())

const shop: Area = (world) => ({
  '/goods/getGoodsRecommend'(body, me) {
    // Leaves out the goods that the request names. Without an id, Number(undefined) is NaN, which
    // equals no id, so all goods stay.
    const { rows, page } = paged(
      goods.filter(({ id }) => id !== Number(body.id)),
      body,
    )
    // The discount is a factor sent beside unreduced prices: for a member, 100 at 0.88 comes to
    // 88.
    return { data: rows, page, discount: me?.isMember ? 0.88 : 1 }
  },

  '/user/countShopping': (_, me) => (me ? cartOf(world, me).length : 0),

  '/appStore/editStoreCollection': forMembers(({ id }, me) => {
    const stores = favouriteStoresOf(world, me)
    // Set.delete tells whether the id was there, so the same request adds a store the first time
    // and removes it the next.
    if (!stores.delete(Number(id))) stores.add(Number(id))
  }),
})

export default shop
