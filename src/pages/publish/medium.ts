import { computed, watch } from 'vue'
import { useUploads } from '@/components/upload/uploads'

/** A cover, a display picture or the video of an item: one file, sent when chosen. */
export function useMedium(medium: 'picture' | 'video') {
  const uploads = useUploads({ max: Infinity, perPick: 1, atOnce: true, tidy: true, video: 'beside' })
  const { files } = uploads
  const newest = computed(() => files.value.at(-1))

  /** The old file goes only when the service holds the new one. */
  watch(
    () => newest.value?.state,
    (state) => {
      if (state === 'stored') for (const old of files.value.slice(0, -1)) uploads.remove(old)
    },
  )

  return {
    ...uploads,
    medium,
    newest,
    address: computed(() => newest.value?.stored ?? ''),
    choose: medium === 'video' ? uploads.chooseVideo : uploads.choosePictures,
    show: (address: string) =>
      medium === 'video' ? uploads.load([], address) : uploads.load(address ? [address] : []),
  }
}

export type EditedMedium = ReturnType<typeof useMedium>
