/*
 * Sets up the comment thread for its place over a video.
 */
import type { ThreadSettings } from '@/components/comments/thread'

export const videoComments: ThreadSettings = {
  replies: 'inline',
  overVideo: true,
  menuAnswers: true,
  refusalShownFor: 1000,
}
