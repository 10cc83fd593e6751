import { computed, inject, type InjectionKey, provide } from 'vue'

/**
 * The pictures that are on their way into the texts of a page. They count among the uploads of its form, so that it goes out
 * with all of them.
 */
function createTextPictures() {
  const underWay = new Set<Promise<unknown>>()
  return {
    /** This ends when they stand in the text. */
    async wait(work: Promise<unknown>) {
      underWay.add(work)
      await work
      underWay.delete(work)
    },
    shown: computed(() => []),
    async send() {
      while (underWay.size) await Promise.all(underWay)
      return true
    },
    keep() {},
    discard() {},
  }
}

const key: InjectionKey<ReturnType<typeof createTextPictures>> = Symbol('pictures of a text')

export function useTextPictures() {
  const pictures = createTextPictures()
  provide(key, pictures)
  return pictures
}

/** For the editor of a text. */
export const useWaitingPictures = () => inject(key, createTextPictures, true)
