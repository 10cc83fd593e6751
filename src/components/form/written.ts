import { computed, type Ref, watch } from 'vue'
import { keysOf } from '@/common/keysOf'
import { useRecord } from '@/common/record'
import { answered, type Reply } from '@/common/reply'
import { explain } from '@/platform/dialogs'

/** What is uploaded for a form, as `useUploads` gives it. */
interface Files {
  /** What the person sees of them. */
  shown: Readonly<Ref<unknown>>
  /** Tells whether the service holds them. */
  send(): Promise<boolean>
  /** What names them is on its way. */
  keep(record: Reply<unknown>): unknown
  discard(): void
}

export interface Written<Fields extends object, Known extends object> {
  /** What can be written or chosen on it, as it is at first. */
  fields: Fields
  /**
   * Asks for the thing to change; gives nothing as long as there is none. It may tell more than stands on the form:
   * `record.data` has that.
   */
  load?: () => Reply<Known> | undefined
  /** The page before has handed it over: it can be written on at once, and what `load` tells comes in meanwhile. */
  handed?: boolean
  /** What is stored can't be changed any more: it takes the place of whatever is written here, and he is told. */
  lasts?: boolean
  /** What follows when it has come, as the pictures that it has. */
  begin?: (known: Known) => unknown
  /** They are sent before the form is, and belong to what it saves. */
  uploads?: Files[]
}

const describe = (value: unknown) => JSON.stringify(value)
const copyOf = <Value>(value: Value): Value => (value === undefined ? value : JSON.parse(describe(value)))

/** What stands on a form, beside what is stored: whatever others change comes in wherever nobody has written. */
export function useWritten<Fields extends object, Known extends object>({
  fields,
  load,
  handed = false,
  lasts = false,
  begin,
  uploads = [],
}: Written<Fields, Known>) {
  type Name = keyof Fields & string
  const names = () => keysOf<Name>(fields)

  const describeFiles = () => describe(uploads.map(({ shown }) => shown.value))
  const contents = () => ({ fields: copyOf(fields), files: describeFiles() })
  /** What needs no saving: as it was loaded, or saved last. */
  let stored = contents()

  const isTouched = (name: Name) => describe(fields[name]) !== describe(stored.fields[name])
  const hasOtherFiles = () => describeFiles() !== stored.files

  let loaded: Known | undefined
  const record = useRecord<Known | undefined>(() => load?.() ?? answered(loaded))

  watch(
    record.data,
    (known, before) => {
      loaded = known
      if (!known) return
      const files = describeFiles()
      const keepsFiles = before && hasOtherFiles()
      let hasReplaced = false
      for (const name of names().filter((name) => name in known)) {
        const value = (known as unknown as Fields)[name]
        if ((lasts || !isTouched(name)) && describe(value) !== describe(fields[name])) {
          hasReplaced ||= isTouched(name)
          fields[name] = copyOf(value)
        }
        stored.fields[name] = copyOf(value)
      }
      if (!before || lasts) begin?.(known)
      if (!keepsFiles || describeFiles() !== files) stored.files = describeFiles()
      if (hasReplaced) explain({ content: '已经在另一台手机上提交过了，现在显示的是那时提交的内容' })
    },
    { flush: 'sync' },
  )

  return {
    record,
    isThere: computed(() => !load || handed || record.data.value !== undefined),
    isEdited: () => names().some(isTouched) || hasOtherFiles(),
    /** What stands there now. */
    contents,
    /** The fields that he has touched. */
    changes() {
      const touched = names().filter(isTouched)
      return Object.fromEntries(touched.map((name) => [name, fields[name]])) as Partial<Fields>
    },
    /** This is saved: what stands there now, or what has gone out before he wrote on. */
    settle(saved: Partial<typeof stored> = {}) {
      record.change(() => {})
      stored = { ...contents(), ...saved }
    },
  }
}
