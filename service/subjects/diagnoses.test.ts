/*
 * Holds `judge` and `adviceFor` to what they should answer to owners' own words. Two tables list
 * sentences under the animal they are told about, and the first two tests collect the sentences
 * judged wrongly and compare them with an empty list, so a failure prints the very words. The
 * later tests pin single answers by pieces of their Chinese text, so rewording an answer can break
 * them.
 */
import { expect, test } from 'vitest'
import { fullDate } from '@/common/dates'
import { adviceFor, judge } from './diagnoses'
import { inDays } from '../common/time'

/**
 * Born 1000 days ago, so `judge` takes them for grown: it counts an animal as young below 180
 * days.
 */
const animal = (petType: number, typeName: string, gender = 1) => ({
  petType,
  typeName,
  gender,
  birthTime: fullDate(inDays(-1000)),
})
const dog = animal(1, '柯基')
const cat = animal(2, '中华田园猫', 0)
const tomcat = animal(2, '英短')
const rabbit = animal(3, '兔类')
const bird = animal(3, '小太阳鹦鹉')
const hamster = animal(3, '仓鼠类')
/**
 * Some names sound like signs or poisons on purpose. In '葡萄吃了葡萄，三颗' the first 葡萄 becomes 它, while
 * the second follows 吃了 and stays as food. 车 has one character, so it is never taken out, and
 * '被车碰了一下' keeps its car.
 */
const names = ['阿拉', '皮皮', '吐吐', '葡萄', '车', '豆豆']

const urgent = [
  {
    patient: dog,
    told: ['吃了半块巧克力', '桌上的巧克力少了半盒', '葡萄吃了葡萄，三颗', '偷吃了口香糖里面有木糖醇', '舔了洋葱汤'],
  },
  {
    patient: dog,
    told: ['误食老鼠药', '好像把耗子药吃了', '吃了我的降压药', '把我一板布洛芬咬开了', '喝了洁厕灵', '是不是中毒了？'],
  },
  {
    patient: dog,
    told: [
      '不能吃葡萄但是它吃了一颗',
      '没看住吃了巧克力',
      '不知道有没有误食',
      '吞了一只袜子',
      '骨头卡住了',
      '吃了一截毛线',
    ],
  },
  {
    patient: dog,
    told: [
      '突然抽搐',
      '在抽筋口吐白沫',
      '昏倒了叫不醒',
      '站不起来了',
      '舌头发紫',
      '牙龈有点发白',
      '喘不上气',
      '呼吸很急',
    ],
  },
  {
    patient: dog,
    told: [
      '被车碰了一下',
      '被电动车撞了，还能走',
      '出车祸了',
      '从六楼掉下去',
      '从阳台上摔下来了',
      '流血止不住',
      '车被车撞了',
    ],
  },
  {
    patient: dog,
    told: [
      '中暑了',
      '关在车里一个小时',
      '肚子突然很胀',
      '一直想吐又吐不出来',
      '一天没尿了',
      '尿不出来',
      '吐血',
      '喝水就吐',
    ],
  },
  {
    patient: dog,
    told: ['难产', '生了一只以后两个小时没动静', '被大狗咬了', '被开水烫了', '咬了电线', '脸肿了', '掉进河里淹到了'],
  },
  {
    patient: dog,
    told: [
      '吃了一片止痛片',
      '德芙吃光了',
      '吞了个乒乓球',
      '便便里拖着一根线',
      '两条后腿突然不能动了',
      '东倒西歪的',
      '突然尖叫然后倒下',
      '两眼发直浑身抖',
      '被摩托撞飞了',
      '肠子掉出来了',
      '豆豆不行了',
      '发烧41.5',
      '干呕，肚子越来越大',
      '把我的药吃了',
    ],
  },
  { patient: cat, told: ['用了狗的体外驱虫，一直抖', '把发圈吞了'] },
  { patient: tomcat, told: ['蹲着用力但是没有东西', '去了十几次猫砂盆', '一天没看到尿团'] },
  {
    patient: cat,
    told: ['啃了百合花的叶子', '家里有百合，今天吐了', '给猫滴了狗的驱虫药', '张着嘴喘', '蹲很久只尿几滴'],
  },
  { patient: tomcat, told: ['一直跑猫砂盆', '尿得很少还叫', '今天没有尿'] },
  { patient: rabbit, told: ['半天没拉便便', '一天没拉便便，肚子鼓鼓的', '不吃草了', '从桌上掉下来'] },
  { patient: bird, told: ['羽毛蓬着趴在地上', '缩成一团不吃东西', '蹲在笼底'] },
  { patient: hamster, told: ['拉稀屁股湿湿的', '从手里掉到地上'] },
  { patient: undefined, told: ['我家兔子一天没吃东西了', '公猫老是跑猫砂盆', '小奶猫不喝奶'] },
]

/**
 * Many come close to an urgent sentence: '喜欢咬电线' is a habit, '咬了电线' above has happened. A new sign
 * should be tried against both tables.
 */
const harmless = [
  {
    patient: dog,
    told: ['阿拉有点掉毛', '皮皮打了两个喷嚏', '吐吐最近挑食', '葡萄耳朵痒', '巧克力色的泰迪要多久洗一次澡'],
  },
  {
    patient: dog,
    told: [
      '能不能吃葡萄？',
      '狗可以吃洋葱吗',
      '怎么预防中暑',
      '细小疫苗打几针',
      '指甲剪出血了，已经止住',
      '换粮要几天',
    ],
  },
  {
    patient: dog,
    told: ['有点软便，没有抽搐也没有出血', '昨天吐了一次，没吃过巧克力', '早上吐了一口黄水', '跳下沙发以后有点瘸'],
  },
  {
    patient: dog,
    told: [
      '驱虫药多久吃一次',
      '被蚊子咬了个包',
      '发情出血几天',
      '洗完澡一直甩头',
      '晕车怎么办',
      '老是咬我手',
      '喜欢咬电线',
      '洗澡水温40度行吗',
      '今天气温40度能遛狗吗',
      '柏油路太烫，它不肯走',
      '药终于吞下去了',
      '今天抽了血，指标正常',
      '睡觉的时候腿蹬来蹬去',
      '洗完澡全身抖了抖',
      '从桌上把火腿肠叼出来',
    ],
  },
  {
    patient: tomcat,
    told: [
      '掉毛有点多',
      '瘫在沙发上打呼噜',
      '打了两个喷嚏',
      '喝水多，尿的团也大',
      '耳朵里有黑黑的东西',
      '蹲在窗台上半天看鸟',
      '用狗的梳子给它梳毛行吗',
      '冻干放到热水里泡可以吗',
    ],
  },
  { patient: rabbit, told: ['换毛了，掉得到处都是', '指甲多久剪一次'] },
]

/**
 * Goes by the opening words, as `isDanger` is also true where somebody merely asks about a poison.
 */
const isUrgent = (words: string, patient?: typeof dog) => judge(words, names, patient).question.startsWith('这是急症')

test('a doctor knows an emergency however people say it, and by the animal', () => {
  const missed = urgent.flatMap(({ patient, told }) => told.filter((words) => !isUrgent(words, patient)))
  expect(missed).toEqual([])
  expect(judge('烧到41度', [], dog).question).not.toContain('凉水')
  const { question, diagnosis } = judge('吃了半块巧克力', [], dog)
  // Both texts are the same in an emergency. The pattern also fixes the order of the advice, and
  // `.*` doesn't cross a line break.
  for (const text of [question, diagnosis]) expect(text).toMatch(/现在就去最近的医院.*先打电话.*带上包装.*不要自己催吐/)
})

test('he sends nobody to the emergency room for a name, a question or a sneeze', () => {
  const alarmed = harmless.flatMap(({ patient, told }) => told.filter((words) => isUrgent(words, patient)))
  expect(alarmed).toEqual([])
  // The name turns into 它 before judging, and nothing in the result may depend on that.
  expect(judge('皮皮打了两个喷嚏', names, dog)).toEqual(judge('打了两个喷嚏', [], dog))
})

test('whatever he doesn’t understand he doesn’t call harmless', () => {
  for (const patient of [dog, cat, rabbit, undefined]) {
    const { question, diagnosis } = judge('就是怪怪的', names, patient)
    expect(question).toMatch(/？/)
    expect(diagnosis).toMatch(/今天带它到/)
  }
  expect(judge('能不能吃葡萄？', [], dog).question).toContain('一口也别给')
})

test('an old vaccination explains no new illness', () => {
  for (const told of ['打过三针疫苗，咳嗽一周了', '打了疫苗的，昨天开始拉肚子'])
    expect(judge(told, [], dog).diagnosis, told).not.toContain('疫苗的反应')
  expect(judge('昨天打了疫苗，今天有点困', [], dog).diagnosis).toContain('疫苗的反应')
})

test('he asks nobody what he has just been told', () => {
  const askedAfter = (told: string) => judge(told, [], dog).question
  expect(askedAfter('拉肚子')).toMatch(/一天几次？有没有血？/)
  expect(askedAfter('拉肚子')).not.toContain('还吐吗')
  // How often and whether there is blood has been told, so `judge` drops those sentences and the
  // rest close up.
  expect(askedAfter('昨晚吐了三次，没有血')).toMatch(/^收到资料了。吃过平时不吃的东西吗？喝水以后还吐吗？/)
})

test('neither puppies nor cats fast', () => {
  const told = '昨晚吐了两次'
  expect(judge(told, [], dog).diagnosis).toContain('禁食 12 小时')
  expect(judge(told, [], cat).diagnosis).toContain('不要禁食')
  // At 90 days it is young, and the advice for the young goes before that for cats and the general
  // one.
  const puppy = { ...dog, birthTime: fullDate(inDays(-90)) }
  expect(judge(told, [], puppy).diagnosis).toContain('不能禁食')
})

test('friends talk about coffee, but not while a pet has had some', () => {
  // Advice needs both a pet and a danger: '我刚吃了巧克力' names no pet, '豆豆吃饱了在玩玩具' no danger.
  for (const told of [
    '周末一起喝咖啡吗',
    '我刚吃了巧克力',
    '豆豆吃饱了在玩玩具',
    '鹦鹉趴在我肩膀上睡着了',
    '它看到车就叫',
  ])
    expect(adviceFor(told, ['豆豆']), told).toBeUndefined()
  // The last only asks, with nothing eaten yet, so the milder answer about poisons has to name the
  // hospital too.
  for (const told of ['豆豆喝了我的咖啡', '狗狗吃了巧克力能自己好吗？', '猫可以吃洋葱吗'])
    expect(adviceFor(told, ['豆豆']), told).toContain('现在就去最近的医院')
})
