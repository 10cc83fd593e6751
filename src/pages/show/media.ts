import type { Content } from '@/components/comments/api'
import { open } from '@/platform/navigation'
import type { Medium } from './api'

export const isVideo = (medium?: Medium) => medium?.type === 2

/** What stands for the medium on a page: a video shows its first frame. */
export const stillOf = (medium: Medium) =>
  isVideo(medium) ? `${medium.url}?x-oss-process=video/snapshot,t_0,f_jpg` : medium.url

/** `comments`: its comments slide up as well. */
export function openVideo(src: string, { kind, id }: Content, comments?: boolean) {
  const commenType = comments === undefined ? undefined : comments ? 2 : 1
  open('/pages/css3/index', { src, id, version: kind, commenType })
}
