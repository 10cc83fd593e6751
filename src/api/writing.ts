import { ajax } from '@/common/ajax'
import { allPages } from '@/common/allPages'
import { type Id, isSameId } from '@/common/id'
import { oneLine, plainText } from '@/common/plainText'
import {
  codeOf,
  isYes,
  type ListPage,
  listOrNone,
  numberOf,
  pageOf,
  recordOf,
  Refused,
  textOf,
  withDefaults,
} from '@/common/read'
import { answered, askOn, ifGone, readAs, type Reply } from '@/common/reply'
import { userId } from '@/common/session'
import { like, newIn, type Trace } from '@/common/traces'
import { type ItemKind, itemKindNumber, readItemKind } from '@/rules/itemKinds'
import { findDeletedItem, findDeletedPost, getItemsOf, getPostsOf, getQuestionsOf } from './collections'
import { deleteItem, itemContent } from './items'
import { findDeleted, notePublished } from './memory'
import { readPerson } from './people'
import { getPost, type PublishedPost, publishPost, type WrittenPost } from './posts'

/** 1 the article, 2 the feeding guide, 3 how to identify the breed. */
export interface SectionSet {
  type: 1 | 2 | 3
  oneContent: string
  twoContent: string
  threeContent: string
  fourContent: string
}

/** A circle item as the editor sends it and gets it back. What readers get has other names. */
export interface WireWrittenItem {
  id: number | null
  /** 1 park post, 3 seeding post, 4 atlas entry. */
  circleTypeId: number
  titelName: string
  /** How the breed strikes people, in a few words. */
  value: string
  content: string
  /** The text without its markup. */
  contentGuide: string
  contentList: SectionSet[]
  images: { type: number; picture: string }[]
  coverPhoto: string
  labels: string[]
  /** The category of a seeding post, 1 to 6. */
  type: number
  /** 1: recommended by an experienced person. */
  essence: number
  /** The class of an atlas entry, 1 to 10, and its sub-class; a dog's size and use as "3,6". Missing where there is none. */
  petId?: number
  petSonId?: Id
  /** The park of a park post, 0 for none. */
  sonId?: number
  sonName?: string
}

/** What people write for the circles with the editor. News is only changed there, by its editors. */
export type WritingKind = Extract<ItemKind, 'parkPost' | 'news' | 'seeding' | 'atlas'>

/** A text with its markup, what is left without it, and the pictures that stand in it. */
export interface RichText {
  html: string
  text: string
  pictures: string[]
}

export interface CircleItem {
  title: string
  /** How the breed strikes people, in a few words. */
  impression: string
  labels: string[]
  /** 0: none. */
  parkId: number
  parkName: string
  /** Of a seeding post, from 1; 0 while none is chosen. */
  category: number
  /** The class of an atlas entry, from 1, with its sub-classes: a dog has a size and perhaps a use. */
  petClass: number
  petKinds: number[]
  /** Recommended by an experienced person. */
  isBoutique: boolean
  /** Its first nine pictures stand for it in lists. */
  body: RichText
  /** An atlas entry is written in four parts. */
  sections: RichText[]
  /** The picture of an atlas entry's breed. Like the next two an address, "" where there is none. */
  display: string
  cover: string
  video: string
}

const blank = (): RichText => ({ html: '', text: '', pictures: [] })

export const newItem = (): CircleItem => ({
  title: '',
  impression: '',
  labels: [],
  parkId: 0,
  parkName: '',
  category: 0,
  petClass: 0,
  petKinds: [],
  isBoutique: false,
  body: blank(),
  sections: [blank(), blank(), blank(), blank()],
  display: '',
  cover: '',
  video: '',
})

const writeSections = (
  type: SectionSet['type'],
  [one = '', two = '', three = '', four = '']: string[],
): SectionSet => ({
  type,
  oneContent: one,
  twoContent: two,
  threeContent: three,
  fourContent: four,
})

function readSections(sets: SectionSet[] | null, type: SectionSet['type']) {
  const set = listOrNone(sets).find((each) => codeOf(each.type) === type)
  return [set?.oneContent, set?.twoContent, set?.threeContent, set?.fourContent].map((html) => textOf(html))
}

/** A draft is kept whole; the next step of an atlas entry, and its readers, get what belongs to its kind. */
export type Purpose = 'draft' | 'next' | 'publish'

export function writeItem(kind: WritingKind, item: CircleItem, purpose: Purpose): Omit<WireWrittenItem, 'id'> {
  const isAtlas = kind === 'atlas'
  const isSeeding = kind === 'seeding'
  const isDraft = purpose === 'draft'
  const { display, cover, video, petKinds } = item
  const pictures = isAtlas ? [display].filter(Boolean) : item.body.pictures.slice(0, 9)
  const sections = item.sections.map(({ html }) => html)
  const [guide = blank()] = isAtlas ? item.sections : [item.body]
  return {
    circleTypeId: itemKindNumber(kind),
    titelName: item.title,
    value: isAtlas ? item.impression : '',
    content: isAtlas ? '' : item.body.html,
    contentGuide: guide.text,
    contentList: isAtlas ? [writeSections(1, sections)] : [],
    images: [...pictures.map((picture) => ({ type: 1, picture })), ...(video ? [{ type: 2, picture: video }] : [])],
    coverPhoto: cover,
    labels: item.labels,
    type: isSeeding ? item.category : 0,
    essence: Number(isSeeding && item.isBoutique),
    ...((isAtlas || isDraft) && {
      petId: item.petClass,
      petSonId: petKinds.length > 1 ? petKinds.join() : (petKinds[0] ?? ''),
    }),
    ...((kind === 'parkPost' || isDraft) && { sonId: item.parkId }),
  }
}

/** Whoever asks for it knows what it is. */
type WireStoredItem = Omit<WireWrittenItem, 'id' | 'circleTypeId'>

/** Some replies leave the park out, or its name. */
type StoredItem = Omit<CircleItem, 'parkId' | 'parkName'> & Partial<CircleItem>

export function readItem(kind: WritingKind, wire: WireStoredItem): StoredItem {
  const isAtlas = kind === 'atlas'
  const written = withDefaults(recordOf(wire), {
    titelName: '',
    value: '',
    content: '',
    contentGuide: '',
    coverPhoto: '',
    type: 0,
    petId: 0,
    petSonId: '',
  })
  const parkId = codeOf(wire.sonId)
  const images = listOrNone(written.images)
  const pictures = images.filter(({ type }) => codeOf(type) === 1).map(({ picture }) => picture)
  return {
    title: written.titelName,
    impression: written.value,
    labels: listOrNone(written.labels),
    ...(parkId !== undefined && { parkId }),
    ...((wire.sonName || parkId === 0) && { parkName: textOf(wire.sonName) }),
    category: written.type,
    petClass: written.petId,
    petKinds: String(written.petSonId).split(',').map(Number).filter(Boolean),
    isBoutique: isYes(written.essence),
    body: { html: written.content, text: written.contentGuide, pictures: isAtlas ? [] : pictures },
    sections: readSections(written.contentList, 1).map((html, index) => ({
      ...blank(),
      html,
      text: index ? '' : written.contentGuide,
    })),
    display: isAtlas ? textOf(pictures[0]) : '',
    cover: written.coverPhoto,
    video: textOf(images.findLast(({ type }) => codeOf(type) === 2)?.picture),
  }
}

const status = { review: 1, published: 2, draft: 4 } as const

/** What a saved item is from now on, and what saving it has brought. */
export interface SavedItem {
  /** Missing where something new was published at once. */
  id?: Id
  /** Only its author knows it so far. */
  isDraft: boolean
  /** Goes with every later step of an atlas entry, whatever it is. Missing where the answer was lost. */
  assistCircleId?: unknown
  growth: number
}

interface WireSavedItem {
  /** 201: the words are not allowed, `message` tells so. */
  code?: number
  message?: string
  /** Told of drafts. */
  id?: Id
  assistCircleId?: unknown
  getScore?: number
}

/** Creates an item without an id, else replaces it. */
export const saveItem = (kind: WritingKind, item: CircleItem, purpose: Purpose, id?: Id) =>
  ajax.post(
    '/appCircle/editAppCircle',
    {
      ...writeItem(kind, item, purpose),
      id: id ?? null,
      status: purpose === 'publish' ? status.published : status.draft,
      sendPrice: 0,
    },
    (saved: WireSavedItem): SavedItem => {
      const { code, message, assistCircleId = null, getScore } = recordOf(saved)
      if (codeOf(code) === 201) throw new Refused(message)
      const isOut = purpose === 'publish'
      const storedId = isOut ? (saved.id ?? id) : recordOf(saved, 'id').id
      if (isOut) notePublished({ kind, id: storedId ?? 0 })
      return { id: storedId, isDraft: !isOut, assistCircleId, growth: numberOf(getScore) }
    },
  )

const askDraft = <Value>(id: Id, kind: WritingKind, read: (wire: WireStoredItem) => Value) =>
  ajax.post('/appCircle/getDraftBox', { id, typeId: itemKindNumber(kind) }, ({ date }: { date: WireStoredItem }) =>
    read(recordOf(date)),
  )

/** For what is refused because it was deleted: that gives nothing. */
const ifDeleted = (isGone: () => Reply<true | undefined>) => ifGone<undefined>(isGone, () => answered(undefined))

/** An item as it can be written on: a draft, or what is published already. */
export const getWrittenItem = (id: Id, kind: WritingKind) => askDraft(id, kind, (wire) => readItem(kind, wire))

/** The same of what is published; nothing where its author has deleted it. */
export const findPublishedItem = (id: Id, kind: WritingKind) =>
  askOn<StoredItem, StoredItem | undefined>(
    getWrittenItem(id, kind),
    answered,
    ifDeleted(() => findDeletedItem(id)),
  )

/** The later steps of an atlas entry. */
export type AtlasStep = 'feeding' | 'identification'

const sectionSets = { feeding: 2, identification: 3 } as const

export const getAtlasTexts = (id: Id, step: AtlasStep) =>
  askDraft(id, 'atlas', ({ contentList }) => readSections(contentList, sectionSets[step]))

interface StepChange {
  entry: { id: string; assistCircleId: unknown }
  step: AtlasStep
  /** Missing where nobody has changed them here: they stay as they are by now. */
  texts?: string[]
  as: 'draft' | 'review'
}

export const saveAtlasTexts = ({ entry, step, texts = [], as }: StepChange) =>
  ajax.post(
    '/appCircle/setZeroHourCircle',
    {
      ...writeSections(sectionSets[step], texts),
      status: status[as],
      circleId: entry.id,
      assistCircleId: entry.assistCircleId,
    },
    (saved: { getScore?: number } | null) => {
      if (as === 'review') notePublished({ kind: 'atlas', id: entry.id })
      return numberOf(saved?.getScore)
    },
  )

/** Gives the growth points that it has earned. */
export function changeAtlasTexts({ entry, step, texts, as }: StepChange) {
  const save = () =>
    texts
      ? saveAtlasTexts({ entry, step, texts, as })
      : askOn(getAtlasTexts(entry.id, step), (newest) => saveAtlasTexts({ entry, step, texts: newest, as }))
  if (as === 'review') return save()
  const isDraft = readAs(
    askOn(isStillDraft(entry.id), answered, () => answered(true)),
    (isLeft) => {
      if (!isLeft) throw new Refused('这篇图鉴已经提交，不能再存成草稿')
    },
  )
  return askOn(isDraft, save)
}

export interface WireDraft {
  id: number
  typeId: number
  sonId: number
  sonName: string
  coverPhoto: string
  titelName: string
  contentGuide: string
  createTime: string
}

export interface Draft {
  id: number
  kind: WritingKind
  title: string
  text: string
  cover: string
  parkId: number
  parkName: string
  time: string
}

function readDraft(wire: WireDraft): Draft {
  const { id, typeId, ...known } = withDefaults(recordOf(wire, 'id', 'typeId'), {
    sonId: 0,
    sonName: '',
    coverPhoto: '',
    titelName: '',
    contentGuide: '',
    createTime: '',
  })
  return {
    id,
    kind: readItemKind(typeId) as WritingKind,
    title: known.titelName,
    text: oneLine(known.contentGuide),
    cover: known.coverPhoto,
    parkId: known.sonId,
    parkName: known.sonName,
    time: known.createTime,
  }
}

/** The newest first. */
export const getDrafts = (pageNo: number) =>
  ajax.post('/appCircle/getDraftBoxList', { pageNo, pageSize: 10 }, pageOf(readDraft))

const allDrafts = () => allPages(getDrafts)

/** Gives nothing where it was published or deleted. */
export const findDraft = (id: Id) => readAs(allDrafts(), (drafts) => drafts.find((draft) => isSameId(draft.id, id)))

const isStillDraft = (id: Id) => readAs(findDraft(id), Boolean)

export interface ItemChange {
  id: Id
  kind: WritingKind
  /** As its author sees it. */
  item: CircleItem
  /** What of it he has changed. */
  changes: Partial<CircleItem>
  purpose: Purpose
  /** Only he knows it so far. */
  isDraft: boolean
  /** The draft whose place it takes. */
  replaced?: Id
  /** Hears what goes out, with what others have changed meanwhile. */
  onSend?: (whole: CircleItem) => void
}

/**
 * Everything else stays as it is by now. Gives nothing where it was deleted on another phone: nobody publishes that anew
 * without a question. What is published stays with its readers: the service keeps a draft of it beside it, under an id of its
 * own.
 */
export function changeItem({ id, kind, item, changes, purpose, isDraft, replaced = id, onSend }: ItemChange) {
  const isGone = () => askOn(isStillDraft(id), (isLeft) => (isLeft ? answered(undefined) : findDeletedItem(id)))
  // An atlas entry may be somebody else's: then it stands in none of his lists.
  const isListed = isDraft || kind !== 'atlas'
  return askOn<StoredItem, SavedItem | undefined>(
    getWrittenItem(id, kind),
    (stored) => {
      const whole = { ...item, ...stored, ...changes }
      onSend?.(whole)
      return saveItem(kind, whole, purpose, replaced)
    },
    isListed ? ifDeleted(isGone) : undefined,
  )
}

/** The same for a Show post, which has no drafts: published anew, a private one would be there for everybody. */
export const changePost = (id: Id, changes: Partial<WrittenPost>) =>
  askOn<WrittenPost, PublishedPost | undefined>(
    getPost(id),
    (newest) => publishPost({ ...newest, ...changes, id }),
    ifDeleted(() => findDeletedPost(id)),
  )

/** All that somebody has published in one of his lists: they may begin with the oldest. */
const allOf = <Row>(list: (asked: { pageNo: number; pageSize: number }) => Reply<ListPage<Row>>) =>
  allPages((pageNo) => list({ pageNo, pageSize: 100 }))

/** A circle item is new among the drafts or among what is published, however the lost try was meant. */
function askWritten() {
  const [drafts, published] = [allDrafts(), allOf(getItemsOf)]
  return askOn(drafts, (unfinished) =>
    readAs(published, (rows) => [
      ...unfinished.map(({ id, title, text }) => ({ id, title, text, isDraft: true })),
      ...rows.map(({ id, title, text }) => ({ id, title, text, isDraft: false })),
    ]),
  )
}

/** Whether there is anything of which a draft may be a new version. */
export const hasPublished = () => readAs(getItemsOf({ pageNo: 1, pageSize: 10 }), ({ rows }) => rows.length > 0)

/** Tells an item by what it says among all that its author has written. */
export function isWritten(kind: WritingKind, item: CircleItem) {
  const { titelName: title, contentGuide, content } = writeItem(kind, item, 'draft')
  const isDrafted = like({ title, text: oneLine(contentGuide) })
  const isPublished = like({ title, text: plainText(content) })
  return (row: { title: string; text: string; isDraft: boolean }) => (row.isDraft ? isDrafted : isPublished)(row)
}

/** How something new is found whose answer was lost. Nobody tells any more what growth points it has earned. */
export const traces = {
  post: (post: WrittenPost) =>
    newIn(
      () => allOf((asked) => getPostsOf(asked, () => readPerson({ userId: Number(userId()) }))),
      like(post, 'title', 'text'),
      ({ id }) => {
        notePublished({ kind: 'post', id })
        return { id, growth: 0 }
      },
    ),
  item: (kind: WritingKind, isIt: ReturnType<typeof isWritten>) =>
    newIn(askWritten, isIt, ({ id, isDraft }): SavedItem => {
      if (!isDraft) notePublished({ kind, id })
      return { id, isDraft, growth: 0 }
    }),
  question: (question: { title: string; text: string }) =>
    newIn(
      () => allOf(getQuestionsOf),
      like(question, 'title', 'text'),
      ({ id }) => {
        notePublished({ kind: 'question', id })
        return true
      },
    ),
}

/** An entry that was sent in has left the drafts. */
export const reviewedEntry = (id: string): Trace<boolean, number> => ({
  look: () => isStillDraft(id),
  find(wasDraft, isDraft) {
    if (!wasDraft || isDraft) return undefined
    notePublished({ kind: 'atlas', id })
    return 0
  },
})

/** What was published meanwhile is no draft any more, and stays. */
export const deleteDraft = (id: number) =>
  askOn(isStillDraft(id), (isLeft) => (isLeft ? deleteItem(id) : answered(undefined)))

/** Whether the deletion of a draft whose answer was lost has been done. */
export const findDeletedDraft = (id: number) => findDeleted(itemContent(id), allDrafts())

export const getPopularLabels = () =>
  ajax.post('/appCircle/getRecommendLabel', {}, (labels: string[]) => listOrNone(labels))
