import { computed, ref, watch } from 'vue'
import { type BankCard, getBankCards } from '@/api/bankCards'
import { whenStale } from '@/api/memory'
import { events } from '@/common/events'
import { useRecord } from '@/common/record'
import { pages } from '@/components/pages'
import { open } from '@/platform/navigation'

/**
 * The bank card that money is paid out to: the first one, until another is chosen on the page of the cards or added there.
 */
export function useChosenCard() {
  const cards = useRecord(getBankCards)
  const place = ref(0)
  const card = computed(() => cards.data.value?.[place.value])
  let known: BankCard[] | undefined

  /** No money goes anywhere until the newest cards are there: these may lack the one that he means. */
  const forget = () => void (cards.data.value = undefined)
  events.on('bankCardChosen', (chosen) => {
    place.value = chosen
    known = undefined
    forget()
  })
  events.on('bankCardAdded', forget)
  whenStale('anything', cards.load, { everyShow: true })

  watch(cards.data, (now) => {
    if (!now) return
    const added = known ? now.findIndex(({ id }) => known!.every((card) => card.id !== id)) : -1
    if (added >= 0) place.value = added
    known = now
  })

  const choose = () => open(pages.bankCards(place.value))
  return { cards, card, choose }
}

export type ChosenCard = ReturnType<typeof useChosenCard>
