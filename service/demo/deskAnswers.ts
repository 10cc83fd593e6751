/*
 * Holds what the help desk says: tables that pair patterns with answers for general questions,
 * orders and greetings, and replies to messages without text. An answer that is the same for
 * everybody is a string; one that depends on the asker is a function, which looks up coupons,
 * renewal, balance, orders or claim when it is called. Since order decides in deskAnswers, a
 * narrow pattern has to stand above a wide one that it overlaps: the row for returning a 次卡 comes
 * before the one for 次卡 alone, which would otherwise take its questions.
 */
import { fullDate } from '@/common/dates'
import { yuan } from '@/rules/money'
import { ownClaim } from '../subjects/claims.ts'
import { asDoctor } from '../subjects/doctors.ts'
import { renewalOf } from '../subjects/membership.ts'
import { ordersOf } from '../subjects/orders.ts'
import { isMember } from '../subjects/people.ts'
import { balanceOf, usableCoupons } from '../subjects/purse.ts'
import type { Person, World } from '../common/world.ts'
import type { Answers } from './answers.ts'
import { plans } from './membership.ts'

/** What holds for everybody, or for whoever asks. Buttons and pages stand in 「」. */
type DeskAnswer = string | ((world: World, asker: Person) => string)

function tellCoupons(world: World, asker: Person) {
  const names = usableCoupons(world, asker).map(({ name }) => name)
  if (!names.length) return '您现在没有能用的优惠券。会员每月能领包邮券，储值会送上门服务的券。'
  // Coupons of one name are told once with their count, in the order in which the names first
  // appear: A, B, A becomes A2张、B1张.
  const kinds = [...new Set(names)].map((name) => `${name}${names.filter((each) => each === name).length}张`)
  return `您现在能用的有${kinds.join('、')}，在「Mine」的「优惠券」里能看到到期时间。包邮券用于线上商店，其余的用于上门服务，付款前选一张就好。`
}

/**
 * Put together once, when the module loads, because the prices are the same for whoever asks.
 */
const prices = plans.map(({ name, price }) => `${name}${yuan(price, { short: true })}`).join('、')

const tellMembership = (_: World, asker: Person) =>
  isMember(asker)
    ? `您是会员，有效期到${fullDate(asker.memberUntil)}，权益在「会员中心」里。`
    : '您还不是会员。在「线上商店」点「会员中心」就能看到权益并开通，付款后马上生效。'

function tellRenewal(world: World, asker: Person) {
  const { isOn, plan } = renewalOf(world, asker)
  // The sentence below needs the plan's name and price, so a renewal that is on but has no plan is
  // answered like one that is off.
  if (!isOn || !plan) return '您没有开通自动续费，不会自动扣费。'
  return `您的${plan.name}到期前一天自动续费${yuan(plan.price, { short: true })}。要关闭，请打开「会员中心」的「续费管理」，按那里写的到付款的地方关掉，会员用到到期那天。`
}

/**
 * Its row leaves out questions with 退 before or after 罐头: 我的罐头还有多少 gets the balance, 退罐头 passes on
 * to later rows.
 */
const tellCans = (world: World, asker: Person) =>
  `您现在有${balanceOf(world, asker, 'cans')}个罐头，每一笔收支都在「罐头记录」里。`

/**
 * The same question means different money for different askers, and the first role that fits
 * decides: a doctor hears about the doctors' earnings even if he has a claimed store too, and the
 * stored balance is told only to those who are neither.
 */
function tellBalance(world: World, asker: Person) {
  if (asDoctor(world, asker)) return '店铺收益在「Mine」的「核销」里点「提现」，1到3个工作日到账。'
  if (ownClaim(world, asker).claimStoreId) return '店铺收入在「我的店铺」最下面的「店铺收入」里，可以兑换成余额。'
  const money = yuan(balanceOf(world, asker, 'money'), { short: true })
  return `您的储值余额是${money}，用来付上门服务、次卡和会员，不能提现。`
}

/**
 * A question about returns, such as 退了几单, doesn't get here, because its row refuses a 退 before the
 * number.
 */
function countOrders(world: World, asker: Person) {
  const { length } = ordersOf(world, asker)
  return length ? `您一共有${length}个订单，都在「我的订单」里。` : '您还没有订单。'
}

/**
 * Status 1 is a claim under review and 2 an accepted one; any other value gets the instructions
 * for making a claim.
 */
function tellClaim(world: World, asker: Person) {
  const { claimStatus } = ownClaim(world, asker)
  if (claimStatus === 1) return '您的认领正在审核，通过后会通知您。'
  if (claimStatus === 2) return '您的店已经认领了，在「Mine」的「我的店铺」里管理。'
  return '请在「Mine」的「我的店铺」里点「绑定店铺」，搜索店名并选中它，再上传营业执照。搜不到的话，先新增店铺。'
}

/**
 * Ends several answers after 的话， and so has to read as the second half of a sentence. It must be
 * declared above deskAnswers, whose strings are put together as soon as the module loads.
 */
const feedback = '请在「设置」的「意见反馈」里附上截图，我们会核对。'

/** What isn't about an order. The first that fits answers. */
export const deskAnswers: Answers<DeskAnswer> = [
  [
    /(会员|续费|充值|储值|次卡).*(发票|开票)|(发票|开票).*(会员|充值|储值|次卡)/,
    '充值、会员和次卡不能开发票，目前只有上门服务的订单可以。',
  ],
  [
    /次卡.*退|退.*次卡/,
    '次卡买了七天内没用过可以全额退，用过的要扣掉已用次数的原价。请在「设置」的「意见反馈」里留下手机号，我们联系您办理。',
  ],
  [/次卡/, '预约次卡上的那项服务时会自动用它，剩余次数在「会员中心」的「我的次卡」里。'],
  [/退.*券|券.*退/, '整单退款时优惠券会退回来，商品已经发出的除外。'],
  [/券.*过期/, '过期的优惠券不能再用了，很抱歉。'],
  [/券|立减|抵扣/, tellCoupons],
  [/续费|自动扣|扣我/, tellRenewal],
  [/会员.*(退|取消)|(退|取消).*会员/, '会员开通后不能退款，可以一直用到到期那天。'],
  [/会员日/, '每周三是会员日，入口在「会员中心」里。'],
  [/会员.*[没不].*(生效|到)/, `付款后一般马上生效，偶尔晚几分钟。一直没有的话，${feedback}`],
  [/会员.*(多少钱|价)|[年季月周]卡/, `${prices}。年卡折扣最多，每种的权益在「会员中心」里。`],
  [/会员|vip/i, tellMembership],
  [/(?<!退.*)到账|充.*[没未不].*到/, `付款后一般马上到账，偶尔晚几分钟。一直没有的话，${feedback}`],
  [
    /充.*罐头.*退|罐头.*(可以|能).*(退|换|提现|转|送)|罐头.*(换钱|要回)/,
    '罐头不能退款、换钱或转给别人，可以用来兑换好物、打赏作者和悬赏求助。',
  ],
  [
    /罐头.*(怎么|如何|哪).*[得赚领来充买]|(怎么|如何|哪).*[得赚领充买].*罐头|签到/,
    '在「线上商店」点「签到中心」，签到、做任务就能得罐头，也可以在「Mine」的「罐头」里充值。',
  ],
  [/评价/, '在「我的订单」的「待评价」里点「评价」，第一次评价能得罐头。'],
  [/罐头.*过期/, '罐头不会过期。'],
  [/罐头.*(用|干什么)/, '罐头可以兑换线上商店的商品、打赏作者、悬赏求助，不能换成钱。'],
  [/罐头(?!.*退)(?<!退.*)/, tellCans],
  [/粮票/, '粮票是储值送的，加几个罐头就能在「粮票换购」里兑换主粮。'],
  [
    /充值|储值/,
    '充罐头在「Mine」的「罐头」里。充余额要从「粮票明细」进「储值中心」，每次500元起，能付上门服务、次卡和会员。',
  ],
  [/提现|余额/, tellBalance],

  [/注销|销号/, '请在「设置」的「账号与安全」里点「注销账号」。注销后不能恢复，余额、罐头和优惠券会清空。'],
  [/忘.*密码|密码.*忘/, '登录时选「密码登录」，点「忘记密码?」，用短信验证码就能重新设置。'],
  [/密码/, '请在「设置」的「账号与安全」里修改，验证以后马上生效。'],
  [/验证码/, '验证码一般一分钟内到。没收到的话，请看看手机号对不对、短信有没有被拦截，再点一次「获取验证码」。'],
  [
    /(换|改|新|停用|绑).*(手机|号码)|(手机|号码).*(换|改|停用|不用)|换号/,
    '请在「设置」的「账号与安全」里点「手机号」更换。原来的号码收不到短信也没关系，可以用登录密码验证。',
  ],
  [/微信.*绑|绑.*微信/, '请在「设置」的「账号与安全」里点「微信」。绑定后能用微信登录，暂时不能解绑。'],
  [/被盗|盗号|不是我(买|发|登)/, '请马上在「设置」的「账号与安全」里改密码，其他手机会随之退出登录。'],
  [/两个账号|几个账号|多个账号/, '一个手机号只对应一个账号，换一个手机号就能再注册。'],
  [/退出登录|怎么退出/, '请在「设置」最下面点「退出登录」。'],
  [/登录|登陆|登不/, '可以用短信验证码登录，不需要密码。还是不行的话，请换个网络再试。'],
  [/昵称|^(?!.*票).*名字|头像|宠主ID|简介/i, '请在「Mine」里点「编辑资料」修改，宠主ID一年能改一次。'],

  [
    /(解除|取消|移出|放出).*(拉黑|屏蔽|黑)/,
    '请打开「设置」的「隐私设置」，在「小黑屋」里点开TA的主页，再点「移出小黑屋」。',
  ],
  [
    /(把我|被).*(拉黑|屏蔽)|[不没]能?.*(发消息|私聊|发私信)/,
    '可能是对方没有开启私聊，或者把您关进了小黑屋。这由对方决定，我们不能代为解除。',
  ],
  [
    /拉黑|屏蔽|小黑屋|骚扰|骂|举报/,
    '请打开TA的主页，点右上角的「更多」：「关进小黑屋」后你们看不到对方，「举报」会在24小时内处理。',
  ],
  [/禁言|封号|被封/, '能正常发布和登录就没有被限制。有疑问的话，请在「设置」的「意见反馈」里告诉我们。'],
  [/(谁|别人).*看|隐私|隐藏|公开/, '请在「设置」的「隐私设置」里选择别人能看到什么。'],

  [/(?<!退.*)(几|多少)个?订?单/, countOrders],
  [/认领|入驻|开店|我的店/, tellClaim],
  [/投诉/, '很抱歉给您带来不好的体验。请在「设置」的「意见反馈」里写下经过；想退款的话，请在那一单里点「申请售后」。'],
  [/多付|重复付|付了两/, `同一单不会收两次钱。扣款多了的话，${feedback}`],
  [/付了.*待付款|付款.*没.*变|还.*待付款/, '付款结果偶尔晚几分钟，请先不要再付，过一会儿再打开「待付款」看看。'],
  [/运费|邮费|包邮/, '运费按收货地址算，写在确认订单页，用包邮券可以免。'],
  [/到付|怎么付|(支付|付款)方式/, '线上商店的商品用罐头兑换，运费、拼单和服务用支付宝或微信付款，不支持货到付款。'],
  [/问诊|[找问看]医生/, '在「宠界服务」最上面点「找医生」，选一位就能问诊。情况急的话，请直接去最近的医院。'],
  [/闪退|卡[死顿住]|打不开|白屏|黑屏|报错/, `很抱歉，请先关掉再打开一次。还是这样的话，${feedback}`],
  [
    /^(?!.*退).*(多少钱|价格|推荐|哪个好|哪.{0,3}买|想买)/,
    '商品在「线上商店」，上门服务和店铺在「宠界服务」，价格和评价都写在里面。',
  ],
  [/客服.*电话|几点上班|营业时间|工作时间/, '我一直在这里，直接打字问我就行。'],
]

/** How things are done with orders, for who means none. */
export const orderHints: Answers<string> = [
  [/发票|开票|抬头/, '上门服务的订单可以开发票：在「我的订单」的「服务订单」里选「全部」，找到它，点「开具发票」。'],
  [/地址|收[货件]人/, '收货地址在「Mine」的「地址管理」里添加和修改，也能设默认地址。'],
  [/确认收货/, '在「我的订单」的「待收货」里点「确认收货」。'],
  [/自动取消|为什么.*取消/, '下单后30分钟没有付款，订单会自动取消，重新下单就好。'],
  [
    /取消/,
    '没付款的商品和上门服务在「待付款」里点「取消订单」。付过款的请打开那一单，点「申请售后」；店铺预约和套餐点「退款」。',
  ],
  [
    /退|不想?要|换|破|坏|少[发了]|漏发|发错|售后|拍错|买错/,
    '请在「我的订单」里打开那一单，点「申请售后」；店铺预约和套餐在订单上点「退款」。核实后1到3个工作日原路退回。',
  ],
  [/时间|改期|预约/, '付款后不能改时间，请先退掉再重新预约。上门服务提前8小时取消，费用全部退回。'],
  [/物流|快递|包裹|发货|到哪/, '在「我的订单」里打开那一单，点「查看物流」。'],
]

/** What frames a talk. */
export const deskManners: Answers<string> = [
  [/谢|再见|拜拜|^(好|嗯|行|知道了)/, '不客气，祝您和毛孩子天天开心！'],
  [/人工|机器人|^(你好|您好|嗨|在吗|hi|hello)\P{L}*$/iu, '您好，我是客服小露，请问有什么可以帮您？'],
]

/**
 * The keys are numbers of message kinds: as the texts tell, 2 is a picture and 3 a voice message.
 * Other numbers have no entry, so whoever looks one up must handle a missing reply.
 */
export const deskReplies: Record<number, string> = {
  2: '图片收到了。请问是哪件商品、遇到了什么问题呢？',
  3: '不好意思，我这边听不了语音，麻烦您打字告诉我。',
}
