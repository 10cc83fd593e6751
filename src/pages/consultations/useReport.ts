import { ref, watch } from 'vue'
import { type Addition, getReport, saveAddition, whetherWritten } from '@/api/medicalReports'
import { noteStale } from '@/api/memory'
import type { Id } from '@/common/id'
import { useUnsaved } from '@/common/leaving'
import { useRecord } from '@/common/record'
import { useSubmit } from '@/common/submit'
import { useUploads } from '@/components/upload/uploads'
import { back, onShow } from '@/platform/navigation'

/** A medical report, and the part of it that can be written here. */
export function useReport(id: Id, part: Addition['part']) {
  const record = useRecord(() => getReport(id))
  const report = record.data
  const text = ref('')
  const photos = useUploads({ atOnce: true })
  /** Writing begins with what stands there. What comes later changes nothing of it. */
  let hasBegun = false
  const { leave, settle } = useUnsaved(() => [text.value, photos.shown.value])

  watch(report, (known) => {
    if (hasBegun) return
    text.value = known![part] ?? ''
    photos.load(known!.pictures[part])
    hasBegun = true
    settle()
  })
  onShow(record.load)

  const save = useSubmit(async ({ send, leave }) => {
    // Whatever is saved takes the place of what stood there: nobody replaces what he hasn't read.
    if (!hasBegun || !(await photos.send())) return
    const untouched = !text.value && report.value![part] === null
    const addition = { id, part, text: untouched ? null : text.value, pictures: photos.pictures.value }
    await send<unknown>(() => saveAddition(addition), { isDone: () => whetherWritten(addition) })
    settle()
    noteStale('medicalReports')
    await leave(back)
  })

  return { record, report, text, photos, save, leave }
}
