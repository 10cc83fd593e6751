import { found } from '../common/endpoint.ts'
import { type Goods, pictureOf, type Variant } from '../subjects/goods.ts'
import { inTurn } from '../common/inTurn.ts'
import { picture } from './goods.ts'
import { homeServices } from './homeServices.ts'
import { idOf } from './people.ts'
import { type DemoPet, residents } from './residents.ts'
import { goodsKinds } from './shelves.ts'
import { storeReviews } from './storeReviews.ts'
import { demoStores } from './stores.ts'

/** What somebody of the demo wrote about what he had bought. */
export interface ReviewSketch {
  author: number
  text: string
  score: number
  bought: string
  pictures: string[]
  daysAgo: number
}

/** Words in the name of goods, and whom they mean. */
const eaters: [word: string, isMeant: (pet: DemoPet) => boolean][] = [
  ['幼', ({ days }) => days < 400],
  ['老年', ({ days }) => days > 2500],
  ['新宠', ({ home }) => home < 100],
  ['绝育无忧', ({ days }) => days < 400],
  ['肾脏', ({ days }) => days > 1500],
  ['大型犬', ({ kilos }) => kilos > 20],
  ['小型犬', ({ kilos }) => kilos <= 10],
  ['柯基柴犬', ({ breed }) => /柯基|柴犬/.test(breed)],
  ['贵宾比熊', ({ breed }) => /贵宾|比熊/.test(breed)],
  ['英短美短', ({ breed }) => breed.includes('短毛')],
  ['布偶', ({ breed }) => breed.includes('布偶')],
  ['流浪猫', ({ breed }) => breed.includes('田园')],
  // None of them has weak kidneys, and others mustn't have it.
  ['肾脏养护', () => false],
  ['毛衣', ({ breed }) => !/萨摩耶|哈士奇|阿拉斯加/.test(breed)],
  ['飞盘', ({ days }) => days < 2500],
]

/** Who has been to each store. */
const visitors = new Map(demoStores().map(({ id, name }) => [id, (storeReviews[name] ?? []).map(([writer]) => writer)]))

/**
 * Those who keep an animal that goods are for, each with one; of a package, who knows its hospital. The first of all
 * reviews what stands in his own orders.
 */
function keepersFor({ name, animals, store }: Goods) {
  const meant = eaters.filter(([word]) => name.includes(word))
  const isFor = (pet: DemoPet) =>
    ((pet.animal === 'dog' && animals !== 2) || (pet.animal === 'cat' && animals !== 1)) &&
    meant.every(([, isMeant]) => isMeant(pet))
  const known = store ? visitors.get(store) : undefined
  return residents.slice(1).flatMap((resident) => {
    if (known && !known.includes(resident.name)) return []
    const pet = resident.pets.find(isFor)
    return pet ? [{ author: idOf(resident.name), pet }] : []
  })
}

/** Whom a size or flavour is for, as "犬用10~25kg" tells. What names neither an animal nor its weight is for everybody. */
function suits(words: string, { animal, kilos }: DemoPet) {
  const [, lightest = 0, heaviest = Infinity] = /(?:(\d+)~|≤)(\d+)kg/.exec(words) ?? []
  const isForBoth = !/[猫犬]/.test(words)
  const isIts = isForBoth || words.includes(animal === 'cat' ? '猫' : '犬')
  return isIts && kilos > Number(lightest) && kilos <= Number(heaviest)
}

const isEaten = ({ kind }: Goods) => /粮|零食|健康/.test(goodsKinds[kind - 1]?.kind ?? '')

/** What somebody buys for his pet: of sizes that tell a weight, the smallest that fits. */
function choiceFor(pet: DemoPet, goods: Goods, seed: number) {
  const { name, shelf, variants } = goods
  const isBad = (variant: Variant) => isEaten(goods) && pet.avoids?.test(name + variant.name + variant.facts.原料)
  if (shelf === 'package') return { bought: name, ordered: pictureOf(found(variants[0])) }
  const fitting = variants
    .filter((variant) => suits(variant.name, pet) && !isBad(variant))
    .map((variant) => ({ variant, units: variant.units.filter(({ spec }) => suits(spec, pet)) }))
    .filter(({ units }) => units.length)
  if (!fitting.length) return undefined
  const { variant, units } = inTurn(fitting, seed)
  const unit = inTurn(units, found(units[0]).spec.includes('≤') ? 0 : seed)
  return { bought: `${variant.name} ${unit.spec}`, ordered: unit.picture }
}

/** Each of them writes something else. */
function aboutGoods(goods: Goods) {
  const { id, opinions = [] } = goods
  const keepers = keepersFor(goods)
  const buyers = keepers.flatMap((_, place) => {
    const { author, pet } = inTurn(keepers, id * 5 + place)
    const choice = choiceFor(pet, goods, id + place)
    return choice ? [{ author, face: pet.face, ...choice }] : []
  })
  const count = Math.min(opinions.length, 3 + (id % 3))
  return buyers.slice(0, count).map(({ author, face, bought, ordered }, place): ReviewSketch => {
    const seed = id + place
    const [text, score] = inTurn(opinions, id * 4 + place)
    const photos = [ordered, picture(`${face}_package`, seed), picture(`${face}_house`, seed + 1)]
    const pictures = photos.slice(0, inTurn([0, 1, 0, 2, 0, 3], seed))
    return { author, text, score, bought, pictures, daysAgo: place * 6.3 + (seed % 5) / 3 + 0.2 }
  })
}

/** Each tells of a visit of his own, and nobody had all of them in one week. */
const aboutService = ({ id, name }: Goods) =>
  found(homeServices.find((service) => service.id === id)).reviews.map(
    ([author, unit, score, text, photo], place): ReviewSketch => ({
      author: idOf(author),
      text,
      score,
      bought: `${name} ${unit}`,
      pictures: photo ? [`/content/pictures/${photo}.png`] : [],
      daysAgo: place * 11 + (id % 10) * 4 + 3.2,
    }),
  )

export const reviewsAbout = (goods: Goods) => (goods.shelf === 'service' ? aboutService(goods) : aboutGoods(goods))
