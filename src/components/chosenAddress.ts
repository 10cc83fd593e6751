import { computed, shallowRef, watch } from 'vue'
import { type Address, getAddresses, type Place } from '@/api/addresses'
import { whenStale } from '@/api/memory'
import { events } from '@/common/events'
import { type Id, isSameId } from '@/common/id'
import { useRecord } from '@/common/record'
import { isRefused } from '@/common/reply'
import { onShow, open } from '@/platform/navigation'
import { pages } from './pages'

/** The place itself: another phone may have written another one into the same address. */
export const tellPlace = (to?: Place) => (to ? `${to.region}${to.street}，${to.name} ${to.phone}` : '')

interface Goal {
  /** Some orders go nowhere. */
  isNeeded?: () => boolean
  /** Where an order that is there already goes, until its buyer chooses another address for it. */
  own?: Id
}

/**
 * Where an order goes: the address that was tapped for it, else the person's default one. They are asked for each time the
 * page shows, because he may have changed one. The chosen record itself is kept: what the page shows is what is sent.
 * Where the order's own address is gone, it goes to no other one until its buyer has been to the address book.
 */
export function useChosenAddress({ isNeeded = () => true, own }: Goal = {}) {
  const book = useRecord(getAddresses)
  const { data: addresses, missing, load } = book
  const chosen = shallowRef<Address>()
  /** For this order, whatever another phone makes the default one. */
  let tapped: Id | undefined

  let stopListening = () => {}
  function choose() {
    if (!chosen.value) own = undefined
    stopListening = events.on('addressChosen', (id) => {
      own = undefined
      tapped = id
      take()
    })
    open(pages.addresses)
  }

  onShow(() => stopListening())
  whenStale('addresses', () => isNeeded() && load(), { everyShow: true })
  function take() {
    const known = addresses.value ?? []
    const find = (wanted?: Id) => known.find(({ id }) => isSameId(id, wanted))
    const usual = known.find(({ isDefault }) => isDefault) ?? find(chosen.value?.id)
    chosen.value = own ? find(own) : (find(tapped) ?? usual)
  }
  watch(addresses, take)

  return {
    chosen,
    /** Leads to the address book. */
    choose,
    /** The question for all of them. Asked again, it tells what the way costs by now. */
    book,
    addresses: computed(() => addresses.value ?? []),
    /** Until it is known whether there is an address, nobody should be asked for one. A refusal counts as none. */
    isKnown: computed(() => !isNeeded() || Boolean(addresses.value) || isRefused(missing.value)),
  }
}
