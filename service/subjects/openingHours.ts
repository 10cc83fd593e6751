const weekdays = '日一二三四五六'
const wholeWeek = [0, 1, 2, 3, 4, 5, 6]

/** In minutes of the day. Who closes at 2:00 does so on the next one. */
interface Opening {
  opens: number
  closes: number
}

/** The same in one way of writing. */
const spellings: [RegExp, string][] = [
  [/全年无休|节假日(照常(营业)?|不休息?)|早上?|上午|中午(?=12)/g, ' '],
  [/星期|礼拜/g, '周'],
  [/周天/g, '周日'],
  [/周末/g, '周六至周日'],
  [/工作日/g, '周一至周五'],
  [/每[天日]/g, '周一至周日'],
  [/(?<=周[日一二三四五六]+)(?=[日一二三四五六])/g, '周'],
  [/24小时|全天/g, '0:00-24:00'],
  [/(\d)[点时]半/g, '$1:30'],
  [/(\d)[点时]/g, '$1:00'],
  [/晚上?\s*12/g, '24'],
  [/\s*[至到~—–-]+\s*/g, '-'],
  // Whoever names the hours first, and then the days.
  [/^([^周]+)(周.-周.)[\s)]*$/, '$2 $1'],
]

/** "晚上8:00" is 20:00. Where it doesn't say when that ends, nobody can tell: "晚上8:00-10:00". */
const inWholeDay = (text: string) =>
  text.replace(/(?:下午|晚上?)\s*(\d{1,2})(?!\d|:\d\d-\d)/g, (_, hour) => String(hour < 12 ? Number(hour) + 12 : hour))

const token =
  /周([日一二三四五六])(?:-周?([日一二三四五六]))?|(\d{1,2}):(\d\d)(?:-((?:次日|凌晨)*)(\d{1,2}):(\d\d))?|休息|[店公]休|闭店|不营业|关门/g

/** What says nothing beyond the days and hours between which it stands. */
const filler = /^(营业|时间|开门|开放|[\s,.:;。、()和及])*$/

/** Who opens in the morning doesn't close on the next one, unless he says so: "9点到6点" ends in the evening. */
function closingOf(opens: number, closes: number, isNextDay: boolean) {
  if (closes > opens) return closes
  const isEvening = !isNextDay && opens <= 12 * 60 && closes >= 5 * 60
  return closes + (isEvening ? 12 : 24) * 60
}

/** "周三至周一" leaves out Tuesdays. */
function daysBetween(first: string, last = first) {
  const start = weekdays.indexOf(first)
  const count = (weekdays.indexOf(last) - start + 7) % 7
  return wholeWeek.slice(0, count + 1).map((day) => (start + day) % 7)
}

/**
 * When a store is open on each day of the week, from Sunday on. Owners write that as they like: "周一至周五 9:00-12:00；
 * 14:00-19:00；周六 10:00-17:00，周日休息". Gives nothing where it can't be told for certain.
 */
export function readHours(written: string): Opening[][] | undefined {
  // Keyboards for Chinese write wide signs.
  const plain = written.normalize('NFKC')
  const text = inWholeDay(spellings.reduce((told, [spelling, common]) => told.replace(spelling, common), plain))
  if (!filler.test(text.replace(token, ' '))) return

  const week = wholeWeek.map((): Opening[] => [])
  const closed = new Set<number>()
  /** The days that the next hours are about. */
  let days = wholeWeek
  let isNamed = false
  for (const [, first, last, hour, minute, nextDay, lastHour = 21, lastMinute = 0] of text.matchAll(token)) {
    if (first) {
      days = [...(isNamed ? days : []), ...daysBetween(first, last)]
      isNamed = true
      continue
    }
    isNamed = false
    if (hour) {
      const opens = Number(hour) * 60 + Number(minute)
      const closes = Number(lastHour) * 60 + Number(lastMinute)
      if (Math.max(opens, closes) > 24 * 60) return
      for (const day of new Set(days)) week[day]!.push({ opens, closes: closingOf(opens, closes, Boolean(nextDay)) })
    } else {
      for (const day of days) closed.add(day)
      days = wholeWeek
    }
  }
  const open = week.map((openings, day) => (closed.has(day) ? [] : openings))
  return isNamed || open.every(({ length }) => !length) ? undefined : open
}
