import { dateFields, type DateInput, dateOf, daysInMonth } from '@/common/dates'
import { settings } from '@/platform/settings'

/** How long ago something happened, "5年前". What isn't a date is told as it was written. */
export function yearsAgo(when: string, today: DateInput = new Date()) {
  const then = dateFields(when)
  if (when.endsWith('年前') || Number.isNaN(then.year)) return when
  const now = dateFields(today)
  const isStillToCome = then.month * 100 + then.day > now.month * 100 + now.day
  return `${now.year - then.year - Number(isStillToCome)}年前`
}

/** Whether this was a day. */
export function isPastDay(year: number, month: number, day: number) {
  const isDay = month >= 1 && month <= 12 && day >= 1 && day <= daysInMonth(year, month)
  return isDay && year > 0 && dateOf(year, month, day) <= new Date()
}

/** What a footprint can be marked with. */
const names = [
  '灯泡 light-bulb',
  '爪印 paw-prints',
  '机器人 robot',
  '人 person-standing',
  '海豹 seal',
  '喇叭 loudspeaker',
  '靶子 bullseye',
  '赞 thumbs-up',
  '地球 globe-showing-asia-australia',
  '书 open-book',
  '男孩 boy',
  '口罩 face-with-medical-mask',
  '机器狗 robot_dog-face',
  '气球 balloon',
  '花 blossom',
  '药 pill',
  '星星 star',
  '胶片 film-frames',
]
export const icons = names.map((each) => {
  const [name, file] = each.split(' ')
  return { name, address: `${settings.contentStore}icons/${file}.png` }
})

/** Behind a footprint's icon, by its place in the list. */
export const grounds = ['bg-honey', 'bg-mint', 'bg-bloom', 'bg-water', 'bg-iris', 'bg-peach']
