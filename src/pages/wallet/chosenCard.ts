import { computed, ref, watch } from 'vue'
import { type BankCard, getBankCards, isNumbered } from '@/api/bankCards'
import { whenStale } from '@/api/memory'
import { events } from '@/common/events'
import type { Id } from '@/common/id'
import { useRecord } from '@/common/record'
import { pages } from '@/components/pages'
import { open } from '@/platform/navigation'

/**
 * The bank card that money is paid out to: the first one, until another is chosen on the page of the cards or added there.
 * One that was added on another phone is no choice.
 */
export function useChosenCard() {
  const cards = useRecord(getBankCards)
  const chosen = ref<Id>()
  const card = computed(() => cards.data.value?.find(({ id }) => id === chosen.value))
  let known: BankCard[] = []
  /** Tells the card that was just added here: its id comes with the next list. */
  let isAdded: ReturnType<typeof isNumbered> | undefined

  /** No money goes anywhere until the newest cards are there: these may lack the one that he means. */
  const forget = () => void (cards.data.value = undefined)
  events.on('bankCardChosen', (id) => {
    chosen.value = id
    isAdded = undefined
    forget()
  })
  events.on('bankCardAdded', (number) => {
    isAdded = isNumbered(number)
    forget()
  })
  whenStale('anything', cards.load, { everyShow: true })

  watch(cards.data, (now) => {
    if (!now) return
    const added = isAdded && now.find((one) => isAdded!(one) && known.every(({ id }) => id !== one.id))
    const wanted = added ?? now.find(({ id }) => id === chosen.value) ?? now[0]
    chosen.value = wanted?.id
    isAdded = undefined
    known = now
  })

  const choose = () => open(pages.bankCards(chosen.value))
  return { cards, card, choose }
}

export type ChosenCard = ReturnType<typeof useChosenCard>
