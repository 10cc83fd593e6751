import { type UploadKind, ajax } from '@/common/ajax'
import type { Progress } from '@/platform/network'

/** Stores a picture or a video; answers with its address in a list. */
export const upload = (file: string, kind: UploadKind = 3, progress?: Progress) =>
  ajax.upload('/user/upImg', file, kind, progress)

/** Deletes files that the person has uploaded, by their names. */
export const deleteUploads = (names: string[]) => ajax.post('/user/deleteImg', names)
