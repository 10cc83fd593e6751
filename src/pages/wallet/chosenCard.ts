import { computed, ref, watch } from 'vue'
import { getBankCards } from '@/api/bankCards'
import { events } from '@/common/events'
import { useRecord } from '@/common/record'
import { pages } from '@/components/pages'
import { onShow, open } from '@/platform/navigation'

/**
 * The bank card that money is paid out to: the first one, until another is chosen on the page of the cards or added there.
 */
export function useChosenCard() {
  const cards = useRecord(getBankCards)
  const place = ref(0)
  const card = computed(() => cards.data.value?.[place.value])
  events.on('bankCardChosen', (chosen) => {
    place.value = chosen
    // It stands there in the list of that page. This one may be older, and name another card.
    cards.data.value = undefined
  })
  onShow(cards.load)
  watch(cards.data, (known = [], before = known) => {
    const added = known.findIndex(({ id }) => before.every((card) => card.id !== id))
    if (added >= 0) place.value = added
  })

  const choose = () => open(pages.bankCards(place.value))
  return { cards, card, choose }
}

export type ChosenCard = ReturnType<typeof useChosenCard>
