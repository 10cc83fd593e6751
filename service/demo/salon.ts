/** The banners over the Show column. `typeId`: 1 the vote, 2 group buying, 3 feedback, 4 the daily sign-in. */
export const banners = [
  {
    typeId: 1,
    name: '社区共建计划',
    label: '投出你的一票',
    image: '/content/pictures/ballot-box-with-ballot-1-4x3.png',
  },
  { typeId: 2, name: '本周拼团', label: '一起买更划算', image: '/content/pictures/shopping-bags-2-4x3.png' },
  {
    typeId: 4,
    name: '每日签到',
    label: '连签七天领罐头',
    image: '/content/pictures/wrapped-gift-3-4x3.png',
  },
  {
    typeId: 3,
    name: '听听你的建议',
    label: '每一条都有人看',
    image: '/content/pictures/love-letter-4-4x3.png',
  },
]

/** The options of the vote with the votes of people who are not in this small world. */
export const voteOptions: [name: string, otherVotes: number][] = [
  ['给小区的草坪装饮水点', 328],
  ['每月一次流浪猫绝育日', 412],
  ['周末开放围栏撒欢区', 265],
  ['电梯里的牵绳提醒牌', 147],
  ['老年犬上门陪伴队', 198],
]

export const voteRemarks = [
  '饮水点投一票！夏天每次都要背两瓶水。',
  '绝育日如果缺人手，我可以帮忙登记。',
  '希望撒欢区能把大狗和小狗分开时段。',
  '牵绳提醒牌能不能画得可爱一点，凶的没人看。',
  '老年犬陪伴队算我一个，我周三下午有空。',
  '能不能只选一个？好难选，都想要。',
  '上一次投票的拾便袋箱真的装了，这次也信你们。',
  '建议饮水点用活水，别用盆。',
  '电梯里遇到怕狗的邻居，我们都先等下一趟。',
  '支持！结果什么时候公布？',
]

export const voteReplies = [
  '算我一个！',
  '同意，我们小区也需要。',
  '已经投了，拉着邻居一起投的。',
  '这个主意好，写进方案里吧。',
  '上次的活动我也在，大家都很认真。',
  '期待开工那天。',
  '可以先在群里报名。',
]

type Festival = [day: string, name: string, countries: string, description: string, picture: string]

/** The pet festivals of each month; a festival without a fixed day has none. */
export const festivals: Festival[][] = [
  [
    ['1.2', '世界猫咪祝福日', '国际', '新年的第二天，对家里的猫说一句"辛苦了"。', 'cat_sparkles'],
    ['1.5', '国家鸟类日', '美国', '认识一种常在窗外的小鸟，也看看笼子够不够大。', 'bird'],
    ['', '宠物训练月', '美国', '整个一月都适合教一个新把戏。', 'dog_graduation-cap'],
  ],
  [
    ['2.17', '世界流浪猫日', '意大利', '给街角的邻居留一碗干净的水。', 'cat_house'],
    ['2.22', '猫之日', '日本', '"喵喵喵"的日子，二月二十二日。', 'cat-face'],
    ['2.20', '爱宠物日', '美国', '今天多陪它十分钟，不看手机。', 'dog_beating-heart'],
  ],
  [
    ['3.3', '世界野生动植物日', '国际', '它们不是宠物，它们是邻居。', 'elephant'],
    ['3.23', '国家小狗日', '美国', '提醒大家领养代替购买。', 'dog-face'],
  ],
  [
    ['4.4', '世界流浪动物日', '国际', '领养、绝育、捐一袋粮，选一件做。', 'guide-dog'],
    ['4.11', '国家宠物日', '美国', '今天谁都不许说它胖。', 'dog_wrapped-gift'],
    ['', '预防虐待动物月', '美国', '看见了，请说出来。', 'people-hugging'],
  ],
  [
    ['5.20', '世界蜜蜂日', '国际', '阳台上种一盆花，请它们来。', 'honeybee'],
    ['5.23', '世界乌龟日', '国际', '慢一点，也能到。', 'turtle'],
  ],
  [
    ['6.4', '抱抱你的猫日', '美国', '抱得到算你厉害。', 'cat_hugging-face'],
    ['6.21', '带狗上班日', '英国', '它会比你更受欢迎。', 'dog_briefcase'],
  ],
  [
    ['7.15', '我是你的家人日', '美国', '给救助站的动物一次被看见的机会。', 'dog_house'],
    ['7.31', '国家杂种狗日', '美国', '独一无二，全球限量一只。', 'service-dog'],
  ],
  [
    ['8.8', '国际猫咪日', '国际', '全年三百六十五天之一，但今天可以明说。', 'cat_crown'],
    ['8.26', '国际狗狗日', '国际', '散步加时二十分钟。', 'dog_tennis'],
  ],
  [
    ['9.13', '宠物纪念日', '美国', '想一想彩虹桥那边的它。', 'rainbow'],
    ['9.28', '世界狂犬病日', '国际', '检查一下疫苗本。', 'syringe_dog'],
  ],
  [
    ['10.4', '世界动物日', '国际', '从意大利佛罗伦萨开始，到你家客厅。', 'paw-prints_globe-showing-asia-australia'],
    ['10.29', '国家猫咪日', '美国', '去救助站看看，也许它在等你。', 'cat_house'],
    ['', '领养救助犬月', '美国', '十月，带一个家人回家。', 'dog_two-hearts'],
  ],
  [
    ['11.1', '狗日', '日本', '"汪汪汪"，十一月一日。', 'dog-face'],
    ['11.17', '黑猫日', '意大利', '黑猫带来好运。', 'black-cat'],
    ['', '老年宠物月', '美国', '给它换一个更低的床。', 'guide-dog_bed'],
  ],
  [
    ['12.2', '国家杂交犬日', '美国', '混血的耳朵，一边立一边趴。', 'service-dog'],
    ['12.4', '世界野生动物保护日', '国际', '不买、不吃、不戴。', 'leopard'],
    ['12.15', '猫咪牧人日', '美国', '试着让三只猫排成一排。', 'cat_cat-face'],
    ['', '安全过冬月', '国际', '发动车子前，先拍拍引擎盖。', 'cat_snowflake'],
  ],
]
