import { type Cents, fromCents, toCents } from '@/rules/money'
import { demoPayee } from '../demo/bankCards.ts'
import { found, refuse } from '../common/endpoint.ts'
import { spend } from './purse.ts'
import { keptForEach, type Person, type World } from '../common/world.ts'

/** Each with the first four digits of its cards. */
const starts = {
  工商银行: [6222, 6212, 6215],
  建设银行: [6227, 6217, 6210],
  农业银行: [6228, 6213],
  中国银行: [6216, 6218, 6219],
  招商银行: [6225, 6214],
  交通银行: [6220, 6229],
  邮储银行: [6221, 6211],
  民生银行: [6226],
  兴业银行: [6223, 6224],
}

export const banks = Object.entries(starts).map(([name, starts], place) => ({
  id: place + 1,
  name,
  url: `/content/banks/${name}.png`,
  starts: starts.map(String),
}))

export interface BankCard {
  id: number
  bank: (typeof banks)[number]
  number: string
}

/** Where people have their money paid out to; the latest card first. */
export const cardsOf = keptForEach((person, world): BankCard[] => {
  const known = demoPayee(person)
  return known
    ? [{ id: ++world.lastId, bank: found(banks.find(({ name }) => name === known.bank)), number: known.number }]
    : []
})

/** Who has passed the real-name check, by his name and the number of his identity card. */
export const identityOf = keptForEach((person): { name?: string; idCard?: string } => {
  const { name, idCard } = demoPayee(person) ?? {}
  return { name, idCard }
})

/** Pays commission out to one of the person's own cards. */
export function payOut(world: World, me: Person, cardId: unknown, amount: unknown) {
  const { bank, number } = found(cardsOf(world, me).find(({ id }) => id === Number(cardId)))
  if (!identityOf(world, me).idCard) refuse('请先完成实名认证')
  spend(world, me, { commission: amountOf(amount) }, `提现到${bank.name}(${number.slice(-4)})`)
}

/** Money that somebody wants to move: above nothing, and no part of a cent. */
export function amountOf(asked: unknown): Cents {
  const amount = toCents(Number(asked))
  return amount > 0 && fromCents(amount) === Number(asked) ? amount : refuse('金额有误')
}
