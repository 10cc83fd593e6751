import { computed, watch } from 'vue'
import { useUploads } from '@/components/upload/uploads'

/** A cover, a display picture or the video of an item: one file, sent when chosen. */
export function useMedium(medium: 'picture' | 'video') {
  const uploads = useUploads({ max: Infinity, perPick: 1, atOnce: true, tidy: true, video: 'beside' })
  const { files, media } = uploads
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
    /** Of the file that counts, "" for none. */
    address: computed({
      get: () => media.value.at(-1)?.url ?? '',
      set: (url) => (media.value = url ? [{ kind: medium, url }] : []),
    }),
    choose: medium === 'video' ? uploads.chooseVideo : uploads.choosePictures,
  }
}

export type EditedMedium = ReturnType<typeof useMedium>
