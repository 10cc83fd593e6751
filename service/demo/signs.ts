/** What friends and the help desk tell everybody once a day: none of them can know who has an ill animal. */
export const toDoctor =
  '家里有毛孩子不舒服，今天就看医生；喘、抽搐、站不稳、尿不出来、受了伤、吃错了东西，或者拿不准，现在就去，看着没事也去。'

/**
 * What everybody reads first who tells a doctor of an animal, whatever he has told: nobody can mistake his words then.
 * It puts nobody off until another day, treats no animal that nobody has seen, and fits a death, too.
 */
export const firstAdvice = `有一样，现在就去最近的医院，看着没事也去：
· 老想尿，却尿不出来（别按肚子）
· 肚子胀，一直吐或干呕
· 喘个不停，牙龈发白发紫（热着了，先用常温的水打湿）
· 站不稳，昏倒，叫不醒，抽搐（别按住它）
· 突然看不见，眼珠掉出来（盖上湿纱布，别塞回去）
· 拉血，脸肿，流血（用干净的布按住伤口）
· 被撞、被咬、摔了、呛了水，触了电（先断电），烫了（先冲凉水）
· 吃了不该吃的，啃了花，吞了线（带上包装，别催吐，别拽线）
· 使劲半小时还没生下来，刚出生的身上发凉（先焐着）
· 兔子、鸟、仓鼠半天不吃不拉，拉稀，蔫了（先打电话，问看不看异宠）
拿不准，也现在就去。都没有，请今天去看医生。
喂什么、用什么药，先打电话问医院，别自己试。
有人被咬、被抓，先用肥皂水冲十五分钟，也马上去医院。
说的是已经离开的孩子，就不用看这些。很难过，想说说它，我在听。`

/** What a doctor answers to all that follows. */
export const laterAdvice = [
  '要看病的话，前面说的那些，有一样就现在去医院，拿不准也现在去，别的今天去。我隔着屏幕看不准，也开不了药。',
  '没有当面见到，我不敢乱说。要看病的孩子，现在就去医院，最晚别过今天。地址和时间在我的主页上。',
  '你写的我都在看。要看病就别等我回：不对劲、拿不准，现在就去医院，别的也今天去查。',
]

/** What he writes in his report about a pet that he hasn't seen. */
export const reportOn = (name: string) =>
  `没有当面见到${name}，这里下不了诊断，也开不了药。

${firstAdvice}

到了医院，把这份报告给医生看，再告诉他：什么时候开始的，吃喝、大小便怎么样，正在吃什么药。`
