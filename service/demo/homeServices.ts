/*
 * Keeps the services at home as plain data, and beside them the price up to which the way is
 * charged and the last half hour for each kind of care. Nothing is computed here; other files join
 * the rows by exact text and number. The reviews become review sketches in goodsReviews.ts, the
 * last half hour bounds a slot in orders.ts, and the cards in membership.ts point to a service by
 * its id and to a unit by its name. A changed id, unit or order of reviews therefore shows its
 * effect there and not here.
 */
import type { Cents } from '@/rules/money'

/**
 * The parts of a row hang together by their texts. The unit in a review repeats the name of one of
 * the service's own units. The demo's orders look for a unit by the beginning of its text, so a
 * beginning such as '中型犬' should fit just one unit within a service. Prices are in yuan, while the
 * cards in membership.ts count cents: five visits at 88 are the old price of 440_00 there. A
 * review's photo is a bare name, to which goodsReviews.ts adds the folder and the suffix.
 */
interface DemoHomeService {
  /**
   * Besides naming the service, its last digit shifts the age of the reviews, so that the services
   * don't all seem reviewed on the same day. For 1111116 the first review is 6 * 4 + 3.2 = 27.2
   * days old, and each one after it is 11 days older. The cards in membership.ts repeat three of
   * these ids.
   */
  id: number
  /**
   * The demo's orders ask for a service by its whole name, as in visit('上门遛狗', …), and compare it
   * letter for letter. Whoever renames a service has to look through those calls as well.
   */
  name: string
  /** What lists of services call it, where that is another name. */
  title?: string
  /**
   * Reviews retell what is promised here. The text of 1111117 rules out disinfectants with phenol,
   * and its first review praises just that, so the two should change together.
   */
  description: string
  /** Cares for the pet, or cleans its home. */
  cares: 'pet' | 'home'
  /** 1 for dogs, 2 for cats, 3 for both. */
  pets: number
  /**
   * Written by hand and not counted from the reviews, of which a service has two to four.
   */
  sold: number
  /** Names of pictures, the cover first. */
  pictures: string[]
  /** What can be booked, each with its price in yuan. */
  units: [name: string, price: number][]
  /** By whom, what he had booked, and perhaps the name of a picture. */
  reviews: [author: string, unit: string, score: number, text: string, photo?: string][]
}

/** Who is no member pays for the way to a service that costs no more. */
export const freeWayFrom: Cents = 99_00

/** The last half hour of a day in which somebody sets out: pets are cared for until 21:00, homes cleaned until 19:00. */
export const lastVisits = { pet: 24, home: 20 }

/** What somebody does at the customer's home. The app knows the services by these ids. */
export const homeServices: DemoHomeService[] = [
  {
    id: 1111111,
    name: '上门洗澡',
    description: '洗澡、吹干、梳毛、清洁外耳，自带浴液和吹水机，不用出门也香喷喷',
    cares: 'pet',
    pets: 3,
    sold: 2846,
    pictures: ['bathtub_dog-face-1-4x3', 'soap_bubbles-2-4x3', 'poodle_sparkles-3-4x3'],
    units: [
      ['小型犬 ≤10kg', 88],
      ['中型犬 10-20kg', 118],
      ['大型犬 >20kg', 168],
      ['短毛猫', 108],
      ['长毛猫', 138],
    ],
    reviews: [
      [
        '豆豆的铲屎官',
        '中型犬 10-20kg',
        5,
        '柯基的毛厚，吹了四十分钟，小短腿底下也吹干了。走之前还把地漏里的毛清掉。',
        'dog-face_soap-3-1x1',
      ],
      ['橘子汽水', '短毛猫', 5, '本来担心橘子炸毛，师傅先蹲着陪它玩了十分钟才开水。全程骂骂咧咧，但没伸爪子。'],
      ['露营带狗去', '中型犬 10-20kg', 4, '小麦从山里滚了一身泥回来，洗完才认出是只边牧。水溅到走廊一点，自己拖了。'],
      ['三花大王', '短毛猫', 5, '吹风机一响大王就往床底钻，师傅换成低档慢慢来，多花了二十分钟，没有加钱。'],
    ],
  },
  {
    id: 1111112,
    name: '上门美容',
    description: '资深美容师上门造型：洗护、全身修剪、脚底毛和指甲。双层毛的狗狗只修不剃',
    cares: 'pet',
    pets: 3,
    sold: 1207,
    pictures: ['poodle_scissors-1-4x3', 'scissors_sparkles-4-4x3'],
    units: [
      ['小型犬造型', 198],
      ['中型犬造型', 268],
      ['猫咪剃毛', 188],
    ],
    reviews: [
      ['露营带狗去', '中型犬造型', 5, '美容师说边牧不能剃光，只修了脚底、屁股和尾巴。进帐篷带的泥少了一半。'],
      ['海边的贵宾犬', '小型犬造型', 4, '带泡芙来成都玩，住的民宿也肯上门。两边耳朵剪得一样长，就是约到的时间晚了点。'],
      [
        '布偶啊布偶',
        '猫咪剃毛',
        5,
        '带云朵来成都住了半个月，约了一次。它肚子下面打了两个结，只剃了打结的地方，没有图省事整只剃光。',
      ],
    ],
  },
  {
    id: 1111113,
    name: '宠物洁齿',
    description: '上门刷牙、检查牙龈，教您每天怎么刷，附送牙刷和宠物牙膏；有牙石建议到医院洁牙',
    cares: 'pet',
    pets: 3,
    sold: 963,
    pictures: ['toothbrush_dog-face-2-4x3', 'tooth_sparkles-5-4x3'],
    units: [
      ['小型犬 ≤10kg', 68],
      ['中型犬 10-20kg', 78],
      ['猫咪', 78],
    ],
    reviews: [
      [
        '豆豆的铲屎官',
        '中型犬 10-20kg',
        5,
        '教会了我用指套。牙膏是鸡肉味的，豆豆现在每天晚上自己坐好等刷牙。',
        'dog-face_toothbrush-4-1x1',
      ],
      ['橘子汽水', '猫咪', 5, '看出橘子的牙龈有一圈红，让我带去医院检查，没有硬刷。医生说来得正是时候。'],
      ['露营带狗去', '中型犬 10-20kg', 4, '小麦后槽牙有牙石，师傅直说刷不掉，要去医院麻醉洁牙。没解决问题，但很诚实。'],
      ['三花大王', '猫咪', 4, '大王只肯让刷一边，另一边教我用纱布每天擦一点。两周后两边都行了。'],
    ],
  },
  {
    id: 1111114,
    name: '宠物喂养',
    description: '出差旅行不用愁：添粮换水、铲屎、陪玩，全程拍视频',
    cares: 'pet',
    pets: 2,
    sold: 5310,
    pictures: ['cat-face_bowl-with-spoon-3-4x3', 'cat_canned-food-6-4x3'],
    units: [
      ['30分钟', 39],
      ['60分钟', 59],
    ],
    reviews: [
      [
        '三花大王',
        '30分钟',
        5,
        '出差四天，每天一段视频。小豆包躲进柜子，阿姨趴在地上看到它没事才走。',
        'grey~cat-face_bowl-with-spoon-1-1x1',
      ],
      ['橘子汽水', '60分钟', 5, '交代过橘子在减肥，每顿都称好克数拍给我看，一粒也没多给。'],
      ['豆豆的铲屎官', '30分钟', 5, '带豆豆出门，三花留在家。头两天视频里只有一条尾巴，第三天已经在蹭人了。'],
    ],
  },
  {
    id: 1111115,
    name: '宠物陪产',
    description: '兽医助理在旁守护：布置产房、接生、给幼崽保暖；有难产的迹象，马上陪您去医院',
    cares: 'pet',
    pets: 3,
    sold: 148,
    pictures: ['dog-face_baby-bottle-1-4x3', 'stethoscope_cat-face-2-4x3'],
    units: [
      ['6小时', 480],
      ['12小时', 820],
    ],
    reviews: [
      [
        '流浪猫的春天',
        '12小时',
        5,
        '救助的猫妈妈寄养在成都朋友家，夜里十一点发动，助理守到天亮，五只都吃上了奶。',
        'cat_baby-bottle-2-1x1',
      ],
      ['兽医小林', '6小时', 5, '帮成都的表姐约的。狗狗用力半小时没动静，助理没有再等，直接陪去医院，母子都平安。'],
    ],
  },
  {
    id: 1111116,
    name: '上门遛狗',
    description: '牵引绳、拾便袋、饮水都带好，路线随时可看',
    cares: 'pet',
    pets: 1,
    sold: 3752,
    pictures: ['golden~dog_running-shoe-1-4x3', 'dog_evergreen-tree-4-4x3'],
    units: [
      ['30分钟', 36],
      ['60分钟', 56],
    ],
    reviews: [
      [
        '豆豆的铲屎官',
        '30分钟',
        5,
        '加班到九点才到家，豆豆已经遛过、擦过脚，睡得四仰八叉。路线上连它停了几棵树都看得到。',
        'dog-face_evergreen-tree-6-1x1',
      ],
      ['露营带狗去', '60分钟', 5, '小麦精力旺，一个小时刚好。全程牵着绳，过马路会先让它坐下。'],
      ['毛孩子摄影师', '60分钟', 4, '来成都拍片，白天请人遛快门。晚到了十分钟，走的时候补足了。'],
    ],
  },
  {
    id: 1111117,
    name: '日常除菌',
    description: '地面、窝垫、食盆和猫砂盆区域的日常消毒，不用对猫有毒的含酚消毒水，晾干后宠物再进屋',
    cares: 'home',
    pets: 3,
    sold: 1588,
    pictures: ['sponge_soap-1-4x3', 'broom_sparkles-2-4x3'],
    units: [
      ['100m²以内', 168],
      ['100m²-150m²', 238],
    ],
    reviews: [
      [
        '橘子汽水',
        '100m²以内',
        5,
        '猫砂盆那个角落终于没味道了。开工前先给我看消毒水的成分，说含酚的猫碰不得。',
        'grinning-cat_sponge-3-1x1',
      ],
      [
        '豆豆的铲屎官',
        '100m²以内',
        4,
        '窝垫、食盆、兔笼底盘都洗了。等地面晾干要一个多小时，最好先想好三只去哪儿待着。',
      ],
      ['三花大王', '100m²-150m²', 5, '猫抓板的缝里都吸过再擦，我自己从来没想到要清那里。'],
    ],
  },
  {
    id: 1111118,
    name: '除毛除螨',
    description: '沙发、床垫、地毯深度吸尘除螨，掉毛季救星',
    cares: 'home',
    pets: 3,
    sold: 2019,
    pictures: ['broom_cat-face-3-4x3', 'couch-and-lamp_sparkles-5-4x3'],
    units: [
      ['2小时', 198],
      ['3小时', 278],
    ],
    reviews: [
      ['豆豆的铲屎官', '2小时', 5, '从沙发缝里吸出了半只柯基。', 'dog-face_couch-and-lamp-2-1x1'],
      ['三花大王', '3小时', 5, '床垫两面都做了，尘盒倒出来的时候我沉默了。早上起来鼻子不堵了。'],
      ['露营带狗去', '2小时', 4, '地毯很干净。问了一句车里能不能做，说只做屋里，有点可惜。'],
    ],
  },
  {
    id: 1111119,
    name: '跳蚤清除',
    description: '全屋清除跳蚤和虫卵，三周内复发免费再来；宠物要同时驱虫，用什么药请先问医生',
    cares: 'home',
    pets: 3,
    sold: 674,
    pictures: ['lady-beetle_shield-1-4x3', 'broom_house-6-4x3'],
    units: [['100m²以内', 268]],
    reviews: [
      ['露营带狗去', '100m²以内', 5, '从山里带回来的，小麦抓得睡不着。地毯和窝垫处理完，同一天给它驱了虫，没有再犯。'],
      ['三花大王', '100m²以内', 5, '家里有小猫，师傅换了对猫安全的药，还叮嘱床单用热水洗、吸尘袋当天扔掉。'],
    ],
  },
  {
    id: 1111120,
    name: '病菌清除',
    title: '传染病清除',
    description: '细小、猫瘟等病毒的专业消杀，出具消毒记录；宠物已经不舒服的，请先去医院',
    cares: 'home',
    pets: 3,
    sold: 391,
    pictures: ['microbe_shield-2-4x3', 'test-tube_house-3-4x3'],
    units: [['100m²以内', 328]],
    reviews: [
      ['流浪猫的春天', '100m²以内', 5, '成都的寄养家庭走过一只猫瘟，重新接猫前做的。缝隙、猫窝、门把手都有记录。'],
      [
        '兽医小林',
        '100m²以内',
        5,
        '同事租的房子前一任狗狗得过细小，我让他先做这个再接狗。用的是含氯的，时间也留够了。',
      ],
    ],
  },
]
