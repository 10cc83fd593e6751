import type { OrderState } from '@/rules/orderStates'
import { answerLater, helpDesk, type Said, say } from './chats.ts'
import { advise } from './consultations.ts'
import { deskAnswerTo } from '../demo/answers.ts'
import { serviceTime } from './orderAccounts.ts'
import { type Order, type OrderLine, ordersOf } from './orders.ts'
import { personById } from './people.ts'
import type { Person, World } from '../common/world.ts'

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

function tellOf(order: Order, { name }: OrderLine = order.lines[0]) {
  const parcel = order.state === 'toReceive' && order.parcels.at(-1)
  const time = serviceTime(order)
  const more = parcel ? `，${parcel.company} ${parcel.number}` : time && `，预约时间 ${time}`
  return `「${name}」${progress[order.state]}${more}`
}

/** People leave out the brand. */
const isNamed = (question: string, { name }: OrderLine) => question.includes(name.split(' ').at(-1) ?? name)

const isAboutOrders = /单|快递|物流|包裹|发货|到哪|[没会候]到|收到|东西|送|买|预约|上门/

/** What is still to come is asked about most: somebody at the door, or else a parcel. */
const isToCome = ({ state }: Order, question: string) =>
  (/上门|预约|服务/.test(question) ? ['waiting', 'accepted', 'serving'] : ['toSend', 'toReceive']).includes(state)

/** What the help desk finds about a question: the order that it names, else the one still to come. Nothing about the rest. */
function lookUp(world: World, asker: Person, question: string) {
  const orders = ordersOf(world, asker)
  for (const order of orders) {
    const line = order.lines.find((each) => isNamed(question, each))
    if (line || question.includes(order.number)) return `查到了，您的订单${tellOf(order, line)}。`
  }
  if (!isAboutOrders.test(question)) return
  const latest = orders.find((order) => isToCome(order, question)) ?? orders[0]
  if (!latest) return '您还没有订单。如果是用另一个手机号买的，请换那个号登录后再问我。'
  return `查到您最近的订单：${tellOf(latest)}。如果问的是别的订单，请把订单号发给我。`
}

const unclear =
  '不好意思，我没有完全明白。问订单，请把订单号或商品名发给我；用着不顺手，请在「设置」的「意见反馈」里告诉我们。'

/** Answers at once what it knows by heart, and looks up orders. */
export function deskAnswers(world: World, asker: Person, said: Said) {
  const write = (message: string) => say(world, 1, helpDesk, asker.id, { type: 1, message })
  const known = advise(world, personById(world, helpDesk), asker, said) ?? deskAnswerTo(said)
  const order = known ? undefined : lookUp(world, asker, said.words)
  if (!order) return write(known ?? unclear)
  write('您好，已收到您的消息，正在为您查询，请稍等。')
  answerLater(world, personById(world, helpDesk), () => write(order))
}
