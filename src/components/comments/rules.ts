import type { Comment, TopComment } from '@/api/comments'

export const repliesPerPage = 5

/** The page of replies that goes on where the shown ones end. */
export const nextReplyPage = (shown: number) => Math.floor(shown / repliesPerPage) + 1

/** The control that shows more replies in place, or nothing where all are shown. */
export function expandLabel({ sonTotal, sonList }: Pick<TopComment, 'sonTotal' | 'sonList'>, word = '评论') {
  if (sonTotal <= 2 || sonList.length >= sonTotal) return ''
  return sonList.length < 4 ? `展开${sonTotal}条${word}` : '展开更多'
}

const highestReward = 50

/** What the reward field keeps of its text; nothing is no reward. */
export function rewardAmount(text: string) {
  const cans = Number(text.replace(/\D/g, ''))
  return cans ? String(Math.min(cans, highestReward)) : ''
}

/** What the sheet of actions says of its comment. */
export function menuTitle({ userMessage, content, images }: Pick<Comment, 'userMessage' | 'content' | 'images'>) {
  return `${userMessage.name} ：${content}${images || !content ? '[图片]' : ''}`
}
