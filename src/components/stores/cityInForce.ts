import { computed, reactive, ref } from 'vue'
import { whenPersonChanges } from '@/common/changes'
import { events } from '@/common/events'
import { atMost, patience } from '@/common/patience'
import { storage } from '@/common/storage'
import { confirm, showLoading, toast } from '@/platform/dialogs'
import { onShow } from '@/platform/navigation'
import { usePage } from '@/platform/navigation/page'
import { topPage } from '@/platform/navigation/pages'
import type { Point } from '@/platform/places'
import { getPosition, type Position } from '@/platform/position'
import { type City, cityNamedIn, cityOfCode, type County } from '@/platform/regions'
import { openSystemSettings } from '@/platform/systemSettings'

declare module '@/common/storage' {
  interface StoredValues {
    /** Whether the last question for the position was answered, and how. */
    Location: boolean
    MyLocation: Partial<Position>
    /** The city that the device is in, and its counties. */
    LocationCityCode: string
    LocationCityArea: County[]
    /** False: the person doesn't want to be asked for the position again. */
    LocationPop: boolean
  }
}

declare module '@/common/events' {
  interface AppEvents {
    /** The city picker answers: the lists of stores and doctors, which have one city, or a person's profile. */
    cityChosen: [name: string, of: 'lists' | 'person']
  }
}

const defaultCity = '成都市'
const defaultPlace: Point = { latitude: 30.65555, longitude: 104.077795 }
/** A phone that takes longer to find itself doesn't keep the list waiting. */
const guessAfter = 2000

/** Where it is "", the phone's own city is in force. */
const chosenCity = () => String(storage.get('choiseCityCode') || '')

interface Options {
  /** Another city was chosen, and isn't known yet. */
  left: () => void
  /** Where the phone is taken to be until it has found itself. */
  around?: Point
  /** Nobody is asked to turn his position on. */
  quiet?: boolean
}

/** Lists that don't look for the phone themselves measure from here. */
export function keepPosition(position?: Position) {
  storage.set('Location', Boolean(position))
  storage.set('MyLocation', position ?? {})
}

/**
 * The city whose stores and doctors are listed, and the place that distances are measured from: the chosen city, else
 * the one that the device is in. `arrived` runs once that is known, again after each choice of a city, and with `late`
 * when a slow answer puts something better in the place of a guess.
 */
export function useCityInForce(arrived: (late: boolean) => void, { left, around = defaultPlace, quiet }: Options) {
  const place = reactive({ ...around, city: '' })
  const isLocated = ref(false)
  const counties = ref<County[]>([])
  let latest = 0
  let chosen = ''
  /** Of the city in force: four digits, or "" while none is known. */
  let cityCode = ''

  /** Goes by this position; without one, by the chosen city or the default one. A guess knows no answer yet. */
  async function take(position?: Position, { isGuess = false, late = false } = {}) {
    const turn = ++latest
    chosen = chosenCity()
    const found = position?.address.city || ''
    // Not every position comes with the name of its city: then the one stays that the phone was in before.
    const known = chosen || ((isGuess || (position && !found)) && storage.get('LocationCityCode'))
    const city = await (known ? cityOfListedCode(known) : cityNamedIn(position ? found : defaultCity))
    if (turn !== latest) return
    isLocated.value = Boolean(position)
    if (position) Object.assign(place, { latitude: position.latitude, longitude: position.longitude })
    place.city = (known && city?.cityName) || found
    if (city) counties.value = city.county
    if (city && !chosen && !isGuess) {
      storage.set('LocationCityCode', city.cityCode.slice(0, 4))
      storage.set('LocationCityArea', city.county)
    }
    const before = cityCode
    cityCode = chosen || city?.cityCode.slice(0, 4) || storage.get('LocationCityCode') || ''
    if (position || !late || cityCode !== before) arrived(late)
  }

  const page = usePage()
  let questions = 0
  async function locate() {
    const question = ++questions
    latest++
    let isGuessed = false
    const guess = setTimeout(() => {
      isGuessed = true
      take(undefined, { isGuess: true })
    }, guessAfter)
    const position = await getPosition()
    clearTimeout(guess)
    if (question !== questions) return
    keepPosition(position)
    take(position, { late: isGuessed })
    isToAsk = !position && !quiet
    askHere()
  }

  /**
   * Before anything is looked for near the person. Where nobody knows where he is, the phone is asked once more, which may
   * ask him: whoever doesn't answer isn't waited for.
   */
  async function findPerson() {
    if (isLocated.value) return true
    const hide = showLoading('正在定位', { mask: true })
    const position = await atMost(patience.questions, getPosition(), undefined)
    hide()
    if (!position) toast('打开定位后，才知道哪些离你近')
    else {
      keepPosition(position)
      await take(position)
    }
    return Boolean(position)
  }

  /** The question belongs to this page: it waits until the page is in view. */
  let isToAsk = false
  function askHere() {
    if (!isToAsk || topPage() !== page) return
    isToAsk = false
    askForPosition()
  }
  onShow(askHere)

  function leaveCity() {
    left()
    cityCode = ''
    locate()
  }

  events.on('cityChosen', (_, of) => {
    if (of === 'lists') leaveCity()
  })
  // A sign-in forgets the chosen city.
  whenPersonChanges(() => chosenCity() !== chosen && leaveCity())
  locate()

  return {
    place,
    /** Whether distances are known. */
    isLocated,
    findPerson,
    /** Of the city in force. */
    counties,
    cityCode: () => cityCode,
    cityName: computed(() => place.city.replace('市', '') || '成都(默认)'),
  }
}

/** The city index also lists some places that are no cities: they have no counties to choose from. */
async function cityOfListedCode(code: string): Promise<City> {
  const known = await cityOfCode(code)
  if (known) return known
  const { cityIndex } = await import('@/rules/cityIndex')
  const name = cityIndex.flatMap(({ lists }) => lists).find((city) => city.code === code)?.city ?? ''
  return { cityName: name, cityCode: code, county: [] }
}

/** Tells that the position is off, unless the person has once declined. */
export async function askForPosition() {
  if (storage.get('LocationPop') === false) return
  const agreed = await confirm({
    title: '定位服务未开启',
    content: '打开定位，就能找到你现在的位置',
    confirmText: '去开启',
    cancelText: '暂不',
  })
  if (agreed) openSystemSettings('wireless')
  if (agreed === false) storage.set('LocationPop', false)
}
