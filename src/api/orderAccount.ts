import type { Cents } from '@/rules/money'

/** What is paid, or comes back, each currency by itself. What is missing is nothing. */
export interface Amounts {
  cans?: Cents
  /** Food stamps, which are whole. */
  stamps?: number
  yuan?: Cents
}

interface AccountRow {
  /** As "运费". */
  name: string
  /** Below 0 where something comes off. */
  amounts: Amounts
  /** Where it isn't two of yuan, and none of cans. */
  decimals?: number
}

/** What an order, or a part of it, really takes from the buyer or gives back to him. */
export interface OrderAccount {
  rows: AccountRow[]
  /** What the rows add up to. */
  sum: Amounts
}

const currencies = ['cans', 'stamps', 'yuan'] as const

/** A currency that only some of them have is in the sum; one that none has is missing there too. */
export function sumOf(all: Amounts[]): Amounts {
  const sum: Amounts = {}
  for (const amounts of all)
    for (const currency of currencies) {
      const amount = amounts[currency]
      if (amount !== undefined) sum[currency] = (sum[currency] ?? 0) + amount
    }
  return sum
}

/** Rows that don't apply may stand there as nothing. */
export function accountOf(...of: (AccountRow | false | undefined)[]): OrderAccount {
  const rows = of.filter((row) => row !== undefined && row !== false)
  return { rows, sum: sumOf(rows.map(({ amounts }) => amounts)) }
}
