import type { Comment, TopComment } from '@/api/comments'

export const repliesPerPage = 5

/** The page of replies that goes on where the shown ones end. */
export const nextReplyPage = (shown: number) => Math.floor(shown / repliesPerPage) + 1

/** The control that shows more replies in place, or nothing where all are shown. */
export function expandLabel({ replyTotal, replies }: Pick<TopComment, 'replyTotal' | 'replies'>, overVideo = false) {
  if (replyTotal <= 2 || replies.length >= replyTotal) return ''
  return replies.length < repliesPerPage ? `展开${replyTotal}条${overVideo ? '回复' : '评论'}` : '展开更多'
}

/** What the sheet of actions says of its comment. */
export function menuTitle({ author, text, picture }: Pick<Comment, 'author' | 'text' | 'picture'>, overVideo = false) {
  const said = `${text}${picture || !text ? '[图片]' : ''}`
  return overVideo ? `回复@${author.name}：${said}` : `${author.name} ：${said}`
}

/** What whoever is on another page by then is told that it is about. */
export const nameOfComment = (words: string) => `评论“${[...words].slice(0, 12).join('') || '图片'}”`
