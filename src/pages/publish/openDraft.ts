/*
 * Opens a draft in the editor of its kind, together with its park, after setting the stored flag
 * that tells the editor about it.
 */
import type { Draft } from '@/api/writing'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { open } from '@/platform/navigation'

declare module '@/common/storage' {
  interface StoredValues {
    /** The editor is opened with a draft. */
    fromCaogao: boolean
  }
}

export function openDraft({ id, kind, parkId, parkName }: Draft) {
  storage.set('fromCaogao', true)
  open(pages.postEditor(kind, { id, park: { id: parkId, name: parkName } }))
}
