/*
 * Offers popular words for a search kind and suggestions for what is being typed. Kind 1 goes to
 * suggestStores, which returns stores with their claim state; the other kinds join the fixed
 * hotWords with wordsOf, which gathers words from doctors, parks or contents, and keep what
 * isMeantBy matches. Both ways stop at ten suggestions.
 */
import type { getPopularSearches, getSuggestions } from '@/api/search'
import type { SentBy } from '@/common/ajax'
import { isMeantBy } from '@/common/typed'
import { storeClaim } from '../subjects/claims.ts'
import { parks } from '../demo/parks.ts'
import { doctorsOf, troublesOf } from '../subjects/doctors.ts'
import type { Area } from '../common/endpoint.ts'
import { maySee, readableFor } from '../subjects/privacy.ts'
import { searchStores } from '../subjects/stores.ts'
import type { Person, World } from '../common/world.ts'

/** By search kind: 1 stores, 2 doctors, 3 salon, 4 Show posts, 5 parks, 6 post labels. */
const hotWords: Record<number, string[]> = {
  1: ['洗澡', '寄养', '猫咪美容', '宠物医院', '训犬学校'],
  2: ['皮肤', '疫苗', '绝育', '异宠', '骨科'],
  3: ['换粮', '露营', '领养', '柯基', '猫咪行为'],
  4: ['柯基', '露营', '洗澡', '老年犬', '宠物摄影', '领养', '减肥', '异宠'],
  5: ['柯基', '橘猫', '露营', '领养', '异宠'],
  6: ['日常', '柯基', '猫咪', '出游', '养宠科普', '宠物摄影'],
}

/** What people who search for this kind may be after, from no content that this reader may not see. */
function wordsOf(world: World, kind: number, me?: Person): string[] {
  if (kind === 2)
    return doctorsOf(world).flatMap((doctor) => [...doctor.skills, ...troublesOf(doctor), doctor.name, doctor.hospital])
  if (kind === 5) return parks.flatMap(({ name, labels }) => [name, ...labels])
  // Kind 3 draws on items and posts together, the content kinds after it on posts alone.
  const all = kind === 3 ? [...world.items, ...world.posts] : world.posts
  const contents = readableFor(world, me, all).filter((content) => maySee(world, me, content))
  // Titles are suggested for kinds 3 and 4; kind 6 is left with labels.
  const titles = kind === 3 || kind === 4 ? contents.map(({ title }) => title) : []
  // Labels stand before titles, so when more than ten texts match, titles are the first to be cut.
  return [...contents.flatMap(({ labels }) => labels), ...titles]
}

/** With whether they have been claimed: owners look for their store here. */
const suggestStores = (world: World, condition: string) =>
  searchStores(world, condition)
    .sort((one, other) => Number(isMeantBy(condition, other.name)) - Number(isMeantBy(condition, one.name)))
    .slice(0, 10)
    .map((store) => ({
      name: store.name,
      address: store.city + store.address,
      storeId: store.id,
      claimStatus: storeClaim(world, store) ?? null,
    }))

const search: Area = (world) => ({
  '/appCircle/getSearchList': ({ type }: SentBy<typeof getPopularSearches>) => ({
    date: (hotWords[type] ?? []).map((name) => ({ name })),
  }),

  '/appCircle/getTimelySearch'({ type, condition }: SentBy<typeof getSuggestions>, me) {
    // The type is made a number for this strict comparison; as a key of hotWords, '1' and 1 find
    // the same list.
    if (Number(type) === 1) return { date: suggestStores(world, condition) }
    // A Set keeps the order of insertion, so matching hot words take the ten places first, and a
    // word that is also a label, say 露营, is offered once.
    const texts = new Set([...(hotWords[type] ?? []), ...wordsOf(world, Number(type), me)])
    return { date: [...texts].filter((text) => isMeantBy(condition, text)).slice(0, 10) }
  },
})

export default search
