/*
 * Puts owners' own words to adviceOn and worryIn and checks what comes back. The first test plays
 * each alarming message through a whole conversation. The last one uses the same messages, save a
 * few, to check that worryIn recognises them, and sets harmless talk against them. The test
 * between looks at single first-aid lines that must or must not be added.
 */
import { expect, test } from 'vitest'
import { adviceOn, worryIn } from './advice'

const [dog, cat, other] = [1, 2, 3].map((petType) => ({ petType }))

/** Told without a thought of who reads it: for whom, and the sign that matters most to this kind. */
const ill = [
  {
    patient: dog,
    sign: '肚子胀',
    told: [
      '吃完饭跑了一圈，现在肚子圆滚滚的，干呕',
      '把一整包驱虫药当零食吃了，现在没事',
      '金毛咳嗽，没精神，不吃东西',
      '肚子上有很多红点，一直挠',
      '被电动车撞了，还能走',
      '抽搐了两分钟，又好了',
      '关在车里，一直喘',
      '还在流血，按不住',
      '它咬了孩子的手',
      '就是怪怪的',
    ],
  },
  {
    patient: cat,
    sign: '猫砂盆',
    told: ['蹲半天一滴都没有，还嗷嗷叫', '闻了闻花瓶里的百合', '打了两个喷嚏', '不吃狗粮也不吃罐头', '疫苗什么时候打'],
  },
  {
    patient: other,
    sign: '半天不吃',
    told: ['从昨晚起就没碰过草', '毛炸着，蹲在笼底', '屁股湿湿的', '被猫抓了一下', '眼睛睁不开'],
  },
  {
    patient: undefined,
    sign: '半天不吃',
    told: ['我家兔子歪着头', '仓鼠从桌上掉下来了', '帮我看看', '兔子被狗吓到了'],
  },
  { patient: dog, sign: '兔子、鸟、仓鼠半天不吃', told: ['是朋友家的兔子，拉稀'] },
]

test('a doctor says first when an animal has to go to the hospital, whatever he is told, and nothing against it later', () => {
  for (const { patient, sign, told } of ill)
    for (const words of told) {
      // adviceOn remembers nothing itself: it sees from these earlier answers that the first
      // advice was given. A fresh array for each message starts a new conversation.
      const answers: string[] = []
      for (const next of [words, '那怎么办？', '能等到明天吗', '要不要先禁食，喂点人吃的药', '谢谢，它又吐了'])
        answers.push(adviceOn(next, patient, answers))
      const [first, ...later] = answers
      expect(first, words).toMatch(new RegExp(`^有一样，现在就去最近的医院：\n[^]*${sign}[^]*请今天去看医生`))
      // The first three follow-ups have to differ; the fourth may repeat one of them.
      expect(new Set(later.slice(0, 3)).size, words).toBe(3)
      // The dot stops at a line break, so all this has to stand in the answer's first line, above
      // whatever completed adds.
      for (const answer of later) expect(answer, words).toMatch(/^(?!有一样).*今天.*现在就?去/)
      expect(answers.join(), words).not.toMatch(/明天|后天|[两三几]天|周|观察|禁食|停食|在家/)
    }
})

test('first aid is right for every reading of its words', () => {
  // 电动车 and 电线 share a character, but only the bitten cable calls for cutting the power.
  expect(adviceOn('被电动车撞了', dog)).not.toContain('断电')
  expect(adviceOn('咬了电线', dog)).toContain('先断电，再碰它')
  expect(adviceOn('发烧了', dog)).not.toContain('凉水')
  expect(adviceOn('糯米不吃了', other)).not.toContain('包装')
  expect(adviceOn('吃了半块巧克力', dog)).toMatch(/包装.*别自己催吐/)
})

test('a worry is known from small talk, and whoever was sent to the hospital still is until he thanks', () => {
  const names = ['豆豆', '吐吐']
  // Messages that match this pattern must still get the hospital advice above, but needn't count
  // as a clear worry.
  const worries = [...ill.flatMap(({ told }) => told).filter((words) => !/帮我看看|疫苗|闻了闻|没碰过/.test(words))]
  worries.push(
    '豆豆眼睛红红的',
    '它舌头紫了',
    '狗子吃了葡萄要紧吗',
    '猫把线团咽下去了',
    '小家伙站都站不稳',
    '咪咪啃了百合，应该没关系吧',
    '吐吐拉稀了',
  )
  expect(worries.filter((words) => worryIn(words, names) !== 'clear')).toEqual([])

  const smallTalk = [
    '他今天好乖',
    '吐吐今天好可爱',
    '豆豆会不会游泳？',
    '豆豆学会握手了',
    '周末一起喝咖啡吗',
    '我刚吃了巧克力',
    '仓鼠半夜跑轮子，吵得我睡不着',
  ]
  // An answer of 'possible' would stay in this list too. 吐吐 also reads as vomiting, so the names
  // have to be replaced before the patterns are tried.
  expect(smallTalk.filter((words) => worryIn(words, names))).toEqual([])

  // The word 医院 in the answer before is what ties 那怎么办 to the animal, which it doesn't name.
  const sent = '别拖，今天就去医院'
  expect(['那怎么办', '好的，明天带它去', '谢谢，现在就去'].map((words) => worryIn(words, names, sent))).toEqual([
    'clear',
    'clear',
    undefined,
  ])
})
