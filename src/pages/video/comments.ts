import type { ThreadSettings } from '@/components/comments/thread'

export const videoComments: ThreadSettings = {
  replies: 'inline',
  replyWord: '回复',
  menuAnswers: true,
  menuPrefix: '回复@',
}
