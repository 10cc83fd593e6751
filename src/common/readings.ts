/** Keyboards for Chinese write digits and signs twice as wide, and "。" where a number has its point. */
const plain = (typed: string) => typed.normalize('NFKC').replaceAll('。', '.')

const countryCode = /^(\+|00)86[\s-]*/

/** Thousands are set apart. */
const grouped = /^[1-9]\d*(,\d{3})+(\.\d*)?$/

/** What somebody means by what he types or pastes, by what a field asks for. */
export const readings = {
  /**
   * "￥1,234.50元" as "1234.50". What might be another number without one of its signs, as "12,5" or "-3", keeps them all:
   * `amountFault` says what is wrong.
   */
  amount(typed: string) {
    const text = plain(typed.replace(/^[^\p{Nd}.。．\-－]+|[^\p{Nd}.。．,，\-－]+$/gu, '')).replace(/\s/g, '')
    return grouped.test(text) ? text.replaceAll(',', '') : text
  },

  /** No courier finds a blank. */
  place: (typed: string) => (typed.trim() ? typed : ''),

  /** Nobody is called by a blank. */
  name: (typed: string) => typed.trimStart(),

  /** A code, the number of a card. */
  digits: (typed: string) => plain(typed).replace(/\D/g, ''),

  /** Letters and digits, as of a tax number: people copy them in groups. */
  code: (typed: string) => plain(typed).replace(/\s/g, ''),

  mobile(typed: string) {
    const digits = plain(typed)
      .replace(/(?!^\+)\D/g, '')
      .replace(countryCode, '')
    return digits.replace(/^86(?=1\d{10}$)/, '')
  },

  /** Mobile, or a landline as people write it. */
  phone(typed: string) {
    const text = plain(typed).replace(countryCode, '')
    const mobile = readings.mobile(text)
    return /^1\d{10}$/.test(mobile) && /^[\d\s-]+$/.test(text) ? mobile : text
  },
}

export type Reading = keyof typeof readings

interface Limits {
  /** It counts things. */
  isWhole?: boolean
  /** Nothing is an amount too. */
  from0?: boolean
  most?: number
  /** Stands behind the most. */
  unit?: string
}

/** What is wrong with an amount, in words for the person who typed it. */
export function amountFault(name: string, typed: string, { isWhole, from0, most = Infinity, unit = '' }: Limits = {}) {
  const amount = Number(typed)
  if (!/^-?\d*\.?\d+$/.test(typed)) return `${name}请填数字，比如${isWhole ? '3' : '3.5'}`
  if (isWhole && amount % 1) return `${name}只能填整数`
  if (from0 ? amount < 0 : amount <= 0) return `${name}${from0 ? '不能小于' : '要大于'}0`
  if (amount > most) return `${name}最多${most}${unit}`
}
