import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { listOf, readRows, recordOf, Refused, textOf } from '@/common/read'
import { newIn, type Trace } from '@/common/traces'

declare module '@/common/events' {
  interface AppEvents {
    bankCardChosen: [id: Id]
    bankCardAdded: [number: string]
  }
}

export interface Bank {
  name: string
  /** Its logo. */
  url: string
}

export interface WireBankCard {
  userBank: { id: Id; bankName: string; cardName: string }
  bankMessage?: Bank
}

/** A card that commission is paid out to. */
export interface BankCard {
  id: Id
  /** As "招商银行(6789)". */
  name: string
  logo: string
  /** What tells it from the reader's other cards of the bank. */
  label: string
}

export const getBankCards = () =>
  ajax.post('/user/getMyBankCard', {}, ({ date }: { date: WireBankCard[] }) =>
    readRows(listOf(date), ({ userBank, bankMessage }): BankCard => {
      const { id, bankName, cardName } = recordOf(userBank, 'id')
      return {
        id,
        name: `${bankName || bankMessage?.name || ''}(${textOf(cardName)})`,
        logo: textOf(bankMessage?.url),
        label: textOf(cardName),
      }
    }),
  )

export const getBanks = () =>
  ajax.post('/user/getBankList', {}, ({ date }: { date: Bank[] }) => readRows(listOf(date), (bank) => recordOf(bank)))

export interface WireFoundBank {
  id: Id
  bankName: string
  bankUrl: string
}

/** A bank as the first digits of a card tell it. */
export interface FoundBank extends Bank {
  id: Id
}

/** The bank whose cards begin with these six digits, if there is one. */
export const findBank = (digits: string) =>
  ajax.post('/appUser/searchBank', { cardNum: digits }, (wire: WireFoundBank | '' | null): FoundBank | undefined =>
    wire && wire.id ? { id: wire.id, name: textOf(wire.bankName), url: textOf(wire.bankUrl) } : undefined,
  )

export const addBankCard = ({ id, name }: FoundBank, number: string) =>
  ajax.post('/appUser/addUserBank', { id, bankName: name, cardNum: number }, () => true as const)

/** Tells a card that was just added by its number: the label ends as that does, unless it has no digits there. */
export const isNumbered =
  (number: string) =>
  ({ label }: BankCard) =>
    number.endsWith(/\d*$/.exec(label)![0])

/** Where a new card is found whose answer was lost. Of one with another label, nobody knows whether it is the same. */
export function newCard(number: string): Trace<BankCard[], true> {
  const own = newIn(getBankCards, isNumbered(number))
  const any = newIn(getBankCards, () => true)
  return {
    ...own,
    find(before, now) {
      if (own.find(before, now)) return true
      if (any.find(before, now)) throw new Refused('')
    },
  }
}
