/** What people can store at a time, in yuan. */
export const topUps = { from: 500, to: 99_900, step: 100 }
