/** What people say, and what else stands for it in a text. */
const meanings: [said: string, written: string][] = [
  ['猫 猫咪 猫猫 小猫 幼猫 英短 布偶 橘猫', '猫 喵'],
  ['狗 狗狗 犬 小狗 幼犬 柯基 金毛 泰迪 贵宾 比熊 柴犬 边牧 法斗 拉布拉多', '狗 犬 汪'],
  ['兔子 仓鼠 鹦鹉 乌龟 刺猬 龙猫', '异宠 小宠'],
  ['洗澡 洗护 沐浴', '洗澡 洗护'],
  ['美容 造型 剪毛 修毛 理发', '美容 造型 修剪'],
  ['医院 诊所 兽医 看病', '医院'],
  ['24小时 通宵 半夜 夜间', '夜间 全天营业'],
  ['打针 疫苗 打疫苗', '疫苗'],
  ['洗牙 洁牙 洁齿 刷牙', '洁牙 洁齿'],
  ['寄养 寄存 托管 旅馆 酒店', '寄养'],
  ['训犬 训狗 训练 训导 学校 上课', '训导'],
  ['托运 运输 搬家', '托运'],
  ['拍照 照相 照相馆 摄影 写真', '摄影'],
  ['用品 用品店 宠物店', '用品 贩售'],
  ['吃的', '粮 零食'],
  ['日用', '用品 洗护'],
  ['狗粮 犬粮', '犬粮'],
  ['罐头 罐罐', '罐 湿粮'],
  ['主粮 干粮 口粮', '粮'],
  ['沐浴露 沐浴液 洗发水 洗发露 香波', '香波 免洗'],
  ['驱虫药 打虫药 除虫', '驱虫'],
  ['绳 绳子 牵引绳 遛狗绳', '牵引绳 胸背'],
  ['猫包 狗包 外出包 背包', '太空包 航空箱'],
  ['玩具', '逗猫 橡胶球 毛毡球 飞盘 发声 爬架'],
  ['衣服', '雨衣 毛衣'],
  ['食盆 饭盆 饭碗', '碗'],
  ['梳子 刷子', '梳'],
  ['指甲刀 指甲钳', '指甲剪'],
  ['保健品 营养品', '健康'],
  ['猫抓板 抓板 磨爪', '猫抓柱'],
  ['吹风机 烘干机', '吹水机'],
  ['毯子 毛毯 垫子 床', '绒毯 窝'],
  ['鞋子 鞋', '靴'],
  ['水碗 水盆', '饮水机 水杯 碗'],
  ['尿片 尿布 尿不湿', '尿垫'],
  ['肉干', '风干 冻干 肉丁'],
  ['骨头', '磨牙 洁齿骨'],
  ['牛奶', '羊奶'],
  ['眼药水 滴眼液 泪痕', '眼部'],
  ['洗耳液 滴耳液 耳螨', '耳部'],
  ['跳蚤 蜱虫 虱子', '跳蚤 除蜱 体外'],
  ['猫癣 真菌 皮肤', '皮肤 药浴'],
  ['减肥', '控重'],
  ['口臭', '洁齿 牙膏'],
  ['掉毛 脱毛', '梳 美毛'],
]

/** They narrow nothing down. */
const fillers = ['宠物', '毛孩子', '病', '全部', '附近', '哪里', '怎么办', '一直', '老是', '的', '了', '店']

const formsOf = new Map(
  meanings.flatMap(([said, written]) => said.split(' ').map((word) => [word, [word, ...written.split(' ')]] as const)),
)

const known = [...formsOf.keys(), ...fillers].sort((one, other) => other.length - one.length)
const knownWords = new RegExp(`(${known.join('|')})`)

/**
 * Tells how near a text is to what somebody looks for, as he says it; 0: it's about something else. "猫咪美容" are two
 * words, and each may be written in another way.
 */
export function searchFor(said: string) {
  const words = said
    .toLowerCase()
    .split(/\s+/)
    .flatMap((part) => part.split(knownWords))
    .filter(Boolean)
  const telling = words.filter((word) => !fillers.includes(word))
  const wanted = telling.map((word) => formsOf.get(word) ?? [word])
  return (...texts: string[]) => {
    const text = texts.join(' ').toLowerCase()
    const isFound = wanted.every((forms) => forms.some((form) => text.includes(form)))
    return isFound ? 1 + [said, ...telling].filter((word) => text.includes(word)).length : 0
  }
}

/** They hardly tell one name from another. */
const commonParts = /宠物|上门|套餐|服务|预约|店/g

const piecesOf = (word: string) =>
  Array.from(word, (_, start) => Array.from(word.slice(start), (_, end) => word.slice(start, start + end + 1))).flat()

/**
 * How much of a name somebody says in a sentence of his own, at least two letters. People leave out the brand; what only
 * stands for a part of the name, as "狗粮" for "犬粮", counts less.
 */
export function partSaid(sentence: string, name: string) {
  const others = sentence.split(knownWords).flatMap((word) => formsOf.get(word) ?? [])
  const pieces = name
    .replace(commonParts, ' ')
    .split(' ')
    .flatMap(piecesOf)
    .filter(({ length }) => length > 1)
  const weights = pieces.map((piece) => (sentence.includes(piece) ? piece.length : Number(others.includes(piece))))
  return Math.max(0, ...weights)
}
