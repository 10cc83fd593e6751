/** What cans cost, smallest first. iPhones buy them from Apple, which takes its share: only others get some on top. */
export const cansOffers = [
  { product: 'LNCAN_008', cans: 80, price: 8, bonus: 0 },
  { product: 'LNCAN_02', cans: 180, price: 18, bonus: 5 },
  { product: 'LNCAN_03', cans: 300, price: 30, bonus: 15 },
  { product: 'LNCAN_04', cans: 680, price: 68, bonus: 50 },
  { product: 'LNCAN_05', cans: 1280, price: 128, bonus: 120 },
  { product: 'LNCAN_06', cans: 3280, price: 328, bonus: 400 },
]
