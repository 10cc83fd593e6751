import type { ThreadSettings } from '@/components/comments/thread'

export const postComments: ThreadSettings = {
  replies: 'inline',
  badge: '作者',
  refusalTime: 1000,
  awards: ['like', 'comment'],
}

export const itemComments: ThreadSettings = {
  replies: 'sheet',
  badge: '楼主',
  maxLength: 200,
  refusalTime: 2000,
  awards: ['like'],
  keepsTarget: true,
}
