/*
 * Serves a shared timeline of footprints, each placed by a date or by a distance in years. The
 * list kept for a world starts from the demo data; new footprints are pushed onto it, and both
 * reading endpoints look at that same list. Listing works out ages from the free text of openTime,
 * while asking for one footprint adds a discussion made up on the spot from its id.
 */
import type { WireFootprint, WireFootprintThread } from '@/api/footprints'
import { aDay, anHour } from '@/common/dates'
import { lengthOf } from '@/rules/textLength'
import { bannedWords } from '../subjects/comments.ts'
import { footprints as demoFootprints, remarks } from '../demo/footprints.ts'
import { type Area, forSignedIn, found, paged, refuse } from '../common/endpoint.ts'
import { inTurn } from '../common/inTurn.ts'
import { brief } from '../subjects/people.ts'
import { timeOnWire, timeText } from '../common/time.ts'
import { kept, type World } from '../common/world.ts'

const units: Record<string, number> = { 千: 1e3, 万: 1e4, 亿: 1e8 }

/** How many years ago it was: "200万年前", or a date. What tells neither stands with today. */
function ageOf({ openTime }: WireFootprint) {
  // "200万年前" gives 200 and 万, so 200 * 10,000 = 2,000,000 years. Without a unit, as in "300年前",
  // the factor is 1.
  const [, count, unit = ''] = /^([\d.]+)([千万亿]?)年前$/.exec(openTime) ?? []
  if (count) return Number(count) * (units[unit] ?? 1)
  const [year = NaN, month = NaN, date = NaN] = openTime.split('-').map(Number)
  // The year is set afterwards because the Date constructor reads years 0 to 99 as 1900 to 1999.
  // Starting from 2000, a leap year, lets 29 February through. A year alone works too: on an
  // invalid date setFullYear starts from 1 January.
  const then = new Date(2000, month - 1, date).setFullYear(year)
  return Number.isNaN(then) ? 0 : (Date.now() - then) / aDay / 365.25
}

interface KeptFootprint extends WireFootprint {
  id: number
  userId: number
}

export const footprintsOf = kept((world): KeptFootprint[] =>
  demoFootprints.map(([openTime, description, content, icon], index) => ({
    id: 700 + index,
    userId: found(world.people[(index * 7 + 4) % 30]).id,
    version: openTime.endsWith('年前') ? 2 : 1,
    openTime,
    description,
    content,
    picture: `/content/icons/${icon}.png`,
    createTime: timeOnWire(Date.now() - (index + 3) * aDay),
    delFlag: 1,
    backIndex: '',
  })),
)

/** Every other footprint of the demo has been talked about. */
function threadsOf(world: World, { id, userId }: KeptFootprint): WireFootprintThread {
  const texts = id < 1000 && id % 2 === 0 ? [inTurn(remarks, id / 2)] : []
  // Step 1 is the footprint's owner; the others are picked by id. For id 700, step 0 is the person
  // at 700 % 30 = 10 and step 2 the one at 710 % 30 = 20.
  const writer = (step: number) => (step === 1 ? userId : found(world.people[(id + step * 5) % 30]).id)
  const write = (content: string, step: number) => ({
    user: brief(world, writer(step)),
    userId: writer(step),
    content,
    createTime: timeText(Date.now() - (20 - step) * anHour),
  })
  const repliesList = texts.map(([first, ...replies]) => {
    // A reply answers whoever wrote the step before it.
    const sonList = replies.map((text, index) => ({
      ...write(text, index + 1),
      replyUserId: writer(index),
      sendUser: { name: brief(world, writer(index)).name },
    }))
    return { father: [{ ...write(first, 0), sonList }] }
  })
  return { total: texts.flat().length, repliesList }
}

const footprints: Area = (world) => ({
  /** The oldest first. */
  '/appCircle/getPetFootPrintList'(body) {
    // toSorted works on a copy, so the kept list stays in order of arrival.
    const { rows, page } = paged(
      footprintsOf(world).toSorted((one, other) => ageOf(other) - ageOf(one)),
      body,
    )
    return { date: rows, page }
  },

  '/appCircle/getPetFootPrintById'({ id }) {
    const footprint = found(footprintsOf(world).find((each) => each.id === Number(id)))
    return { date: footprint, reply: threadsOf(world, footprint) }
  },

  '/appCircle/editPetFootPrint': forSignedIn(
    ({ version, openTime, description, content, picture }: WireFootprint, me) => {
      const [when, title, story] = [openTime, description, content].map((text) => String(text ?? '').trim())
      if (!when || !title || !story) refuse('请填写完整信息')
      if (when.length > 20 || lengthOf(title) > 15 || lengthOf(story) > 200) refuse('内容太长了')
      // The fields are joined, so a word that runs from the title into the story is found too.
      if (bannedWords.some((word) => (when + title + story).includes(word))) refuse('您提交的内容含有敏感词汇')
      footprintsOf(world).push({
        id: ++world.lastId,
        userId: me.id,
        version: Number(version),
        openTime: when,
        description: title,
        content: story,
        picture: String(picture ?? ''),
        createTime: timeOnWire(Date.now()),
        delFlag: 1,
        backIndex: '',
      })
    },
  ),
})

export default footprints
