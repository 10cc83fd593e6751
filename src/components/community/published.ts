import type { Ref } from 'vue'
import { storage } from '@/common/storage'
import { getPostRow, type PostRow } from '@/api/posts'

/** Puts the post just published on top. Where it can't be loaded, the next call tries again. */
export async function showPublishedPost(rows: Ref<PostRow[]>) {
  const id = storage.get('backPostId')
  if (!id) return
  const post = await getPostRow(id)
  rows.value = [post, ...rows.value.filter((row) => row.id !== post.id)]
  storage.remove('backPostId')
}
