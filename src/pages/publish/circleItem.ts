import type { CircleItem, WritingKind } from '@/api/writing'

/** What people write for the circles, as the editor names it. */
export const writings: Record<WritingKind, string> = {
  parkPost: '发布帖子',
  news: '宠界动态',
  seeding: '种草分享',
  atlas: '宠物图鉴',
}

/** So many letters has the text of a seeding post at least. */
export const seedingLength = 200

export const countLetters = (text: string) => text.replaceAll('\n', '').length
const isEmpty = (text: string) => !text.trim()

/** What keeps an item from being saved as a draft. */
export function draftProblem(kind: WritingKind, item: CircleItem) {
  if (isEmpty(item.title)) return '请输入标题'
  if (kind === 'seeding' && !item.category) return '请选择分类'
  if (kind === 'atlas' && !item.petClass) return '请选择品种'
}

/** What keeps it from being published, or an atlas entry from its next step. */
export function publishProblem(kind: WritingKind, item: CircleItem) {
  if (kind === 'atlas') {
    if (!item.display) return '展示图不能为空'
    if (!item.cover) return '请添加封面'
    if (!item.petClass) return '请选择品种'
    if (isEmpty(item.title)) return '请输入标题'
    if (isEmpty(item.impression)) return '请输入品种印象'
    // Measured with their markup.
    const fits = item.sections.every(({ html }) => html.length >= 50 && html.length <= 2000)
    return fits ? undefined : '每个分类内容字数须在50-2000字内'
  }
  if (isEmpty(item.title)) return '请输入标题'
  const length = countLetters(item.body.text)
  if (kind === 'seeding') {
    if (length < seedingLength || length > 2000) return '正文内容字数限制200-2000字'
    return item.category ? undefined : '请选择分类'
  }
  if (!length) return '正文不能为空'
  if (length > 2000) return '正文支持2000字以内'
}
