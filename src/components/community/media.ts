import type { Medium } from '@/api/content'

export const isVideo = (medium?: Medium) => medium?.type === 2

/** What stands for the medium on a page: a video shows its first frame. */
export const stillOf = (medium: Medium) =>
  isVideo(medium) ? `${medium.url}?x-oss-process=video/snapshot,t_0,f_jpg` : medium.url
