const weekdays = '日一二三四五六'
const wholeWeek = [0, 1, 2, 3, 4, 5, 6]
const noon = 12 * 60

/** In minutes of the day. Who closes at 2:00 does so on the next one. */
interface Opening {
  opens: number
  closes: number
}

/** "十一" as "11". */
const inDigits = (hour: string) =>
  String([...hour].reduce((sum, sign) => sum + '零一二三四五六七八九十'.indexOf(sign), 0))

/** The same in one way of writing, with nothing beside days and hours. */
const spellings: [RegExp, string][] = [
  [/开门([^周]*)(关门|打烊)/g, '$1'],
  [/(全天)?(休息|[店公]休|闭店|不营业|关门)/g, '休'],
  [/\s|每[天日]?|营业|时间|开放|其[他余]|(全年)?无休|(节假日|中午)(照常|不休)/g, ''],
  [/星期|礼拜/g, '周'],
  [/周天/g, '周日'],
  [/周末/g, '周六-周日'],
  [/工作日/g, '周一-周五'],
  [/[至到~—–-]+/g, '-'],
  [/(?<=周[日一二三四五六、-]+)(?=[日一二三四五六])/g, '周'],
  [/早上|上午/g, '早'],
  [/晚上/g, '晚'],
  [/次日(早|凌晨)?/g, '凌晨'],
  [/(\(?(24小时|全天|00:00-24:00))+/g, '0:00-24:00'],
  [/(\d)[点时]半/g, '$1:30'],
  [/(\d)[点时.](\d\d)分?(?![点时:])/g, '$1:$2'],
  [/(?<![\d:])(\d\d?)([点时]|(?![\d:]))/g, '$1:00'],
  // Whoever names the hours first, and then the days.
  [/^([^周]+)[,;](?=(周.-?){2,}$)/, '$1'],
  [/(?<=^|[,;。)])([^周)]*[\d(])((?:周.-?){2,})(?=[,;。)]|$)/g, '$2$1|'],
  [/(?<!\d):|[,.;。、()和及]/g, ''],
  [/^(\D*\d+:\d\d)开门$/, '$1-21:00'],
  [/开门/g, ''],
]

/** The minute from which on a part of the day is called so. */
const partsOfDay: Record<string, number> = { 凌晨: 0, 早: 60, 中午: 11 * 60, 下午: noon, 晚: 17 * 60 }

const time = `(${Object.keys(partsOfDay).join('|')})?([01]?\\d|2[0-4]):([0-5]\\d)`
const span = new RegExp(`${time}-?${time}`, 'g')
const statement = new RegExp(`((?:周[${weekdays}]-?)*)((?:${span.source})+|休)\\|?`, 'g')

/** When a clock of twelve hours shows this next. */
const nextAt = (shown: number, from: number) => from + ((shown + 2 * noon - from) % noon)

/** "晚8:00" is 20:00, and "晚12:00" is 0:00. */
function readTime(part = '', hour = '', minute = '') {
  const shown = Number(hour) * 60 + Number(minute)
  return (part && Number(hour) <= 12 ? nextAt(shown, partsOfDay[part]!) : shown) % (2 * noon)
}

function readSpan([, part, hour, minute, lastPart, lastHour, lastMinute]: string[]): Opening {
  const opens = readTime(part, hour, minute)
  const closes = readTime(lastPart, lastHour, lastMinute)
  if (closes > opens) return { opens, closes }
  if (lastPart || Number(hour) > 12 || closes < 60) return { opens, closes: closes + 2 * noon }
  // "8:30-4:30" ends in the afternoon. "10:00-2:00" may end at night too: left as it is, it gets asked about.
  const next = nextAt(closes, opens + 1)
  return { opens, closes: opens > noon || next - opens >= 5 * 60 ? next : closes }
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
  // Keyboards for Chinese write wide signs, and "九点".
  const plain = written.normalize('NFKC').replace(/(十?[一二三四五六七八九]|十)(?=[点时])/g, inDigits)
  const text = spellings.reduce((told, [spelling, common]) => told.replace(spelling, common), plain)
  if (text.replace(statement, '')) return

  const week: Opening[][] = wholeWeek.map(() => [])
  const closed = new Set<number>()
  for (const [, names = '', hours = ''] of text.matchAll(statement)) {
    const named = [...names.matchAll(/周(.)(?:-周(.))?/g)].flatMap(([, first = '', last]) => daysBetween(first, last))
    const openings = [...hours.matchAll(span)].map(readSpan)
    // No store opens at night: "2:30-5:30" is meant otherwise.
    if (openings.some(({ opens }) => opens > 0 && opens < 5 * 60)) return
    const times = openings.flatMap(({ opens, closes }) => [opens, closes])
    if (times.some((time, place) => time < (times[place - 1] ?? 0))) return
    for (const day of named.length ? named : wholeWeek) {
      if (hours === '休') closed.add(day)
      // Two statements about the same day: one of them is meant otherwise.
      else if (week[day]!.length) return
      else week[day] = openings
    }
  }
  const open = week.map((openings, day) => (closed.has(day) ? [] : openings))
  return open.some(({ length }) => length) ? open : undefined
}
