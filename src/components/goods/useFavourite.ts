import { computed } from 'vue'
import { askFavourite, isFavourite, type Picked, turnFavourite } from '@/api/goods'
import type { Id } from '@/common/id'
import { askSignedIn } from '@/common/session'
import type { Cents } from '@/rules/money'

/** Whether goods are among the reader's favourites, and the way to change that. `picked` is kept with them. */
export function useFavourite(id: Id, picked: () => Picked & { price: Cents }) {
  askSignedIn(() => askFavourite(id))

  return {
    isFavourite: computed(() => isFavourite(id)),
    turnFavourite: () => turnFavourite(picked(), picked().price),
  }
}
