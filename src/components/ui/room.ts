import { nextTick, onBeforeUnmount, onMounted, ref, type ShallowRef, watch } from 'vue'
import { storage } from '@/common/storage'

declare module '@/common/storage' {
  interface StoredValues {
    /** How high the late parts of pages were when they last came, in rpx. */
    partHeights: Record<string, number>
  }
}

/** Nobody's finger misses what moves by so many px. */
const unnoticed = 8

/**
 * The room of a part that comes later than what lies below it, in rpx: the window may yet change its width. It is there from
 * the start: as much as the part took the last time, or the `usual`. What is left of it goes once nobody sees it, and a higher
 * part comes in above what is in view.
 */
export function useRoom(
  part: Readonly<ShallowRef<HTMLElement | null>>,
  {
    name,
    usual,
    hasCome,
  }: {
    name: string
    usual: number
    /** Nothing as long as it is on its way; null where that was lost, which tells nothing of the next time. */
    hasCome: () => boolean | null | undefined
  },
) {
  const room = ref(storage.get('partHeights')?.[name] ?? usual)
  const isSeen = ref(true)

  const observer = new IntersectionObserver((steps) => (isSeen.value = steps.at(-1)!.isIntersecting))
  onMounted(() => observer.observe(part.value!))
  onBeforeUnmount(() => observer.disconnect())

  watch([hasCome, isSeen], async ([comes, seen], [came]) => {
    if (comes === undefined) return
    const area = part.value!.closest('.overflow-y-auto')!
    // A page that lies under another may have no size at all.
    const inRpx = (px: number) => px && (px * 750) / area.clientWidth
    const { bottom, height } = part.value!.getBoundingClientRect()
    // No room is left over while nothing below could be tapped.
    const isHeld = seen && part.value!.matches(':has(~ button, ~ * button)')
    room.value = isHeld ? inRpx(height) : 0
    await nextTick()
    if (!part.value) return
    const grown = part.value.getBoundingClientRect().bottom - bottom
    if (Math.abs(grown) > unnoticed && (seen || bottom <= area.getBoundingClientRect().top)) area.scrollTop += grown
    const taken = part.value.firstElementChild!.clientHeight
    if (comes !== came && comes === taken > 0)
      storage.set('partHeights', { ...storage.get('partHeights'), [name]: inRpx(taken) })
  })

  return room
}
