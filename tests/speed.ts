/**
 * `npm run speed` builds the app, uses it on a phone whose processor is slowed four times, and writes what that costs.
 * Names after it choose some of the ways and lists: `npm run speed -- cart orders1000`. It judges nothing: a change is
 * worth keeping where its rows get better.
 *
 * - Taps, each for the first time and then the best of the later ones: the `ms` from the finger to the finished picture,
 *   and the `work` of the page's thread in that time, as a whole and by kind; `after` is its work in the time behind it.
 * - Lists: how many `frames` the person sees move, and how many were `missed`; the work of it all, and of its `longest`
 *   piece, which is what a tap would wait for.
 * - The first visit on a slow line: when the splash stands, when the posts behind it do, and how many files that took.
 *
 * Work is the processor's own time in ms. It hardly depends on what else the machine does, as `ms` and `frames` do: where
 * the machine is busy, compare the work.
 */
import type { Browser, CDPSession, Page } from 'playwright'
import { found } from '../service/common/endpoint'
import { startBuiltApp, takeMembersPhone } from './builtApp'

/** How often each way is gone. */
const rounds = 3

const orders = '/pages_order/myOrder/myOrder?selectId=0&dowmItem=0'
const chat = '/pages/instantMSG2/instantMSG2?id=1002&name=三花大王'

/** Where an area is entered, and what is tapped there, by the beginning of its name. The way ends where it began. */
const ways: Record<string, [from: string, taps: string]> = {
  tabs: ['/pages/salon/salon', '宠界服务 Mine 线上商店 园区'],
  salon: ['/pages/salon/salon', '宠界动态 Show 搜索动态 取消 每日签到 返回 收藏 第一次带 返回'],
  publish: ['/pages/salon/salon', '发布 发Show 关闭'],
  parks: ['/pages/salon/all_salon/all_salon', '查看全部 返回 一起去露营 返回 搜索园区 取消'],
  stores: ['/pages/dropService/dropService', '城市 返回 .*泡泡 返回'],
  mall: ['/pages/shopping/shopping', '松果 返回 销量 综合 粮仓 返回'],
  cart: ['/pages/myShoppingCart/myShoppingCart', '选择 增加 减少 去结算 返回 选择'],
  orders: [orders, '待付款 全部 服务订单 线上商店 小岛 返回'],
  mine: ['/pages/mine/mine', '商店 园区 设置 账号 返回 返回 豆豆 返回 编辑资料 返回'],
  messages: ['/pages/shopping/msgreminder/msgreminder', '私信 .*三花 返回 返回 群聊 返回'],
}

/** What is scrolled. Where an endpoint and a number follow, its list is repeated until it has so many rows. */
const lists: Record<string, [route: string, path?: string, rows?: number]> = {
  posts: ['/pages/salon/salon'],
  posts1000: ['/pages/salon/salon', '/appCircle/getAppPatList', 1000],
  goods: ['/pages/shopping/shopping'],
  goods1000: ['/pages/shopping/shopping', '/goods/getNormalGoods', 1000],
  orders: [orders],
  orders1000: [orders, '/user/getMyOrder', 1000],
  letters: ['/pages/shopping/privateletter/privateletter'],
  chat: [chat],
  messages5000: [chat, '/appUser/getAppChatBySendUser', 1700],
}

declare global {
  interface Window {
    /** The ms from the last tap to the picture that answers it, which is drawn from then on. */
    answered?: number
  }
}

/** Runs in the page: waits after each tap until what it leads to is there to be painted. */
function watchTaps() {
  const watch = ({ timeStamp }: Event) => {
    window.answered = undefined
    const look = () => {
      if (document.querySelector('[aria-label="正在打开"]')) return requestAnimationFrame(look)
      performance.mark('answered')
      window.answered = performance.now() - timeStamp
    }
    requestAnimationFrame(look)
  }
  addEventListener('click', watch, true)
}

async function takePhone(browser: Browser, address: string) {
  const context = await takeMembersPhone(browser, address)
  await context.addInitScript(watchTaps)
  await context.route('**/content/pictures/**', (request) =>
    request.fulfill({ body: photo, contentType: 'image/jpeg' }),
  )
  const phone = await context.newPage()
  phone.setDefaultTimeout(30000)
  const session = await context.newCDPSession(phone)
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  async function close() {
    // What is still on its way finds no page any more.
    await phone.unrouteAll({ behavior: 'ignoreErrors' })
    await context.close()
  }
  return { phone, session, close }
}

type Row = Record<string, number>

function best(tries: Row[], pick = Math.min): Row {
  const columns = Object.keys(Object.assign({}, ...tries))
  return Object.fromEntries(columns.map((column) => [column, pick(...tries.map((each) => found(each[column])))]))
}

interface TraceEvent {
  name: string
  cat: string
  pid: number
  tid: number
  ts: number
  dur?: number
  tdur?: number
  args: { data?: { type?: string } }
}

const stages: Record<string, 'style' | 'layout' | 'paint'> = {
  UpdateLayoutTree: 'style',
  Layout: 'layout',
  PrePaint: 'paint',
  Paint: 'paint',
  Layerize: 'paint',
}

const taskName = 'ThreadControllerImpl::RunTask'

/** What the page's thread has worked in this span, in ms of the processor's time. */
function addUp(events: TraceEvent[], from: number, to: number) {
  const sums = { work: 0, style: 0, layout: 0, paint: 0 }
  // A picture's drawing is painted within the painting of its page.
  let painted = 0
  for (const { name, ts, dur = 0, tdur = 0 } of events) {
    if (ts < from || ts >= to) continue
    const stage = stages[name]
    if (name === taskName) sums.work += tdur / 1000
    else if (stage && ts >= painted) {
      sums[stage] += tdur / 1000
      painted = ts + dur
    }
  }
  const { work, style, layout, paint } = sums
  return { work, script: work - style - layout - paint, style, layout, paint }
}

const categories = ['devtools.timeline', 'disabled-by-default-devtools.timeline.frame', 'toplevel', 'blink.user_timing']

async function trace(browser: Browser, phone: Page, doing: () => Promise<void>) {
  await browser.startTracing(phone, { categories })
  await doing()
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString()) as { traceEvents: TraceEvent[] }
  return traceEvents
}

/** Taps the first control in reach whose name holds this. */
async function tap(phone: Page, session: CDPSession, beginning: string) {
  const name = new RegExp(`^${beginning}`)
  const other = ['tab', 'checkbox', 'option'] as const
  const named = other.reduce(
    (found, role) => found.or(phone.getByRole(role, { name })),
    phone.getByRole('button', { name }),
  )
  const target = named.and(phone.locator(':not([inert] *)')).first()
  // It may lie under the tab bar.
  await target.tap({ trial: true })
  const { x, y, width, height } = (await target.boundingBox())!
  // What Playwright does to find the control is no part of the tap.
  await phone.waitForTimeout(200)
  const touchPoints = [{ x: x + width / 2, y: y + height / 2 }]
  await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints })
  await phone.waitForTimeout(120)
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await phone.waitForFunction(() => window.answered, undefined, { polling: 300 })
  await phone.waitForTimeout(700)
  return await phone.evaluate(() => window.answered!)
}

async function walk(browser: Browser, address: string, [from, taps]: (typeof ways)[string]) {
  const names = taps.split(' ')
  const { phone, session, close } = await takePhone(browser, address)
  await phone.goto(`${address}#${from}`)
  await phone.waitForTimeout(3000)
  const times: number[] = []
  const events = await trace(browser, phone, async () => {
    for (let round = 0; round < rounds; round++) for (const name of names) times.push(await tap(phone, session, name))
  })
  await close()
  const clicks = events.filter(({ name, args }) => name === 'EventDispatch' && args.data?.type === 'click')
  const answers = events.filter(({ name, cat }) => name === 'answered' && cat === 'blink.user_timing')
  const { pid, tid } = found(clicks[0])
  const own = events.filter((event) => event.pid === pid && event.tid === tid)
  const taskAt = (ts: number) => found(own.findLast((event) => event.name === taskName && event.ts <= ts))
  const rows = times.map((begun, index) => {
    const { ts } = found(answers[index])
    // The browser may do much else before it runs anything that waits for the picture.
    const picture = taskAt(ts)
    const end = picture.ts + (picture.dur ?? 0)
    const ms = begun + (end - ts) / 1000
    const start = taskAt(found(clicks[index]).ts).ts
    return { ms, ...addUp(own, start, end), after: addUp(own, end, end + 700_000).work }
  })
  return names.map((name, index) => {
    const [first, ...again] = rows.filter((_, place) => place % names.length === index)
    const { ms, work, after } = found(first)
    return { name, 'first ms': ms, 'first work': work, 'first after': after, ...best(again) }
  })
}

async function scroll(browser: Browser, address: string, [route, path, rows]: (typeof lists)[string]) {
  const { phone, session, close } = await takePhone(browser, address)
  if (path && rows) {
    await phone.route(`**/vmk${path}*`, async (request) => {
      const reply = await (await request.fetch()).json()
      const key = ['goodOrder', 'date', 'data'].find((key) => reply.data[key])!
      const list = reply.data[key] as object[]
      const id = list.some((row) => 'orderId' in row) ? 'orderId' : 'id'
      reply.data[key] = Array.from({ length: rows }, (_, index) => ({
        ...list[index % list.length],
        [id]: 9000 + index,
      }))
      reply.data.page.totalPage = 1
      await request.fulfill({ json: reply })
    })
  }
  await phone.goto(`${address}#${route}`)
  await phone.waitForTimeout(4000)
  const events = await trace(browser, phone, async () => {
    for (const yDistance of [-4000, 3000, -4000, 3000]) {
      const gesture = { x: 187, y: 500, yDistance, speed: 2500, gestureSourceType: 'mouse' } as const
      await session.send('Input.synthesizeScrollGesture', gesture)
    }
  })
  const nodes = await phone.evaluate(() => document.querySelectorAll('*').length)
  await close()
  const { pid, tid } = events.find(({ name }) => name === 'BeginMainThreadFrame')!
  const own = events.filter((event) => event.pid === pid && event.tid === tid)
  const tasks = own.filter(({ name }) => name === taskName).map(({ tdur = 0 }) => tdur / 1000)
  const count = (name: string) => events.filter((event) => event.name === name && event.pid === pid).length
  return {
    frames: count('DrawFrame'),
    missed: count('DroppedFrame'),
    ...addUp(own, 0, Infinity),
    longest: Math.max(...tasks),
    nodes,
  }
}

/** Opens the app for the first time, at 1.6 Mbit/s and 150 ms away. */
async function arrive(browser: Browser, address: string) {
  const { phone, session, close } = await takePhone(browser, address)
  const line = { offline: false, latency: 150, downloadThroughput: 200_000, uploadThroughput: 200_000 }
  await session.send('Network.emulateNetworkConditions', line)
  const began = performance.now()
  await phone.goto(address, { waitUntil: 'commit' })
  const skip = phone.getByRole('button', { name: '跳过' })
  await skip.waitFor()
  const splash = performance.now() - began
  await skip.click()
  await phone.getByRole('article').first().waitFor()
  const posts = performance.now() - began
  const files = await phone.evaluate(
    () => performance.getEntriesByType('resource').filter(({ name }) => name.includes('/assets/')).length,
  )
  await close()
  return { splash, posts, files }
}

const show = (rows: Record<string, object>) =>
  console.table(
    Object.fromEntries(
      Object.entries(rows).map(([name, row]) => [
        name,
        Object.fromEntries(Object.entries(row).map(([column, value]) => [column, Math.round(value as number)])),
      ]),
    ),
  )

const { browser, server, address } = await startBuiltApp('node_modules/.speed')

/** The local service draws its pictures. People's phones get photos, which cost the page's thread less. */
const easel = await browser.newPage({ viewport: { width: 720, height: 720 } })
await easel.goto(`${address}content/pictures/dog_tent-2-1x1.png`)
const photo = await easel.screenshot({ type: 'jpeg' })
await easel.close()

const asked = process.argv.slice(1)
const chosen = <Value>(table: Record<string, Value>) =>
  Object.entries(table).filter(([name]) => !asked.length || asked.includes(name))

const taps: Record<string, Row> = {}
for (const [area, way] of chosen(ways)) {
  for (const { name, ...row } of await walk(browser, address, way)) {
    taps[`${Object.keys(taps).length + 1} ${area}: ${name}`] = row
  }
}
const rows = Object.values(taps)
if (rows.length) {
  const middle = (...values: number[]) => found(values.sort((one, other) => one - other)[Math.floor(values.length / 2)])
  show({ ...taps, median: best(rows, middle), most: best(rows, Math.max) })
}

const scrolls: Record<string, Row> = {}
for (const [name, list] of chosen(lists)) scrolls[name] = await scroll(browser, address, list)
show(scrolls)
if (!asked.length || asked.includes('slowline')) show({ slowline: await arrive(browser, address) })
await browser.close()
await server.close()
process.exit()
