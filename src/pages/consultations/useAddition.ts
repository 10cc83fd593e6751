/*
 * Loads one part of a report into a form, takes pictures along with the text, and saves what has
 * changed. The page gets the form, the fields and the photos together.
 */
import { reactive } from 'vue'
import { getReport, type ReportAddition, saveAddition, whetherWritten } from '@/api/medicalReports'
import { noteStale } from '@/api/memory'
import type { Id } from '@/common/id'
import { readAs } from '@/common/reply'
import { useForm } from '@/components/form/useForm'
import { useUploads } from '@/components/upload/uploads'
import { back } from '@/platform/navigation'

/** What the doctor or the owner writes on a medical report. */
export function useAddition(id: Id, part: ReportAddition) {
  const photos = useUploads({ atOnce: true })
  // Vue's reactive keeps the link to the ref of pictures, so the fields follow the uploads by
  // themselves.
  const addition = reactive({ text: '', pictures: photos.pictures })

  const form = useForm({
    fields: addition,
    load: () =>
      readAs(getReport(id), (report) => ({ report, text: report[part] ?? '', pictures: report.pictures[part] })),
    uploads: [photos],
    // Where send throws, neither the note of staleness nor the way back is reached.
    async save({ send, leave }, changes) {
      await send<unknown>(() => saveAddition(id, part, changes), {
        thing: 'medicalReports',
        isDone: () => whetherWritten(id, part, changes),
      })
      noteStale('medicalReports')
      await leave(back)
    },
  })

  return { form, addition, photos }
}
