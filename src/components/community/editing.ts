/*
 * Decides what the post editor begins with, an unpublished draft or the published post. useEditing
 * looks for a draft, asks which one to take if there is one, and leaves the draft's way to
 * openDraft, which sets a flag in storage before it navigates.
 */
import { draftOf } from '@/api/knownDrafts'
import { type Draft, findDraft } from '@/api/writing'
import type { Id } from '@/common/id'
import { storage } from '@/common/storage'
import { useSubmit } from '@/common/submit'
import { pages } from '@/components/pages'
import { chooseAction } from '@/platform/dialogs'
import { open } from '@/platform/navigation'
import type { ItemKind } from '@/rules/itemKinds'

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

/** "编辑" of what is published goes on with its draft, or begins with what is published. */
export const useEditing = () =>
  useSubmit(
    async ({ read }, kind: ItemKind, published: { id: Id; park?: { id: number; name: string } }) => {
      const known = draftOf(published.id)
      const draft = known && (await read(() => findDraft(known.id)))
      const ways = ['接着写草稿', '从已发布的内容开始']
      // Without a draft nobody is asked and 1 leads straight to the published content. A result
      // other than 0 or 1 opens nothing.
      const choice = draft ? await chooseAction(ways, '它有一篇还没发布的草稿') : 1
      if (draft && choice === 0) openDraft(draft)
      if (choice === 1) open(pages.postEditor(kind, published))
    },
    { signedIn: true },
  )
