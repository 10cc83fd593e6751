import type { ThreadSettings } from '@/components/comments/thread'

export const videoComments: ThreadSettings = {
  replies: 'inline',
  replyWord: '回复',
  refusalTime: 1000,
  menuAnswers: true,
  menuPrefix: '回复@',
  keepsRefused: true,
}
