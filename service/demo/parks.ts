export interface DemoPark {
  id: number
  name: string
  picture: string
  /** What the park says of itself. */
  about: string
  labels: string[]
  /** Position of its founder among the demo people. */
  founder: number
  /** Whole days since it was founded. */
  age: number
}

type ParkSketch = [name: string, picture: string, labels: string, founder: number, about: string]

const sketches: ParkSketch[] = [
  [
    '柯基短腿俱乐部',
    'dog-face_tennis',
    '柯基,聚会',
    0,
    '腿短不是缺点，是重心低。每月一次线下聚会，平时互相晒屁股。欢迎柯基和所有认为自己是柯基的狗。',
  ],
  [
    '橘猫重量级联盟',
    'grinning-cat_balance-scale',
    '橘猫,减肥',
    3,
    '十个橘猫九个胖，还有一个压塌炕。我们每周称重、互相监督，也互相安慰。',
  ],
  [
    '一起去露营',
    'tent_evergreen-tree',
    '露营,出游攻略',
    16,
    '营地评测、装备清单、拼车搭子。带走所有垃圾，下次还让狗进。',
  ],
  [
    '异宠研究小组',
    'golden~lizard_magnifying-glass-tilted-left',
    '异宠,造景',
    29,
    '守宫、刺猬、龟、蛇、角蛙……冷门不冷清。新手提问请附环境照片和温湿度。',
  ],
  [
    '领养代替购买',
    'golden~cat_house',
    '领养,流浪猫',
    21,
    '发布领养信息请写清年龄、疫苗和绝育情况。领养人请慢慢来，它们等得起一个对的家。',
  ],
  [
    '老年犬陪伴计划',
    'orange~dog_sunset',
    '老年犬,陪伴',
    9,
    '它们走得慢了，我们就走慢一点。分享护理经验，也收留偶尔的难过。',
  ],
  ['布偶仙女下凡处', 'white~cat-face_ribbon', '布偶,梳毛', 10, '掉毛、软便、娇气、好看。这里只讲真话，照片除外。'],
  [
    '哈士奇拆迁办',
    'wolf_couch-and-lamp',
    '哈士奇,拆家',
    12,
    '今天拆了什么？按面积登记，按创意评奖。沙发类每季度颁奖一次。',
  ],
  [
    '仓鼠夜班车',
    'hamster_crescent-moon',
    '仓鼠,笼舍',
    6,
    '凌晨三点最热闹的地方。聊垫料、跑轮、囤粮和怎么让人类也睡着。',
  ],
  ['鹦鹉脱口秀', 'parrot_microphone', '鹦鹉,说话', 7, '你家的会说什么？录下来。脏话请消音，方言加分。'],
  ['一缸好水', 'tropical-fish_droplet', '水族生物,造景', 13, '养鱼先养水。从开缸到草缸造景，慢慢来，鱼不急。'],
  ['兔兔干草铺', 'rabbit_herb', '兔子,喂养', 5, '干草无限量，零食要限量。讨论品种、绝育、牙齿和怎么护住充电线。'],
  [
    '边牧智商税务局',
    'slate~dog_books',
    '边牧,训犬',
    19,
    '它太聪明了怎么办。每周一个新把戏，看谁家的狗先学会，看谁家的人先放弃。',
  ],
  [
    '猫咪行为观察室',
    'grey~cat_magnifying-glass-tilted-left',
    '猫咪,行为',
    17,
    '为什么它要推杯子？为什么半夜跑酷？带视频来，大家一起破案。',
  ],
  ['自制鲜食厨房', 'pot-of-food_broccoli', '食谱,自制狗饭', 22, '食谱写克数，换粮写天数。长期吃鲜食请先问医生。'],
  ['宠物摄影互助会', 'camera_dog', '宠物摄影,出片', 27, '手机也能拍好。每周一个主题，点评照片不点评体重。'],
  [
    '上海遛狗地图',
    'brown~dog_world-map',
    '上海,遛狗',
    25,
    '哪里有草坪，哪里能喝咖啡，哪里的保安爱狗。一起把地图补全。',
  ],
  [
    '新手爸妈急诊室',
    'dog-face_thermometer',
    '新手,宠物医疗',
    4,
    '不慌，先说症状、年龄、体重。这里有执业医生值班，但急症请直接去医院。',
  ],
  ['黑猫不黑', 'black~cat_sparkles', '黑猫,日常', 17, '拍出来都是一团黑？这里教你找到眼睛。黑猫带来好运，也带来黑毛。'],
  [
    '萨摩耶微笑分会',
    'white~dog_snowflake',
    '萨摩耶,洗澡',
    2,
    '白的时间很短，请珍惜。洗护、除泪痕、夏天怎么降温，都在这里。',
  ],
]

export const parks: DemoPark[] = sketches.map(([name, picture, labels, founder, about], index) => ({
  id: 301 + index,
  name,
  picture: `/content/pictures/${picture}-${index}-1x1.png`,
  about,
  labels: labels.split(','),
  founder,
  age: 60 + ((index * 97) % 900),
}))

/** Short posts of the parks: position of the park, author, title, text, pictures. */
export const parkTalk: [park: number, author: number, title: string, text: string, pictures: string][] = [
  [6, 10, '梳下来的毛够再养一只', '针梳十分钟，排梳五分钟，最后拿吸尘器给自己收尾。', 'white~cat-face_scissors'],
  [
    6,
    14,
    '布偶软便，换了三种粮才明白',
    '不是粮的问题，是我一天喂了五种零食。停零食一周，铲屎终于有尊严了。',
    'white~cat-face',
  ],
  [6, 26, '仙女也会打呼噜', '录音为证。它醒来以后把手机推下了桌。', ''],
  [
    7,
    12,
    '本季度沙发类大奖揭晓',
    '二筒以一点二平方米的海绵面积夺冠，八万因为掏出了弹簧获得创意奖。',
    'wolf_couch-and-lamp wolf_trophy brown~wolf_chair',
  ],
  [7, 2, '拆家之前它会先看你一眼', '那不是求助，是通知。', 'wolf'],
  [
    7,
    19,
    '有用的三件事',
    '早上多跑二十分钟，中午一个冷冻漏食球，门口放一件你穿过的衣服。拆迁面积下降八成。',
    'wolf_tennis',
  ],
  [8, 6, '静音跑轮实测', '四款里最安静的是布丁不肯用的那款。', 'hamster_wheel'],
  [8, 24, '它把我给的瓜子全藏进了小屋', '清点共四十一颗，比我的存款有规划。', 'hamster_chestnut'],
  [8, 5, '冬天木屑要铺多厚', '十五厘米起步，让它自己挖隧道。看不见鼠，就说明铺对了。', ''],
  [9, 7, '小芒果今天说了完整的一句话', '"起床，上班，挣钱，买瓜子。"谁教的？没人承认。', 'parrot_microphone parrot'],
  [9, 13, '隔壁鹦鹉学会了我家门铃', '我一上午开了九次门。', 'parrot_bell'],
  [10, 13, '开缸第三十天，终于敢放鱼了', '氨和亚硝酸盐都是零，先放三条灯鱼打前站。', 'tropical-fish_herb fish'],
  [10, 11, '水草长得比鱼快', '每周修剪，剪下来的送邻居，邻居现在也开缸了。', 'herb_droplet'],
  [10, 29, '换水只换三分之一', '全换等于搬家，鱼会懵。温差不要超过两度。', ''],
  [11, 5, '充电线保护套对比', '最结实的是弹簧管，它啃了三天，放弃了，去啃桌腿了。', 'rabbit_electric-plug'],
  [11, 18, '糯米的干草架会唱歌', '其实是它啃木头的声音，节奏很好。', 'rabbit_herb rabbit'],
  [12, 19, '方程学会了关灯', '现在它想睡的时候，全家都得睡。', 'slate~dog_light-bulb'],
  [
    12,
    20,
    '每天十五分钟，它就不追扫地机了',
    '嗅闻垫五分钟，定点五分钟，飞盘五分钟。扫地机表示感谢。',
    'dog_flying-disc dog_broom',
  ],
  [12, 0, '边牧和柯基一起上课', '一个举一反三，一个只记得放饭。', 'dog-face_books'],
  [
    13,
    17,
    '它为什么总趴在你的键盘上',
    '因为你看键盘的时间比看它长。给它一个旁边的纸箱，问题解决一半。',
    'black~cat_keyboard',
  ],
  [
    13,
    1,
    '半夜跑酷自救指南',
    '睡前逗十五分钟，让它真的抓到一次，再放饭。连续一周，闹钟又归你了。',
    'cat_crescent-moon',
  ],
  [13, 3, '推杯子调查报告', '杯子里有水，推。杯子是空的，看我一眼再推。', 'grinning-cat_teacup-without-handle'],
  [
    14,
    22,
    '十五分钟的鸡肉南瓜饭',
    '鸡胸肉二百克，南瓜一百克，西兰花五十克，蒸熟拌匀，放凉再给。',
    'pot-of-food_broccoli cooking_carrot',
  ],
  [14, 15, '小型犬一顿该多少克', '先看体重的百分之二到三，再看它的腰。摸得到肋骨，看不到肋骨，就对了。', ''],
  [
    15,
    27,
    '本周主题：逆光的耳朵',
    '太阳在它背后，对焦在眼睛，耳朵会自己发光。',
    'dog_sunrise camera_dog rabbit_sunset',
  ],
  [15, 8, '泡芙只肯看零食，不肯看镜头', '那就把零食放在镜头上。镜头后来是咸的。', 'brown~poodle_camera'],
  [
    16,
    25,
    '徐汇滨江宠物友好段更新了',
    '新增两个饮水点和一块围栏草坪，早上七点前人少。',
    'dog_bridge-at-night brown~dog_droplet',
  ],
  [16, 0, '这家咖啡馆给狗留了靠窗的位子', '门口有拴绳扣，店员会先蹲下来打招呼。', 'dog_hot-beverage'],
  [
    17,
    4,
    '值班医生的三句话',
    '能吃能玩，先观察。又吐又拉还没精神，来医院。误食了，别催吐，带上包装来。',
    'hospital_stethoscope',
  ],
  [
    17,
    15,
    '第一次打疫苗，回家没精神正常吗',
    '一天内犯困正常，脸肿、呕吐、喘要马上回去。打完在医院坐半小时再走。',
    'dog-face_syringe',
  ],
  [
    18,
    17,
    '找到了，眼睛在这里',
    '开窗帘，放浅色毯子，亮度拉低一格。它终于不是一块布了。',
    'black~cat_sparkles black~cat',
  ],
  [
    19,
    2,
    '白了四十分钟',
    '吹干，出门，下雨，草坪。全程有录像，有声音，没有后悔。',
    'white~dog_droplet white~dog_bathtub',
  ],
  [
    19,
    28,
    '夏天到底要不要剃毛',
    '不要。双层毛能隔热，剃了反而晒伤。梳掉底绒，铺凉垫，早晚再出门。',
    'white~dog_sun-with-face',
  ],
]
