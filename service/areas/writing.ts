import type { askForHelp } from '@/api/items'
import type {
  getDrafts,
  getWrittenItem,
  saveAtlasTexts,
  saveItem,
  SectionSet,
  WireDraft,
  WireWrittenItem,
} from '@/api/writing'
import type { SentBy } from '@/common/ajax'
import type { Id } from '@/common/id'
import { plainText } from '@/common/plainText'
import { type ItemKind, itemKindNumber } from '@/rules/itemKinds'
import { bannedWords } from '../subjects/comments.ts'
import { newContent } from '../subjects/contents.ts'
import { type Deed, countDeed } from '../subjects/deeds.ts'
import { entryParts } from '../subjects/corrections.ts'
import { draftsOf, findItem, ownItem, reviewsOf } from '../subjects/drafts.ts'
import { parkMembersOf } from '../subjects/parks.ts'
import { bringOut, endsOf, entryAsLeft } from '../subjects/publishing.ts'
import { parks } from '../demo/parks.ts'
import { type Area, forSignedIn, paged, refuse } from '../common/endpoint.ts'
import { spend } from '../subjects/purse.ts'
import { timeText } from '../common/time.ts'
import type { Item, Person } from '../common/world.ts'

const status = { review: 1, published: 2, draft: 4 }
/** News and teaching articles come from the editors, who don't write them in the app. */
const writtenKinds = ['parkPost', 'seeding', 'atlas', 'question'] as const
const publications: Partial<Record<ItemKind, Deed>> = { seeding: 'seeding', atlas: 'atlas' }
const refusedWords = { code: 201, message: '您提交的内容含有敏感词汇，请修改后再发送' }

/** A help question brings only some of the fields that the editor sends. */
type Written = SentBy<typeof askForHelp> & Partial<Omit<SentBy<typeof saveItem>, 'sendPrice'>>

/** What was written, under the names that readers get. Its kind is chosen once: nobody turns his post into news. */
const readItem = (body: Partial<Written>) => ({
  title: body.titelName ?? '',
  text: body.value ?? '',
  html: body.content ?? '',
  guide: body.contentGuide || (body.value ?? ''),
  labels: body.labels ?? [],
  media: (body.images ?? []).map(({ type, picture }) => ({ type, url: picture })),
  cover: body.coverPhoto ?? '',
  category: Number(body.type ?? 0),
  essence: Boolean(body.essence),
  petId: body.petId,
  petSonId: body.petSonId,
  bounty: Math.max(0, Math.floor(Number(body.sendPrice ?? 0))),
  park: parks.find(({ id }) => id === Number(body.sonId)),
})

const writeItem = (item: Item): WireWrittenItem => ({
  id: item.id,
  circleTypeId: itemKindNumber(item.kind),
  titelName: item.title,
  value: item.text,
  content: item.html,
  // Of the longer posts of the demo, the cards show only how they begin.
  contentGuide: plainText(item.html) || item.guide,
  contentList: item.sections ?? [],
  images: item.media.map(({ type, url }) => ({ type, picture: url })),
  coverPhoto: item.cover,
  labels: item.labels,
  type: item.category,
  essence: Number(item.essence ?? false),
  petId: item.petId ?? 0,
  petSonId: item.petSonId ?? '',
  sonId: item.park?.id ?? 0,
  sonName: item.park?.name ?? '',
})

const withSections = (item: Item, set: SectionSet) => [
  ...(item.sections ?? []).filter(({ type }) => type !== set.type),
  set,
]

const writing: Area = (world) => {
  const drafts = draftsOf(world)
  const reviews = reviewsOf(world)
  const ends = endsOf(world)

  const versionNow = (id: Id) => ends.get(Number(id)) ?? Number(id)

  /**
   * What a save works on. What is published stays as it is until its new version is: a draft stands beside it, one for each.
   * So does whatever somebody writes on an atlas entry of somebody else, for these belong to everybody.
   */
  function itemToWrite(body: Written, me: Person): Item {
    const id = body.id && versionNow(body.id)
    const former = findItem(world, id)
    const isBeside = former?.author === me.id ? body.status === status.draft : former?.kind === 'atlas'
    if (id && !isBeside) return ownItem(world, id, me)
    const kind = former?.kind ?? writtenKinds.find((each) => itemKindNumber(each) === Number(body.circleTypeId))
    if (!kind) refuse('参数错误')
    const item = { ...newContent(world, me), ...readItem({}), kind }
    if (!former) return item
    const isOther = [...drafts.values()].some(({ assists, author }) => assists === former.id && author === me.id)
    if (isOther) refuse('它已经有一篇草稿，请到草稿箱接着写')
    const known = entryAsLeft(world, former, me)
    return { ...item, assists: former.id, sections: known.sections, began: entryParts(known) }
  }

  /** Whoever has left a park posts nothing new there. What stands there already may be changed. */
  function mustBeIn(park: Item['park'], { kind, id, assists }: Item, me: Person) {
    const isThere = findItem(world, assists ?? id)?.park === park
    if (kind === 'parkPost' && park && !isThere && !parkMembersOf(world, park.id).has(me.id))
      refuse(`你已不在“${park.name}”，请换一个园区`)
  }

  /** The growth value of a publication: nothing for a new version of one's own. */
  function earn(item: Item, me: Person, former?: Item) {
    if (former?.author === me.id) return 0
    return countDeed(world, me, publications[item.kind] ?? 'parkPost', former?.id ?? item.id)
  }

  return {
    '/appCircle/editAppCircle': forSignedIn((body: Written, me) => {
      const written = readItem(body)
      const words = [written.title, written.text, written.guide, written.html].join()
      if (bannedWords.some((word) => words.includes(word))) return refusedWords
      const isDraft = body.status === status.draft
      const item = itemToWrite(body, me)
      if (!isDraft) mustBeIn(written.park, item, me)
      // Who asks pays the bounty when he asks; the answer that he adopts earns it.
      const owed = Math.max(0, written.bounty - item.bounty)
      if (!(owed <= me.cans)) refuse('您的罐头余额不足')
      spend(world, me, { cans: owed }, '求助悬赏')
      Object.assign(item, written, { bounty: item.bounty + owed })
      for (const set of body.contentList ?? []) item.sections = withSections(item, set)
      reviews.delete(item.id)
      const saved = { code: 200, id: item.id, assistCircleId: item.assists ?? item.id }
      if (isDraft) {
        drafts.set(item.id, item)
        return { ...saved, getScore: 0 }
      }
      const former = findItem(world, item.assists ?? item.id)
      if (!bringOut(world, item)) refuse('这一段已经有了更新的内容，请先看看')
      return { ...saved, getScore: earn(item, me, former) }
    }),

    /** The last steps of an atlas entry. Nobody else sees it before somebody has looked at it. */
    '/appCircle/setZeroHourCircle': forSignedIn((body: SentBy<typeof saveAtlasTexts>, me) => {
      const item = ownItem(world, body.circleId, me)
      if (body.status === status.draft && !drafts.has(item.id)) refuse('这篇图鉴已经提交，不能再存成草稿')
      const { type, oneContent, twoContent, threeContent, fourContent } = body
      item.sections = withSections(item, { type, oneContent, twoContent, threeContent, fourContent })
      if (body.status !== status.review) return { getScore: 0 }
      drafts.delete(item.id)
      reviews.set(item.id, { item, time: Date.now() })
      return { getScore: earn(item, me, findItem(world, item.assists ?? item.id)) }
    }),

    '/appCircle/getDraftBox': forSignedIn(({ id }: SentBy<typeof getWrittenItem>, me) => {
      const entry = findItem(world, id)
      const item = entry?.kind === 'atlas' ? entryAsLeft(world, entry, me) : ownItem(world, versionNow(id), me)
      return { date: writeItem(item), sonIndex: 0 }
    }),

    '/appCircle/getDraftBoxList': forSignedIn((body: SentBy<typeof getDrafts>, me) => {
      const own = [...drafts.values()].filter(({ author }) => author === me.id).reverse()
      const { rows, page } = paged(own, body)
      const date = rows.map((item): WireDraft => ({
        id: item.id,
        typeId: itemKindNumber(item.kind),
        sonId: item.park?.id ?? 0,
        sonName: item.park?.name ?? '',
        coverPhoto: item.cover,
        titelName: item.title,
        contentGuide: item.guide,
        createTime: timeText(item.time),
      }))
      return { date, page }
    }),

    '/appCircle/getRecommendLabel': () => [
      '柯基',
      '日常',
      '猫咪',
      '出游',
      '新手养宠',
      '洗澡',
      '养宠科普',
      '宠物摄影',
      '领养',
      '老年犬',
      '减肥打卡',
      '异宠',
    ],
  }
}

export default writing
