/** What friends and the help desk tell everybody once a day: none of them can know who has an ill animal. */
export const toDoctor =
  '家里有毛孩子不舒服，今天就看医生；喘、抽搐、站不稳、尿不出来、受了伤、吃错了东西，或者拿不准，现在就去，看着没事也去。'

/** Who says one of these speaks of an ill animal, whatever else he asks for. */
export const signs =
  /(?<![防止治])(呕|拉稀|拉肚子|腹泻|中毒|误食|误吞|[噎呛][住着到了])|吐[了血白黄出]|[直老狂总又]吐(?![槽舌])|[流出吐咳拉便尿]血|血尿|血止不|叫不醒|尿不出|抽搐|抽筋|发烧(?!友)|发抖(?!音)|直抖|喘(?!口气|吁)|喉咙|[喂吃]错|吞了|[狗猫它]把[^，。粮罐饭食]{1,9}吃了|被[狗猫它]吃了|吃了.{0,5}(巧克力|葡萄|洋葱|鼠药|电池|干燥剂|塑料|袋子)|骨折|瘸|晕倒|昏迷|站不[稳起]|没精神|不吃[饭东不]|(?<!臃)肿|受伤|[烫烧咬]伤|车撞/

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
