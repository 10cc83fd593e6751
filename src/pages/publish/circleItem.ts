import type { SectionSet, WrittenItem } from '@/api/writing'

/** What people write for the circles, by the number that the editor's links carry. */
export const itemKinds = {
  0: { typeId: 1, title: '发布帖子' },
  2: { typeId: 3, title: '种草分享' },
  3: { typeId: 4, title: '宠物图鉴' },
} as const

export type ItemKind = keyof typeof itemKinds
export const parkPost = 0
export const seedingPost = 2
export const atlasEntry = 3

/** A text with its markup, and what is left without it. */
export interface RichText {
  html: string
  text: string
}

export interface CircleItem {
  id: number | null
  title: string
  impression: string
  labels: string[]
  parkId: number
  parkName: string
  category: number
  petId: number
  petSonId: number | string
  isBoutique: boolean
  body: RichText
  /** The pictures in the body, in their order; the first nine stand for it in lists. */
  pictures: string[]
  /** An atlas entry is written in four parts. */
  sections: RichText[]
}

/** Addresses on the service, "" where there is none. */
export interface ItemMedia {
  display: string
  cover: string
  video: string
}

const blank = (): RichText => ({ html: '', text: '' })

export const newItem = (): CircleItem => ({
  id: null,
  title: '',
  impression: '',
  labels: [],
  parkId: 0,
  parkName: '',
  category: 0,
  petId: 0,
  petSonId: '',
  isBoutique: false,
  body: blank(),
  pictures: [],
  sections: [blank(), blank(), blank(), blank()],
})

export const sectionSet = (type: SectionSet['type'], [one = '', two = '', three = '', four = '']: string[]) => ({
  type,
  oneContent: one,
  twoContent: two,
  threeContent: three,
  fourContent: four,
})

export const sectionTexts = (set?: SectionSet) =>
  set ? [set.oneContent, set.twoContent, set.threeContent, set.fourContent] : ['', '', '', '']

export function toWire(kind: ItemKind, item: CircleItem, { display, cover, video }: ItemMedia): WrittenItem {
  const isAtlas = kind === atlasEntry
  const pictures = isAtlas ? [display].filter(Boolean) : item.pictures.slice(0, 9)
  return {
    id: item.id,
    circleTypeId: itemKinds[kind].typeId,
    titelName: item.title,
    value: item.impression,
    content: isAtlas ? '' : item.body.html,
    contentGuide: isAtlas ? item.sections[0].text : item.body.text,
    contentList: isAtlas
      ? [
          sectionSet(
            1,
            item.sections.map(({ html }) => html),
          ),
        ]
      : [],
    images: [...pictures.map((picture) => ({ type: 1, picture })), ...(video ? [{ type: 2, picture: video }] : [])],
    coverPhoto: cover,
    labels: item.labels,
    type: item.category,
    essence: Number(item.isBoutique),
    petId: item.petId,
    petSonId: item.petSonId,
    sonId: item.parkId,
  }
}

export function fromWire(kind: ItemKind, written: WrittenItem): { item: CircleItem; media: ItemMedia } {
  const isAtlas = kind === atlasEntry
  const images = written.images ?? []
  const pictures = images.filter(({ type }) => type === 1).map(({ picture }) => picture)
  const texts = sectionTexts(written.contentList?.find(({ type }) => type === 1))
  return {
    item: {
      id: written.id,
      title: written.titelName,
      impression: written.value,
      labels: written.labels ?? [],
      parkId: written.sonId ?? 0,
      parkName: written.sonName ?? '',
      category: written.type,
      petId: written.petId ?? 0,
      petSonId: written.petSonId ?? '',
      isBoutique: Boolean(written.essence),
      body: { html: written.content, text: written.contentGuide },
      pictures: isAtlas ? [] : pictures,
      sections: texts.map((html, index) => ({ html, text: index ? '' : written.contentGuide })),
    },
    media: {
      display: isAtlas ? (pictures[0] ?? '') : '',
      cover: written.coverPhoto,
      video: images.findLast(({ type }) => type === 2)?.picture ?? '',
    },
  }
}

export const countLetters = (text: string) => text.replaceAll('\n', '').length
const isEmpty = (text: string) => !text.replaceAll(' ', '')

/** What keeps an item from being saved as a draft. */
export function draftProblem(kind: ItemKind, item: CircleItem) {
  if (isEmpty(item.title)) return '请输入标题'
  if (kind === seedingPost && !item.category) return '请选择分类'
  if (kind === atlasEntry && !item.petId) return '请选择品种'
}

/** What keeps it from being published, or an atlas entry from its next step. */
export function publishProblem(kind: ItemKind, item: CircleItem, media: ItemMedia) {
  if (kind === atlasEntry) {
    if (!media.display) return '展示图不能为空'
    if (!media.cover) return '请添加封面'
    if (!item.petId) return '请选择品种'
    if (isEmpty(item.title)) return '请输入标题'
    if (isEmpty(item.impression)) return '请输入品种印象'
    // Measured with their markup.
    const fits = item.sections.every(({ html }) => html.length >= 50 && html.length <= 2000)
    return fits ? undefined : '每个分类内容字数须在50-2000字内'
  }
  if (isEmpty(item.title)) return '请输入标题'
  const length = countLetters(item.body.text)
  if (kind === seedingPost) {
    if (length < 200 || length > 2000) return '正文内容字数限制200-2000字'
    return item.category ? undefined : '请选择分类'
  }
  if (!length) return '正文不能为空'
  if (length > 2000) return '正文支持2000字以内'
}
