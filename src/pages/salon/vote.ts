import { toggled } from '@/common/toggled'

const mostChoices = 2

/** Turns one option. A third choice takes the place of the first. */
export const choose = (chosen: number[], id: number) => toggled(chosen, id).slice(-mostChoices)
