/**
 * Name, price in cans of the smallest size, and the flavours or colours with the picture of each:
 * "鸭肉梨 duck_pear, 鹿肉 deer".
 */
type Sketch = [name: string, price: number, variants: string]

export interface Shelf {
  kind: string
  picture: string
  /** 1 for dogs, 2 for cats, 3 for both. */
  animals: number
  /** Sizes with their price, the smallest being 1. */
  sizes: Record<string, number>
  facts: Record<string, string>
  texts: string[]
  goods: Sketch[]
}

/** Every name begins with its brand. */
export const brands = ['山野', '咪语', '麦田', '北岸', '团团', '松果', '白昼', '小岛']

export const shelves: Shelf[] = [
  {
    kind: '犬粮',
    picture: 'dog-face_meat-on-bone',
    animals: 1,
    sizes: { '1.5kg': 1, '3kg': 1.8, '10kg': 5.2 },
    facts: { 适用: '全犬种', 粗蛋白: '≥32%', 工艺: '低温烘焙', 保质期: '18个月', 产地: '山东' },
    texts: ['鲜肉含量看得见，换粮期也吃得安心', '颗粒小，老狗和小型犬都咬得动', '一周换粮，便便成形不软'],
    goods: [
      ['山野 低温烘焙全价犬粮', 128, '鸭肉梨 duck_pear, 鹿肉蓝莓 deer_blueberries, 三文鱼南瓜 fish_jack-o-lantern'],
      ['山野 无谷鲜肉犬粮', 149, '牛肉番茄 cow-face_tomato, 鸡肉苹果 chicken_red-apple'],
      ['麦田 幼犬奶糕粮', 89, '羊奶鸡肉 glass-of-milk_chicken'],
      ['麦田 糙米鸡肉日常粮', 69, '鸡肉糙米 chicken_sheaf-of-rice, 鸭肉燕麦 duck_sheaf-of-rice'],
      ['北岸 深海鱼美毛犬粮', 138, '三文鱼 fish_sparkles, 鳕鱼海藻 tropical-fish_herb'],
      ['北岸 大型犬关节养护粮', 168, '牛肉青口 cow-face_oyster'],
      ['团团 小型犬美味小颗粒', 79, '鸡肉蛋黄 chicken_egg, 牛肉胡萝卜 cow-face_carrot'],
      ['团团 老年犬低脂粮', 99, '鸡胸南瓜 chicken_jack-o-lantern'],
      ['松果 风干牛肉主粮', 219, '草饲牛肉 cut-of-meat, 羔羊 ewe_meat-on-bone'],
      [
        '松果 冻干双拼犬粮',
        158,
        '鸡肉冻干 chicken_poultry-leg, 鸭肉冻干 duck_poultry-leg, 牛肉冻干 cow-face_cut-of-meat',
      ],
      ['白昼 肠胃敏感处方粮', 188, '水解蛋白 dog-face_medical-symbol'],
      ['白昼 控重高纤犬粮', 129, '火鸡蔬菜 turkey_broccoli, 白鱼豌豆 fish_pea-pod'],
      ['小岛 柯基柴犬专用粮', 118, '鸡肉鲜菇 chicken_mushroom'],
      ['小岛 贵宾比熊泪痕粮', 118, '鸭肉冬瓜 poodle_duck, 兔肉梨 rabbit_pear'],
      ['山野 烘焙试吃装', 29, '三味混装 duck_deer'],
    ],
  },
  {
    kind: '猫粮',
    picture: 'cat-face_fish',
    animals: 2,
    sizes: { '1.5kg': 1, '4kg': 2.4, '8kg': 4.5 },
    facts: { 适用: '全阶段猫', 粗蛋白: '≥42%', 水分: '≤10%', 保质期: '18个月', 产地: '浙江' },
    texts: ['高肉低碳，挑嘴猫也能吃到见底', '添加牛磺酸，亮亮的眼睛看着你', '软便星人换粮首选'],
    goods: [
      ['咪语 深海鱼成猫粮', 139, '三文鱼 fish, 鳕鱼虾 tropical-fish_shrimp'],
      ['咪语 无谷幼猫奶糕', 98, '羊奶鸡肉 glass-of-milk_front-facing-baby-chick'],
      ['咪语 室内猫去毛球粮', 119, '鸡肉猫草 chicken_herb, 火鸡 turkey'],
      ['山野 高蛋白烘焙猫粮', 169, '鸡肉鱼油 chicken_droplet, 鹌鹑蛋 egg_nest-with-eggs, 鹿肉 deer'],
      ['山野 原野六种肉猫粮', 228, '六种肉 duck_rabbit'],
      ['麦田 流浪猫实惠粮', 59, '鸡肉鱼肉 chicken_fish'],
      ['北岸 海鲜拼盘猫粮', 128, '虾蟹贝 crab_shrimp, 金枪鱼 fish_anchor'],
      ['北岸 泌尿养护猫粮', 148, '蔓越莓鸭肉 duck_cherries'],
      ['团团 绝育猫控重粮', 115, '鸡胸海藻 chicken_seedling'],
      ['团团 布偶长毛美毛粮', 135, '三文鱼蛋黄 fish_egg'],
      ['松果 冻干三拼猫粮', 158, '鸡肉冻干 chicken_poultry-leg, 鹌鹑冻干 bird_egg'],
      ['松果 风干兔肉猫粮', 208, '兔肉 rabbit'],
      ['白昼 低敏单一蛋白粮', 178, '鸭肉 duck, 兔肉 rabbit_medical-symbol'],
      ['小岛 英短美短圆脸粮', 125, '牛肉鸡蛋 cow-face_egg'],
      ['小岛 老年猫温和粮', 138, '白肉鱼 fish_crescent-moon'],
      ['咪语 猫粮试吃装', 19, '四味混装 fish_chicken'],
    ],
  },
  {
    kind: '犬零食',
    picture: 'bone_sparkles',
    animals: 1,
    sizes: { '100g': 1, '100g×3': 2.7 },
    facts: { 适用: '3月龄以上', 原料: '整块鲜肉', 工艺: '慢火风干', 保质期: '12个月', 产地: '内蒙古' },
    texts: ['训练时掰小块，一听袋子响就跑来', '零添加，闻着像人吃的肉干', '啃半小时，家具安全半小时'],
    goods: [
      ['松果 手工牛骨磨牙棒', 39, '原味 bone, 奶酪 bone_cheese-wedge'],
      ['松果 风干鸭肉条', 29, '鸭肉 duck, 鸭肉绕红薯 duck_roasted-sweet-potato'],
      ['山野 冻干牛肉粒', 45, '牛肉 cut-of-meat, 牛肝 cut-of-meat_star'],
      ['山野 鹿角磨牙', 68, '整支 deer_bone'],
      ['麦田 鸡肉蔬菜饼干', 19, '胡萝卜 cookie_carrot, 菠菜 cookie_leafy-green, 南瓜 cookie_jack-o-lantern'],
      ['麦田 洁齿骨', 25, '薄荷 bone_herb, 绿茶 bone_tooth'],
      ['北岸 鳕鱼皮卷', 36, '鳕鱼皮 fish_scroll'],
      ['北岸 三文鱼训练小方', 42, '三文鱼 fish_bullseye'],
      ['团团 羊奶棒', 28, '原味 glass-of-milk_candy, 蔓越莓 glass-of-milk_cherries'],
      ['团团 生日小蛋糕', 49, '鸡肉 birthday-cake_chicken, 三文鱼 birthday-cake_fish'],
      ['白昼 益生菌夹心条', 35, '苹果 red-apple_microbe, 蓝莓 blueberries_microbe'],
      ['小岛 椰香鸡肉丁', 27, '椰香 coconut_chicken'],
      ['小岛 狗狗冰淇淋粉', 33, '草莓 ice-cream_strawberry, 香蕉 ice-cream_banana'],
    ],
  },
  {
    kind: '猫零食',
    picture: 'cat-face_candy',
    animals: 2,
    sizes: { '14g×5': 1, '14g×20': 3.5 },
    facts: { 适用: '6月龄以上', 水分: '≥80%', 添加: '牛磺酸', 保质期: '18个月', 产地: '福建' },
    texts: ['挤一点在指尖，猫就认识你了', '喂药拌一拌，骗过全家最精的猫', '不爱喝水的猫，从这里补'],
    goods: [
      ['咪语 鲜肉猫条', 18, '金枪鱼 fish, 鸡肉 chicken, 三文鱼 fish_sparkles'],
      ['咪语 猫薄荷棒棒糖', 15, '薄荷 lollipop_herb'],
      ['咪语 冻干小鱼干', 26, '多春鱼 fish_snowflake, 小银鱼 tropical-fish_snowflake'],
      ['山野 冻干鸡胸肉', 39, '鸡胸肉 poultry-leg'],
      ['山野 冻干鹌鹑', 48, '整只鹌鹑 bird_snowflake'],
      ['麦田 猫草饼干', 16, '小麦草 cookie_seedling, 三文鱼 cookie_fish'],
      ['北岸 虾仁零食罐', 22, '虾仁 shrimp, 蟹肉 crab'],
      ['北岸 鲣鱼花', 20, '鲣鱼花 fish_cherry-blossom'],
      ['团团 化毛膏', 32, '麦芽 honey-pot_sheaf-of-rice, 鱼油 honey-pot_fish'],
      ['松果 奶酪粒', 24, '原味 cheese-wedge, 金枪鱼 cheese-wedge_fish'],
      ['白昼 洁齿脆饼', 28, '鸡肉 tooth_chicken'],
      ['小岛 夏日果冻杯', 25, '鱼肉 custard_fish, 羊奶 custard_glass-of-milk'],
    ],
  },
  {
    kind: '湿粮',
    picture: 'canned-food_steaming-bowl',
    animals: 3,
    sizes: { '6罐': 1, '12罐': 1.9, '24罐': 3.6 },
    facts: { 适用: '成年猫犬', 含肉量: '≥90%', 水分: '≤80%', 保质期: '24个月', 产地: '山东' },
    texts: ['一开罐，午睡的都醒了', '大块肉，看得见纤维', '主食级配方，可以天天当正餐'],
    goods: [
      ['咪语 鸡肉主食罐', 72, '鸡肉 canned-food_chicken, 鸡肉&金枪鱼 canned-food_fish, 鸡肉&虾 canned-food_shrimp'],
      ['咪语 慕斯幼猫罐', 66, '羊奶慕斯 custard_front-facing-baby-chick'],
      ['山野 单一肉源主食罐', 96, '鹿肉 canned-food_deer, 兔肉 canned-food_rabbit, 鸭肉 canned-food_duck'],
      ['山野 骨汤餐包', 54, '牛骨汤 steaming-bowl_bone, 鸡汤 steaming-bowl_chicken'],
      ['麦田 蔬菜炖牛肉餐盒', 59, '牛肉胡萝卜 pot-of-food_carrot, 牛肉土豆 pot-of-food_potato'],
      ['北岸 深海鱼汤罐', 62, '金枪鱼 canned-food_anchor, 鲭鱼 canned-food_tropical-fish'],
      ['北岸 虾蟹鲜食杯', 78, '虾蟹 crab_shrimp'],
      ['团团 老年宠物软食', 68, '鸡肉南瓜 bowl-with-spoon_jack-o-lantern'],
      ['团团 鲜炖鸡肉餐', 88, '鸡肉西兰花 shallow-pan-of-food_broccoli, 鸡肉鸡蛋 shallow-pan-of-food_egg'],
      ['松果 冷鲜生骨肉饼', 118, '鸡鸭双拼 meat-on-bone_snowflake, 牛肉 cut-of-meat_snowflake'],
      ['白昼 康复期营养罐', 108, '高能肉泥 canned-food_mending-heart'],
      ['白昼 肾脏养护罐', 112, '低磷鸡肉 canned-food_medical-symbol'],
      ['小岛 海岛风味罐', 64, '椰香鸡肉 canned-food_coconut, 菠萝鸭肉 canned-food_pineapple'],
    ],
  },
  {
    kind: '健康',
    picture: 'pill_mending-heart',
    animals: 3,
    sizes: { 一瓶: 1, 三瓶疗程装: 2.6 },
    facts: { 适用: '猫犬通用', 剂型: '口服', 用法: '随餐', 保质期: '24个月', 产地: '上海' },
    texts: ['按体重喂，瓶盖就是量杯', '拌在饭里，不用满屋追', '换季那一个月最需要它'],
    goods: [
      ['白昼 复合益生菌', 69, '奶香 microbe_glass-of-milk, 鸡肉 microbe_chicken'],
      ['白昼 关节养护片', 128, '氨糖软骨素 bone_pill'],
      ['白昼 卵磷脂美毛粒', 88, '卵磷脂 egg_sparkles'],
      ['北岸 深海鱼油', 98, '三文鱼油 fish_droplet, 磷虾油 shrimp_droplet'],
      ['北岸 液体钙', 76, '幼宠 glass-of-milk_bone'],
      ['麦田 羊奶粉', 59, '幼宠 baby-bottle_ewe, 成宠 glass-of-milk_ewe'],
      ['团团 维生素软糖', 45, '苹果 pill_red-apple, 草莓 pill_strawberry'],
      ['山野 营养膏', 52, '鸡肉 honey-pot_chicken, 牛肉 honey-pot_cow-face'],
      ['白昼 眼部护理液', 48, '温和型 eye_droplet'],
      ['白昼 耳部清洁液', 48, '舒缓型 ear_droplet'],
      ['小岛 情绪舒缓喷雾', 85, '洋甘菊 blossom_droplet, 猫薄荷 herb_droplet'],
      ['团团 家庭急救包', 79, '基础款 medical-symbol_adhesive-bandage'],
    ],
  },
  {
    kind: '驱虫',
    picture: 'shield_bug',
    animals: 3,
    sizes: { 一支: 1, 三支: 2.7 },
    facts: { 适用: '2月龄以上', 范围: '跳蚤蜱虫', 周期: '每月一次', 保质期: '24个月', 产地: '江苏' },
    texts: ['滴在后颈，舔不到', '从草地回来，不用再一根一根翻毛', '记得每月同一天'],
    goods: [
      ['白昼 体外驱虫滴剂', 58, '猫用 cat-face_shield, 小型犬 dog-face_shield, 大型犬 guide-dog_shield'],
      ['白昼 体内驱虫片', 46, '猫用 cat-face_pill, 犬用 dog-face_pill'],
      ['白昼 内外同驱滴剂', 88, '猫用 cat_shield, 犬用 dog_shield'],
      ['北岸 防蚊喷雾', 39, '香茅 mosquito_herb'],
      ['北岸 驱虫项圈', 65, '猫用 cat-face_ring, 犬用 dog-face_ring'],
      ['山野 环境除螨喷雾', 49, '家居型 couch-and-lamp_bug'],
      ['团团 跳蚤梳', 22, '细齿 hair-pick_bug'],
      ['小岛 草地防蜱粉', 42, '植物型 evergreen-tree_shield'],
    ],
  },
  {
    kind: '用品',
    picture: 'yarn_bed',
    animals: 3,
    sizes: { 小号: 1, 中号: 1.3, 大号: 1.6 },
    facts: { 适用: '猫犬通用', 材质: '环保面料', 清洗: '可拆洗', 质保: '一年', 产地: '广东' },
    texts: ['买回来第一天，箱子先被占了', '耐抓耐咬，底部防滑', '颜色和客厅很搭'],
    goods: [
      ['团团 四季通用宠物窝', 99, '燕麦色 bed_cloud, 蓝灰 bed_blue-heart, 奶黄 bed_yellow-heart'],
      ['团团 帐篷猫窝', 118, '米白 tent_cat-face, 粉色 tent_pink-heart'],
      ['团团 保暖绒毯', 49, '骨头款 bone_heart-suit, 爪印款 paw-prints_heart-suit'],
      ['小岛 反光胸背带', 88, '橙色 safety-vest_dog-face, 蓝色 safety-vest_blue-heart'],
      ['小岛 自动伸缩牵引绳', 75, '绿色 knot_green-heart, 黑色 knot_black-heart'],
      ['小岛 折叠随行水杯', 45, '浅蓝 cup-with-straw_droplet, 薄荷 cup-with-straw_herb'],
      ['小岛 透气太空包', 158, '白色 backpack_astronaut, 黄色 backpack_yellow-heart'],
      ['小岛 航空箱', 188, '灰色 luggage_airplane'],
      ['松果 剑麻猫抓柱', 128, '原木 wood_cactus'],
      ['松果 多层猫爬架', 268, '原木 deciduous-tree_cat, 白色 houses_cat'],
      ['松果 慢食碗', 35, '粉色 bowl-with-spoon_pink-heart, 绿色 bowl-with-spoon_green-heart'],
      ['松果 陶瓷斜口碗', 42, '小鱼 bowl-with-spoon_fish, 骨头 bowl-with-spoon_bone'],
      ['北岸 循环饮水机', 139, '静音款 fountain_droplet'],
      ['北岸 智能喂食器', 299, '双盆 robot_bowl-with-spoon'],
      ['咪语 逗猫水母玩具', 69, '充电款 jellyfish'],
      ['咪语 羽毛逗猫棒', 19, '彩羽 feather, 铃铛 feather_bell'],
      ['咪语 毛线球三只装', 15, '彩色 yarn'],
      ['麦田 耐咬橡胶球', 29, '网球 tennis, 足球 soccer-ball, 排球 volleyball'],
      ['麦田 软飞盘', 32, '红色 flying-disc, 蓝色 flying-disc_blue-heart'],
      ['麦田 毛绒发声小熊', 36, '小熊 teddy-bear, 小鸭 duck_musical-note'],
      ['麦田 益智漏食玩具', 48, '小象 elephant_puzzle-piece, 魔方 puzzle-piece_cookie'],
      ['山野 雨衣', 59, '黄色 umbrella-with-rain-drops_yellow-heart, 透明 umbrella-with-rain-drops'],
      ['山野 登山小靴四只', 68, '红色 hiking-boot_red-heart'],
      ['团团 冬季毛衣', 65, '红格 coat_red-heart, 藏蓝 coat_blue-heart'],
    ],
  },
  {
    kind: '洗护',
    picture: 'soap_bathtub',
    animals: 3,
    sizes: { '300ml': 1, '500ml': 1.5 },
    facts: { 适用: '猫犬通用', 香型: '淡香', 酸碱度: 'pH 6.8', 保质期: '36个月', 产地: '广东' },
    texts: ['泡沫细，冲得快', '洗完三天还香，抱着睡刚好', '不流泪配方，洗脸也敢用'],
    goods: [
      ['小岛 温和香波', 58, '燕麦 soap_sheaf-of-rice, 樱花 soap_cherry-blossom, 海盐 soap_water-wave'],
      ['小岛 蓬松护毛素', 62, '玫瑰 lotion-bottle_rose, 椰子 lotion-bottle_coconut'],
      ['小岛 免洗泡沫', 45, '绿茶 bubbles_herb'],
      ['白昼 除臭喷雾', 39, '柠檬 lemon_droplet, 青草 herb_sparkles'],
      ['白昼 低敏药浴香波', 78, '舒缓型 lotion-bottle_medical-symbol'],
      ['团团 牙膏牙刷套装', 35, '鸡肉味 toothbrush_chicken, 薄荷味 toothbrush_herb'],
      ['团团 宠物湿巾', 19, '80抽 roll-of-paper_paw-prints'],
      ['团团 不锈钢排梳', 28, '长毛 hair-pick, 短毛 hair-pick_scissors'],
      ['松果 静音指甲剪', 33, '带灯 scissors_paw-prints'],
      ['麦田 豆腐猫砂', 39, '原味 cat_beans, 绿茶 cat_herb'],
      ['麦田 加厚尿垫', 45, '无香 toilet_dog-face, 青柠 toilet_lime'],
      ['北岸 吸水毛巾', 25, '蓝色 shower_blue-heart, 粉色 shower_pink-heart'],
      ['北岸 宠物吹水机', 228, '静音款 wind-face_dog-face'],
    ],
  },
]

export const soldOut = ['松果 陶瓷斜口碗', '北岸 虾仁零食罐', '小岛 狗狗冰淇淋粉']

/** Pet food that is bought with food stamps: the goods behind it, its price in yuan and in stamps. */
export const petFood: [name: string, price: number, stamps: number][] = [
  ['山野 低温烘焙全价犬粮', 68.8, 60],
  ['山野 高蛋白烘焙猫粮', 89.9, 80],
  ['咪语 深海鱼成猫粮', 72.5, 70],
  ['咪语 鲜肉猫条', 9.9, 8],
  ['咪语 鸡肉主食罐', 36, 36],
  ['麦田 幼犬奶糕粮', 45, 45],
  ['麦田 糙米鸡肉日常粮', 36.5, 30],
  ['麦田 流浪猫实惠粮', 29.9, 30],
  ['北岸 深海鱼美毛犬粮', 76, 60],
  ['北岸 海鲜拼盘猫粮', 68, 60],
  ['北岸 虾仁零食罐', 12.5, 10],
  ['团团 小型犬美味小颗粒', 39.9, 40],
  ['团团 绝育猫控重粮', 59.9, 55],
  ['团团 鲜炖鸡肉餐', 48, 40],
  ['松果 冻干双拼犬粮', 82, 75],
  ['松果 冻干三拼猫粮', 82, 75],
  ['松果 风干鸭肉条', 15.8, 12],
  ['白昼 控重高纤犬粮', 66, 60],
  ['小岛 柯基柴犬专用粮', 62, 56],
  ['小岛 英短美短圆脸粮', 65.5, 60],
  ['山野 单一肉源主食罐', 52, 45],
  ['山野 冻干鸡胸肉', 19.9, 20],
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

export type GroupSketch = [name: string, price: number, need: number, now: number, votes: number]

/** This week's group buys with the hours until they start and end; those wished for; those that want a keeper. */
export const groupBuys = {
  running: [
    [['山野 原野六种肉猫粮', 139, 50, 37, 812], -30, 53.05],
    [['松果 多层猫爬架', 168, 20, 21, 655], -50, 9.6],
    [['北岸 智能喂食器', 189, 30, 8, 540], -4, 116],
    [['咪语 鸡肉主食罐', 39.9, 100, 64, 930], -20, 28],
    [['小岛 透气太空包', 99, 40, 12, 388], -12, 5.2],
    [['松果 风干牛肉主粮', 139, 30, 0, 471], 18, 90],
    [['团团 四季通用宠物窝', 59, 60, 0, 366], 42, 114],
    [['小岛 温和香波', 29.9, 50, 58, 402], -160, -8],
  ] satisfies [GroupSketch, from: number, to: number][],
  wished: [
    ['北岸 循环饮水机', 79, 40, 0, 268],
    ['白昼 内外同驱滴剂', 49.9, 60, 0, 231],
    ['松果 冷鲜生骨肉饼', 69, 30, 0, 197],
    ['麦田 豆腐猫砂', 22.5, 100, 0, 512],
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
export const opinions: Record<string, [text: string, stars: number][]> = {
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
  things: [
    ['质量比照片还好，做工很扎实。', 5],
    ['买回来第一晚就睡进去了，给足了面子。', 5],
    ['颜色和图片差不多，尺寸买大一号更合适。', 4],
    ['客服很耐心，帮我按体重选了型号。', 5],
    ['用了两周来评价，没有变形，也没有异味。', 5],
    ['猫对箱子更感兴趣，但是产品本身没毛病。', 4],
    ['物流第二天就到，包装完好。', 5],
    ['稍微有点声音，习惯了还好。', 3],
    ['清洗方便，拆开冲一冲就干净。', 5],
    ['给朋友也带了一份，她家柴犬很满意。', 5],
    ['细节用心，边角都处理过，不会刮到毛。', 5],
  ],
  service: [
    ['师傅准时到，进门先套鞋套，很安心。', 5],
    ['全程拍了视频，出差也能看见它在干嘛。', 5],
    ['做事很细，走之前还把地拖了一遍。', 5],
    ['我家胆小的那只，居然主动凑过去闻。', 5],
    ['比约好的时间晚了十分钟，其他都满意。', 4],
    ['很耐心，还教了我平时怎么照顾它。', 5],
    ['价格合适，已经约了下个月。', 4],
    ['没有刺鼻的味道，猫马上就回窝睡了。', 5],
    ['第二次约，还是同一位师傅，很稳。', 5],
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
  ['团团 羊奶棒', 2, true],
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
