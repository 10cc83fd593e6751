import { aDay, anHour, toDate } from '@/common/dates'
import { isMeantBy } from '@/common/typed'
import { yuan } from '@/rules/money'
import { isIn, type OrderState } from '@/rules/orderStates'
import { askFor, otherwise } from '../demo/deskAnswers.ts'
import { clock, daysUntil } from '../common/time.ts'
import { partSaid } from '../common/search.ts'
import type { Person, World } from '../common/world.ts'
import { isFull } from './offers.ts'
import { serviceBack, serviceTime } from './orderAccounts.ts'
import { groupOf, type Order, type OrderLine, ordersOf, type Refund } from './orders.ts'
import { lineState, refundOf, refundStep } from './refunds.ts'

/** What somebody has ordered, and asks the help desk about. What is told of it begins with its name. */
interface Ordered {
  order: Order
  line: OrderLine
}

const nameOf = ({ line }: Ordered) => `「${line.name}」`
const stateOf = ({ order, line }: Ordered) => (order.kind === 'goods' ? lineState(order, line) : order.state)
const parcelOf = ({ order, line }: Ordered) => order.parcels.findLast(({ lines }) => lines.includes(line))
const listOf = ({ kind }: Order) => (kind === 'goods' ? '「我的订单」' : '「我的订单」的「服务订单」')

const progress: Record<OrderState, string> = {
  toPay: '还没有付款',
  toSend: '已经付款，等待发出',
  toReceive: '已经发出',
  waiting: '已经付款，等待服务',
  accepted: '已经接单，会准时上门',
  serving: '正在服务中',
  toReview: '已经完成，等您评价',
  done: '已经完成',
  cancelled: '已经取消',
  refunding: '正在退款',
  refunded: '已经退款',
}

function tellProgress(asked: Ordered) {
  const state = stateOf(asked)
  const parcel = state === 'toReceive' && parcelOf(asked)
  const time = serviceTime(asked.order)
  const more = parcel ? `，${parcel.company} ${parcel.number}` : time && `，预约时间 ${time}`
  return `${nameOf(asked)}${progress[state]}${more}`
}

/** What of a refund goes where. */
function tellMoney({ toPurse: { cans, stamps, money }, toPayer }: Refund) {
  const short = { short: true }
  const toPurse = [cans && `${cans}个罐头`, stamps && `${stamps}张粮票`, money && `${yuan(money, short)}余额`]
  const back = [
    toPurse.some(Boolean) && `${toPurse.filter(Boolean).join('、')}退回钱包`,
    toPayer && `${yuan(toPayer, short)}原路退回`,
  ]
  return back.filter(Boolean).join('，') || '次数退回次卡'
}

function tellRefund(asked: Ordered, refund: Refund) {
  const [name, money] = [nameOf(asked), tellMoney(refund)]
  return {
    examining: `${name}的退款申请正在处理，通过后${money}。不想退了，可以在「退款/售后」里打开它，点「撤销退款」`,
    awaitsReturn: `${name}可以退货了，请按「退款/售后」里的地址寄回，再在那里填写快递单号`,
    underWay: `${name}正在退款，${money}，1到3个工作日到账`,
    refunded: `${name}已经退款，${money}`,
  }[refundStep(refund)]
}

/** Where somebody asks for his money, and how much of it comes back now. */
function tellWay({ order }: Ordered) {
  const { kind, finishedAt, state, total } = order
  const button = kind === 'goods' || kind === 'home' ? '打开它，点「申请售后」' : '找到它，点「退款」'
  const where = `在${listOf(order)}里${button}`
  if (kind === 'goods') return finishedAt ? `${where}，通过后把商品寄回` : where
  if (isIn(state, 'serving', 'toReview', 'done')) return where
  const { price } = serviceBack(order)
  return `${where}，现在取消${price === total ? '全部退回' : `退回${yuan(price, { short: true })}`}`
}

/** How somebody gets rid of what he has ordered, or where that stands. */
function tellGivingBack(asked: Ordered, world: World) {
  const { order, line } = asked
  const { kind, state, store } = order
  const name = nameOf(asked)
  const refund = refundOf(order, line)
  const group = groupOf(world, order)
  if (refund) return tellRefund(asked, refund)
  if (state === 'cancelled') return `${name}已经取消，没有扣款`
  if (state === 'toPay') return `${name}还没有付款，不想要了不用管它，30分钟后自动取消`
  if (group && isFull(group) && !order.parcels.length) return `${name}拼单已经成功，没有质量问题不能退`
  if (kind === 'package' && state !== 'waiting') return `${name}已经核销，不能退款`
  if (kind === 'booking' && state === 'done') return `${name}已经完成，有问题请联系${store?.name}，${store?.phone}`
  return `${name}可以退：${tellWay(asked)}`
}

function tellInvoice(asked: Ordered) {
  const { order } = asked
  const { kind, state, invoices, store } = order
  const name = nameOf(asked)
  if (invoices.length)
    return `${name}申请过发票：在${listOf(order)}里找到它，点「查看发票」就能下载，还没开好的可以修改`
  if (kind === 'goods') return `${name}不能开发票`
  if (kind !== 'home') return `${name}的发票由店铺开，请联系${store?.name}，${store?.phone}`
  if (isIn(state, 'toPay', 'cancelled', 'refunding', 'refunded')) return `${name}${progress[state]}，不能开发票`
  return `${name}可以开发票：在${listOf(order)}里选「全部」，找到它，点「开具发票」`
}

/** Another place or time: what is paid keeps both, but for a visit that is still some hours away. */
function tellChange(asked: Ordered) {
  const { kind } = asked.order
  const [name, state, parcel] = [nameOf(asked), stateOf(asked), parcelOf(asked)]
  if (state === 'toPay' && kind === 'goods') return `${name}还没有付款，在「待付款」里点「修改地址」就能改`
  if (state === 'toPay') return `${name}还没有付款，不用管它，重新预约一次就好`
  if (parcel && state === 'toReceive') return `${name}已经发出，要改地址请联系${parcel.company}，单号 ${parcel.number}`
  if (!isIn(state, 'toSend', 'waiting', 'accepted')) return `${name}${progress[state]}，不能改了`
  const hoursLeft = (toDate(serviceTime(asked.order)).getTime() - clock()) / anHour
  if (kind === 'home' && hoursLeft >= 2) return `${name}最晚提前2小时可以改：${askFor('订单号和新的时间或地址')}`
  const reason = kind === 'home' ? '离上门不到2小时，' : '付款后'
  return `${name}${reason}不能改，要先退再重新${kind === 'goods' ? '下单' : '预约'}：${tellWay(asked)}`
}

function tellLost(asked: Ordered, world: World) {
  const parcel = parcelOf(asked)
  if (stateOf(asked) !== 'toReceive' || !parcel) return tellGivingBack(asked, world)
  const days = Math.floor((clock() - parcel.sent) / aDay)
  const sent = `${days ? `${days}天前` : '今天'}发出，${parcel.company} ${parcel.number}`
  return `${nameOf(asked)}${sent}。物流一直不动，或者没有收到，${tellWay(asked)}，选「未收到货」，不用寄回`
}

function tellVoucher(asked: Ordered) {
  const { kind, state } = asked.order
  const name = nameOf(asked)
  if (kind !== 'package') return tellProgress(asked)
  if (state !== 'waiting')
    return `${name}${progress[state]}，${state === 'toPay' ? '付款后才有核销码' : '核销码已经失效'}`
  return `${name}可以用了：在${listOf(asked.order)}里找到它，点「查看核销码」，到店给店员看就好`
}

interface Topic {
  /** How people ask about what they name. */
  pattern: RegExp
  /** How they ask who name nothing. All others want to know how it is done. */
  unnamed: RegExp
  /** Which they are likely to mean. */
  isLikely: (order: Order) => boolean
  /** Who has no orders may mean something else. */
  isGeneral?: true
  tell: (asked: Ordered, world: World) => string
}

const isRefunding = ({ refunds }: Order) => refunds.some(({ ended }) => !ended)

/** What people want to know of their orders. The first that fits counts. */
const topics: Topic[] = [
  {
    pattern: /发票|开票|抬头/,
    unnamed: /下载|邮箱|写错|改|[好到]了|还没/,
    isLikely: ({ invoices }) => invoices.length > 0,
    tell: tellInvoice,
  },
  {
    pattern: /核销|(套餐|体检).*用/,
    unnamed: /./,
    isLikely: ({ kind, state }) => kind === 'package' && state === 'waiting',
    tell: tellVoucher,
  },
  {
    pattern: /(快递|包裹|货|东西).*(丢|不见)|丢件|[没未].{0,3}收到|签收|送到了|物流.*([不没].*[动新]|停)/,
    unnamed: /./,
    isLikely: ({ state }) => state === 'toReceive',
    tell: tellLost,
  },
  {
    pattern: /退货.*(寄|单号|地址)|寄回/,
    unnamed: /./,
    isLikely: ({ refunds }) => refunds.some((refund) => !refund.ended && refundStep(refund) === 'awaitsReturn'),
    tell: tellGivingBack,
  },
  {
    pattern: /地址|收[货件]人|改[到寄](?!.*[天早午晚点周号初旦节夕])/,
    unnamed: /改|错|换|搬/,
    isLikely: ({ kind, state }) => kind !== 'package' && isIn(state, 'toPay', 'toSend', 'waiting', 'accepted'),
    isGeneral: true,
    tell: tellChange,
  },
  {
    pattern: /改[期天到一]|[改换].*(时间|预约)|(时间|预约).*[改换]|推迟|提前|能.*晚.*来/,
    unnamed: /./,
    isLikely: ({ slot, state }) => !!slot && isIn(state, 'toPay', 'waiting', 'accepted'),
    isGeneral: true,
    tell: tellChange,
  },
  {
    pattern:
      /(?<![闪烧])退|取消|不想?要|换[货新个]|破[了损]|坏|收到.*([碎裂]|不是)|漏了|质量|少[发了]|漏发|发错|售后|[拍买]错/,
    unnamed:
      /退.*(到|多[久少]|进度|怎么样|处理|什么时候|还没|撤销|呢|了[吗没])|(撤销|不想|钱|罐头|什么时候).*退|售后.*(怎么样|处理|进度)/,
    isLikely: isRefunding,
    tell: tellGivingBack,
  },
  {
    pattern: /上门|预约|师傅|服务/,
    unnamed: /^(?!.*(怎么(约|预约|收)|(能|可以)上门|哪些|有什么|[^了来到功门单上]吗))/,
    isLikely: ({ state }) => isIn(state, 'waiting', 'accepted', 'serving'),
    tell: tellProgress,
  },
  {
    pattern: /单|快递|物流|包裹|发货|到[了哪]|[没会候]到|收到|东西|送|买|多久|怎么样|什么时候|几点/,
    unnamed: /^(?!.*(怎么(查|看|下|买)|到期)).*(订单|单号|快递|物流|包裹|发货|到哪|到了[吗没]|[没会候点]到|收到|买的)/,
    isLikely: ({ state }) => isIn(state, 'toSend', 'toReceive'),
    tell: tellProgress,
  },
]

const days: [name: RegExp, away: number][] = [
  [/今|现在/, 0],
  [/明天/, 1],
  [/后天/, 2],
]

/** Whether it is a visit on the day that somebody names. */
function isThatDay(order: Order, question: string) {
  const day = days.find(([name]) => name.test(question))?.[1]
  return !!order.slot && daysUntil(serviceTime(order)) === day
}

/** The likeliest of somebody's orders first: of several that fit as well, the one that is nearest to today. */
function byLikelihood(orders: Order[], { isLikely }: Topic, question: string) {
  const isOfKind = ({ kind }: Order) => !(kind === 'goods' ? /上门|预约|师傅/ : /快递|发货|包裹/).test(question)
  const isOpen = ({ state }: Order) => !isIn(state, 'done', 'cancelled', 'refunded')
  const marks = [isOfKind, (order: Order) => isThatDay(order, question), isLikely, isOpen]
  const rank = (order: Order) => marks.reduce((sum, mark) => sum * 2 + Number(mark(order)), 0)
  const distance = (order: Order) => Math.abs(toDate(serviceTime(order) || order.created).getTime() - clock())
  return orders.toSorted((one, other) => rank(other) - rank(one) || distance(one) - distance(other))
}

/**
 * Finds out about the order that somebody names, else about the one that he is likely to mean. Nothing where he only wants
 * to know how something is done.
 */
export function lookUp(world: World, asker: Person, question: string) {
  // The desk asks for a name or a number, and gets nothing else then.
  const isName = ordersOf(world, asker).some(({ number, lines }) =>
    isMeantBy(question, number, ...lines.map(({ name }) => name)),
  )
  const topic = topics.find(({ pattern }) => pattern.test(question)) ?? (isName && topics.at(-1))
  if (!topic) return
  const orders = byLikelihood(ordersOf(world, asker), topic, question)
  const lines = orders.flatMap((order) => order.lines.map((line) => ({ order, line })))
  const namesOf = ({ order: { store, isGroupBuy }, line }: Ordered) =>
    [line.name, store?.name, isGroupBuy && '拼单 拼团'].filter(Boolean).join(' ')
  // "明天洗澡" is tomorrow's, whatever that is called, and nobody moves what is over.
  const isMeant = (order: Order) => isThatDay(order, question) || (topic.tell === tellChange && topic.isLikely(order))
  const said = (each: Ordered) =>
    question.includes(each.order.number) ? Infinity : partSaid(question, namesOf(each)) * (isMeant(each.order) ? 9 : 1)
  const named = lines.toSorted((one, other) => said(other) - said(one) || 0)[0]
  if (named && said(named)) return `查到了，您的订单${topic.tell(named, world)}。${otherwise}`
  if (!topic.unnamed.test(question)) return
  const [likely] = lines
  if (!likely && !topic.isGeneral)
    return '您还没有订单。如果是用另一个手机号买的，请换那个号登录后再问我；毛孩子不舒服，请直接去最近的医院。'
  if (!likely || !topic.isLikely(likely.order)) return
  return `查到您最近的订单：${topic.tell(likely, world)}。${otherwise}`
}
