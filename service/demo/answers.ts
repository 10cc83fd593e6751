/**
 * What people say whom the service plays, one line after the other: nobody here reads what he is told, so each line fits a
 * greeting, a question, an accident and a death.
 */
export const friendWords = [
  '看到你的消息了，忙完就来陪你聊。急事别等我回。',
  '你发的我都会好好看，晚一点回你。急事别等我。',
  '这会儿走不开，心里记着呢，静下来再说。急的话别等我。',
  '刚看到，回头一句一句慢慢看。急事别等我。',
  '我在呢，就是回得慢。急事别等我。',
  '手上正忙，空下来从头看。着急的事别等我回。',
  '想好好回你，这会儿只来得及说一句：急事别等我。',
  '在外面，隔一会儿看一次手机，你发的都会看到。急事别等我。',
  '收到，等我坐下来好好回你。急的话别等我。',
]

/** No tab leads there. */
export const toStoredValue =
  '在「线上商店」点「会员中心」，再依次点「我的次卡」「购买次卡」「粮票换购」「粮票明细」「储值中心」'

/** For whoever has earned commission. */
export const toOwnBalance = `${toStoredValue}，选「佣金兑换」就能转成余额`

/** What the help desk says first on a day. */
export const deskGuide = `这里只有自动回复，没有人在。毛孩子要是不舒服，现在就去最近的医院。
· 订单、退款和发票：在「Mine」的「商店」里，看「我的订单」和「退款/售后」
· 会员、优惠券和罐头：也在「商店」里。看余额，${toStoredValue}
· 账号：在「Mine」右上角「设置」的「账号与安全」里
· 别的事，想改预约时间也一样：写在「设置」的「意见反馈」里。没有答复，就还是原来的时间`

export const deskReminder = '我是自动回复，看不懂问题，在哪里办，上面写着。毛孩子要是不舒服，现在就去最近的医院。'

const urgent = `有下面任何一样，现在就去医院：
· 尿不出来，别按肚子
· 肚子胀，一直吐、干呕
· 喘不停，牙龈发白发紫
· 抽搐，站不稳，叫不醒
· 看不见了，眼珠掉出来
· 流血，拉血，脸肿
· 被撞被咬，摔了，呛水
· 触电，中暑，烫伤
· 吃错东西，啃花草，吞线
· 生不下来，幼崽发凉
· 兔、鼠、鸟半天不吃
路上：别催吐，别喂人的药；流血按住伤口，抽搐别按它；触电先断电，烫伤冲凉水，中暑用常温水打湿；线别拽，眼珠盖湿纱布。兔、鼠、鸟先打电话，问看不看异宠。人被咬了，先用肥皂水冲一刻钟，再去医院。
看着没事也现在去，拿不准也去。`

/**
 * What everybody reads first who writes to a doctor: nobody can mistake his words then. It puts nobody off until another
 * day, and treats no animal that nobody has seen. A phone shows it whole.
 */
export const firstAdvice = `你好，消息收到了。毛孩子不舒服的话，${urgent}别的不舒服，今天去看医生。
说的是已经离开的孩子，就不用看这些。我很难过，抱抱你。`

/** What a doctor answers to all that follows. */
export const laterAdvice = [
  '你写的我都看了。家里要是有毛孩子不舒服，别等我回：前面说的有一样，或者拿不准，现在就去医院，别的今天去。',
  '看到了，放在心上。我隔着屏幕看不了病：谁不舒服，现在就去医院，最晚别过今天。',
  '谢谢你告诉我。诊断和药，要当面见到才行：谁不对劲，现在就去医院，别的也今天去查。',
]

/** What he writes in his report about a pet that he hasn't seen. */
export const reportOn = (name: string) =>
  `没有当面见到${name}，这里下不了诊断，也开不了药。

${urgent}都没有，请今天去看医生。

到了医院，把这份报告给医生看，再告诉他：什么时候开始的，吃喝、大小便怎么样，正在吃什么药。`

/** What an owner tells a doctor who asks about his pet, and what he says to all else. */
export const complaintOf = (pet: string) => `${pet}昨天开始没什么精神，只吃了平时的一半。`
export const ownerWords = [
  '谢谢医生，您说的我都看了。它的情况都写在病宠信息里。',
  '好的医生，我都记着。它怎么样，病宠信息里写得最全。',
]
