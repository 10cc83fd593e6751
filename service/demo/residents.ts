/**
 * Holds the people of the demo and their pets as one fixed list, with lookups by kind of animal
 * and by name. Short tuples go through `pet`, which turns them into full records while the module
 * loads. The order of the list carries meaning: `placeOf` hands out positions in it, and other
 * demo data picks residents by number. Names serve as keys, so a changed name must be changed
 * wherever it is quoted.
 */
export type Animal =
  'dog' | 'cat' | 'rabbit' | 'hamster' | 'bird' | 'turtle' | 'fish' | 'hedgehog' | 'ferret' | 'lizard'

/**
 * The full record of a pet, as `pet` makes it from a tuple. It has no link back to its keeper;
 * that is known only from the `pets` list in which it stands.
 */
export interface DemoPet {
  /**
   * What `keepersOf` compares. A keeper of several kinds is found under each of them: the first
   * resident has a dog, a cat and a rabbit.
   */
  animal: Animal
  name: string
  /**
   * Free text to be shown. It has no tie to `animal`, so a breed that belongs to another kind
   * would go unnoticed by the type checker.
   */
  breed: string
  /** The emoji of its head picture. */
  face: string
  /** 1 male, 0 female. */
  gender: 0 | 1
  /** Since its birth, and since it came home. */
  days: number
  /**
   * Smaller than `days` for every pet in the list, and the difference is the age at which it
   * arrived: 830 - 770 = 60 days for the first dog, 290 - 75 = 215 for a cat that came late. Keep
   * that order when adding a pet, or it would have come home before its birth.
   */
  home: number
  /**
   * May be a fraction, as 0.04 for a hamster, and is 0 for the fish. So 0 is a real value here,
   * and a truthiness test would wrongly take it for a missing weight.
   */
  kilos: number
  /** What its food mustn't have. */
  avoids?: RegExp
}

/**
 * One person in two guises: `name`, `intro` and `face` for the community, `called` and `lives` for
 * deliveries. Lookups in this module go by `name`, not by `called`.
 */
export interface Resident {
  /** As the community knows him. */
  name: string
  intro: string
  /**
   * Written like the `face` of a pet, with an optional colour before a tilde, as in
   * "white~dog-face". Many residents wear the same face as one of their pets; the two are separate
   * strings, so changing one leaves the other as it was.
   */
  face: string
  /**
   * Left out for residents without a frame, so readers must cope with undefined.
   */
  frame?: string
  /**
   * Lies between 1 and 6 in the list below, though the type would let any number through.
   */
  level: number
  /** 1 male, 0 female, 2 not told. */
  gender: 0 | 1 | 2
  /** As couriers know him, and where they find him. */
  called: string
  /**
   * A tuple, so the parts count by position. Where the city is a municipality its name stands
   * twice, as province and as city, so that there are five parts everywhere. The code is a string
   * of six digits.
   */
  lives: [province: string, city: string, county: string, code: string, street: string]
  /**
   * May be empty, as for the vet. Such a resident is never returned by `keepersOf`, since `some`
   * on an empty list is false, and code that takes the first pet must expect undefined.
   */
  pets: DemoPet[]
}

/**
 * The order of the arguments to `dog`, `cat` and the others. The first three are all strings and
 * `days`, `home` and `kilos` all numbers, so the compiler won't notice two of them swapped. Only
 * the sex in between is held to its two values.
 */
type PetSketch = [
  name: string,
  breed: string,
  face: string,
  sex: 'MM' | 'DD',
  days: number,
  home: number,
  kilos: number,
  avoids?: RegExp,
]

/**
 * Takes the animal first and gives back a function for the rest, so one call serves many pets of a
 * kind. 'DD' becomes 1 and 'MM' becomes 0. A pet without `avoids` still has that key, with
 * undefined as its value.
 */
const pet =
  (animal: Animal) =>
  (...[name, breed, face, sex, days, home, kilos, avoids]: PetSketch): DemoPet => ({
    animal,
    name,
    breed,
    face,
    gender: sex === 'DD' ? 1 : 0,
    days,
    home,
    kilos,
    avoids,
  })
/**
 * Short names for the kinds that occur more than once; the others call `pet('bird')` and the like
 * on the spot. These must stand above `residents`, whose initializer calls them at once: further
 * down they would throw a ReferenceError when the module loads.
 */
const [dog, cat, rabbit, hamster] = [pet('dog'), pet('cat'), pet('rabbit'), pet('hamster')]

/**
 * Who lives in the demo. Whatever is told of these people and their pets, in posts, reviews, orders or chats, takes it
 * from here.
 */
export const residents: Resident[] = [
  {
    name: '豆豆的铲屎官',
    intro: '柯基豆豆，两岁，屁股比脸有名',
    face: 'dog-face',
    frame: 'sunflower',
    level: 4,
    gender: 0,
    called: '苏禾',
    // Services at home come to some counties of Chengdu only.
    lives: ['四川省', '成都市', '锦江区', '510104', '东大街芷泉段 88 号 3 栋 602'],
    pets: [
      dog('豆豆', '柯基犬', 'dog-face', 'DD', 830, 770, 11.5),
      cat('三花', '中华田园猫', 'cat-face', 'MM', 335, 275, 3.8),
      rabbit('糯米', '垂耳兔', 'rabbit-face', 'MM', 372, 312, 1.9),
    ],
  },
  {
    name: '三花大王',
    intro: '家里三花说了算，脾气随主人',
    face: 'cat-face',
    frame: 'rabbit-face',
    level: 5,
    gender: 0,
    called: '宋晚晴',
    lives: ['四川省', '成都市', '锦江区', '510104', '静居寺路 20 号 5 栋 1302'],
    pets: [
      cat('大王', '三花猫', 'cream~cat-face', 'MM', 1520, 1460, 4.6),
      cat('小豆包', '中华田园猫', 'grey~cat-face', 'DD', 290, 75, 3.6),
    ],
  },
  {
    name: '阿布今天洗澡了吗',
    intro: '萨摩耶阿布，白色保质期两小时',
    face: 'white~dog-face',
    level: 3,
    gender: 1,
    called: '贺一鸣',
    lives: ['北京市', '北京市', '朝阳区', '110105', '科荟路 8 号院 6 号楼 1102'],
    pets: [dog('阿布', '萨摩耶犬', 'white~dog-face', 'DD', 960, 900, 26)],
  },
  {
    name: '橘子汽水',
    intro: '十二斤橘猫的专职开罐员',
    face: 'grinning-cat',
    frame: 'watermelon',
    level: 3,
    gender: 0,
    called: '唐果果',
    lives: ['四川省', '成都市', '武侯区', '510107', '玉林北路 12 号 2 单元 601'],
    pets: [cat('橘子', '中华田园猫', 'grinning-cat', 'DD', 1300, 1230, 6.1)],
  },
  {
    name: '兽医小林',
    intro: '宠物医院急诊科，夜班比白班多',
    face: 'health-worker',
    frame: 'top-hat',
    level: 6,
    gender: 1,
    called: '林嘉树',
    lives: ['浙江省', '杭州市', '拱墅区', '330105', '莫干山路 530 号 8 幢 1603'],
    pets: [],
  },
  {
    name: '兔子不吃窝边草',
    intro: '两只垂耳兔，一片啃坏的墙角',
    face: 'rabbit-face',
    level: 2,
    gender: 0,
    called: '顾小蔓',
    lives: ['江苏省', '南京市', '鼓楼区', '320106', '汉口路 22 号 4 幢 503'],
    pets: [
      rabbit('团团', '垂耳兔', 'grey~rabbit-face', 'DD', 600, 540, 2.1),
      rabbit('草草', '垂耳兔', 'rabbit-face', 'MM', 590, 180, 1.8),
    ],
  },
  {
    name: '仓鼠跑步机',
    intro: '记录奶茶和布丁的夜生活',
    face: 'hamster',
    level: 2,
    gender: 1,
    called: '梁家俊',
    lives: ['广东省', '广州市', '海珠区', '440105', '江南西路 76 号 1204'],
    pets: [
      hamster('奶茶', '金丝熊', 'hamster', 'MM', 746, 700, 0.16),
      hamster('布丁', '三线仓鼠', 'grey~hamster', 'DD', 190, 150, 0.04),
    ],
  },
  {
    name: '鹦鹉学舌班班主任',
    intro: '小太阳鹦鹉，会说三句话，一句专门管我',
    face: 'parrot',
    frame: 'watermelon',
    level: 3,
    gender: 0,
    called: '段云溪',
    lives: ['云南省', '昆明市', '五华区', '530102', '翠湖南路 36 号 3 单元 402'],
    pets: [pet('bird')('小芒果', '小太阳鹦鹉', 'parrot', 'DD', 700, 640, 0.07)],
  },
  {
    name: '海边的贵宾犬',
    intro: '带着泡芙看了七片海',
    face: 'brown~poodle',
    frame: 'rabbit-face',
    level: 5,
    gender: 0,
    called: '林念海',
    lives: ['福建省', '厦门市', '思明区', '350203', '大学路 118 号 702'],
    pets: [dog('泡芙', '贵宾犬', 'brown~poodle', 'MM', 1450, 1390, 5.3)],
  },
  {
    name: '老周和他的老黄',
    intro: '老黄十三岁，走得慢，我们等它',
    face: 'orange~dog',
    level: 4,
    gender: 1,
    called: '周建国',
    lives: ['陕西省', '西安市', '雁塔区', '610113', '雁南五路 1 号 7 号楼 101'],
    // For his kidneys he eats what his doctor has chosen, and nothing besides.
    pets: [dog('老黄', '中华田园犬', 'orange~dog', 'DD', 4790, 4740, 19, /./)],
  },
  {
    name: '布偶啊布偶',
    intro: '毛是真的多，爱也是真的多',
    face: 'white~cat-face',
    frame: 'top-hat',
    level: 4,
    gender: 0,
    called: '沈若棉',
    lives: ['江苏省', '苏州市', '姑苏区', '320508', '十全街 265 号 9 幢 402'],
    pets: [cat('云朵', '布偶猫', 'white~cat-face', 'MM', 1560, 1470, 5.2)],
  },
  {
    name: '乌龟爱晒背',
    intro: '龟龄八岁，情绪稳定',
    face: 'turtle',
    level: 1,
    gender: 1,
    called: '彭程',
    lives: ['湖北省', '武汉市', '武昌区', '420106', '中山路 381 号 2 栋 904'],
    pets: [pet('turtle')('石头', '草龟', 'turtle', 'MM', 2950, 2900, 0.9)],
  },
  {
    name: '拆家二人组',
    intro: '哈士奇和阿拉斯加，家具消耗品化',
    face: 'wolf',
    level: 5,
    gender: 1,
    called: '孟磊',
    lives: ['黑龙江省', '哈尔滨市', '南岗区', '230103', '中兴大道 168 号 5 栋 101'],
    pets: [
      dog('二筒', '哈士奇', 'wolf', 'DD', 1100, 1040, 23),
      dog('八万', '阿拉斯加雪橇犬', 'brown~wolf', 'DD', 1020, 960, 38),
    ],
  },
  {
    name: '小鱼缸大世界',
    intro: '草缸玩家，水质比我稳定',
    face: 'tropical-fish',
    level: 3,
    gender: 1,
    called: '郑泽宇',
    lives: ['广东省', '深圳市', '南山区', '440305', '登良路 25 号 3 栋 1506'],
    pets: [pet('fish')('小红裙', '孔雀鱼', 'tropical-fish', 'DD', 210, 150, 0)],
  },
  {
    name: '猫咪行为研究所',
    intro: '观察笔记更新中，研究对象拒绝配合',
    face: 'grey~cat',
    frame: 'sunflower',
    level: 6,
    gender: 2,
    called: '方既白',
    lives: ['浙江省', '杭州市', '西湖区', '330106', '古墩路 97 号 12 幢 802'],
    pets: [cat('样本', '中国狸花猫', 'grey~cat', 'DD', 1640, 1570, 5)],
  },
  {
    name: '汤圆妈妈',
    intro: '比熊汤圆，圆得很认真',
    face: 'white~poodle',
    level: 2,
    gender: 0,
    called: '应佳宁',
    lives: ['浙江省', '宁波市', '鄞州区', '330212', '中河路 566 号 6 幢 1101'],
    pets: [dog('汤圆', '比熊犬', 'white~poodle', 'MM', 920, 860, 5.6)],
  },
  {
    name: '露营带狗去',
    intro: '周末不在家，在山里',
    face: 'camping',
    frame: 'watermelon',
    level: 5,
    gender: 1,
    called: '罗野',
    lives: ['四川省', '成都市', '成华区', '510108', '建设南路 9 号 1 栋 2203'],
    pets: [dog('小麦', '边境牧羊犬', 'brown~dog', 'MM', 1310, 1250, 17)],
  },
  {
    name: '黑猫警长退休版',
    intro: '别怕黑猫，黑猫怕你',
    face: 'black~cat',
    level: 3,
    gender: 1,
    called: '高原',
    lives: ['天津市', '天津市', '南开区', '120104', '南丰路 63 号 2 门 503'],
    pets: [cat('煤球', '中华田园猫', 'black~cat', 'DD', 960, 371, 5.1)],
  },
  {
    name: '刺猬先生',
    intro: '慢热，但熟了会露肚皮',
    face: 'hedgehog',
    level: 2,
    gender: 1,
    called: '易安',
    lives: ['湖南省', '长沙市', '岳麓区', '430104', '麓山路 218 号 4 栋 604'],
    pets: [pet('hedgehog')('栗子', '刺猬', 'hedgehog', 'DD', 215, 155, 0.4)],
  },
  {
    name: '边牧的数学题',
    intro: '我家狗比我会算账',
    face: 'slate~dog',
    frame: 'top-hat',
    level: 5,
    gender: 1,
    called: '于舟',
    lives: ['山东省', '青岛市', '市南区', '370202', '江西路 78 号 3 单元 802'],
    pets: [dog('方程', '边境牧羊犬', 'slate~dog', 'DD', 1250, 1190, 19)],
  },
  {
    name: '柴犬不想走',
    intro: '每天遛狗，一半时间在拔河',
    face: 'orange~dog-face',
    level: 3,
    gender: 0,
    called: '陆知夏',
    lives: ['上海市', '上海市', '徐汇区', '310104', '天钥桥路 580 号 7 号 902'],
    pets: [dog('团子', '柴犬', 'orange~dog-face', 'DD', 980, 920, 10.5)],
  },
  {
    name: '流浪猫的春天',
    intro: '救助第六年，领养请先聊聊',
    face: 'pouting-cat',
    frame: 'rabbit-face',
    level: 6,
    gender: 0,
    called: '蒋春',
    lives: ['重庆市', '重庆市', '南岸区', '500108', '南坪西路 35 号 2 单元 1402'],
    pets: [cat('小八', '中华田园猫', 'pouting-cat', 'MM', 2200, 2010, 4.2)],
  },
  {
    name: '自制狗饭的胖厨',
    intro: '我吃外卖，它吃三文鱼',
    face: 'cook',
    level: 4,
    gender: 1,
    called: '陈大勺',
    lives: ['广东省', '广州市', '越秀区', '440104', '文明路 128 号 605'],
    pets: [dog('馒头', '拉布拉多犬', 'cream~dog-face', 'DD', 1122, 1060, 28)],
  },
  {
    name: '训犬师大刘',
    intro: '不打不骂，零食管够',
    face: 'person-raising-hand',
    frame: 'sunflower',
    level: 6,
    gender: 1,
    called: '刘志远',
    lives: ['北京市', '北京市', '通州区', '110112', '梨园北街 72 号院 3 号楼 401'],
    pets: [dog('班长', '德国牧羊犬', 'brown~dog', 'DD', 1900, 1830, 33)],
  },
  {
    name: '雪貂面条',
    intro: '一根会跑的面条',
    face: 'cream~otter',
    level: 2,
    gender: 0,
    called: '佟小满',
    lives: ['辽宁省', '沈阳市', '和平区', '210102', '南京南街 197 号 3 单元 1501'],
    pets: [pet('ferret')('面条', '雪貂', 'cream~otter', 'DD', 690, 630, 1.2)],
  },
  {
    name: '金毛暖暖',
    intro: '治愈系导购，见人就笑',
    face: 'golden~dog-face',
    level: 4,
    gender: 0,
    called: '姜暖',
    lives: ['辽宁省', '大连市', '沙河口区', '210204', '星海广场 B3 区 12 号 301'],
    pets: [
      dog('暖暖', '金毛寻回犬', 'golden~dog-face', 'MM', 1420, 1360, 27),
      cat('鱼丸', '中华田园猫', 'cat-face', 'MM', 170, 70, 2.1),
    ],
  },
  {
    name: '英短圆圆脸',
    intro: '不是胖，是骨架圆',
    face: 'slate~cat-face',
    level: 3,
    gender: 1,
    called: '汪卓',
    lives: ['安徽省', '合肥市', '蜀山区', '340104', '潜山路 188 号 6 幢 1803'],
    pets: [cat('圆圆', '英国短毛猫', 'slate~cat-face', 'MM', 1100, 1030, 5.9)],
  },
  {
    name: '毛孩子摄影师',
    intro: '拍过一千只狗，只有三只看镜头',
    face: 'camera-with-flash',
    frame: 'top-hat',
    level: 5,
    gender: 1,
    called: '许镜',
    lives: ['广东省', '深圳市', '福田区', '440304', '莲花路 2075 号 9 栋 704'],
    pets: [dog('快门', '中华田园犬', 'yellow~dog-face', 'DD', 1010, 950, 14)],
  },
  {
    name: '法斗呼噜声',
    intro: '晚上分不清是狗还是我爸',
    face: 'grey~dog-face',
    level: 2,
    gender: 0,
    called: '林呦呦',
    lives: ['福建省', '福州市', '鼓楼区', '350102', '东街 33 号 1208'],
    pets: [dog('呼噜', '法国斗牛犬', 'grey~dog-face', 'DD', 910, 850, 12.5, /鸡/)],
  },
  {
    name: '守宫与苔藓',
    intro: '安静的宠物适合安静的人',
    face: 'golden~lizard',
    level: 3,
    gender: 2,
    called: '韦青',
    lives: ['广西壮族自治区', '南宁市', '青秀区', '450103', '民族大道 88 号 4 栋 1006'],
    pets: [pet('lizard')('小豹', '豹纹守宫', 'golden~lizard', 'MM', 1000, 940, 0.07)],
  },
]

/** Who keeps animals of these kinds. */
export const keepersOf = (...animals: Animal[]) =>
  residents.filter(({ pets }) => pets.some(({ animal }) => animals.includes(animal)))

/** The position of somebody among the demo people. */
export function placeOf(name: string) {
  // Compares the whole string and stops at the first match, so names have to be unique for each
  // resident to be reachable.
  const place = residents.findIndex((resident) => resident.name === name)
  // Without this check a mistyped name would pass on -1 as if it were a position. The error
  // carries the name, so the wrong entry in the demo data is quickly found.
  if (place < 0) throw new Error(`Nobody in the demo is called ${name}`)
  // Counts from 0: '三花大王' gives 1. Putting somebody in the middle of the list moves everyone after
  // him by one.
  return place
}
