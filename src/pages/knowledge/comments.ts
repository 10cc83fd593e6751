/*
 * Sets how comment threads behave in three places. All of them put replies in a sheet; entries
 * alone name awards, and advice alone limits how long a refusal shows.
 */
import type { ThreadSettings } from '@/components/comments/thread'

export const entryComments: ThreadSettings = {
  replies: 'sheet',
  hasReactions: true,
  badge: '作者',
  sheetBadge: '楼主',
  awards: ['like', 'comment'],
  keepsTotal: true,
  actionsBelow: true,
}

export const articleComments: ThreadSettings = {
  replies: 'sheet',
  hasReactions: true,
  badge: '楼主',
  keepsTotal: true,
}

export const adviceComments: ThreadSettings = {
  replies: 'sheet',
  menuAnswers: true,
  inWebBuild: true,
  refusalShownFor: 1000,
}
