import { dateFields, dateOf } from '@/common/dates'
import type { Cents } from '@/rules/money'
import { partOf } from '@/rules/prices'
import { onceCards } from '../demo/membership.ts'
import { found } from '../common/endpoint.ts'
import type { Place } from './goods.ts'
import { factorOf } from './membership.ts'
import { type OnceCard, purseOf } from './purse.ts'
import { clock, dayEnd, inDays } from '../common/time.ts'
import type { Person, World } from '../common/world.ts'

/** What is on sale: each card with a number of visits to choose. */
export const cardsOnSale = onceCards.map((card, place) => ({
  ...card,
  picture: `/content/pictures/${card.picture}.png`,
  choices: card.choices.map(([uses, price, oldPrice], choice) => ({
    id: 5101 + place * 10 + choice,
    uses,
    price,
    oldPrice,
  })),
}))

/** Members save as much on cards as on the visits themselves. */
export const cardPrice = (world: World, buyer: Person | undefined, price: Cents) =>
  partOf(price, factorOf(world, buyer))

function addCard(
  world: World,
  owner: Person,
  { goodsId, spec, name, description, picture }: Omit<(typeof cardsOnSale)[number], 'choices'>,
  { uses, ends, from }: Pick<OnceCard, 'uses' | 'ends'> & { from: string },
) {
  purseOf(world, owner).onceCards.unshift({
    id: ++world.lastId,
    goodsId,
    spec,
    name: `${name}（${uses}次）`,
    description,
    picture,
    uses,
    ends: dayEnd(ends),
    log: [{ change: uses, name: from, time: clock() }],
  })
}

/** A card with some visits, as somebody wants to buy it, and what gives it to him. */
export function findCard(world: World, buyer: Person, id: unknown) {
  const offers = cardsOnSale.flatMap((card) => card.choices.map((choice) => ({ card, choice })))
  const { card, choice } = found(offers.find(({ choice }) => choice.id === Number(id)))
  const { uses, price } = choice
  function handOver() {
    const { year, month, day } = dateFields(clock())
    addCard(world, buyer, card, { uses, ends: dateOf(year + 1, month, day).getTime(), from: '购买次卡' })
  }
  return { name: card.name, price: cardPrice(world, buyer, price), handOver }
}

export const isInForce = ({ uses, ends }: OnceCard) => uses > 0 && ends > clock()

export const covers = (card: OnceCard, visits: number) => isInForce(card) && card.uses >= visits

/** The person's card that pays for so many visits of just this: the one that ends first. */
export const cardFor = (world: World, person: Person, { goods, unit }: Place, visits: number) =>
  purseOf(world, person)
    .onceCards.filter((card) => card.goodsId === goods.id && card.spec === unit.spec && covers(card, visits))
    .toSorted((one, other) => one.ends - other.ends)[0]

/** How long visits can be used that come back once their card has ended. */
const daysBack = 30

/** Takes visits off somebody's card. Gives what puts them back. */
export function useCard(world: World, owner: Person, card: OnceCard, visits: number, name: string) {
  const change = { change: -visits, name, time: clock(), isVoid: false }
  card.uses -= visits
  card.log.unshift(change)
  return () => {
    if (change.isVoid) return
    change.isVoid = true
    if (card.ends > clock()) card.uses += visits
    else {
      const kind = found(cardsOnSale.find(({ goodsId, spec }) => goodsId === card.goodsId && spec === card.spec))
      addCard(world, owner, kind, { uses: visits, ends: inDays(daysBack), from: `${name}退回` })
    }
  }
}
