/** What a seeding post recommends, numbered from 1. */
export const seedingCategories = ['主粮食谱', '零食大全', '用品玩具', '医疗保健', '休闲娱乐', '宠物服务'] as const

/** The rows of a collection number two of them the other way round. */
export const collectedCategory = (category = 0) => ({ 4: 5, 5: 4 })[category] ?? category

/** The first sub-classes of the dogs are their sizes; behind them come their uses. */
export const dogSizes = 5

const petClass = <Name extends string>(name: Name, kinds: string[]) => ({ name, kinds })

/** The classes of the atlas, numbered from 1, with their sub-classes, numbered from 1 too. */
export const petClasses = [
  petClass('犬类', ['迷你犬', '小型犬', '中型犬', '大型犬', '巨型犬', '工作犬', '观赏犬']),
  petClass('猫类', ['长毛猫', '短毛猫', '卷毛猫', '无毛猫']),
  petClass('鸟类', ['鸣叫型', '外观型', '善斗型', '技艺型', '模仿型', '生食型']),
  petClass('其他哺乳类', ['草食类', '肉食类', '杂食类']),
  petClass('爬行类', ['龟鳖类', '鳄类', '有鳞类']),
  petClass('两栖类', ['蝾螈类', '有尾类', '无尾类']),
  petClass('鱼类', ['温带淡水鱼', '热带淡水鱼', '热带海水鱼']),
  petClass('节肢类', ['昆虫类', '螯肢类', '甲壳类', '多足类']),
  petClass('植物类', ['盆栽类', '地栽类', '水生类']),
  petClass('其他', ['珊瑚类', '水母类', '海星类', '电子宠物类']),
]
