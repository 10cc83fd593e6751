/** A can is worth a yuan. What some of them cost, smallest first; iPhones buy them from Apple, which takes its share: only others get some on top. */
export const cansOffers = [
  { product: 'LNCAN_008', cans: 8, price: 8_00, bonus: 0 },
  { product: 'LNCAN_02', cans: 18, price: 18_00, bonus: 0 },
  { product: 'LNCAN_03', cans: 30, price: 30_00, bonus: 1 },
  { product: 'LNCAN_04', cans: 68, price: 68_00, bonus: 4 },
  { product: 'LNCAN_05', cans: 128, price: 128_00, bonus: 10 },
  { product: 'LNCAN_06', cans: 328, price: 328_00, bonus: 32 },
]
