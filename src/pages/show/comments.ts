/*
 * Settings for the two kinds of comment threads: replies unfold inline under posts and open in a
 * sheet under items.
 */
import type { ThreadSettings } from '@/components/comments/thread'

export const postComments: ThreadSettings = {
  replies: 'inline',
  badge: '作者',
  hasReactions: true,
  awards: ['like', 'comment'],
  refusalShownFor: 1000,
}

export const itemComments: ThreadSettings = {
  replies: 'sheet',
  badge: '楼主',
  maxLength: 200,
  hasReactions: true,
  awards: ['like'],
  keepsTarget: true,
}
