const banner = (typeId: number, name: string, label: string, thing: string) => ({
  typeId,
  name,
  label,
  image: `/content/banners/${name}_${label}_${thing}.png`,
})

/** The banners over the Show column. `typeId`: 1 the vote, 2 group buying, 3 feedback, 4 the daily sign-in. */
export const banners = [
  banner(1, '社区共建计划', '投出你的一票', 'ballot-box-with-ballot'),
  banner(2, '本周拼单', '一起买更划算', 'shopping-bags'),
  banner(4, '每日签到', '签满七天领罐头', 'wrapped-gift'),
  banner(3, '听听你的建议', '写下来告诉我们', 'love-letter'),
]

/** The options of the vote with the votes of people who are not in this small world. */
export const voteOptions: [name: string, otherVotes: number][] = [
  ['给小区的草坪装饮水点', 328],
  ['每月一次流浪猫绝育日', 412],
  ['周末开放围栏撒欢区', 265],
  ['电梯里的牵绳提醒牌', 147],
  ['老年犬上门陪伴队', 198],
]

/** What people say below the vote. */
export const voteTalk = `
流浪猫的春天：绝育日投一票！重庆这边缺人手的话，我来登记。
> 兽医小林：杭州我们医院可以出两位医生，算我一个。
> 黑猫警长退休版：天津我有车，负责接送。
露营带狗去：饮水点投一票！夏天每次都要背两瓶水。
拆家二人组：希望撒欢区能把大狗和小狗分开时段。
> 汤圆妈妈：同意，汤圆上次被八万那么大的狗当成了球。
> 拆家二人组：它是想跟球做朋友……
海边的贵宾犬：牵绳提醒牌能不能画得可爱一点，凶的没人看。
> 毛孩子摄影师：照片我来拍，小区里的狗都可以当模特。
老周和他的老黄：西安要是有老年犬陪伴队，算我一个，我每天下午都有空。
> 金毛暖暖：大连也要！暖暖一周只上一个下午的班，别的日子都行。
> 老周和他的老黄：老黄说，它又能陪别人，又能被人陪。
布偶啊布偶：能不能只选一个？好难选，都想要。
柴犬不想走：上一次投票的拾便袋箱真的装了，这次也信你们。
小鱼缸大世界：建议饮水点用活水，别用盆，夏天半天就绿了。
法斗呼噜声：电梯里遇到怕狗的邻居，我们都先等下一趟。
> 边牧的数学题：我们也是，方程会自己退后一步坐下。
英短圆圆脸：支持！结果什么时候公布？
`
