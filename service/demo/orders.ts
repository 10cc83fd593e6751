import dayjs from 'dayjs'
import { addressesOf } from '../areas/addresses.ts'
import { petsOf } from '../areas/pets.ts'
import {
  addReview,
  createOrder,
  type Order,
  type OrderKind,
  type OrderLine,
  type OrderState,
  requestRefund,
  sendParcel,
} from '../orders.ts'
import { give } from '../purse.ts'
import type { World } from '../world.ts'
import { homeServices } from './homeServices.ts'

type Goods = [id: number, name: string, spec: string, picture: string, price: number, pets: number, stamps?: number]

const goods = {
  duck: [601, '鸭肉冻干双拼犬粮', '2kg 试吃装', 'meat-on-bone', 128, 1],
  fish: [602, '深海鱼无谷猫粮', '1.8kg', 'fish', 149, 2, 3],
  bone: [603, '手工牛骨磨牙棒 12 支', '中号', 'bone', 56, 1],
  jellyfish: [604, '逗猫水母自动玩具', '可充电', 'jellyfish', 69, 2],
  bottle: [605, '折叠随行水杯', '550ml 薄荷绿', 'droplet_backpack', 45, 3],
  litter: [606, '豆腐猫砂 绿茶味', '6L × 4 包', 'herb_package', 79, 2],
  shampoo: [607, '宠物温和香波', '500ml 燕麦', 'soap_bathtub', 58, 3],
  bed: [608, '加厚四季宠物窝', 'M 奶油白', 'bed', 99, 3],
  harness: [609, '反光胸背带 带提手', 'S 橙色', 'dog_safety-vest', 88, 1],
  cans: [610, '鸡肉主食罐整箱', '24 罐', 'cat_bowl-with-spoon', 215, 2],
  ball: [611, '耐咬发声网球 3 只', '草地绿', 'tennis', 29.9, 3],
} satisfies Record<string, Goods>

function goodsLine(name: keyof typeof goods, num = 1): OrderLine {
  const [goodsId, title, spec, picture, price, pets, foodStamps = 0]: Goods = goods[name]
  const address = `/content/pictures/${picture}-${goodsId % 7}-1x1.png`
  return {
    goodsId,
    variantId: goodsId * 10 + 1,
    groupId: goodsId * 10,
    groupName: '规格',
    name: title,
    spec,
    picture: address,
    variantPicture: address,
    num,
    price: price * num,
    foodStamps,
    pets,
  }
}

function serviceLine(place: number, unit = 0): OrderLine {
  const service = homeServices[place]
  const [spec, price] = service.units[unit]
  const picture = `/content/pictures/${service.pictures[0]}.png`
  return {
    goodsId: service.id,
    variantId: service.id * 100 + unit,
    groupId: service.id * 10,
    groupName: '',
    name: service.name,
    spec,
    picture,
    variantPicture: picture,
    num: 1,
    price,
    foodStamps: 0,
    pets: service.pets,
  }
}

function storeLine(id: number, name: string, spec: string, picture: string, price: number, pets = 3): OrderLine {
  const address = `/content/pictures/${picture}.png`
  const line = {
    goodsId: id,
    variantId: id,
    groupId: id,
    groupName: '',
    name,
    spec,
    num: 1,
    price,
    foodStamps: 0,
    pets,
  }
  return { ...line, picture: address, variantPicture: address }
}

const stores = {
  bubbles: { id: 1, name: '泡泡宠物生活馆', phone: '028-85550101', address: '成都市锦江区文三路 128 号' },
  scissors: { id: 2, name: '剪刀手阿毛美容工作室', phone: '028-85550102', address: '成都市武侯区古墩路 66 号' },
  hospital: { id: 3, name: '安心宠物医院', phone: '028-85550103', address: '成都市高新区天府大道 1700 号' },
}

const minute = 60_000
const day = 24 * 60 * minute

interface Sketch extends Partial<Order> {
  kind: OrderKind
  lines: OrderLine[]
  state: OrderState
  /** Minutes since it was placed. */
  age: number
  /** How far somebody has come who wants his money back. */
  refund?: { reason: string; age: number; sentBack?: boolean; isOver?: boolean }
  reviewed?: string
}

const hours = (count: number) => count * 60
const days = (count: number) => count * 24 * 60
const inDays = (count: number, half: number) => ({ date: dayjs().add(count, 'day').format('YYYY-M-D'), half })

/** One order of every kind in every state, and a refund at each of its steps. */
const sketches = (): Sketch[] => [
  { kind: 'goods', state: 'toPay', age: 3, lines: [goodsLine('duck'), goodsLine('fish', 2)] },
  { kind: 'goods', state: 'toSend', age: 0.5, lines: [goodsLine('bottle')] },
  { kind: 'goods', state: 'toReceive', age: hours(30), type: 3, lines: [goodsLine('ball')], extra: { spellId: 1 } },
  { kind: 'goods', state: 'toReceive', age: hours(9), lines: [goodsLine('cans'), goodsLine('harness')] },
  { kind: 'goods', state: 'toReview', age: days(4), lines: [goodsLine('bone')], invoices: [{ id: 1 }] },
  { kind: 'goods', state: 'toReview', age: days(6), lines: [goodsLine('shampoo'), goodsLine('jellyfish')] },
  {
    kind: 'goods',
    state: 'done',
    age: days(21),
    lines: [goodsLine('litter', 2)],
    reviewed: '结团很快，几乎没有粉尘，三花用了半个月没有跑砂。绿茶味淡淡的，会回购！',
  },
  { kind: 'goods', state: 'done', age: days(45), type: 6, lines: [goodsLine('bed')] },
  { kind: 'goods', state: 'cancelled', age: days(12), lines: [goodsLine('harness')] },
  {
    kind: 'goods',
    state: 'toReceive',
    age: days(3),
    lines: [goodsLine('shampoo')],
    refund: { reason: '拍错了香味，还没有拆封', age: hours(5) },
  },
  {
    kind: 'goods',
    state: 'toSend',
    age: days(1),
    lines: [goodsLine('jellyfish')],
    refund: { reason: '家里已经有一只了', age: 0.2 },
  },
  {
    kind: 'goods',
    state: 'toReview',
    age: days(16),
    lines: [goodsLine('bed')],
    refund: { reason: '尺寸偏小，豆豆躺不下', age: days(9), sentBack: true, isOver: true },
  },

  { kind: 'home', state: 'toPay', age: 5, lines: [serviceLine(2)], slot: inDays(2, 5) },
  { kind: 'home', state: 'paid', age: 0.5, lines: [serviceLine(3)], slot: inDays(3, 9) },
  { kind: 'home', state: 'accepted', age: hours(20), lines: [serviceLine(0)], slot: inDays(1, 11) },
  { kind: 'home', state: 'serving', age: days(1), lines: [serviceLine(5)], slot: inDays(0, 3) },
  { kind: 'home', state: 'toReview', age: days(5), lines: [serviceLine(0, 1)], slot: inDays(-3, 7) },
  {
    kind: 'home',
    state: 'done',
    age: days(30),
    lines: [serviceLine(1)],
    slot: inDays(-28, 13),
    reviewed: '剪得圆滚滚，像只刚出炉的面包，路上好几个人问在哪里剪的。',
  },
  { kind: 'home', state: 'cancelled', age: days(8), lines: [serviceLine(4)], slot: inDays(-6, 15) },
  {
    kind: 'home',
    state: 'accepted',
    age: days(2),
    lines: [serviceLine(6)],
    slot: inDays(2, 17),
    refund: { reason: '临时要出差，改天再约', age: 0.5 },
  },

  {
    kind: 'booking',
    state: 'toPay',
    age: 8,
    lines: [storeLine(11, '精致洗护', '洗澡、吹干、修甲', 'soap_bathtub-3-1x1', 88)],
    store: stores.bubbles,
    slot: inDays(1, 4),
  },
  {
    kind: 'booking',
    state: 'paid',
    age: hours(6),
    lines: [storeLine(12, '造型修剪', '泰迪、比熊、雪纳瑞', 'scissors_poodle-2-1x1', 168)],
    store: stores.scissors,
    slot: inDays(1, 12),
  },
  {
    kind: 'booking',
    state: 'toReview',
    age: days(3),
    lines: [storeLine(11, '精致洗护', '洗澡、吹干、修甲', 'soap_bathtub-3-1x1', 88)],
    store: stores.bubbles,
    slot: inDays(-2, 6),
    atHome: true,
  },
  {
    kind: 'booking',
    state: 'paid',
    age: days(10),
    lines: [storeLine(12, '造型修剪', '泰迪、比熊、雪纳瑞', 'scissors_poodle-2-1x1', 168)],
    store: stores.scissors,
    slot: inDays(-7, 12),
    refund: { reason: '', age: days(8), isOver: true },
  },

  {
    kind: 'package',
    state: 'toPay',
    age: 11,
    lines: [storeLine(31, '成犬年度体检套餐', '血常规、生化、X 光', 'stethoscope_dog-face-4-1x1', 399, 1)],
    store: stores.hospital,
  },
  {
    kind: 'package',
    state: 'paid',
    age: days(1),
    lines: [storeLine(32, '猫三联疫苗套餐', '含抗体检测', 'syringe_cat-face-1-1x1', 268, 2)],
    store: stores.hospital,
  },
  {
    kind: 'package',
    state: 'toReview',
    age: days(7),
    lines: [storeLine(33, '口腔检查与洁牙', '含麻醉前评估', 'toothbrush_dog-face-6-1x1', 580)],
    store: stores.hospital,
  },
]

/** Orders of the person whom the demo signs in, so that each tab of the order centre has something to show. */
export function placeDemoOrders(world: World) {
  const [buyer] = world.people
  const [address] = addressesOf(world, buyer)
  const [pet] = petsOf(world, buyer)
  const now = Date.now()

  for (const { age, refund, reviewed, state, ...sketch } of sketches()) {
    const { kind, lines, type } = sketch
    const created = now - age * minute
    const isPaid = state !== 'toPay' && state !== 'cancelled'
    const isFinished = state === 'toReview' || state === 'done'
    const isGoods = kind === 'goods'
    const order = createOrder(
      world,
      buyer,
      {
        ...sketch,
        total: lines.reduce((sum, { price }) => sum + price, 0),
        postage: isGoods && type !== 3 ? 8 : 0,
        foodStamps: lines.reduce((sum, { foodStamps }) => sum + foodStamps, 0),
        address: isGoods || kind === 'home' || sketch.atHome ? address : undefined,
        pets: kind === 'home' || kind === 'booking' ? [pet.id] : [],
        created,
        paidAt: isPaid ? created + 20_000 : undefined,
        paidWith: isPaid ? 'alipay' : undefined,
        finishedAt: isFinished ? created + day + (now - created) / 4 : undefined,
        voucher: kind === 'package' && isPaid ? String(6_800_210_000 + lines[0].goodsId) : undefined,
      },
      {
        refunded: (_, { line }) => isGoods && type !== 3 && give(world, buyer, { cans: line!.price }, '商品退款'),
      },
    )
    if (isGoods && isPaid && state !== 'toSend') {
      const sent = created + Math.min(hours(3) * minute, (now - created) / 2)
      if (lines.length > 1 && state === 'toReceive') lines.forEach((line) => sendParcel(order, sent, [line]))
      else sendParcel(order, sent)
    }
    order.state = state
    if (reviewed) {
      addReview(order, {
        line: lines[0],
        score: 5,
        text: reviewed,
        staffText: isGoods ? '' : '准时、细心，还教我怎么梳毛',
        pictures: [lines[0].picture.replace('-1x1', '-4x3')],
      })
      order.reviews[0].time = created + day * 2
    }
    if (refund) {
      const asked = requestRefund(world, order, {
        line: isGoods ? lines[0] : undefined,
        reason: refund.reason,
        pictures: isGoods && refund.sentBack ? [lines[0].picture] : [],
        price: order.total,
      })
      asked.time = now - refund.age * minute
      if (refund.sentBack) asked.returned = { company: '中通快递', number: '75893120466021', time: asked.time + day }
      if (refund.isOver) {
        asked.ended = 'refunded'
        order.state = 'refunded'
      }
    }
  }
}
