import { computed, ref, watch } from 'vue'
import { getGoods, getVariants, type Picked, type Shelf, type Variant } from '@/api/goods'
import { together, useRecord } from '@/common/record'
import type { Failure } from '@/common/reply'

const soldOut: Failure = { end: 'refused', reason: '商品已下架', signedOut: false }

/** Goods with their flavours, and the one that is looked at. `ask`: where they are known by more than their id. */
export function useGoods(id: string, shelf: Shelf = 'online', ask = () => getGoods(id, shelf)) {
  const record = useRecord(ask)
  const known = useRecord(() => getVariants(shelf === 'online' ? id : goods.value!.id, shelf))

  const goods = record.data
  /** A flavour without sizes has nothing to choose or buy. */
  const variants = computed(() => (known.data.value ?? []).filter(({ units }) => units.length))

  const place = ref(0)
  const unitPlace = ref(0)
  const variant = computed<Variant | undefined>(() => variants.value[place.value])
  const hasChosen = ref(false)
  watch(place, () => (hasChosen.value = true))
  /** At first those of the first flavour of all, even if it's left out of the list for having no sizes. */
  const pictures = computed(() => (hasChosen.value ? variant.value : known.data.value?.[0])?.pictures ?? [])
  const unit = computed(() => variant.value?.units[unitPlace.value] ?? variant.value?.units.at(-1))

  // The flavours of pet food are asked for by the id that its record tells.
  const parts = together([record, known], { inTurn: shelf === 'petFood' })
  /** Without a size there is nothing to buy. */
  const isEmpty = computed(() => known.data.value !== undefined && !unit.value)
  const missing = computed(() => parts.missing.value || (isEmpty.value && soldOut))
  const load = () => (isEmpty.value ? known.load() : parts.load())
  load()

  /** What is looked at, for the cart or the favourites. Only pages that show it ask for it. */
  const pick = (from?: Picked['shelf'], count = 1) => ({
    goodsId: id,
    shelf: from,
    variantId: variant.value!.id,
    unitId: unit.value!.id,
    name: goods.value!.name,
    picture: pictures.value[0],
    count,
    price: unit.value!.price,
  })

  return { goods, variants, place, unitPlace, variant, unit, pictures, pick, state: { missing, load } }
}
