import { toast } from '@/platform/dialogs'

const deeds = { like: '撒狗粮', comment: '评论', publication: '发布' }

export type ToldDeed = keyof typeof deeds

/** Tells of the growth value that a deed has earned. What was written went out even where it earned nothing. */
export function tellGrowth(deed: ToldDeed, score: number) {
  const text = score || deed === 'like' ? `${deeds[deed]}+${score}成长值` : '发布成功'
  toast(text, { icon: 'success', duration: 2000 })
}

/** The same of what everybody can read from now on. */
export const tellPublished = (score: number) =>
  toast(score ? `发布成功\n${deeds.publication}+${score}成长值` : '发布成功', { icon: 'success', duration: 2000 })
