/*
 * Lists a person's bank cards, names the bank of a card number and adds new cards. A bank is
 * recognised by the first digits of the number, and adding a card uses the same lookup to check
 * the bank that was chosen.
 */
import type { addBankCard, Bank, findBank, WireBankCard, WireFoundBank } from '@/api/bankCards'
import type { SentBy } from '@/common/ajax'
import { banks, cardsOf } from '../subjects/bankCards.ts'
import { type Area, forSignedIn, found, refuse } from '../common/endpoint.ts'

/**
 * Compares the first four digits, so a shorter input finds a bank just if its `starts` holds that
 * very text.
 */
const bankOf = (digits: unknown) => banks.find(({ starts }) => starts.includes(String(digits).slice(0, 4)))

const bankOnWire = ({ name, url }: Bank): Bank => ({ name, url })

const bankCards: Area = (world) => ({
  '/user/getMyBankCard': forSignedIn((_, me) => ({
    date: cardsOf(world, me).map(({ id, bank, number }): WireBankCard => ({
      userBank: { id, bankName: bank.name, cardName: number.slice(-4) },
      bankMessage: bankOnWire(bank),
    })),
  })),

  '/user/getBankList': () => ({ date: banks.map(bankOnWire) }),

  '/appUser/searchBank'({ cardNum }: SentBy<typeof findBank>): WireFoundBank | undefined {
    const bank = bankOf(cardNum)
    // An unknown number gives undefined here and no refusal.
    return bank && { id: bank.id, bankName: bank.name, bankUrl: bank.url }
  },

  '/appUser/addUserBank': forSignedIn(({ id, cardNum }: SentBy<typeof addBankCard>, me) => {
    const number = String(cardNum)
    const bank = found(banks.find((each) => each.id === Number(id)))
    // Takes 12 to 19 digits. Both banks come from the same list, so comparing the objects is
    // enough.
    if (!/^\d{12,19}$/.test(number) || bankOf(number) !== bank) refuse('银行卡号有误')
    const cards = cardsOf(world, me)
    if (cards.some((card) => card.number === number)) refuse('这张卡已经添加过了')
    // The newest card stands first.
    cards.unshift({ id: ++world.lastId, bank, number })
  }),
})

export default bankCards
