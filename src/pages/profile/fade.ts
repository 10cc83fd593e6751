/** The bar of a profile stays out of the way of the head picture; then it comes quickly. */
export const fade = (top: number) => (top > 40 ? top / 100 : 0)
