/**
 * Holds the parks that the demo shows, built once when the module loads. Short tuples carry the
 * written parts, and the mapping at the end adds what follows from a tuple's position: the id, the
 * number in the picture's name and the age.
 */
export interface DemoPark {
  id: number
  name: string
  picture: string
  /** What the park says of itself. */
  about: string
  labels: string[]
  founder: string
  /** Whole days since it was founded. */
  age: number
}

/**
 * All five members are strings, so the compiler doesn't notice two that are swapped; founder comes
 * before about here, unlike in DemoPark. Labels are one string, parted by plain commas without
 * spaces, because split neither trims nor knows the full-width comma.
 */
type ParkSketch = [name: string, picture: string, labels: string, founder: string, about: string]

/**
 * Append new parks at the end: one put in between would shift the id, picture name and age of
 * those after it.
 */
const sketches: ParkSketch[] = [
  [
    '柯基短腿俱乐部',
    'dog-face_tennis',
    '柯基,聚会',
    '豆豆的铲屎官',
    '腿短不是缺点，是重心低。每月一次线下聚会，平时互相晒屁股。欢迎柯基和所有认为自己是柯基的狗。',
  ],
  [
    '橘猫重量级联盟',
    'grinning-cat_balance-scale',
    '橘猫,减肥',
    '橘子汽水',
    '十个橘猫九个胖，还有一个压塌炕。我们每周称重、互相监督，也互相安慰。',
  ],
  [
    '一起去露营',
    'tent_evergreen-tree',
    '露营,出游攻略',
    '露营带狗去',
    '营地评测、装备清单、拼车搭子。带走所有垃圾，下次还让狗进。',
  ],
  [
    '异宠研究小组',
    'golden~lizard_magnifying-glass-tilted-left',
    '异宠,造景',
    '守宫与苔藓',
    '守宫、刺猬、龟、蛇、角蛙……冷门不冷清。新手提问请附环境照片和温湿度。',
  ],
  [
    '领养代替购买',
    'golden~cat_house',
    '领养,流浪猫',
    '流浪猫的春天',
    '发布领养信息请写清年龄、疫苗和绝育情况。领养人请慢慢来，它们等得起一个对的家。',
  ],
  [
    '老年犬陪伴计划',
    'orange~dog_sunset',
    '老年犬,陪伴',
    '老周和他的老黄',
    '它们走得慢了，我们就走慢一点。分享护理经验，也收留偶尔的难过。',
  ],
  [
    '布偶仙女下凡处',
    'white~cat-face_ribbon',
    '布偶,梳毛',
    '布偶啊布偶',
    '掉毛、软便、娇气、好看。这里只讲真话，照片除外。',
  ],
  [
    '哈士奇拆迁办',
    'wolf_couch-and-lamp',
    '哈士奇,拆家',
    '拆家二人组',
    '今天拆了什么？按面积登记，按创意评奖。沙发类每季度颁奖一次。',
  ],
  [
    '仓鼠夜班车',
    'hamster_crescent-moon',
    '仓鼠,笼舍',
    '仓鼠跑步机',
    '凌晨三点最热闹的地方。聊垫料、跑轮、囤粮和怎么让人类也睡着。',
  ],
  [
    '鹦鹉脱口秀',
    'parrot_microphone',
    '鹦鹉,说话',
    '鹦鹉学舌班班主任',
    '你家的会说什么？录下来。脏话请消音，方言加分。',
  ],
  [
    '一缸好水',
    'tropical-fish_droplet',
    '水族生物,造景',
    '小鱼缸大世界',
    '养鱼先养水。从开缸到草缸造景，慢慢来，鱼不急。',
  ],
  [
    '兔兔干草铺',
    'rabbit_herb',
    '兔子,喂养',
    '兔子不吃窝边草',
    '干草无限量，零食要限量。讨论品种、绝育、牙齿和怎么护住充电线。',
  ],
  [
    '边牧智商税务局',
    'slate~dog_books',
    '边牧,训犬',
    '边牧的数学题',
    '它太聪明了怎么办。每周一个新把戏，看谁家的狗先学会，看谁家的人先放弃。',
  ],
  [
    '猫咪行为观察室',
    'grey~cat_magnifying-glass-tilted-left',
    '猫咪,行为',
    '猫咪行为研究所',
    '为什么它要推杯子？为什么半夜跑酷？带视频来，大家一起破案。',
  ],
  [
    '自制鲜食厨房',
    'pot-of-food_broccoli',
    '食谱,自制狗饭',
    '自制狗饭的胖厨',
    '食谱写克数，换粮写天数。长期吃鲜食请先问医生。',
  ],
  ['宠物摄影互助会', 'camera_dog', '宠物摄影,出片', '毛孩子摄影师', '手机也能拍好。每周一个主题，点评照片不点评体重。'],
  [
    '上海遛狗地图',
    'brown~dog_world-map',
    '上海,遛狗',
    '柴犬不想走',
    '哪里有草坪，哪里能喝咖啡，哪里的保安爱狗。一起把地图补全。',
  ],
  [
    '新手爸妈急诊室',
    'dog-face_thermometer',
    '新手,宠物医疗',
    '兽医小林',
    '不慌，先说症状、年龄、体重。这里有执业医生值班，但急症请直接去医院。',
  ],
  [
    '黑猫不黑',
    'black~cat_sparkles',
    '黑猫,日常',
    '黑猫警长退休版',
    '拍出来都是一团黑？这里教你找到眼睛。黑猫带来好运，也带来黑毛。',
  ],
  [
    '萨摩耶微笑分会',
    'white~dog_snowflake',
    '萨摩耶,洗澡',
    '阿布今天洗澡了吗',
    '白的时间很短，请珍惜。洗护、除泪痕、夏天怎么降温，都在这里。',
  ],
]

/**
 * The twenty sketches get the ids 301 to 320. The remainder scatters the ages between 60 and 959
 * days without chance: index 9 gives 60 + 873 = 933, while index 10 wraps around, 970 % 900 = 70,
 * and gives 130.
 */
export const parks: DemoPark[] = sketches.map(([name, picture, labels, founder, about], index) => ({
  id: 301 + index,
  name,
  picture: `/content/pictures/${picture}-${index}-1x1.png`,
  about,
  labels: labels.split(','),
  founder,
  age: 60 + ((index * 97) % 900),
}))
