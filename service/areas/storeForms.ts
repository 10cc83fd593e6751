import { useCascaderAreaData } from '@vant/area-data'
import type { claimStore, WireStoreForm } from '@/api/storeForms'
import type { SentBy } from '@/common/ajax'
import { cityIndex } from '@/rules/cityIndex'
import { lengthOf } from '@/rules/textLength'
import { addClaim, isOwner, ownClaim, storeClaim } from '../subjects/claims.ts'
import { countDeed } from '../subjects/deeds.ts'
import { type DemoStore, type StoreExtra } from '../demo/stores.ts'
import { type TradeCode, trades } from '../demo/trades.ts'
import { type Area, forSignedIn, found, refuse } from '../common/endpoint.ts'
import { notify } from '../subjects/notices.ts'
import { readHours } from '../subjects/openingHours.ts'
import { addToProfile } from '../subjects/profile.ts'
import { give } from '../subjects/purse.ts'
import { changeStore, findStore, labelsFor, storesOf, suggestChange } from '../subjects/stores.ts'
import type { Person, World } from '../common/world.ts'

addToProfile((world, person, reader) => (person === reader ? ownClaim(world, person) : {}))

/** What animal hospitals have (1) and do (2). */
const hospitalExtras = [
  ...['独立猫诊室', 'DR影像', '住院部', '化验室', '手术室', 'B超', '呼吸麻醉机'].map((name) => ({ type: 1, name })),
  ...['24小时急诊', '上门出诊', '异宠诊疗', '疫苗接种', '住院探视', '处方粮', '安宁陪伴', '停车场'].map((name) => ({
    type: 2,
    name,
  })),
]

/** In cans, for each new store. */
const bonus = 5

const isText = (value: unknown): value is string => typeof value === 'string' && Boolean(value)

/** Pictures that this service keeps, not any address on the web. */
const isPicture = (value: unknown) => isText(value) && value.startsWith('/content/')

/** Notes come as "停车场备注：免费" lines; older phones send bare notes in the order of their names. */
function readExtras(names: string[], lines: string[]): StoreExtra[] {
  const isNamed = lines.some((line) => line.includes('备注：'))
  return names.map((date, place) => {
    const start = `${date}备注：`
    const own = lines.find((line) => line.startsWith(start))?.slice(start.length)
    return { date, remake: own ?? (isNamed ? '' : (lines[place] ?? '')) }
  })
}

const mustTellHours = ({ hours }: Partial<DemoStore>) =>
  hours === undefined || readHours(hours) || refuse('营业时间请写清楚，例如：周二至周日 9:30-20:00，周一休息')

const isTrade = (code: number): code is TradeCode => code in trades

/** What a form tells about its store. */
function readForm(form: WireStoreForm) {
  const { name, phone, openTitle, storeTypeId, storePicture, picture } = form
  if (![name, phone, openTitle].every(isText) || lengthOf(name) > 20) refuse('请填写完整信息')
  const [known, ...others] = storeTypeId.map((place) => Number(place) + 1).filter(isTrade)
  if (!known || others.length + 1 < storeTypeId.length) refuse('请选择店铺类型')
  const [front] = storePicture
  if (!front || storePicture.length > 9) refuse('请上传1到9张店铺照片')
  if (![...storePicture, ...[picture, form.cardImage].filter(Boolean)].every(isPicture)) refuse('照片有误，请重新上传')
  const categories: DemoStore['categories'] = [known, ...others]
  const labels = labelsFor({ categories }).filter(({ id }) => form.storeLabel.includes(id))
  const area = form.storeArea.replace(/㎡|m²/, '')
  return {
    name,
    phone,
    categories,
    labels: [...new Set(labels.map((label) => label.name))],
    hours: openTitle,
    opened: form.openTime,
    area: area && `${area}㎡`,
    address: form.address,
    pictures: storePicture,
    cover: picture || front,
    facilities: readExtras(form.facilities, form.facilitiesRemake),
    services: readExtras(form.other, form.otherRemake),
  } satisfies Partial<DemoStore>
}

const provinces = useCascaderAreaData()

/** Some counties belong to no city and stand for one, as 仙桃. */
const loneCounties = provinces
  .flatMap(({ children = [] }) => children)
  .flatMap(({ text, children = [] }) => (text.includes('直辖县') ? children : []))
  .map(({ text, value }) => ({ city: text, code: value.slice(0, 4) }))

/** The counties of a city, as "杭州市"; a municipality is a province and has them all. */
const countiesOf = (name: string) =>
  provinces
    .flatMap(({ text, children = [] }) => children.filter((city) => [text, city.text].includes(name)))
    .flatMap(({ children = [] }) => children)

/** Where an address is, as far as the service knows; a few letters are no address. */
function locate(world: World, city: string, address: string) {
  const places = [...cityIndex.flatMap(({ lists }) => lists), ...loneCounties]
  const known = places.find((each) => city.startsWith(each.city))
  const { text: county = '', value: countyCode = '' } =
    countiesOf(city).find(({ text }) => address.includes(text)) ?? {}
  if (!known || address.replace(county, '').trim().length < 3) return
  // The demo map is small: what it doesn't know lies beside the next place that it knows.
  const near = (digits: number) =>
    storesOf(world).find((store) => store.countyCode.startsWith((countyCode || known.code).slice(0, digits)))
  const { latitude, longitude } = near(6) ?? near(4) ?? near(2) ?? found(storesOf(world)[0])
  return { city, cityCode: known.code, countyCode, latitude, longitude }
}

/** Whoever accepts the merchant agreement can be booked, and gets the password of the program for merchants. */
function takeIn(world: World, me: Person, store: DemoStore) {
  store.agreed = me.id
  const password = `LN${1000 + Math.floor(Math.random() * 9000)}`
  notify(world, {
    to: me.id,
    kind: 'system',
    title: '商户端账号已开通',
    content: `您的店铺已通过审核，商户端初始密码为：${password} `,
    remake: password,
  })
}

function addStore(world: World, me: Person, form: WireStoreForm) {
  const told = readForm(form)
  const place = locate(world, form.city, form.address)
  if (!place) return
  mustTellHours(told)
  const stores = storesOf(world)
  if (stores.some(({ name, address }) => name === told.name && address === told.address)) refuse('这家店已经收录了')
  const id = ++world.lastId
  const licence = form.cardImage
  const store = { ...told, ...place, id, addedBy: me.id, licence }
  stores.push(store)
  give(world, me, { cans: bonus }, '新增店铺')
  countDeed(world, me, 'store', id)
  notify(world, {
    to: me.id,
    kind: 'system',
    title: '店铺已上线',
    content: `你提交的“${told.name}”通过了审核，大家现在都能搜到它。送你 ${bonus} 个罐头，谢谢！${
      licence && '这是你的店？到“Mine”的“我的店铺”里认领，就能自己管理它。'
    }`,
  })
  if (form.agreement === 1) takeIn(world, me, store)
  return { id }
}

/** What a report may change, by what it says is wrong. The rest is no matter of the store's record. */
const faults: Record<string, (keyof DemoStore)[]> = {
  地址: ['address', 'countyCode', 'latitude', 'longitude'],
  电话: ['phone'],
  店铺名称: ['name'],
  营业时间: ['hours'],
  店铺类型: ['categories', 'labels'],
}

function takeChange(world: World, me: Person, form: WireStoreForm) {
  const store = findStore(world, form.id)
  const isReport = isText(form.issues)
  if (!isReport && !isOwner(world, store, me)) refuse('只有店主可以修改店铺资料')
  if (form.version !== (store.changes ?? 0) + 1) refuse('店铺资料刚刚更新过，请返回重新打开后再修改')
  const place = locate(world, store.city, form.address)
  if (!place) return
  // Within its district, the map knows best where it stands.
  const hasMoved = place.countyCode && place.countyCode !== store.countyCode
  const told: Partial<DemoStore> = { ...(hasMoved && place), ...readForm(form) }
  if (isReport) {
    const wrong = form.issues!.split(',').flatMap((issue) => faults[issue] ?? [])
    const right = Object.fromEntries(wrong.filter((field) => field in told).map((field) => [field, told[field]]))
    mustTellHours(right)
    if (storeClaim(world, store) && !isOwner(world, store, me)) suggestChange(world, store, right)
    else changeStore(world, store, right)
    return { id: store.id }
  }
  mustTellHours(told)
  changeStore(world, store, { ...told, licence: form.cardImage })
  // What he has agreed to holds.
  if (form.agreement === 1 && !store.agreed) takeIn(world, me, store)
  return { id: store.id }
}

const storeForms: Area = (world) => ({
  '/appStore/getAddTypeList': () => ({ date: Object.values(trades).map(({ name }) => ({ name })) }),

  '/appStore/getStoreOther': () => hospitalExtras,

  '/appStore/addAppStore': forSignedIn((form: WireStoreForm, me) =>
    form.id ? takeChange(world, me, form) : addStore(world, me, form),
  ),

  '/appStore/addAppStoreClaim': forSignedIn(({ storeId, cardImage }: SentBy<typeof claimStore>, me) => {
    const store = findStore(world, storeId)
    if (!isPicture(cardImage)) refuse('请上传营业执照照片')
    if (ownClaim(world, me).claimStatus) refuse('您已经认领了一家店铺')
    if (storeClaim(world, store)) refuse('该店铺已被认领 如需继续认领可联系客服')
    addClaim(world, { owner: me.id, store: store.id, licence: cardImage })
  }),
})

export default storeForms
