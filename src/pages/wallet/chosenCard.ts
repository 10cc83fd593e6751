import { computed, ref } from 'vue'
import { getBankCards } from '@/api/bankCards'
import { eventBus } from '@/common/events'
import { useRecord } from '@/common/record'
import { onShow, open } from '@/platform/navigation'

/** The bank card that money is paid out to: the first one, until another is chosen on the page of the cards. */
export function useChosenCard() {
  const cards = useRecord(getBankCards)
  const place = ref(0)
  const card = computed(() => cards.data.value?.[place.value])
  eventBus.on('chooseBankCard', ({ cardIndex = 0 }) => (place.value = cardIndex))
  onShow(cards.load)

  const choose = () => open('/pages_mine/choseCard/choseCard', { type: 1, chosen: place.value })
  return { cards, card, choose }
}
