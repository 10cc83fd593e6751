/** What a seeding post recommends, numbered from 1. */
export const seedingCategories = ['主粮食谱', '零食大全', '用品玩具', '医疗保健', '休闲娱乐', '宠物服务']

/** The first sub-classes of the dogs are their sizes; behind them come their uses. */
export const dogSizes = 5

/** The classes of the atlas, numbered from 1, with their sub-classes, numbered from 1 too. */
export const petClasses = [
  { name: '犬类', kinds: ['迷你犬', '小型犬', '中型犬', '大型犬', '巨型犬', '工作犬', '观赏犬'] },
  { name: '猫类', kinds: ['长毛猫', '短毛猫', '卷毛猫', '无毛猫'] },
  { name: '鸟类', kinds: ['鸣叫型', '外观型', '善斗型', '技艺型', '模仿型', '生食型'] },
  { name: '其他哺乳类', kinds: ['草食类', '肉食类', '杂食类'] },
  { name: '爬行类', kinds: ['龟鳖类', '鳄类', '有鳞类'] },
  { name: '两栖类', kinds: ['蝾螈类', '有尾类', '无尾类'] },
  { name: '鱼类', kinds: ['温带淡水鱼', '热带淡水鱼', '热带海水鱼'] },
  { name: '节肢类', kinds: ['昆虫类', '螯肢类', '甲壳类', '多足类'] },
  { name: '植物类', kinds: ['盆栽类', '地栽类', '水生类'] },
  { name: '其他', kinds: ['珊瑚类', '水母类', '海星类', '电子宠物类'] },
]
