import { ref } from 'vue'
import { oneAtATime } from '@/common/oneAtATime'
import { money, toCents } from '@/common/prices'
import { isGuest } from '@/common/session'
import { told } from '@/common/told'
import { isFavouriteGoods, type Id } from '@/api/goods'
import { type Picked, turnFavouriteGoods } from '@/api/cart'

/** Whether a goods is one of the reader's favourites, and the way to change that. `picked` is kept with it. */
export function useFavourite(id: Id, picked: () => Picked & { price: number }) {
  const isFavourite = ref(false)
  if (!isGuest()) isFavouriteGoods(id).then((known) => (isFavourite.value = known === true))

  const turnFavourite = oneAtATime(async (step) => {
    const { price, ...goods } = picked()
    await step(told(turnFavouriteGoods({ ...goods, price: money(toCents(price)) }), '没有成功，请重试'))
    isFavourite.value = !isFavourite.value
  })

  return { isFavourite, turnFavourite }
}
