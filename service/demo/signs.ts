/** What friends and the help desk tell everybody once a day: none of them can know who has an ill animal. */
export const toDoctor =
  '家里有毛孩子不舒服，今天就看医生；喘、抽搐、站不稳、尿不出来、受了伤、吃错了东西，或者拿不准，现在就去，看着没事也去。'

const harmful = '(巧克力|葡萄|洋葱|鼠药|电池|干燥剂|塑料|泡沫)'

/** Who says one of these speaks of an ill animal, whatever else he asks for. */
export const signs = new RegExp(
  [
    // People also look for something against these, or have them themselves: "我发烧了".
    '(?<![防止治]|我([也又都快要手腿]|真的|有点|[今昨]天)*)(呕|拉稀|拉肚子|腹泻|中毒|误食|误吞|吐[了血白黄出]|发烧(?!友)|发抖(?!音)|抽筋|骨折|受伤|晕倒)',
    '[直老狂总又就还了]吐(?![槽舌毛])|[流出吐咳拉便尿带]血|血尿|血止不|黑便|叫不醒|尿不出|抽搐|直抖|喘(?!口气|吁)|昏迷|没精神|不吃[饭东不]',
    '噎[住着到了]|呛[住着到水]|喉咙|[骨刺].{0,3}卡[住着到了]|卡[住着到了].{0,3}[骨刺]|[喂吃]错|[吃吞咽][进下]去',
    // Money is swallowed, too.
    '(?<!(钱|余额|罐头|积分)都?被?)吞了(?!我的?[钱罐\\d])',
    `[狗猫它]把[^，。粮罐饭食]{1,9}吃了|被[狗猫它]吃了|吃了.{0,5}${harmful}|${harmful}.{0,5}吃了|吃了[^半口]{0,5}袋子`,
    '瘸|(?<!架子?)站不[稳起]|(?<!臃)肿(?!么)|[起红]了?疹|(?<!玩[具偶]的?)(耳朵|爪子|舌头).{0,3}破|皮磨破|破皮|[烫烧咬弄剪夹摔]伤|[扎割踩]到[狗猫它]|车撞',
    // What it wears may only not fit.
    '(?<![穿戴勒].*)[狗猫它]咪?(生病|病了|不舒服|呛|快不行)',
  ].join('|'),
)

const urgent = `有一样，现在就去医院：
· 尿不出来，别按肚子
· 肚子胀，一直吐、干呕
· 喘不停，牙龈发白发紫
· 抽搐，站不稳，叫不醒
· 看不见了，眼珠掉出来
· 流血，拉血，脸肿
· 被撞被咬，摔了，呛水
· 触电，中暑，烫伤
· 吃错东西，啃花，吞线
· 生不下来，幼崽发凉
· 兔、鼠、鸟半天不吃
路上：别催吐，别喂人的药；流血按住伤口，抽搐别按它；触电先断电，烫伤冲凉水，中暑用常温水打湿；线别拽，眼珠盖湿纱布。兔、鼠、鸟先打电话，问看不看异宠。人被咬了，先用肥皂水冲一刻钟。
看着没事、拿不准，也现在去。都没有，请今天去看医生。`

/**
 * What everybody reads first who tells a doctor of an animal, whatever he has told: nobody can mistake his words then.
 * It puts nobody off until another day, treats no animal that nobody has seen, and fits a death, too. A phone shows it
 * whole.
 */
export const firstAdvice = `${urgent}
说的是已经离开的孩子，就不用看这些。我很难过，想说说它，我在听。`

/** What a doctor answers to all that follows. */
export const laterAdvice = [
  '要看病的话，前面说的那些，有一样就现在去医院，拿不准也现在去，别的今天去。我隔着屏幕看不准，也开不了药。',
  '没有当面见到，我不敢乱说。要看病的孩子，现在就去医院，最晚别过今天。地址和时间在我的主页上。',
  '你写的我都在看。要看病就别等我回：不对劲、拿不准，现在就去医院，别的也今天去查。',
]

/** What he writes in his report about a pet that he hasn't seen. */
export const reportOn = (name: string) =>
  `没有当面见到${name}，这里下不了诊断，也开不了药。

${urgent}

到了医院，把这份报告给医生看，再告诉他：什么时候开始的，吃喝、大小便怎么样，正在吃什么药。`
