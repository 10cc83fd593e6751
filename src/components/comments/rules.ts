import type { Comment, TopComment } from '@/api/comments'

export const repliesPerPage = 5

/** The page of replies that goes on where the shown ones end. */
export const nextReplyPage = (shown: number) => Math.floor(shown / repliesPerPage) + 1

/** The control that shows more replies in place, or nothing where all are shown. */
export function expandLabel({ replyTotal, replies }: Pick<TopComment, 'replyTotal' | 'replies'>, word = '评论') {
  if (replyTotal <= 2 || replies.length >= replyTotal) return ''
  return replies.length < 4 ? `展开${replyTotal}条${word}` : '展开更多'
}

const highestReward = 50

/** What the reward field keeps of its text; nothing is no reward. */
export function rewardAmount(text: string) {
  const cans = Number(text.replace(/\D/g, ''))
  return cans ? String(Math.min(cans, highestReward)) : ''
}

/** What the sheet of actions says of its comment. */
export function menuTitle({ author, text, picture }: Pick<Comment, 'author' | 'text' | 'picture'>) {
  return `${author.name} ：${text}${picture || !text ? '[图片]' : ''}`
}
