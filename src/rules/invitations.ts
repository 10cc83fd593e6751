/** As many friends have to help until an invitation brings its coupon. */
export const helpersNeeded = 3
