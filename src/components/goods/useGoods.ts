import { computed, ref } from 'vue'
import { useRecord } from '@/common/record'
import { getGoods, getGoodsTastes, getPetFood, getPetFoodTastes, type Taste } from '@/api/goods'

/** A goods of the online store, or pet food, with its flavours and the one that is looked at. */
export function useGoods(id: string, isPetFood: boolean) {
  const inStore = useRecord(() => getGoods(id))
  const petFood = useRecord(() => getPetFood(id))
  const variants = useRecord(() => (isPetFood ? getPetFoodTastes(petFood.data.value!.data.id) : getGoodsTastes(id)))

  const goods = computed(() => {
    if (!petFood.data.value) return inStore.data.value
    const { data, detailPicture } = petFood.data.value
    return { ...data, detailPicture }
  })
  const tastes = computed(() => (variants.data.value?.data ?? []).filter(({ suku }) => !isPetFood || suku.length))
  /** Bundles and reviews of pet food stand under the goods of the store behind it. */
  const storeId = computed(() => petFood.data.value?.data.goodsId ?? inStore.data.value?.id)

  const place = ref(0)
  const unitPlace = ref(0)
  const taste = computed<Taste | undefined>(() => tastes.value[place.value])
  const unit = computed(() => taste.value?.suku[unitPlace.value] ?? taste.value?.suku.at(-1))

  async function load() {
    if (isPetFood) return (await petFood.load()) && variants.load()
    const arrived = await Promise.all([inStore.load(), variants.load()])
    return arrived.every(Boolean)
  }

  const missing = computed(
    () =>
      [inStore, petFood, variants].some((record) => record.missing.value) ||
      (variants.data.value !== undefined && !unit.value),
  )
  load()

  return { goods, storeId, tastes, place, unitPlace, taste, unit, state: { missing, load } }
}
