/*
 * Shows the log of a once card that the person owns, and the cards on sale with the price that
 * this person pays for each number of uses.
 */
import type { getCardLog, WireCardChange, WireCardOnSale } from '@/api/onceCards'
import type { SentBy } from '@/common/ajax'
import { fromCents, money } from '@/rules/money'
import { type Area, forSignedIn, found, paged } from '../common/endpoint.ts'
import { cardPrice, cardsOnSale } from '../subjects/onceCards.ts'
import { purseOf } from '../subjects/purse.ts'
import { timeOnWire } from '../common/time.ts'

const onceCards: Area = (world) => ({
  '/user/getMyCardLog': forSignedIn(({ id, ...asked }: SentBy<typeof getCardLog>, me) => {
    // Looks in the person's own purse, so a card of someone else isn't found. What is left of the
    // request after the id chooses the page of the log.
    const card = found(purseOf(world, me).onceCards.find((each) => each.id === Number(id)))
    return {
      date: paged(card.log, asked).rows.map(({ change, name, time, isVoid }): WireCardChange => ({
        createTime: timeOnWire(time),
        changeNum: change,
        remarks: name,
        delFlag: isVoid ? 2 : 1,
      })),
    }
  }),

  '/goods/getCardShop': (_, me): WireCardOnSale[] =>
    cardsOnSale.map(({ name, description, picture, choices }) => ({
      cardName: name,
      url: picture,
      suku: choices.map(({ id, uses, price: full, oldPrice }) => {
        // Worked out for each person and before the answer is built, since the picture's name
        // carries it too: 30000 cents for 10 uses is 3000 cents a use. A new price therefore needs
        // a picture under the new name.
        const price = cardPrice(world, me, full)
        return {
          id,
          price: fromCents(price),
          oldPrice: fromCents(oldPrice),
          picture: `/content/choices/${uses}次_每次约￥${money(price / uses, { decimals: 0 })}.png`,
          remarks: `/content/notes/${description}_共${uses}次.png`,
        }
      }),
    })),
})

export default onceCards
