import { fromCents, money, toCents } from '@/rules/money'
import { noOffer, type Offer } from '@/rules/prices'
import { found } from '../common/endpoint.ts'
import { type Goods, priceOf, type Unit, type Variant } from '../subjects/goods.ts'
import { inTurn } from '../common/inTurn.ts'
import { postageTo } from './addresses.ts'
import { freeWayFrom, homeServices } from './homeServices.ts'
import { opinions } from './opinions.ts'
import { bundles, type DemoKind, fullReductions, goodsKinds, petFood, soldOut, stampWorth } from './shelves.ts'

export const picture = (name: string, ground: number, shape = '1x1') =>
  `/content/pictures/${name}-${ground % 9}-${shape}.png`

/** Scatters what should look like chance but stay the same at every start. */
const scatter = (seed: number, range: number) => (seed * 7919 + 104_729) % range

/** Who eats it, wears it or plays with it: each goods has its own. */
const dogs = ['dog-face', 'golden~dog', 'white~poodle', 'slate~dog', 'orange~dog-face', 'white~dog', 'brown~dog']
const cats = ['cat-face', 'grey~cat', 'white~cat-face', 'cat', 'slate~cat-face', 'black~cat', 'cream~cat']
/** For both, for dogs, for cats. */
const petsFor = [[...dogs, ...cats], dogs, cats]
const marks = ['paw-prints', 'dog-face', 'cat-face']

/** Whom goods may name in whose name they are. */
const eaters = /幼犬|老年犬|大型犬|小型犬|柯基柴犬|贵宾比熊|幼猫|室内猫|绝育猫|老年猫|英短美短/

/** Names that say whom they are for, and animals of one kind, go before what the whole kind says. */
function factsOf(name: string, { facts, animals }: DemoKind) {
  const [eater] = eaters.exec(name) ?? []
  const kind = ['猫犬', '犬', '猫'][animals % 3] ?? ''
  const suits = eater ?? (animals === 3 ? facts.适用 : facts.适用?.replace(/猫犬(通用)?/, kind))
  return suits ? { ...facts, 适用: suits } : facts
}

/** Who fits into a size of what is worn or carried, the smallest first; by the animals that it is for. */
const wearers = [
  ['cat', 'dog-face', 'golden~dog'],
  ['poodle', 'dog-face', 'golden~dog'],
  ['cat', 'grey~cat', 'cat'],
]

/** "鸭肉梨 duck_pear, 鹿肉 deer", in the pack that it comes in. */
const readLooks = (variants: string, pack: string | undefined) =>
  variants.split(', ').map((each) => {
    const [name = '', icons = ''] = each.split(' ')
    return { name, icons: pack ? `${pack}_${icons}` : icons }
  })

/** "三瓶", "12罐", "50g×3" */
const isCounted = (spec: string) => /^[一两三五六](?!寸)|^\d+[罐包盒块杯片]|×\d+$/.test(spec)

/** Several stand together, a pack tells its weight, and beside what is worn or carried is somebody of that size. */
function sizePicture(icons: string, spec: string, size: number, times: number, { animals }: DemoKind) {
  const [thing = '', ...others] = icons.split('_')
  if (spec.includes('≤')) return `${thing}_${inTurn(found(wearers[animals % 3]), size)}`
  const [weight = ''] = /^[\d.]+(kg|g|ml)/.exec(spec) ?? []
  const labelled = thing.replace(/~\p{Script=Han}+/u, (brand) => brand + weight)
  const count = isCounted(spec) ? Math.min(3, Math.round(times)) : 1
  return [...Array.from({ length: count }, () => labelled), ...others].join('_')
}

/** Large sizes cost what shops like to write, 229 in place of 231, unless an offer needs its steps. */
function priceOfSize(price: number, times: number, step: number) {
  const whole = price * times
  const isFree = step === 1 && times > 1 && whole >= 100
  return isFree ? Math.round((whole + 1) / 10) * 10 - 1 : Math.round(whole / step) * step
}

function createVariant(
  goodsId: number,
  place: number,
  { name, icons }: { name: string; icons: string },
  make: DemoKind,
  price: number,
  step: number,
) {
  const id = goodsId * 10 + place
  return {
    id,
    name,
    pictures: [0, 3, 5].map((step) => picture(icons, id + step)),
    facts: make.facts,
    units: Object.entries(make.sizes).map(([spec, times], size): Unit => ({
      id: id * 10 + size,
      spec,
      picture: picture(sizePicture(icons, spec, size, times, make), id + size),
      price: toCents(priceOfSize(price, times, step)),
      stamps: 0,
      oldPrice: 0,
      stock: size && (id + size) % 4 === 0 ? 0 : 3 + scatter(id + size, 90),
    })),
  } satisfies Variant
}

/** Prices stand in steps from which an offer leaves whole cans. */
interface Terms {
  offer: Offer
  step: number
}
const plain: Terms = { offer: noOffer, step: 1 }
const discounts: Terms[] = [
  { offer: { ...noOffer, discount: 0.85 }, step: 1 },
  { offer: { ...noOffer, discount: 0.8, discountFrom: 3 }, step: 5 },
]
const promotions: Terms[] = [
  { offer: { ...noOffer, promotion: 'half', promotionPieces: 2 }, step: 4 },
  { offer: { ...noOffer, promotion: 'free', promotionPieces: 2 }, step: 1 },
]
/** A coupon does not go together with other offers, and whoever buys many of something pays no less than for as many sets. */
function termsOf(place: number, { hasCoupon, isInSet }: { hasCoupon: boolean; isInSet: boolean }) {
  const terms = (!hasCoupon && (promotions[(place % 11) - 4] ?? discounts[place % 7])) || plain
  return isInSet && terms !== discounts[0] ? plain : terms
}

function createOnlineGoods(): Goods[] {
  const inSets = new Set(bundles.flat())
  const all = goodsKinds.flatMap((make, kind) => make.goods.map((sketch) => ({ make, kind: kind + 1, sketch })))
  return all.map(({ make: common, kind, sketch: [name, price, variants, changes] }, place) => {
    const id = 601 + place
    const [brand = ''] = name.split(' ')
    const own = { ...common, ...changes }
    const make = { ...own, facts: factsOf(name, own) }
    const pack = make.pack && `${make.pack}~${brand}~${found(marks[make.animals % 3])}`
    const looks = readLooks(variants, pack)
    const first = found(looks[0]).icons
    const coupon = fullReductions.find((each) => each.brand === brand)
    const { offer, step } = termsOf(place, { hasCoupon: Boolean(coupon), isInSet: inSets.has(name) })
    return {
      id,
      shelf: 'online',
      name,
      text: inTurn(make.texts, place),
      kind,
      brand,
      animals: make.animals,
      sold: 20 + scatter(place, 6000),
      isNew: place % 8 === 1,
      pictures: [
        first,
        `${inTurn(found(petsFor[make.animals % 3]), place)}_${first.split('_')[0]}`,
        found(looks.at(-1)).icons,
      ].map((icons, step) => picture(icons, id + step * 2, '4x3')),
      variants: looks.map((look, order) => {
        const variant = createVariant(id, order, look, make, price, step)
        if (soldOut.includes(name)) variant.units.forEach((unit) => (unit.stock = 0))
        return variant
      }),
      offer,
      coupon,
      opinions: opinions[make.topic],
    }
  })
}

/** The same goods for fewer cans and some food stamps, with a stock of their own. Without stamps they cost what the store asks. */
const createPetFood = (store: Goods[]) =>
  petFood.map(([name, stamps], place): Goods => {
    const behind = found(store.find((goods) => goods.name === name))
    const id = 2001 + place
    return {
      ...behind,
      offer: noOffer,
      id,
      behind: behind.id,
      shelf: 'petFood',
      coupon: undefined,
      sold: scatter(place, 1500),
      variants: behind.variants.map((variant, order) => ({
        ...variant,
        id: id * 10 + order,
        units: variant.units.map((unit, size) => {
          const apart = priceOf({ goods: behind, unit })
          const needed = Math.round((stamps * unit.price) / found(variant.units[0]).price)
          return {
            ...unit,
            id: (id * 10 + order) * 10 + size,
            price: toCents(Math.round(fromCents(apart) - needed * stampWorth)),
            stamps: needed,
            oldPrice: apart,
          }
        }),
      })),
    }
  })

/** Whom a service is booked for, by its name. */
const customers = [
  ['短毛猫', 'cat'],
  ['猫', 'cat-face'],
  ['小型犬', 'poodle'],
  ['中型犬', 'dog-face'],
  ['大型犬', 'guide-dog'],
] as const

/** The cover of a service with the animal that a unit of it is for. */
function servicePicture(cover: string, spec: string) {
  const [, animal = '$&'] = customers.find(([words]) => spec.includes(words)) ?? []
  return `/content/pictures/${cover.replace(/dog-face|poodle/, animal)}.png`
}

/** All of them are in one city. */
const wayFee = money(postageTo('510104'), { short: true })

const createServices = () =>
  homeServices.map(({ id, name, description, pets, sold, pictures, units }): Goods => ({
    id,
    shelf: 'service',
    name,
    text: `${description}。成都主城区可约，上门费${wayFee}元，会员或服务费（不含增加服务）超过${money(freeWayFrom, { short: true })}元免收`,
    kind: 0,
    brand: '',
    animals: pets,
    sold,
    isNew: false,
    pictures: pictures.map((each) => `/content/pictures/${each}.png`),
    variants: [
      {
        id: id * 10,
        name,
        pictures: pictures.map((each) => `/content/pictures/${each}.png`),
        facts: {},
        units: units.map(([spec, price], place) => ({
          id: id * 100 + place,
          spec,
          picture: servicePicture(found(pictures[0]), spec),
          price: toCents(price),
          stamps: 0,
          oldPrice: 0,
          stock: 9999,
        })),
      },
    ],
    offer: noOffer,
  }))

export function createGoods() {
  const store = createOnlineGoods()
  return [...store, ...createPetFood(store), ...createServices()]
}
