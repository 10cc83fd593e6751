import type { Ref } from 'vue'
import { storage } from '@/common/storage'
import { postAppPatById, type PostRow } from './api'

/** For the list that opened a post: takes out its row if the post was deleted on its own page. */
export function dropDeletedPost(rows: PostRow[]) {
  const deleted = storage.take('deletShare')
  const row = rows.findIndex((_, position) => String(position) === deleted)
  if (row >= 0) rows.splice(row, 1)
}

/** Puts the post just published on top. Where it can't be loaded, the next call tries again. */
export async function showPublishedPost(rows: Ref<PostRow[]>) {
  const id = storage.get('backPostId')
  if (!id) return
  const post = await postAppPatById(id)
  rows.value = [post, ...rows.value.filter((row) => row.id !== post.id)]
  storage.remove('backPostId')
}
