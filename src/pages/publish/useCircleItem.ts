import { reactive, ref } from 'vue'
import type { Step } from '@/common/oneAtATime'
import { useRecord } from '@/common/record'
import { told } from '@/common/told'
import { toast } from '@/platform/dialogs'
import { saveItem, getDraft, itemStatus } from '@/api/writing'
import { draftProblem, fromWire, type ItemKind, itemKinds, newItem, publishProblem, toWire } from './circleItem'
import { useMedium } from './medium'

/**
 * The item being written and what the service holds of it. Every way out of the editor, and everything that it sends,
 * is decided from here.
 */
export function useCircleItem(kind: ItemKind, id: string | undefined) {
  const item = reactive(newItem())
  const media = { display: useMedium('picture'), cover: useMedium('picture'), video: useMedium('video') }
  const addresses = () => ({
    display: media.display.address.value,
    cover: media.cover.address.value,
    video: media.video.address.value,
  })
  /** The id comes from the service with the first save. */
  const describe = () =>
    JSON.stringify([{ ...item, id: 0 }, Object.values(media).map(({ newest }) => newest.value?.address)])

  const loaded = ref(!id)
  let saved = describe()
  const record = useRecord(() => getDraft(id!, itemKinds[kind].typeId))

  async function load() {
    if (!(await record.load())) return false
    const known = fromWire(kind, record.data.value!.date)
    Object.assign(item, known.item)
    for (const name of ['display', 'cover', 'video'] as const) media[name].show(known.media[name])
    saved = describe()
    loaded.value = true
    return true
  }
  if (id) load()

  async function filesAreStored() {
    for (const medium of Object.values(media)) if (!(await medium.send())) return false
    return true
  }

  /** Gives the service's answer, or nothing where the item isn't complete or its words are refused. */
  async function save(step: Step, purpose: 'draft' | 'next' | 'publish') {
    if (!(await filesAreStored())) return
    const problem = purpose === 'draft' ? draftProblem(kind, item) : publishProblem(kind, item, addresses())
    if (problem) return void toast(problem)
    const sent = describe()
    const status = itemStatus[purpose === 'publish' ? 'published' : 'draft']
    const saving = told(saveItem(toWire(kind, item, addresses()), status))
    const accepted = saving.outcome.then(async ({ accepted }) => accepted && (await saving).code !== 201)
    for (const medium of Object.values(media)) medium.keep(accepted)
    const reply = await step(saving)
    if (reply.code === 201) return void toast(reply.message ?? '')
    // Whatever was written meanwhile isn't saved yet.
    saved = sent
    item.id = reply.id
    return reply
  }

  return {
    item,
    media,
    loaded,
    record: { missing: record.missing, load },
    save,
    isEdited: () => loaded.value && describe() !== saved,
  }
}
