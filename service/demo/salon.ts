/** The banners over the Show column. `typeId`: 1 the vote, 2 group buying, 3 feedback, 4 the daily sign-in. */
export const banners = [
  {
    typeId: 1,
    name: '社区共建计划',
    label: '投出你的一票',
    image: '/content/pictures/ballot-box-with-ballot-1-4x3.png',
  },
  { typeId: 2, name: '本周拼单', label: '一起买更划算', image: '/content/pictures/shopping-bags-2-4x3.png' },
  {
    typeId: 4,
    name: '每日签到',
    label: '签满七天领罐头',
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
