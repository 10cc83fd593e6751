const mostChoices = 2

/** Turns one option. A third choice takes the place of the first. */
export const choose = (chosen: number[], id: number) =>
  chosen.includes(id) ? chosen.filter((each) => each !== id) : [...chosen, id].slice(-mostChoices)
