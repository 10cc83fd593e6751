/*
 * Holds the goods of the demo shop and the offers built on them. Each kind states what is true of
 * its goods in general, and a single good names only what differs, often through small helpers
 * that return partial records. Stamps, bundles, group buys, carts and favourites below don't hold
 * the goods themselves but point to them by full name, brand included. Those names are plain
 * strings that the compiler doesn't compare, so renaming a good means searching all the tables.
 * Evaluation runs from top to bottom, so the helpers must stay above the list that calls them.
 */
import type { Topic } from './opinions.ts'

/**
 * Serves twice: in full as the defaults of a kind, and as `Partial<Make>` for what one good has
 * otherwise. A price is the base price times the factor of the size: 128 cans with { '1.5kg': 1,
 * '3kg': 1.8 } makes 128 for the small bag and 128 × 1.8 = 230.4 for the middle one. The keys of
 * `sizes` and `facts` keep the order in which they are written, as none of them is a bare whole
 * number; JavaScript would move such a key to the front.
 */
interface Make {
  /** What they come in; things to use are shown as they are. */
  pack?: 'bag' | 'pouch' | 'can' | 'bottle' | 'jar' | 'tube' | 'box' | 'cloth'
  /** Sizes with their price, the smallest being 1. What is worn or carried tells whom it fits: "≤5kg". */
  sizes: Record<string, number>
  /** True of everything that has them, as are the texts. */
  facts: Record<string, string>
  /**
   * Must suit every good that doesn't bring texts of its own. A line that speaks of puppies, of a
   * prescription or of one special use therefore belongs in the `own` part of that good, not in
   * the list of its kind.
   */
  texts: string[]
  /** 1 for dogs, 2 for cats, 3 for both. */
  animals: number
  /** What people write about. */
  topic: Topic
}

/**
 * Name, price in cans of the smallest size, and the flavours or colours with the picture of each, as
 * "鸭肉梨 duck_pear, 鹿肉 deer". Then what is otherwise than with the rest of its kind.
 */
type Sketch = [name: string, price: number, variants: string, own?: Partial<Make>]

/**
 * A kind is itself a complete `Make`, so `sizes`, `facts`, `texts`, `animals` and `topic` can't be
 * forgotten here and there is always something to fall back on. Only `pack` may be missing, as
 * with the kind 用品, whose goods mostly come without a wrapping. Those that need one, like the
 * blanket with 'cloth', name it themselves.
 */
export interface DemoKind extends Make {
  /**
   * The label of the kind. It says less than it seems about a single good: 湿粮 holds food for dogs
   * and for cats, and 洗护 holds litter and a dryer beside the shampoo. To learn whom a good is for
   * or what is said about it, take `animals` and `topic`, with the good's own values before those
   * of its kind.
   */
  kind: string
  /** Stands for the whole kind. */
  picture: string
  /** Every name begins with its brand and a blank. */
  goods: Sketch[]
}

/**
 * For goods in a kind whose `animals` is something else. The kind 湿粮 is set to 1, so each can for
 * cats has to carry this; without it the can would count as dog food. It holds a single key and
 * can be given alone or spread among other changes. In both kinds for cats only it isn't needed.
 */
const forCats = { animals: 2 }
/**
 * Narrows a good in a kind that is meant for both, such as 用品, 驱虫 or 洗护, where `animals` is 3. The
 * insect spray needs it for more than sorting: its text warns that it is only for dogs. `worn`
 * already includes it, so clothes and leashes needn't repeat it.
 */
const forDogs = { animals: 1 }
/**
 * Changes the texts and nothing else. The new list takes the place of the kind's list and isn't
 * added to it: 麦田 幼犬奶糕粮 has one text instead of three, while its sizes and facts remain those of
 * 犬粮. Give at least one text, as a call without any would return an empty list.
 */
const says = (...texts: string[]): Partial<Make> => ({ texts })

/**
 * The first two arguments become facts, all further ones texts. Since `facts` is one field, its
 * own version has to repeat the age, shelf life and origin of 犬零食; change them there and they must
 * be changed here too. Without texts the `texts` key is left out altogether, because spreading 0
 * adds nothing. So the dried duck keeps the two texts of its kind, which an empty list would have
 * displaced.
 */
const treat = (原料: string, 工艺: string, ...texts: string[]): Partial<Make> => ({
  facts: { 适用: '3月龄以上', 原料, 工艺, 保质期: '12个月', 产地: '内蒙古' },
  ...(texts.length && { texts }),
})
/**
 * The counterpart of `treat` for cats, with the age, shelf life and origin of 猫零食. It takes only
 * one fact: the second argument is already a text, so a way of making given there, as in `treat`,
 * would end up among what is told of the good. Where a good changes still more, this is spread
 * first and `pack`, `sizes` or `topic` follow, as for the tube of paste.
 */
const catTreat = (原料: string, ...texts: string[]): Partial<Make> => ({
  facts: { 适用: '6月龄以上', 原料, 保质期: '18个月', 产地: '福建' },
  ...(texts.length && { texts }),
})
/**
 * The facts of the birthday cake, which is kept frozen and so has a line on storage in place of
 * the usual shelf life. It is a bare set of facts and belongs under `facts`; spread straight into
 * a good, its keys would land beside `pack` and `sizes`.
 */
const cakeFacts = { 适用: '3月龄以上', 原料: '鸡胸或三文鱼、红薯', 保存: '冷冻30天', 产地: '浙江' }
/**
 * Builds the two size labels from a counting word: '包' gives { '6包': 1, '12包': 1.9 }. At 88 cans
 * for six, twelve cost 88 × 1.9 = 167.2. These sizes replace those of 湿粮 as a whole, so goods that
 * use them have no counterpart to its pack of 24 cans.
 */
const byPiece = (piece: string) => ({ [`6${piece}`]: 1, [`12${piece}`]: 1.9 })
/**
 * For care products in a bottle that stand in the kind 健康, whose jar, dosage facts and advice on
 * feeding wouldn't fit them. The first argument is the fact on use, the others are texts. Unlike
 * `treat` it sets `texts` in any case, so a call without a text would leave the good with an empty
 * list. The calming spray spreads the result and then sets `topic` to 'spray'; the other way
 * round, 'drops' would win.
 */
const tonic = (用法: string, ...texts: string[]): Partial<Make> => ({
  pack: 'bottle',
  sizes: { '120ml': 1, '120ml×2': 1.9 },
  facts: { 适用: '猫犬通用', 用法, 保质期: '24个月', 产地: '上海' },
  texts,
  topic: 'drops',
})
/**
 * Has neither facts nor texts, so every good that uses it must bring both. Otherwise the insect
 * spray would show the words of 驱虫 on dripping the dose onto the neck, which hold for the tubes
 * only. Three bottles cost 2.7 times one, so 39 cans become 105.3.
 */
const sprays: Partial<Make> = {
  pack: 'bottle',
  sizes: { 一瓶: 1, 三瓶: 2.7 },
  topic: 'spray',
}
/**
 * The `pack: undefined` is there on purpose. Spreading copies a key even when its value is
 * undefined, so laid over a kind it takes away the 'tube' of 驱虫 or the 'bottle' of 洗护, and a comb
 * is shown as it is. Leaving the key out would keep the kind's packing. The steel comb of 洗护 takes
 * this very object and no copy, so nothing may write to it at run time.
 */
const tools: Partial<Make> = {
  pack: undefined,
  sizes: { 一把: 1 },
  facts: { 适用: '猫犬通用', 材质: '不锈钢', 质保: '一年', 产地: '广东' },
  texts: ['握着顺手，它也不怕'],
  topic: 'tool',
}
/**
 * Shared by the blanket and the towel. Like `cakeFacts` it is a set of facts and not a partial
 * good, hence `facts: fabric` in one place and `{ ...fabric, 尺寸: … }` in the other, where the
 * measure is added as a fifth fact and the shared object stays unchanged.
 */
const fabric = { 适用: '猫犬通用', 材质: '超细纤维', 清洗: '可机洗', 产地: '江苏' }
/**
 * Doesn't mention `pack`, as its goods stand in 用品, which has none to take away. Moved to another
 * kind, they would inherit its packing. The larger bowl is 1.3 times the price: 42 cans become
 * 54.6. The folding cup borrows the two volumes and the facts but replaces the text and `topic`,
 * so it is talked about as a cup.
 */
const bowls: Partial<Make> = {
  sizes: { '350ml': 1, '550ml': 1.3 },
  facts: { 适用: '猫犬通用', 材质: '食品级', 清洗: '可水洗', 产地: '广东' },
  texts: ['底部防滑，推不走'],
  topic: 'bowl',
}
/**
 * Sold by the piece, so there is one size and the price stands as written. The noise is passed as
 * text, because the goods differ in how it is put: '≤30分贝' for the fountain and the feeder, '65分贝'
 * for the dryer. The dryer stands in 洗护 and needs the undefined `pack` to lose the bottle of that
 * kind; it also swaps the topic, which has to come after the spread.
 */
const machine = (噪音: string, ...texts: string[]): Partial<Make> => ({
  pack: undefined,
  sizes: { 一台: 1 },
  facts: { 适用: '猫犬通用', 噪音, 质保: '一年', 产地: '广东' },
  texts,
  topic: 'machine',
})
/**
 * Says nothing of `animals`, so each toy adds `forCats` or `forDogs`; without that it would be
 * offered for both, as 用品 is. Two pieces cost 1.9 times one: a plush toy at 36 cans makes 68.4.
 * Toys for which the general words don't hold replace them: the jellyfish has facts on charging
 * instead of washing, and the rubber ball has sizes by weight, since a ball too small for the dog
 * could get stuck.
 */
const toys: Partial<Make> = {
  sizes: { 一只: 1, 两只: 1.9 },
  facts: { 适用: '猫犬通用', 材质: '耐咬、无异味', 清洗: '可水洗', 产地: '浙江' },
  texts: ['十分钟，放完一天的电', '它终于放过了我的拖鞋', '睡前玩一会儿，一觉到天亮'],
  topic: 'toy',
}
/**
 * Puts the name of the size before the measures and makes that the key. Each argument has to end
 * in its weight limit, as "≤5kg", for that part tells whom the size fits. The middle size is fixed
 * at 1.3 times the price, and only the large one can be set. The flight box at 188 cans passes 2.4
 * and costs 188, 244.4 and 451.2; with the usual 1.6 the large one would be 300.8.
 */
const bySize = (small: string, middle: string, large: string, priceOfLarge = 1.6) => ({
  [`小号 ${small}`]: 1,
  [`中号 ${middle}`]: 1.3,
  [`大号 ${large}`]: priceOfLarge,
})
/**
 * For what a dog wears or is led by. The sizes come from the caller, mostly through `bySize`,
 * because each thing is measured in another place: chest, back or paw. `animals` and the fact 适用
 * both say that it is for dogs and have to agree. The leash is chosen by weight and isn't
 * measured, so it spreads the result and then puts its own `facts` and `topic` over it.
 */
const worn = (sizes: Make['sizes'], ...texts: string[]): Partial<Make> => ({
  ...forDogs,
  sizes,
  facts: { 适用: '犬', 选码: '先量再拍', 清洗: '可手洗', 产地: '浙江' },
  texts,
  topic: 'wear',
})

/**
 * Reading a good means laying its fourth element over its kind, field by field. The sample bag 山野
 * 烘焙试吃装 brings a pouch, two sizes and a text, and keeps the facts, `animals` 1 and the topic
 * 'dryFood' of 犬粮; six little bags cost 15 × 1.9 = 28.5. In `variants` a comma parts the flavours
 * and a blank parts each label from its picture, so no label may hold a blank itself. Full names
 * must be unique in the whole list, not just within a kind, as the other tables look for nothing
 * else.
 */
export const goodsKinds: DemoKind[] = [
  {
    kind: '犬粮',
    picture: 'dog-face_meat-on-bone',
    pack: 'bag',
    animals: 1,
    sizes: { '1.5kg': 1, '3kg': 1.8, '10kg': 5.2 },
    facts: { 适用: '成年犬', 粗蛋白: '≥26%', 保质期: '18个月', 产地: '山东' },
    texts: ['肉含量写在袋子上，换粮期也吃得安心', '大小刚好，嚼得咯嘣响', '七天慢慢换粮，便便成形不软'],
    topic: 'dryFood',
    goods: [
      ['山野 低温烘焙全价犬粮', 128, '鸭肉梨 duck_pear, 鹿肉蓝莓 deer_blueberries, 三文鱼南瓜 fish_jack-o-lantern'],
      ['山野 无谷鲜肉犬粮', 149, '牛肉番茄 cow-face_tomato, 鸡肉苹果 chicken_red-apple'],
      ['麦田 幼犬奶糕粮', 89, '羊奶鸡肉 glass-of-milk_chicken', says('温水泡软，刚断奶也吃得动')],
      ['麦田 糙米鸡肉日常粮', 59, '鸡肉糙米 sheaf-of-rice_chicken, 鸭肉燕麦 duck_sheaf-of-rice'],
      ['北岸 深海鱼美毛犬粮', 138, '三文鱼 fish_sparkles, 鳕鱼海藻 tropical-fish_herb'],
      ['北岸 大型犬关节养护粮', 148, '牛肉青口 cow-face_oyster', says('颗粒大一圈，逼它慢慢嚼')],
      ['团团 小型犬美味小颗粒', 79, '鸡肉蛋黄 egg_chicken, 牛肉胡萝卜 cow-face_carrot', says('小嘴巴也嚼得动')],
      ['团团 老年犬低脂粮', 99, '鸡胸南瓜 jack-o-lantern_chicken', says('好嚼好消化，牙口不好就泡软')],
      [
        '松果 风干牛肉主粮',
        139,
        '草饲牛肉 cut-of-meat, 羔羊 ewe_meat-on-bone',
        { sizes: { '500g': 1, '1kg': 1.9 }, texts: ['一小把就顶一顿，按包装上的量喂'] },
      ],
      [
        '松果 冻干双拼犬粮',
        158,
        '鸡肉冻干 poultry-leg_chicken, 鸭肉冻干 duck_poultry-leg, 牛肉冻干 cow-face_cut-of-meat',
      ],
      [
        '白昼 肠胃敏感处方粮',
        188,
        '水解蛋白 dog-face_medical-symbol',
        { texts: ['处方粮，问过医生再换'], topic: 'vetFood' },
      ],
      ['白昼 控重高纤犬粮', 129, '火鸡蔬菜 turkey_broccoli, 白鱼豌豆 fish_pea-pod', says('按目标体重喂，一周称一次')],
      ['小岛 柯基柴犬专用粮', 118, '鸡肉鲜菇 brown-mushroom_chicken'],
      ['小岛 贵宾比熊小颗粒粮', 118, '鸭肉冬瓜 poodle_duck, 兔肉梨 rabbit_pear'],
      [
        '山野 烘焙试吃装',
        15,
        '三味混装 duck_deer',
        { pack: 'pouch', sizes: { '50g×3': 1, '50g×6': 1.9 }, texts: ['先尝三味，再买大袋'] },
      ],
    ],
  },
  {
    kind: '猫粮',
    picture: 'cat-face_fish',
    pack: 'bag',
    animals: 2,
    sizes: { '1.5kg': 1, '4kg': 2.4, '8kg': 4.5 },
    facts: { 适用: '成年猫', 粗蛋白: '≥34%', 水分: '≤10%', 保质期: '18个月', 产地: '浙江' },
    texts: ['挑嘴猫也能吃到见底', '添加牛磺酸，眼睛亮亮地看着你', '七天慢慢换粮，肠胃不闹脾气'],
    topic: 'dryFood',
    goods: [
      ['咪语 深海鱼成猫粮', 139, '三文鱼 fish, 鳕鱼虾 tropical-fish_shrimp'],
      ['咪语 无谷幼猫奶糕', 98, '羊奶鸡肉 glass-of-milk_front-facing-baby-chick', says('温水泡软，刚断奶也吃得动')],
      ['咪语 室内猫去毛球粮', 119, '鸡肉猫草 chicken_herb, 火鸡 turkey'],
      ['山野 高蛋白烘焙猫粮', 169, '鸡肉鱼油 chicken_droplet, 鹌鹑蛋 egg_nest-with-eggs, 鹿肉 deer'],
      ['山野 原野六种肉猫粮', 228, '六种肉 duck_rabbit'],
      [
        '麦田 流浪猫实惠粮',
        39,
        '鸡肉鱼肉 chicken_fish',
        {
          sizes: { '2.5kg': 1, '10kg': 3.6 },
          facts: { 适用: '成年猫', 粗蛋白: '≥28%', 水分: '≤10%', 保质期: '18个月', 产地: '浙江' },
          texts: ['一袋够楼下那几只吃半个月'],
        },
      ],
      ['北岸 海鲜拼盘猫粮', 128, '虾蟹贝 crab_shrimp, 金枪鱼 fish_anchor'],
      ['北岸 泌尿养护猫粮', 148, '蔓越莓鸭肉 duck_cherries', says('配着多喝水；尿不出来要马上去医院')],
      ['团团 绝育猫控重粮', 115, '鸡胸海藻 seedling_chicken', says('按目标体重喂，一周称一次')],
      ['团团 布偶长毛美毛粮', 135, '三文鱼蛋黄 fish_egg'],
      ['松果 冻干三拼猫粮', 158, '鸡肉冻干 chicken_poultry-leg, 鹌鹑冻干 bird_egg'],
      [
        '松果 风干兔肉猫粮',
        129,
        '兔肉 rabbit',
        { sizes: { '500g': 1, '1kg': 1.9 }, texts: ['一小把就顶一顿，按包装上的量喂'] },
      ],
      [
        '白昼 低敏单一蛋白粮',
        178,
        '鸭肉 duck, 兔肉 rabbit_medical-symbol',
        { texts: ['只有一种肉，过敏的猫先问医生再换'], topic: 'vetFood' },
      ],
      ['小岛 英短美短成猫粮', 125, '牛肉鸡蛋 cow-face_egg'],
      ['小岛 老年猫温和粮', 138, '白肉鱼 fish_crescent-moon', says('颗粒小，温水一泡就软')],
      [
        '咪语 猫粮试吃装',
        16,
        '四味混装 fish_chicken',
        { pack: 'pouch', sizes: { '50g×4': 1, '50g×8': 1.9 }, texts: ['先尝四味，再买大袋'] },
      ],
    ],
  },
  {
    kind: '犬零食',
    picture: 'bone_sparkles',
    pack: 'pouch',
    animals: 1,
    sizes: { '100g': 1, '100g×3': 2.7 },
    facts: { 适用: '3月龄以上', 保质期: '12个月', 产地: '内蒙古' },
    texts: ['训练时给一块，一听袋子响就跑来', '还没拆开，它已经坐好了'],
    topic: 'treat',
    goods: [
      [
        '松果 手工牛骨磨牙棒',
        39,
        '原味 bone, 奶酪 bone_cheese-wedge',
        treat('牛骨粉、牛肉', '压制', '骨粉压成，不碎成尖片；啃的时候陪着它'),
      ],
      ['松果 风干鸭肉条', 29, '鸭肉 duck, 鸭肉绕红薯 duck_roasted-sweet-potato', treat('鸭胸肉，或加红薯', '慢火风干')],
      ['山野 冻干牛肉粒', 45, '牛肉 cut-of-meat, 牛肝 cut-of-meat_star', treat('整块牛肉或牛肝', '真空冻干')],
      ['山野 牛蹄筋磨牙条', 49, '原味 cow-face_bone', treat('牛蹄筋', '慢火风干', '越嚼越软，不硌牙；剩一小截就收走')],
      [
        '麦田 鸡肉蔬菜饼干',
        19,
        '胡萝卜 cookie_carrot, 菠菜 cookie_leafy-green, 南瓜 cookie_jack-o-lantern',
        treat('鸡肉、燕麦、蔬菜', '低温烘烤'),
      ],
      [
        '麦田 洁齿骨',
        25,
        '薄荷 bone_herb, 绿藻 bone_tooth',
        treat('豌豆淀粉、植物纤维', '压制', '每天一根，牙还是要刷'),
      ],
      ['北岸 鳕鱼皮卷', 36, '鳕鱼皮 fish_scroll', treat('鳕鱼皮', '慢火风干')],
      ['北岸 三文鱼训练小方', 42, '三文鱼 fish_bullseye', treat('三文鱼', '慢火风干')],
      ['团团 羊奶棒', 28, '原味 glass-of-milk_candy, 蔓越莓 glass-of-milk_cherries', treat('羊奶粉、鸡蛋', '低温烘烤')],
      [
        '团团 生日小蛋糕',
        68,
        '鸡肉 birthday-cake_chicken, 三文鱼 birthday-cake_fish',
        {
          pack: undefined,
          sizes: { 四寸: 1, 六寸: 1.6 },
          facts: cakeFacts,
          topic: 'cake',
          texts: ['许完愿，三口就没了'],
        },
      ],
      [
        '白昼 益生菌夹心条',
        35,
        '苹果 red-apple_microbe, 蓝莓 blueberries_microbe',
        treat('鸡肉、果泥、益生菌', '低温烘烤'),
      ],
      ['小岛 椰香鸡肉丁', 27, '椰香 coconut_chicken', treat('鸡胸肉、椰子', '慢火风干')],
      [
        '小岛 狗狗冰淇淋粉',
        33,
        '草莓 ice-cream_strawberry, 香蕉 ice-cream_banana',
        { ...treat('羊奶粉、冻干水果', '加水冷冻', '加水搅匀，冻三小时，一次舔一小勺'), topic: 'lick' },
      ],
    ],
  },
  {
    kind: '猫零食',
    picture: 'cat-face_candy',
    pack: 'pouch',
    animals: 2,
    sizes: { '50g': 1, '50g×3': 2.7 },
    facts: { 适用: '6月龄以上', 保质期: '18个月', 产地: '福建' },
    texts: ['还没打开，睡着的也来了', '剪指甲的时候，给它一点', '袋子一响，柜顶上的也下来了'],
    topic: 'treat',
    goods: [
      [
        '咪语 鲜肉猫条',
        18,
        '金枪鱼 fish, 鸡肉 chicken, 三文鱼 fish_sparkles',
        {
          sizes: { '14g×5': 1, '14g×20': 3.5 },
          facts: { 适用: '6月龄以上', 水分: '≥80%', 添加: '牛磺酸', 保质期: '18个月', 产地: '福建' },
          texts: ['挤一点在指尖，猫就认识你了'],
          topic: 'lick',
        },
      ],
      [
        '咪语 猫薄荷棒棒糖',
        15,
        '薄荷 green~lollipop_herb',
        {
          ...catTreat('猫薄荷、木天蓼', '舔一圈，在地上滚三圈'),
          pack: undefined,
          sizes: { 一支: 1, 三支: 2.7 },
          topic: 'catnip',
        },
      ],
      ['咪语 冻干小鱼干', 26, '多春鱼 fish_snowflake, 小银鱼 tropical-fish_snowflake', catTreat('整条小鱼')],
      ['山野 冻干鸡胸肉', 39, '鸡胸肉 poultry-leg', catTreat('鸡胸肉')],
      ['山野 冻干鹌鹑', 48, '整只鹌鹑 bird_snowflake', catTreat('整只鹌鹑')],
      ['麦田 猫草饼干', 16, '小麦草 cookie_seedling, 三文鱼 cookie_fish', catTreat('燕麦、鸡蛋、小麦草或三文鱼')],
      [
        '北岸 虾仁零食罐',
        22,
        '虾仁 shrimp, 蟹肉 crab',
        {
          ...catTreat('虾、蟹、鱼汤', '当零食，一天一罐就够'),
          pack: 'can',
          sizes: { '85g×3': 1, '85g×12': 3.6 },
          topic: 'wetFood',
        },
      ],
      ['北岸 鲣鱼花', 20, '鲣鱼花 fish_cherry-blossom', catTreat('鲣鱼', '撒一小撮，挑嘴的也舔碗')],
      [
        '团团 化毛膏',
        32,
        '麦芽 sheaf-of-rice, 鱼油 fish_droplet',
        {
          ...catTreat('麦芽糖浆、鱼油', '一周两三次，一次两厘米'),
          pack: 'tube',
          sizes: { '100g': 1, '100g×2': 1.9 },
          topic: 'lick',
        },
      ],
      ['松果 奶酪粒', 24, '原味 cheese-wedge, 金枪鱼 cheese-wedge_fish', catTreat('低盐奶酪，或加金枪鱼')],
      ['白昼 洁齿脆饼', 28, '鸡肉 tooth_chicken', catTreat('鸡肉、豌豆淀粉')],
      [
        '小岛 夏日果冻杯',
        25,
        '鱼肉 fish_ice, 羊奶 glass-of-milk_ice',
        {
          ...catTreat('鱼汤或羊奶、海藻胶', '不爱喝水的，这个会舔光'),
          pack: 'jar',
          sizes: { '30g×6': 1, '30g×12': 1.9 },
          topic: 'lick',
        },
      ],
    ],
  },
  {
    kind: '湿粮',
    picture: 'canned-food_steaming-bowl',
    pack: 'can',
    animals: 1,
    sizes: { '6罐': 1, '12罐': 1.9, '24罐': 3.6 },
    facts: { 适用: '成年猫犬', 储存: '常温', 开封后: '冷藏两天', 保质期: '24个月', 产地: '山东' },
    texts: ['一打开，午睡的都醒了', '温一温再喂，更香', '拌进干粮里，碗底都舔干净'],
    topic: 'wetFood',
    goods: [
      ['咪语 鸡肉主食罐', 72, '鸡肉 chicken, 鸡肉&金枪鱼 fish, 鸡肉&虾 shrimp', forCats],
      ['咪语 慕斯幼猫罐', 66, '羊奶慕斯 custard_front-facing-baby-chick', forCats],
      ['咪语 金枪鱼汤罐', 58, '金枪鱼 fish_steaming-bowl, 金枪鱼&蟹柳 crab_steaming-bowl', forCats],
      ['咪语 老年猫软慕斯罐', 69, '鸭肉 duck_custard', forCats],
      ['山野 单一肉源主食罐', 96, '鹿肉 deer, 兔肉 rabbit, 鸭肉 duck'],
      [
        '山野 骨汤餐包',
        42,
        '牛骨汤 steaming-bowl_bone, 鸡汤 steaming-bowl_chicken',
        {
          pack: 'pouch',
          sizes: byPiece('包'),
          animals: 3,
          texts: ['没有盐、葱和蒜，拌饭补水；不能当主食'],
          topic: 'broth',
        },
      ],
      [
        '麦田 蔬菜炖牛肉餐盒',
        59,
        '牛肉胡萝卜 pot-of-food_carrot, 牛肉土豆 pot-of-food_potato',
        { pack: 'box', sizes: byPiece('盒') },
      ],
      ['北岸 深海鱼汤罐', 62, '金枪鱼 anchor, 鲭鱼 tropical-fish', forCats],
      ['北岸 虾蟹鲜食杯', 78, '虾蟹 crab_shrimp', { pack: 'jar', sizes: byPiece('杯'), ...forCats }],
      [
        '团团 老年犬软食',
        68,
        '鸡肉南瓜 chicken_jack-o-lantern',
        { pack: 'pouch', sizes: byPiece('包'), texts: ['不用嚼，舔着就吃完了'] },
      ],
      [
        '团团 鲜炖鸡肉餐',
        88,
        '鸡肉西兰花 chicken_broccoli, 鸡肉鸡蛋 chicken_egg',
        { pack: 'pouch', sizes: byPiece('包'), animals: 3, texts: ['拌进干粮里，碗底都舔干净'] },
      ],
      [
        '松果 冷鲜蒸肉饼',
        98,
        '鸡鸭双拼 meat-on-bone_snowflake, 牛肉 cut-of-meat_snowflake',
        {
          pack: 'box',
          sizes: byPiece('块'),
          facts: { 适用: '成年犬', 储存: '冷冻', 保质期: '6个月', 产地: '山东' },
          texts: ['蒸熟再冻，提前一晚放冷藏'],
        },
      ],
      ['白昼 康复期营养罐', 108, '高能肉泥 mending-heart', { animals: 3, texts: ['病后没胃口时用，喂多少听医生的'] }],
      [
        '白昼 肾脏养护罐',
        112,
        '低磷鸡肉 chicken_medical-symbol',
        { ...forCats, texts: ['处方罐，问过医生再换'], topic: 'vetFood' },
      ],
      ['小岛 海岛风味罐', 64, '椰香鸡肉 coconut, 菠萝鸭肉 pineapple'],
    ],
  },
  {
    kind: '健康',
    picture: 'pill_mending-heart',
    pack: 'jar',
    animals: 3,
    sizes: { 一瓶: 1, 三瓶: 2.6 },
    facts: { 适用: '猫犬通用', 剂型: '口服', 用法: '随餐', 保质期: '24个月', 产地: '上海' },
    texts: ['按体重喂，用量写在包装上', '跟着饭一起吃，不用满屋追', '吃全价粮的，问过医生再补'],
    topic: 'supplement',
    goods: [
      ['白昼 复合益生菌', 69, '奶香 microbe_glass-of-milk, 鸡肉 microbe_chicken'],
      ['白昼 关节养护片', 128, '氨糖软骨素 bone_pill'],
      ['白昼 卵磷脂美毛粒', 88, '卵磷脂 egg_sparkles'],
      ['北岸 深海鱼油', 98, '三文鱼油 fish_droplet, 磷虾油 shrimp_droplet', { pack: 'bottle' }],
      [
        '北岸 口服补水液',
        36,
        '原味 droplet_mending-heart',
        { pack: 'bottle', texts: ['拉肚子时补水；拉了一天，现在就去医院'] },
      ],
      [
        '麦田 羊奶粉',
        59,
        '原味 glass-of-milk_ewe, 益生菌 glass-of-milk_microbe',
        {
          pack: 'can',
          sizes: { '300g': 1, '300g×2': 1.9 },
          facts: { 适用: '断奶以后', 冲泡: '50℃温水', 保质期: '24个月', 产地: '陕西' },
          texts: ['当零食冲一小碗；没断奶的要喝专用代乳粉'],
        },
      ],
      ['团团 维生素软糖', 45, '苹果 pill_red-apple, 草莓 pill_strawberry', says('不含木糖醇，一天一粒，别当零食')],
      ['山野 营养膏', 52, '鸡肉 chicken, 牛肉 cow-face', { pack: 'tube', sizes: { '120g': 1, '120g×3': 2.7 } }],
      ['白昼 眼部护理液', 48, '温和型 eye_droplet', tonic('擦眼周', '擦掉眼屎就好；眼睛红、睁不开，先看医生')],
      ['白昼 耳部清洁液', 48, '舒缓型 ear_droplet', tonic('每周一次', '每周一次，揉一揉耳根，让它自己甩出来')],
      [
        '小岛 情绪舒缓喷雾',
        85,
        '猫用 cat-face_droplet, 犬用 dog-face_droplet',
        { ...tonic('喷在窝垫上', '出门前喷两下窝，晾十分钟再让它进去'), topic: 'spray' },
      ],
      [
        '团团 家庭急救包',
        79,
        '基础款 medical-symbol_adhesive-bandage',
        {
          pack: 'box',
          sizes: { 一盒: 1, 两盒: 1.9 },
          facts: { 适用: '猫犬通用', 内含: '十二件', 保质期: '36个月', 产地: '上海' },
          texts: ['纱布先压住伤口，再马上去医院'],
          topic: 'kit',
        },
      ],
    ],
  },
  {
    kind: '驱虫',
    picture: 'shield_bug',
    pack: 'tube',
    animals: 3,
    sizes: { 一支: 1, 三支: 2.7 },
    facts: { 适用: '2月龄以上', 范围: '跳蚤蜱虫', 周期: '每月一次', 保质期: '24个月', 产地: '江苏' },
    texts: ['按体重选，滴在后颈；犬用的千万别给猫'],
    topic: 'deworming',
    goods: [
      ['白昼 体外驱虫滴剂', 58, '猫用≤8kg cat-face, 犬用≤10kg white~poodle, 犬用10~25kg golden~dog'],
      [
        '白昼 体内驱虫片',
        46,
        '猫用 cat-face, 犬用 dog-face',
        {
          pack: 'box',
          sizes: { 一盒: 1, 三盒: 2.7 },
          facts: { 适用: '2月龄以上', 范围: '蛔虫绦虫', 周期: '三月一次', 保质期: '24个月', 产地: '江苏' },
          texts: ['按体重算片数，藏在肉泥里，它没发现'],
        },
      ],
      [
        '白昼 内外同驱滴剂',
        88,
        '猫用≤8kg grey~cat, 犬用≤10kg white~poodle, 犬用10~20kg dog',
        { facts: { 适用: '2月龄以上', 范围: '跳蚤蜱虫蛔虫', 周期: '每月一次', 保质期: '24个月', 产地: '江苏' } },
      ],
      [
        '北岸 防蚊喷雾',
        39,
        '香茅 mosquito_herb',
        {
          ...sprays,
          ...forDogs,
          facts: { 适用: '3月龄以上犬', 范围: '蚊虫', 用法: '出门前喷洒', 保质期: '24个月', 产地: '江苏' },
          texts: ['只给狗用；香茅对猫有害，家里有猫别喷'],
        },
      ],
      [
        '北岸 驱虫项圈',
        65,
        '猫用 cat-face, 犬用 dog-face',
        {
          pack: 'box',
          sizes: { 一条: 1, 两条: 1.9 },
          facts: { 适用: '3月龄以上', 范围: '跳蚤蜱虫', 周期: '戴三个月', 长度: '猫35、犬65cm', 产地: '江苏' },
          texts: ['留两指宽，多出来的剪掉；猫狗别换着戴'],
        },
      ],
      [
        '山野 环境除螨喷雾',
        49,
        '家居型 couch-and-lamp_bug',
        {
          ...sprays,
          facts: { 适用: '窝垫、沙发、地毯', 范围: '螨虫跳蚤', 保质期: '24个月', 产地: '江苏' },
          texts: ['喷完开窗，干透了再让它进屋'],
        },
      ],
      ['团团 跳蚤梳', 22, '细齿 hair-pick_bug', { ...tools, texts: ['梳一遍，在白纸上看结果'] }],
      [
        '小岛 除蜱夹',
        15,
        '不锈钢 pinching-hand_bug',
        { ...tools, texts: ['贴着皮肤夹住头，慢慢拔出来，不用酒精也不用火'] },
      ],
    ],
  },
  {
    kind: '用品',
    picture: 'teddy-bear_basket',
    animals: 3,
    sizes: { 一件: 1 },
    facts: { 适用: '猫犬通用', 包装: '环保纸箱', 质保: '一年', 产地: '广东' },
    texts: ['买回来第一天，箱子先被占了', '做工扎实，边角都收好了'],
    topic: 'bed',
    goods: [
      [
        '团团 四季通用宠物窝',
        99,
        '燕麦色 cream~basket_cat, 蓝灰 slate~basket_dog-face, 奶黄 yellow~basket_poodle',
        { sizes: bySize('50×40cm ≤5kg', '65×50cm ≤12kg', '90×70cm ≤30kg') },
      ],
      [
        '团团 帐篷猫窝',
        118,
        '米白 white~tent_cat-face, 粉色 pink~tent_grey~cat',
        { ...forCats, sizes: { '小号 40×40cm ≤5kg': 1, '大号 50×50cm ≤9kg': 1.3 } },
      ],
      [
        '团团 保暖绒毯',
        39,
        '骨头款 bone_dog-face, 爪印款 paw-prints_cat-face',
        { pack: 'cloth', facts: fabric, sizes: { '60×40cm': 1, '80×60cm': 1.4, '100×75cm': 1.9 } },
      ],
      [
        '小岛 反光胸背带',
        88,
        '橙色 orange~safety-vest_dog-face, 蓝色 azure~safety-vest_golden~dog',
        worn(bySize('胸围30~42cm ≤5kg', '胸围42~58cm ≤15kg', '胸围56~80cm ≤35kg'), '晚上遛弯，车灯一照就亮'),
      ],
      [
        '小岛 自动伸缩牵引绳',
        75,
        '绿色 green~knot_dog, 黑色 black~knot_dog-face',
        {
          ...worn({ '3m ≤10kg': 1, '5m ≤25kg': 1.3, '5m ≤50kg': 1.5 }, '路口和电梯里，记得锁短'),
          facts: { 适用: '犬', 选码: '按体重选', 绳带: '尼龙', 产地: '浙江' },
          topic: 'leash',
        },
      ],
      [
        '小岛 折叠随行水杯',
        45,
        '浅蓝 azure~cup-with-straw_dog, 薄荷 green~cup-with-straw_poodle',
        { ...bowls, ...forDogs, texts: ['一按出水，喝剩的能倒回去'], topic: 'cup' },
      ],
      [
        '小岛 透气太空包',
        158,
        '白色 white~backpack_astronaut, 黄色 yellow~backpack_cat-face',
        {
          sizes: { '34×26×42cm ≤6kg': 1, '38×30×48cm ≤9kg': 1.25 },
          texts: ['三面透气，去医院的路上看风景'],
          topic: 'carrier',
        },
      ],
      [
        '小岛 航空箱',
        188,
        '灰色 grey~luggage_airplane',
        {
          sizes: bySize('48×32×30cm ≤5kg', '60×40×40cm ≤10kg', '90×60×68cm ≤30kg', 2.4),
          texts: ['能站直、能转身，才算合适'],
          topic: 'carrier',
        },
      ],
      [
        '松果 剑麻猫抓柱',
        128,
        '原木 wood_cat',
        { ...forCats, sizes: { 高60cm: 1, 高80cm: 1.3 }, texts: ['沙发终于退休了'], topic: 'scratching' },
      ],
      [
        '松果 多层猫爬架',
        268,
        '原木 brown~ladder_cat, 白色 white~ladder_grey~cat',
        { ...forCats, sizes: { 高120cm: 1, 高170cm: 1.5 }, texts: ['靠墙装好，最高一层永远有人占'], topic: 'climbing' },
      ],
      [
        '松果 慢食碗',
        35,
        '粉色 pink~bowl-with-spoon_dog-face, 绿色 green~bowl-with-spoon_dog-face',
        { ...bowls, ...forDogs, texts: ['三十秒的饭，吃上五分钟'] },
      ],
      ['松果 陶瓷斜口碗', 42, '小鱼 azure~bowl-with-spoon_fish, 骨头 white~bowl-with-spoon_bone', bowls],
      ['北岸 循环饮水机', 139, '静音款 fountain_cat-face', machine('≤30分贝', '爱喝活水的猫，终于不蹲水龙头了')],
      ['北岸 智能喂食器', 299, '双盆 robot_bowl-with-spoon', machine('≤30分贝', '加班晚归，也能准时开饭')],
      [
        '咪语 逗猫水母玩具',
        69,
        '充电款 jellyfish_cat',
        { ...toys, ...forCats, facts: { 适用: '猫', 充电: '一次用五天', 清洗: '湿布擦', 产地: '浙江' } },
      ],
      [
        '咪语 羽毛逗猫棒',
        19,
        '彩羽 feather_cat-face, 铃铛 pink~feather_bell',
        { ...toys, ...forCats, sizes: { 一根: 1, 两根: 1.9 }, texts: ['玩完收进抽屉，羽毛别让它吞下去'] },
      ],
      [
        '咪语 毛毡球三只装',
        15,
        '彩色 purple-circle_orange-circle_green-circle',
        {
          ...toys,
          ...forCats,
          sizes: { 三只: 1, 六只: 1.9 },
          facts: { 适用: '猫', 材质: '羊毛毡', 直径: '4cm', 产地: '浙江' },
          texts: ['没有线头，滚到沙发底下也不响'],
        },
      ],
      [
        '麦田 耐咬橡胶球',
        29,
        '网球 softball_dog, 足球 soccer-ball_dog-face, 排球 volleyball_golden~dog',
        {
          ...toys,
          ...forDogs,
          sizes: { '直径6cm ≤15kg': 1, '直径8cm ≤40kg': 1.3 },
          texts: ['比它的嘴大一圈，才不会卡住'],
        },
      ],
      ['麦田 软飞盘', 32, '红色 red~flying-disc_dog, 蓝色 azure~flying-disc_slate~dog', { ...toys, ...forDogs }],
      ['麦田 毛绒发声玩偶', 36, '小熊 teddy-bear_musical-note, 小鸭 yellow~duck_musical-note', { ...toys, ...forDogs }],
      ['麦田 益智漏食玩具', 48, '小象 elephant_puzzle-piece, 魔方 puzzle-piece_cookie', { ...toys, ...forDogs }],
      [
        '山野 雨衣',
        59,
        '黄色 yellow~coat_cloud-with-rain, 透明 white~coat_cloud-with-rain',
        worn(bySize('背长25cm ≤5kg', '背长36cm ≤12kg', '背长52cm ≤30kg'), '下雨天回家，只用擦四只脚'),
      ],
      [
        '山野 登山小靴四只',
        68,
        '红色 red~hiking-boot_mountain',
        worn(bySize('掌宽4cm ≤5kg', '掌宽5.5cm ≤15kg', '掌宽7cm ≤35kg'), '碎石路和热地面都不怕'),
      ],
      [
        '团团 冬季毛衣',
        65,
        '红格 red~coat_snowflake, 藏蓝 azure~coat_snowflake',
        worn(bySize('背长25cm ≤5kg', '背长36cm ≤12kg', '背长52cm ≤30kg'), '短毛的、年纪大的，冬天暖一点'),
      ],
    ],
  },
  {
    kind: '洗护',
    picture: 'soap_bathtub',
    pack: 'bottle',
    animals: 3,
    sizes: { '300ml': 1, '500ml': 1.5 },
    facts: { 适用: '猫犬通用', 香型: '淡香', 酸碱度: 'pH 6.8', 保质期: '36个月', 产地: '广东' },
    texts: ['淡淡的香，抱着睡刚好', '不刺激，鼻子灵的也不躲'],
    topic: 'shampoo',
    goods: [
      ['小岛 温和香波', 58, '燕麦 sheaf-of-rice, 樱花 cherry-blossom, 海盐 water-wave'],
      ['小岛 蓬松护毛素', 62, '玫瑰 rose, 椰子 coconut'],
      ['小岛 免洗泡沫', 45, '燕麦 bubbles_sheaf-of-rice', says('冬天不想下水，就用它擦一遍')],
      [
        '白昼 除臭喷雾',
        39,
        '无香 bubbles_droplet, 青草 herb_sparkles',
        {
          ...sprays,
          facts: { 适用: '窝垫、猫砂盆', 成分: '生物酶', 保质期: '24个月', 产地: '广东' },
          texts: ['喷在窝垫和砂盆边，别对着它喷'],
        },
      ],
      ['白昼 低敏药浴香波', 78, '舒缓型 medical-symbol', says('停留十分钟再冲；多久洗一次，听医生的')],
      [
        '团团 牙膏牙刷套装',
        35,
        '鸡肉味 toothbrush_chicken, 牛肉味 toothbrush_cow-face',
        {
          pack: undefined,
          sizes: { 一套: 1, 两套: 1.9 },
          facts: { 适用: '猫犬通用', 刷毛: '软毛', 保质期: '36个月', 产地: '广东' },
          texts: ['先让它舔一口，再刷；人的牙膏不能用'],
          topic: 'tool',
        },
      ],
      [
        '团团 宠物湿巾',
        19,
        '80抽 paw-prints_droplet',
        {
          pack: 'box',
          sizes: { 一包: 1, 五包: 4.6 },
          facts: { 适用: '猫犬通用', 香型: '无香', 保质期: '36个月', 产地: '广东' },
          texts: ['进门先擦四只脚'],
          topic: 'wipe',
        },
      ],
      ['团团 不锈钢排梳', 28, '长毛 hair-pick_white~cat-face, 短毛 hair-pick_dog-face', tools],
      ['松果 静音指甲剪', 33, '带灯 scissors_paw-prints', { ...tools, texts: ['灯一照，看得见血线，剪到前面就停'] }],
      [
        '麦田 豆腐猫砂',
        25,
        '绿茶 cat_herb, 原味 cat_beans',
        {
          pack: 'bag',
          sizes: { '2.5kg': 1, '2.5kg×4': 3.6 },
          ...forCats,
          facts: { 适用: '全阶段猫', 原料: '豌豆纤维', 结团: '3秒', 保质期: '24个月', 产地: '山东' },
          texts: ['结团快，能冲厕所，粉尘少'],
          topic: 'litter',
        },
      ],
      [
        '麦田 加厚尿垫',
        25,
        '无香 dog-face_droplet, 竹炭 herb_droplet',
        {
          pack: 'bag',
          sizes: { '20片': 1, '50片': 2.2 },
          ...forDogs,
          facts: { 适用: '幼犬、老年犬', 尺寸: '45×60cm', 吸水: '五层', 产地: '广东' },
          texts: ['铺在它常去的角落，它自己就懂了'],
          topic: 'pad',
        },
      ],
      [
        '北岸 吸水毛巾',
        25,
        '小鱼款 fish_droplet, 骨头款 bone_droplet',
        {
          pack: 'cloth',
          facts: { ...fabric, 尺寸: '60×100cm' },
          sizes: { 一条: 1, 两条: 1.9 },
          texts: ['一条擦干一只中型犬'],
          topic: 'towel',
        },
      ],
      [
        '北岸 宠物吹水机',
        228,
        '低噪款 wind-face_dog-face',
        { ...machine('65分贝', '从低档开始，让它慢慢习惯'), topic: 'dryer' },
      ],
    ],
  },
]

/**
 * Full names as in `goodsKinds`; a misspelt one would simply match nothing. Two of them also lie
 * in the carts below: the bowl in `demoCart` and the shrimp cans in `demoCartPetFood`, so both
 * carts have a line whose good is sold out. Whoever changes this list changes what these carts
 * show. The shrimp cans are in `petFood` as well, so being listed there doesn't mean that a good
 * can be had.
 */
export const soldOut = ['松果 陶瓷斜口碗', '北岸 虾仁零食罐', '小岛 狗狗冰淇淋粉']

/** What a food stamp saves, in cans: more than members save without it. */
export const stampWorth = 0.8

/** Pet food that is bought with some food stamps: the goods behind it, and how many stamps. */
export const petFood: [name: string, stamps: number][] = [
  ['山野 低温烘焙全价犬粮', 60],
  ['山野 高蛋白烘焙猫粮', 80],
  ['咪语 深海鱼成猫粮', 70],
  ['咪语 鲜肉猫条', 8],
  ['咪语 鸡肉主食罐', 36],
  ['麦田 幼犬奶糕粮', 45],
  ['麦田 糙米鸡肉日常粮', 30],
  ['麦田 流浪猫实惠粮', 16],
  ['北岸 深海鱼美毛犬粮', 60],
  ['北岸 海鲜拼盘猫粮', 60],
  ['北岸 虾仁零食罐', 10],
  ['团团 小型犬美味小颗粒', 40],
  ['团团 绝育猫控重粮', 55],
  ['团团 鲜炖鸡肉餐', 40],
  ['松果 冻干双拼犬粮', 75],
  ['松果 冻干三拼猫粮', 75],
  ['松果 风干鸭肉条', 12],
  ['白昼 控重高纤犬粮', 60],
  ['小岛 柯基柴犬专用粮', 56],
  ['小岛 英短美短成猫粮', 60],
  ['山野 单一肉源主食罐', 45],
  ['山野 冻干鸡胸肉', 20],
]

/** Two goods that are cheaper together. */
export const bundles: [one: string, two: string][] = [
  ['山野 低温烘焙全价犬粮', '松果 手工牛骨磨牙棒'],
  ['山野 低温烘焙全价犬粮', '松果 慢食碗'],
  ['山野 低温烘焙全价犬粮', '白昼 复合益生菌'],
  ['山野 低温烘焙全价犬粮', '麦田 耐咬橡胶球'],
  ['咪语 深海鱼成猫粮', '咪语 鲜肉猫条'],
  ['咪语 深海鱼成猫粮', '麦田 豆腐猫砂'],
  ['咪语 深海鱼成猫粮', '咪语 羽毛逗猫棒'],
  ['山野 高蛋白烘焙猫粮', '咪语 鸡肉主食罐'],
  ['小岛 温和香波', '小岛 蓬松护毛素'],
  ['小岛 温和香波', '团团 不锈钢排梳'],
  ['小岛 反光胸背带', '小岛 自动伸缩牵引绳'],
  ['小岛 透气太空包', '小岛 折叠随行水杯'],
  ['团团 四季通用宠物窝', '团团 保暖绒毯'],
  ['白昼 体外驱虫滴剂', '白昼 体内驱虫片'],
  ['松果 多层猫爬架', '咪语 逗猫水母玩具'],
]

/** The goods of these brands count toward a coupon that takes `off` from `from` on. */
export const fullReductions = [
  { id: 41, brand: '团团', from: 199_00, off: 20_00 },
  { id: 42, brand: '北岸', from: 299_00, off: 35_00 },
]

/** The price is in yuan. */
export type GroupSketch = [name: string, price: number, need: number, now: number, votes: number]

/** This week's group buys with the hours until they start and end; those wished for; those that want a keeper. */
export const groupBuys = {
  running: [
    [['山野 原野六种肉猫粮', 139, 50, 37, 812], -30, 53.05],
    [['松果 多层猫爬架', 168, 20, 21, 655], -50, 9.6],
    [['北岸 智能喂食器', 189, 30, 8, 540], -4, 116],
    [['咪语 鸡肉主食罐', 39, 100, 64, 930], -20, 28],
    [['小岛 透气太空包', 99, 40, 12, 388], -12, 5.2],
    [['松果 风干牛肉主粮', 88, 30, 0, 471], 18, 90],
    [['团团 四季通用宠物窝', 59, 60, 0, 366], 42, 114],
    [['小岛 温和香波', 29, 50, 58, 402], -160, -8],
  ] satisfies [GroupSketch, from: number, to: number][],
  wished: [
    ['北岸 循环饮水机', 79, 40, 0, 268],
    ['白昼 内外同驱滴剂', 49, 60, 0, 231],
    ['松果 冷鲜蒸肉饼', 69, 30, 0, 197],
    ['麦田 豆腐猫砂', 17, 100, 0, 512],
    ['小岛 航空箱', 109, 20, 0, 88],
    ['山野 牛蹄筋磨牙条', 36, 50, 0, 143],
    ['咪语 逗猫水母玩具', 39, 40, 0, 176],
  ] satisfies GroupSketch[],
  unclaimed: [
    ['咪语 深海鱼成猫粮', 85, 50, 0, 420],
    ['团团 家庭急救包', 45, 30, 0, 166],
    ['北岸 宠物吹水机', 138, 20, 0, 259],
    ['麦田 羊奶粉', 33, 60, 0, 187],
    ['松果 剑麻猫抓柱', 75, 30, 0, 304],
    ['白昼 关节养护片', 79, 40, 0, 121],
  ] satisfies GroupSketch[],
}

/** The first demo person's cart and favourites: pieces, and whether the line is ticked. */
export const demoCart: [name: string, pieces: number, isChecked: boolean][] = [
  ['咪语 无谷幼猫奶糕', 1, true],
  ['团团 四季通用宠物窝', 1, true],
  ['咪语 逗猫水母玩具', 1, false],
  ['团团 羊奶棒', 1, true],
  ['小岛 温和香波', 1, false],
  ['松果 手工牛骨磨牙棒', 2, false],
  ['松果 陶瓷斜口碗', 1, false],
]
/**
 * A cart of its own for goods paid with stamps, so each name has to occur in `petFood` and not
 * only among the goods. By the numbers there, two packs of shrimp cans come to 2 × 10 = 20 stamps
 * and the cat food to 16. No line is ticked, so nothing is chosen at first. The type is taken from
 * `demoCart`, which keeps both carts in the same shape when a field is added.
 */
export const demoCartPetFood: typeof demoCart = [
  ['北岸 虾仁零食罐', 2, false],
  ['麦田 流浪猫实惠粮', 1, false],
]
/**
 * Names alone, without flavour, size or number of pieces, since a favourite is the good as such.
 * None of them lies in `demoCart`, so the two lists show different goods. Three, the climbing
 * tree, the carrier and the feeder, are also among the running group buys.
 */
export const demoFavourites = [
  '松果 多层猫爬架',
  '山野 低温烘焙全价犬粮',
  '小岛 透气太空包',
  '咪语 鲜肉猫条',
  '北岸 智能喂食器',
  '团团 生日小蛋糕',
]
