/** Keyboards for Chinese write digits and signs twice as wide, and "。" where a number has its point. */
const plain = (typed: string) =>
  typed
    .normalize('NFKC')
    // Phones copy numbers with marks that nobody sees.
    .replace(/\p{Cf}/gu, '')
    .replace(/\p{Pd}/gu, '-')
    .replaceAll('。', '.')

const countryCode = /^(\+|00)86[\s-]*/

/** Thousands are set apart. */
const grouped = /^[1-9]\d{0,2}([,\s]\d{3})+(\.\d+)?$/

const yuan = { '': 1, 元: 1, 块: 1, 块钱: 1, 万: 10_000, 万元: 10_000 }
/** How many one of them stands for: of yuan, of things. */
const units = { ...yuan, 个: 1, 只: 1, 件: 1 }
const kilograms = { '': 1, kg: 1, 公斤: 1, 千克: 1, 斤: 0.5, g: 0.001, 克: 0.001 }

/**
 * "￥1,234.50元" as "1234.50". An amount is read whole or not at all: whatever else stands there, as in "12,5", "1k" or
 * "20+30", stays, and `amountFault` asks.
 */
function readAmount(typed: string, known: Record<string, number>) {
  const text = plain(typed).trim()
  const [, digits = '', unit = '?'] = /^[约¥\s]*([\d.,\s]*\d)\.?\s*(\D*)$/.exec(text) ?? []
  const number = grouped.test(digits) ? digits.replace(/[,\s]/g, '') : digits
  const factor = known[unit.toLowerCase()]
  if (!factor) return text
  return factor === 1 ? number : String(Number((Number(number) * factor).toFixed(3)) || text)
}

/** What somebody means by what he types or pastes, by what a field asks for. */
export const readings = {
  amount: (typed: string) => readAmount(typed, units),

  /** In kilograms: "9斤" as "4.5". */
  weight: (typed: string) => readAmount(typed, kilograms),

  /** No courier finds a blank. */
  place: (typed: string) => (typed.trim() ? typed : ''),

  /** Nobody is called by a blank. */
  name: (typed: string) => typed.trimStart(),

  /** A code, or the number of a card. Of a whole message, which tells other numbers too, the first that is long enough. */
  digits(typed: string) {
    const text = plain(typed)
    const [number = text] = (/\p{L}{2}/u.test(text) && /(\d[\s-]?){4,}/.exec(text)) || []
    return number.replace(/\D/g, '')
  },

  /** Letters and digits, as of a password: no blank belongs there. */
  code: (typed: string) => plain(typed).replace(/\s/g, ''),

  taxNumber: (typed: string) => readings.code(typed).toUpperCase(),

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

/** What isn't known before its last sign. */
export type AmountReading = 'amount' | 'weight'

interface Limits {
  /** It counts things. */
  isWhole?: boolean
  /** Nothing is an amount too. */
  from0?: boolean
  /** So many characters have room. */
  longest?: number
}

/** What is wrong with an amount, in words for the person who typed it. */
export function amountFault(name: string, typed: string, { isWhole, from0, longest = Infinity }: Limits = {}) {
  const amount = Number(typed)
  if (!/^-?\d*\.?\d+$/.test(typed)) return `${name}请填数字，比如${isWhole ? '3' : '3.5'}`
  if (isWhole && amount % 1) return `${name}只能填整数`
  if (from0 ? amount < 0 : amount <= 0) return `${name}${from0 ? '不能小于' : '要大于'}0`
  if (typed.length > longest) return `${name}最多写${longest}个字符`
}
