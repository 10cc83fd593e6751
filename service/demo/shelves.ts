interface Make {
  /** What they come in; things to use are shown as they are. */
  pack?: 'bag' | 'pouch' | 'can' | 'bottle' | 'jar' | 'tube' | 'box' | 'cloth'
  /** Sizes with their price, the smallest being 1. */
  sizes: Record<string, number>
  /** True of everything that has them, as are the texts. */
  facts: Record<string, string>
  texts: string[]
  /** 1 for dogs, 2 for cats, 3 for both. */
  animals: number
}

/**
 * Name, price in cans of the smallest size, and the flavours or colours with the picture of each, as
 * "鸭肉梨 duck_pear, 鹿肉 deer". Then what is otherwise than with the rest of the shelf.
 */
type Sketch = [name: string, price: number, variants: string, own?: Partial<Make>]

export interface DemoShelf extends Make {
  kind: string
  /** Stands for the whole shelf. */
  picture: string
  /** Every name begins with its brand and a blank. */
  goods: Sketch[]
}

const treat = (原料: string, 工艺: string, ...texts: string[]): Partial<Make> => ({
  facts: { 适用: '3月龄以上', 原料, 工艺, 保质期: '12个月', 产地: '内蒙古' },
  ...(texts.length && { texts }),
})
const chews = ['啃半小时，家具安全半小时', '磨牙期的拖鞋，有救了']
const catTreat = (原料: string): Partial<Make> => ({
  facts: { 适用: '6月龄以上', 原料, 保质期: '18个月', 产地: '福建' },
})
const forCats = { animals: 2 }
const forDogs = { animals: 1 }
const cakeFacts = { 适用: '3月龄以上', 原料: '鸡胸、红薯', 保存: '冷冻30天', 产地: '浙江' }
const outside: Partial<Make> = {
  pack: 'bottle',
  facts: { 适用: '猫犬通用', 用法: '外用', 容量: '120ml', 保质期: '24个月', 产地: '上海' },
  texts: ['温和不刺激，每天一次', '夸一夸，一下就好了'],
}
const sprays: Partial<Make> = {
  pack: 'bottle',
  sizes: { 一瓶: 1, 三瓶: 2.7 },
  facts: { 适用: '3月龄以上', 范围: '蚊虫蜱虫', 用法: '出门前喷洒', 保质期: '24个月', 产地: '江苏' },
  texts: ['出门前喷一喷，回来少操心'],
}
const tools: Partial<Make> = {
  pack: undefined,
  sizes: { 一把: 1 },
  facts: { 适用: '猫犬通用', 材质: '不锈钢', 质保: '一年', 产地: '广东' },
  texts: ['握着顺手，它也不怕'],
}
const fabrics: Partial<Make> = { facts: { 适用: '猫犬通用', 材质: '超细纤维', 清洗: '可机洗', 产地: '江苏' } }
const bowls: Partial<Make> = {
  sizes: { '350ml': 1, '550ml': 1.3 },
  facts: { 适用: '猫犬通用', 材质: '食品级', 清洗: '可水洗', 产地: '广东' },
  texts: ['底部防滑，推不走', '冲一冲就干净'],
}
const machines: Partial<Make> = {
  pack: undefined,
  sizes: { 一台: 1 },
  facts: { 适用: '猫犬通用', 噪音: '≤30分贝', 质保: '一年', 产地: '广东' },
}
const toys: Partial<Make> = {
  sizes: { 一只: 1, 两只: 1.9 },
  facts: { 适用: '猫犬通用', 材质: '耐咬、无异味', 清洗: '可水洗', 产地: '浙江' },
  texts: ['十分钟，放完一天的电', '它终于放过了我的拖鞋', '睡前玩一会儿，一觉到天亮'],
}

export const shelves: DemoShelf[] = [
  {
    kind: '犬粮',
    picture: 'dog-face_meat-on-bone',
    pack: 'bag',
    animals: 1,
    sizes: { '1.5kg': 1, '3kg': 1.8, '10kg': 5.2 },
    facts: { 适用: '成年犬', 粗蛋白: '≥26%', 保质期: '18个月', 产地: '山东' },
    texts: ['鲜肉含量看得见，换粮期也吃得安心', '大小刚好，嚼得咯嘣响', '七天慢慢换粮，便便成形不软'],
    goods: [
      ['山野 低温烘焙全价犬粮', 128, '鸭肉梨 duck_pear, 鹿肉蓝莓 deer_blueberries, 三文鱼南瓜 fish_jack-o-lantern'],
      ['山野 无谷鲜肉犬粮', 149, '牛肉番茄 cow-face_tomato, 鸡肉苹果 chicken_red-apple'],
      ['麦田 幼犬奶糕粮', 89, '羊奶鸡肉 glass-of-milk_chicken'],
      ['麦田 糙米鸡肉日常粮', 69, '鸡肉糙米 sheaf-of-rice_chicken, 鸭肉燕麦 duck_sheaf-of-rice'],
      ['北岸 深海鱼美毛犬粮', 138, '三文鱼 fish_sparkles, 鳕鱼海藻 tropical-fish_herb'],
      ['北岸 大型犬关节养护粮', 168, '牛肉青口 cow-face_oyster'],
      ['团团 小型犬美味小颗粒', 79, '鸡肉蛋黄 egg_chicken, 牛肉胡萝卜 cow-face_carrot'],
      ['团团 老年犬低脂粮', 99, '鸡胸南瓜 jack-o-lantern_chicken'],
      ['松果 风干牛肉主粮', 219, '草饲牛肉 cut-of-meat, 羔羊 ewe_meat-on-bone'],
      [
        '松果 冻干双拼犬粮',
        158,
        '鸡肉冻干 poultry-leg_chicken, 鸭肉冻干 duck_poultry-leg, 牛肉冻干 cow-face_cut-of-meat',
      ],
      ['白昼 肠胃敏感处方粮', 188, '水解蛋白 dog-face_medical-symbol'],
      ['白昼 控重高纤犬粮', 129, '火鸡蔬菜 turkey_broccoli, 白鱼豌豆 fish_pea-pod'],
      ['小岛 柯基柴犬专用粮', 118, '鸡肉鲜菇 mushroom_chicken'],
      ['小岛 贵宾比熊泪痕粮', 118, '鸭肉冬瓜 poodle_duck, 兔肉梨 rabbit_pear'],
      ['山野 烘焙试吃装', 29, '三味混装 duck_deer', { pack: 'pouch', sizes: { '50g×3': 1, '50g×6': 1.9 } }],
    ],
  },
  {
    kind: '猫粮',
    picture: 'cat-face_fish',
    pack: 'bag',
    animals: 2,
    sizes: { '1.5kg': 1, '4kg': 2.4, '8kg': 4.5 },
    facts: { 适用: '成年猫', 粗蛋白: '≥34%', 水分: '≤10%', 保质期: '18个月', 产地: '浙江' },
    texts: ['挑嘴猫也能吃到见底', '添加牛磺酸，亮亮的眼睛看着你', '软便星人换粮首选'],
    goods: [
      ['咪语 深海鱼成猫粮', 139, '三文鱼 fish, 鳕鱼虾 tropical-fish_shrimp'],
      ['咪语 无谷幼猫奶糕', 98, '羊奶鸡肉 glass-of-milk_front-facing-baby-chick'],
      ['咪语 室内猫去毛球粮', 119, '鸡肉猫草 chicken_herb, 火鸡 turkey'],
      ['山野 高蛋白烘焙猫粮', 169, '鸡肉鱼油 chicken_droplet, 鹌鹑蛋 egg_nest-with-eggs, 鹿肉 deer'],
      ['山野 原野六种肉猫粮', 228, '六种肉 duck_rabbit'],
      ['麦田 流浪猫实惠粮', 59, '鸡肉鱼肉 chicken_fish'],
      ['北岸 海鲜拼盘猫粮', 128, '虾蟹贝 crab_shrimp, 金枪鱼 fish_anchor'],
      ['北岸 泌尿养护猫粮', 148, '蔓越莓鸭肉 duck_cherries'],
      ['团团 绝育猫控重粮', 115, '鸡胸海藻 seedling_chicken'],
      ['团团 布偶长毛美毛粮', 135, '三文鱼蛋黄 fish_egg'],
      ['松果 冻干三拼猫粮', 158, '鸡肉冻干 chicken_poultry-leg, 鹌鹑冻干 bird_egg'],
      ['松果 风干兔肉猫粮', 208, '兔肉 rabbit'],
      ['白昼 低敏单一蛋白粮', 178, '鸭肉 duck, 兔肉 rabbit_medical-symbol'],
      ['小岛 英短美短圆脸粮', 125, '牛肉鸡蛋 cow-face_egg'],
      ['小岛 老年猫温和粮', 138, '白肉鱼 fish_crescent-moon'],
      ['咪语 猫粮试吃装', 19, '四味混装 fish_chicken', { pack: 'pouch', sizes: { '50g×4': 1, '50g×8': 1.9 } }],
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
    goods: [
      ['松果 手工牛骨磨牙棒', 39, '原味 bone, 奶酪 bone_cheese-wedge', treat('牛骨', '慢火烘干', ...chews)],
      ['松果 风干鸭肉条', 29, '鸭肉 duck, 鸭肉绕红薯 duck_roasted-sweet-potato', treat('鸭胸肉', '慢火风干')],
      ['山野 冻干牛肉粒', 45, '牛肉 cut-of-meat, 牛肝 cut-of-meat_star', treat('整块牛肉或牛肝', '真空冻干')],
      [
        '山野 鹿角磨牙',
        68,
        '整支 bone_deer',
        { ...treat('自然脱落的鹿角', '切段打磨', ...chews), pack: undefined, sizes: { 一支: 1, 三支: 2.7 } },
      ],
      [
        '麦田 鸡肉蔬菜饼干',
        19,
        '胡萝卜 cookie_carrot, 菠菜 cookie_leafy-green, 南瓜 cookie_jack-o-lantern',
        treat('鸡肉、燕麦、蔬菜', '低温烘烤'),
      ],
      [
        '麦田 洁齿骨',
        25,
        '薄荷 bone_herb, 绿茶 bone_tooth',
        treat('豌豆淀粉、植物纤维', '压制', '每天一根，口气清新一点'),
      ],
      ['北岸 鳕鱼皮卷', 36, '鳕鱼皮 fish_scroll', treat('鳕鱼皮', '慢火风干')],
      ['北岸 三文鱼训练小方', 42, '三文鱼 fish_bullseye', treat('三文鱼', '慢火风干')],
      ['团团 羊奶棒', 28, '原味 glass-of-milk_candy, 蔓越莓 glass-of-milk_cherries', treat('羊奶粉、鸡蛋', '低温烘烤')],
      [
        '团团 生日小蛋糕',
        49,
        '鸡肉 birthday-cake_chicken, 三文鱼 birthday-cake_fish',
        { pack: undefined, sizes: { 四寸: 1, 六寸: 1.6 }, facts: cakeFacts, texts: ['许完愿，三口就没了'] },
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
        treat('羊奶粉、冻干水果', '加水冷冻', '加水搅匀，冻三小时就能舔'),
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
    texts: ['还没打开，睡着的也来了', '拌进饭里，挑嘴的也舔碗', '剪指甲的时候，给它一点'],
    goods: [
      [
        '咪语 鲜肉猫条',
        18,
        '金枪鱼 fish, 鸡肉 chicken, 三文鱼 fish_sparkles',
        {
          sizes: { '14g×5': 1, '14g×20': 3.5 },
          facts: { 适用: '6月龄以上', 水分: '≥80%', 添加: '牛磺酸', 保质期: '18个月', 产地: '福建' },
          texts: ['挤一点在指尖，猫就认识你了'],
        },
      ],
      [
        '咪语 猫薄荷棒棒糖',
        15,
        '薄荷 green~lollipop_herb',
        {
          pack: undefined,
          sizes: { 一支: 1, 三支: 2.7 },
          facts: { 适用: '6月龄以上', 原料: '猫薄荷、木天蓼', 保质期: '18个月', 产地: '福建' },
          texts: ['舔一圈，在地上滚三圈'],
        },
      ],
      ['咪语 冻干小鱼干', 26, '多春鱼 fish_snowflake, 小银鱼 tropical-fish_snowflake', catTreat('整条小鱼')],
      ['山野 冻干鸡胸肉', 39, '鸡胸肉 poultry-leg', catTreat('鸡胸肉')],
      ['山野 冻干鹌鹑', 48, '整只鹌鹑 bird_snowflake', catTreat('整只鹌鹑')],
      ['麦田 猫草饼干', 16, '小麦草 cookie_seedling, 三文鱼 cookie_fish', catTreat('燕麦、鸡蛋、小麦草')],
      [
        '北岸 虾仁零食罐',
        22,
        '虾仁 shrimp, 蟹肉 crab',
        { ...catTreat('虾、蟹、鱼汤'), pack: 'can', sizes: { '85g': 1, '85g×6': 5.4 } },
      ],
      ['北岸 鲣鱼花', 20, '鲣鱼花 fish_cherry-blossom', catTreat('鲣鱼')],
      [
        '团团 化毛膏',
        32,
        '麦芽 sheaf-of-rice, 鱼油 fish_droplet',
        {
          ...catTreat('麦芽糖浆、鱼油'),
          pack: 'tube',
          sizes: { '100g': 1, '100g×2': 1.9 },
          texts: ['每天两厘米，地毯上干净多了'],
        },
      ],
      ['松果 奶酪粒', 24, '原味 cheese-wedge, 金枪鱼 cheese-wedge_fish', catTreat('低盐奶酪')],
      ['白昼 洁齿脆饼', 28, '鸡肉 tooth_chicken', catTreat('鸡肉、豌豆淀粉')],
      [
        '小岛 夏日果冻杯',
        25,
        '鱼肉 fish_ice, 羊奶 glass-of-milk_ice',
        { ...catTreat('鱼汤或羊奶、海藻胶'), pack: 'jar', sizes: { '30g×6': 1, '30g×12': 1.9 } },
      ],
    ],
  },
  {
    kind: '湿粮',
    picture: 'canned-food_steaming-bowl',
    pack: 'can',
    animals: 3,
    sizes: { '6罐': 1, '12罐': 1.9, '24罐': 3.6 },
    facts: { 适用: '成年猫犬', 储存: '常温', 开封后: '冷藏两天', 保质期: '24个月', 产地: '山东' },
    texts: ['一打开，午睡的都醒了', '温一温再喂，更香', '拌进干粮里，碗底都舔干净'],
    goods: [
      ['咪语 鸡肉主食罐', 72, '鸡肉 chicken, 鸡肉&金枪鱼 fish, 鸡肉&虾 shrimp'],
      ['咪语 慕斯幼猫罐', 66, '羊奶慕斯 custard_front-facing-baby-chick', forCats],
      ['山野 单一肉源主食罐', 96, '鹿肉 deer, 兔肉 rabbit, 鸭肉 duck'],
      [
        '山野 骨汤餐包',
        54,
        '牛骨汤 steaming-bowl_bone, 鸡汤 steaming-bowl_chicken',
        { pack: 'pouch', sizes: { '6包': 1, '12包': 1.9 } },
      ],
      [
        '麦田 蔬菜炖牛肉餐盒',
        59,
        '牛肉胡萝卜 pot-of-food_carrot, 牛肉土豆 pot-of-food_potato',
        { pack: 'box', sizes: { '6盒': 1, '12盒': 1.9 } },
      ],
      ['北岸 深海鱼汤罐', 62, '金枪鱼 anchor, 鲭鱼 tropical-fish'],
      ['北岸 虾蟹鲜食杯', 78, '虾蟹 crab_shrimp', { pack: 'jar', sizes: { '6杯': 1, '12杯': 1.9 } }],
      ['团团 老年宠物软食', 68, '鸡肉南瓜 chicken_jack-o-lantern', { pack: 'pouch', sizes: { '6包': 1, '12包': 1.9 } }],
      [
        '团团 鲜炖鸡肉餐',
        88,
        '鸡肉西兰花 chicken_broccoli, 鸡肉鸡蛋 chicken_egg',
        { pack: 'pouch', sizes: { '6包': 1, '12包': 1.9 } },
      ],
      [
        '松果 冷鲜生骨肉饼',
        118,
        '鸡鸭双拼 meat-on-bone_snowflake, 牛肉 cut-of-meat_snowflake',
        {
          pack: 'box',
          sizes: { '6块': 1, '12块': 1.9 },
          facts: { 适用: '成年猫犬', 储存: '冷冻', 保质期: '6个月', 产地: '山东' },
          texts: ['冷链到家，提前一晚放冷藏'],
        },
      ],
      ['白昼 康复期营养罐', 108, '高能肉泥 mending-heart'],
      ['白昼 肾脏养护罐', 112, '低磷鸡肉 chicken_medical-symbol'],
      ['小岛 海岛风味罐', 64, '椰香鸡肉 coconut, 菠萝鸭肉 pineapple'],
    ],
  },
  {
    kind: '健康',
    picture: 'pill_mending-heart',
    pack: 'jar',
    animals: 3,
    sizes: { 一瓶: 1, 三瓶疗程装: 2.6 },
    facts: { 适用: '猫犬通用', 剂型: '口服', 用法: '随餐', 保质期: '24个月', 产地: '上海' },
    texts: ['按体重喂，用量写在包装上', '跟着饭一起吃，不用满屋追', '坚持一个月，看得出不一样'],
    goods: [
      ['白昼 复合益生菌', 69, '奶香 microbe_glass-of-milk, 鸡肉 microbe_chicken'],
      ['白昼 关节养护片', 128, '氨糖软骨素 bone_pill'],
      ['白昼 卵磷脂美毛粒', 88, '卵磷脂 egg_sparkles'],
      ['北岸 深海鱼油', 98, '三文鱼油 fish_droplet, 磷虾油 shrimp_droplet', { pack: 'bottle' }],
      ['北岸 液体钙', 76, '幼宠 glass-of-milk_bone', { pack: 'bottle' }],
      [
        '麦田 羊奶粉',
        59,
        '幼宠 baby-bottle_ewe, 成宠 glass-of-milk_ewe',
        {
          pack: 'can',
          sizes: { '300g': 1, '300g×2': 1.9 },
          facts: { 适用: '猫犬通用', 冲泡: '50℃温水', 保质期: '24个月', 产地: '陕西' },
        },
      ],
      ['团团 维生素软糖', 45, '苹果 pill_red-apple, 草莓 pill_strawberry'],
      ['山野 营养膏', 52, '鸡肉 chicken, 牛肉 cow-face', { pack: 'tube', sizes: { '120g': 1, '120g×3': 2.7 } }],
      ['白昼 眼部护理液', 48, '温和型 eye_droplet', outside],
      ['白昼 耳部清洁液', 48, '舒缓型 ear_droplet', outside],
      [
        '小岛 情绪舒缓喷雾',
        85,
        '洋甘菊 blossom_droplet, 猫薄荷 herb_droplet',
        { ...outside, texts: ['出门前喷两下窝，回来它还在睡'] },
      ],
      [
        '团团 家庭急救包',
        79,
        '基础款 medical-symbol_adhesive-bandage',
        {
          pack: 'box',
          sizes: { 一盒: 1, 两盒: 1.9 },
          facts: { 适用: '猫犬通用', 内含: '十二件', 保质期: '36个月', 产地: '上海' },
          texts: ['纱布、止血粉、镊子，都在一个盒子里'],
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
    texts: ['滴在后颈，舔不到', '从草地回来，不用再一根一根翻毛', '记得每月同一天'],
    goods: [
      ['白昼 体外驱虫滴剂', 58, '猫用 cat-face, 小型犬 white~poodle, 大型犬 golden~dog'],
      [
        '白昼 体内驱虫片',
        46,
        '猫用 cat-face, 犬用 dog-face',
        {
          pack: 'box',
          sizes: { 一盒: 1, 三盒: 2.7 },
          facts: { 适用: '2月龄以上', 范围: '蛔虫绦虫', 周期: '三月一次', 保质期: '24个月', 产地: '江苏' },
          texts: ['藏在肉泥里，它没发现'],
        },
      ],
      [
        '白昼 内外同驱滴剂',
        88,
        '猫用 grey~cat, 犬用 dog',
        { facts: { 适用: '2月龄以上', 范围: '跳蚤蜱虫蛔虫', 周期: '每月一次', 保质期: '24个月', 产地: '江苏' } },
      ],
      ['北岸 防蚊喷雾', 39, '香茅 mosquito_herb', sprays],
      [
        '北岸 驱虫项圈',
        65,
        '猫用 cat-face, 犬用 dog-face',
        {
          pack: 'box',
          sizes: { 一条: 1, 两条: 1.9 },
          facts: { 适用: '3月龄以上', 范围: '跳蚤蜱虫', 周期: '戴三个月', 产地: '江苏' },
          texts: ['能剪短，淋雨也不怕'],
        },
      ],
      [
        '山野 环境除螨喷雾',
        49,
        '家居型 couch-and-lamp_bug',
        {
          ...sprays,
          facts: { 适用: '窝垫、沙发、地毯', 范围: '螨虫跳蚤', 保质期: '24个月', 产地: '江苏' },
          texts: ['换季大扫除，窝垫也喷一喷'],
        },
      ],
      ['团团 跳蚤梳', 22, '细齿 hair-pick_bug', { ...tools, texts: ['梳一遍，在白纸上看结果'] }],
      [
        '小岛 草地防蜱粉',
        42,
        '植物型 evergreen-tree_shield',
        { ...sprays, pack: 'jar', texts: ['出门前撒一点，轻轻拍匀'] },
      ],
    ],
  },
  {
    kind: '用品',
    picture: 'yarn_bed',
    animals: 3,
    sizes: { 小号: 1, 中号: 1.3, 大号: 1.6 },
    facts: { 适用: '猫犬通用', 包装: '环保纸箱', 质保: '一年', 产地: '广东' },
    texts: ['买回来第一天，箱子先被占了', '做工扎实，边角都收好了', '比照片上还好看'],
    goods: [
      ['团团 四季通用宠物窝', 99, '燕麦色 cream~bed_cat, 蓝灰 slate~bed_dog-face, 奶黄 yellow~bed_hamster'],
      ['团团 帐篷猫窝', 118, '米白 white~tent_cat-face, 粉色 pink~tent_grey~cat', forCats],
      ['团团 保暖绒毯', 49, '骨头款 bone_dog-face, 爪印款 paw-prints_cat-face', { ...fabrics, pack: 'cloth' }],
      ['小岛 反光胸背带', 88, '橙色 orange~safety-vest_dog-face, 蓝色 azure~safety-vest_golden~dog'],
      ['小岛 自动伸缩牵引绳', 75, '绿色 green~knot_dog, 黑色 black~knot_dog-face', forDogs],
      [
        '小岛 折叠随行水杯',
        45,
        '浅蓝 azure~cup-with-straw_dog, 薄荷 green~cup-with-straw_poodle',
        { ...bowls, texts: ['一按出水，喝剩的能倒回去'] },
      ],
      ['小岛 透气太空包', 158, '白色 white~backpack_astronaut, 黄色 yellow~backpack_cat-face'],
      ['小岛 航空箱', 188, '灰色 grey~luggage_airplane'],
      ['松果 剑麻猫抓柱', 128, '原木 wood_cat', forCats],
      ['松果 多层猫爬架', 268, '原木 brown~ladder_cat, 白色 white~ladder_grey~cat', forCats],
      ['松果 慢食碗', 35, '粉色 pink~bowl-with-spoon_dog-face, 绿色 green~bowl-with-spoon_dog-face', bowls],
      ['松果 陶瓷斜口碗', 42, '小鱼 azure~bowl-with-spoon_fish, 骨头 white~bowl-with-spoon_bone', bowls],
      ['北岸 循环饮水机', 139, '静音款 fountain_cat-face', { ...machines, texts: ['爱喝活水的猫，终于不蹲水龙头了'] }],
      ['北岸 智能喂食器', 299, '双盆 robot_bowl-with-spoon', { ...machines, texts: ['出差三天，一顿不落'] }],
      ['咪语 逗猫水母玩具', 69, '充电款 jellyfish_cat', { ...toys, ...forCats }],
      ['咪语 羽毛逗猫棒', 19, '彩羽 feather_cat-face, 铃铛 pink~feather_bell', { ...toys, ...forCats }],
      ['咪语 毛线球三只装', 15, '彩色 yarn_pink~yarn', { ...toys, sizes: { 三只: 1, 六只: 1.9 } }],
      [
        '麦田 耐咬橡胶球',
        29,
        '网球 softball_dog, 足球 soccer-ball_dog-face, 排球 volleyball_golden~dog',
        { ...toys, ...forDogs },
      ],
      ['麦田 软飞盘', 32, '红色 red~flying-disc_dog, 蓝色 azure~flying-disc_slate~dog', { ...toys, ...forDogs }],
      ['麦田 毛绒发声小熊', 36, '小熊 teddy-bear_musical-note, 小鸭 yellow~duck_musical-note', toys],
      ['麦田 益智漏食玩具', 48, '小象 elephant_puzzle-piece, 魔方 puzzle-piece_cookie', toys],
      ['山野 雨衣', 59, '黄色 yellow~coat_cloud-with-rain, 透明 white~coat_cloud-with-rain'],
      ['山野 登山小靴四只', 68, '红色 red~hiking-boot_mountain', forDogs],
      ['团团 冬季毛衣', 65, '红格 red~coat_snowflake, 藏蓝 azure~coat_snowflake'],
    ],
  },
  {
    kind: '洗护',
    picture: 'soap_bathtub',
    pack: 'bottle',
    animals: 3,
    sizes: { '300ml': 1, '500ml': 1.5 },
    facts: { 适用: '猫犬通用', 香型: '淡香', 酸碱度: 'pH 6.8', 保质期: '36个月', 产地: '广东' },
    texts: ['淡淡的香，抱着睡刚好', '不刺激，鼻子灵的也不躲', '一瓶用过整个夏天'],
    goods: [
      ['小岛 温和香波', 58, '燕麦 sheaf-of-rice, 樱花 cherry-blossom, 海盐 water-wave'],
      ['小岛 蓬松护毛素', 62, '玫瑰 rose, 椰子 coconut'],
      ['小岛 免洗泡沫', 45, '绿茶 bubbles_herb'],
      ['白昼 除臭喷雾', 39, '柠檬 lemon_droplet, 青草 herb_sparkles'],
      ['白昼 低敏药浴香波', 78, '舒缓型 medical-symbol'],
      [
        '团团 牙膏牙刷套装',
        35,
        '鸡肉味 toothbrush_chicken, 薄荷味 toothbrush_herb',
        {
          pack: undefined,
          sizes: { 一套: 1, 两套: 1.9 },
          facts: { 适用: '猫犬通用', 刷毛: '软毛', 保质期: '36个月', 产地: '广东' },
          texts: ['先让它舔一口，再刷'],
        },
      ],
      [
        '团团 宠物湿巾',
        19,
        '80抽 paw-prints_droplet',
        { pack: 'box', sizes: { 一包: 1, 五包: 4.6 }, texts: ['进门先擦四只脚'] },
      ],
      ['团团 不锈钢排梳', 28, '长毛 hair-pick, 短毛 hair-pick_scissors', tools],
      ['松果 静音指甲剪', 33, '带灯 scissors_paw-prints', tools],
      [
        '麦田 豆腐猫砂',
        39,
        '原味 cat_beans, 绿茶 cat_herb',
        {
          pack: 'bag',
          sizes: { '2.5kg': 1, '2.5kg×4': 3.8 },
          ...forCats,
          facts: { 适用: '全阶段猫', 原料: '豌豆纤维', 结团: '3秒', 保质期: '24个月', 产地: '山东' },
          texts: ['结团快，能冲厕所，粉尘少'],
        },
      ],
      [
        '麦田 加厚尿垫',
        45,
        '无香 dog-face_droplet, 青柠 lemon_droplet',
        {
          pack: 'bag',
          sizes: { '20片': 1, '50片': 2.3 },
          ...forDogs,
          facts: { 适用: '幼犬、老年犬', 尺寸: '45×60cm', 吸水: '五层', 产地: '广东' },
          texts: ['铺在门口，它自己就懂了'],
        },
      ],
      [
        '北岸 吸水毛巾',
        25,
        '小鱼款 fish_droplet, 骨头款 bone_droplet',
        { ...fabrics, pack: 'cloth', sizes: { 一条: 1, 两条: 1.9 }, texts: ['一条擦干一只中型犬'] },
      ],
      ['北岸 宠物吹水机', 228, '静音款 wind-face_dog-face', { ...machines, texts: ['长毛犬二十分钟吹透'] }],
    ],
  },
]

export const soldOut = ['松果 陶瓷斜口碗', '北岸 虾仁零食罐', '小岛 狗狗冰淇淋粉']

/** What a food stamp saves, in cans. */
export const stampWorth = 0.5

/** Pet food that is bought with some food stamps: the goods behind it, and how many stamps. */
export const petFood: [name: string, stamps: number][] = [
  ['山野 低温烘焙全价犬粮', 60],
  ['山野 高蛋白烘焙猫粮', 80],
  ['咪语 深海鱼成猫粮', 70],
  ['咪语 鲜肉猫条', 8],
  ['咪语 鸡肉主食罐', 36],
  ['麦田 幼犬奶糕粮', 45],
  ['麦田 糙米鸡肉日常粮', 30],
  ['麦田 流浪猫实惠粮', 30],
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
  ['小岛 英短美短圆脸粮', 60],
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

/** The goods of these brands count toward a coupon that takes `off` cans from `from` cans on. */
export const fullReductions = [
  { id: 41, brand: '团团', from: 199, off: 20 },
  { id: 42, brand: '北岸', from: 299, off: 35 },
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
    [['松果 风干牛肉主粮', 139, 30, 0, 471], 18, 90],
    [['团团 四季通用宠物窝', 59, 60, 0, 366], 42, 114],
    [['小岛 温和香波', 29, 50, 58, 402], -160, -8],
  ] satisfies [GroupSketch, from: number, to: number][],
  wished: [
    ['北岸 循环饮水机', 79, 40, 0, 268],
    ['白昼 内外同驱滴剂', 49, 60, 0, 231],
    ['松果 冷鲜生骨肉饼', 69, 30, 0, 197],
    ['麦田 豆腐猫砂', 22, 100, 0, 512],
    ['小岛 航空箱', 109, 20, 0, 88],
    ['山野 鹿角磨牙', 36, 50, 0, 143],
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

/** What people write about goods of a kind, services and packages, with the stars they give. */
export const opinions: Record<'food' | 'treats' | 'care' | 'things' | 'package', [text: string, stars: number][]> = {
  food: [
    ['打开袋子就闻到肉香，挑嘴的那只第一次把碗舔干净。', 5],
    ['换粮七天，便便从软到成形，颜色也正常了。', 5],
    ['颗粒比想象中小一点，小型犬刚好，大狗会直接吞。', 4],
    ['毛明显亮了，遛弯的时候被邻居追着问牌子。', 5],
    ['味道不错，就是大袋封口条有点难拉。', 4],
    ['我家两只抢着吃，现在分两个房间开饭。', 5],
    ['日期很新鲜，包装也厚实，会回购。', 5],
    ['不太爱吃这个口味，换鸭肉的就好了。', 3],
    ['老狗牙口不好，泡温水五分钟就软，吃得很香。', 5],
    ['第三次买了，家里的猫听见拆箱声就蹲在门口。', 5],
    ['价格合适，活动的时候囤了半年的量。', 4],
    ['之前吃别的粮总掉毛，这个好很多，慢慢再看。', 4],
  ],
  treats: [
    ['一打开就围过来了，三分钟没剩下一点。', 5],
    ['味道很香，我家挑嘴的那只也肯吃。', 5],
    ['日期很新鲜，包装也厚实，会回购。', 5],
    ['当奖励用，学会了坐下和握手。', 5],
    ['不太爱吃这个口味，换另一种就好了。', 3],
    ['两只抢着吃，只好分两个房间喂。', 5],
    ['分量比想象中少一点，味道没得说。', 4],
    ['第三次买了，一听见拆箱声就蹲在门口。', 5],
    ['活动的时候囤了半年的量。', 4],
  ],
  care: [
    ['用了两周，效果慢慢看出来了。', 5],
    ['味道很淡，它没有躲。', 5],
    ['说明写得很清楚，第一次用也不慌。', 5],
    ['客服很耐心，帮我按体重算了用量。', 5],
    ['物流第二天就到，包装完好。', 5],
    ['日期很新，够用小半年。', 5],
    ['效果不错，就是盖子有点紧。', 4],
    ['问过医生，说可以用，放心了。', 5],
    ['还没看出变化，再用一阵子看看。', 3],
  ],
  things: [
    ['质量比照片还好，做工很扎实。', 5],
    ['买回来第一天就用上了，给足了面子。', 5],
    ['颜色和图片差不多，拍之前先量一下尺寸。', 4],
    ['客服很耐心，帮我选了合适的型号。', 5],
    ['用了两周来评价，没有变形，也没有异味。', 5],
    ['猫对箱子更感兴趣，但是产品本身没毛病。', 4],
    ['物流第二天就到，包装完好。', 5],
    ['刚开始有点味道，放两天就散了。', 3],
    ['擦一擦就干净，打理起来不费事。', 5],
    ['给朋友也带了一份，她家柴犬很满意。', 5],
    ['细节用心，边角都处理过，不会刮到毛。', 5],
  ],
  package: [
    ['医生检查得很仔细，每一项都解释清楚。', 5],
    ['不用排队，到店出示券码就行。', 5],
    ['比单独做便宜不少，项目一样没少。', 5],
    ['护士抱它抱得很稳，一声没叫。', 5],
    ['停车有点难，医院本身没得挑。', 4],
    ['报告当天就发到手机上了。', 5],
    ['做完还留下观察了半小时，很负责。', 5],
  ],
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
export const demoCartPetFood: typeof demoCart = [
  ['北岸 虾仁零食罐', 2, false],
  ['麦田 流浪猫实惠粮', 1, false],
]
export const demoFavourites = [
  '松果 多层猫爬架',
  '山野 低温烘焙全价犬粮',
  '小岛 透气太空包',
  '咪语 鲜肉猫条',
  '北岸 智能喂食器',
  '团团 生日小蛋糕',
]
