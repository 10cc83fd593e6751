export interface DemoHomeService {
  id: number
  name: string
  description: string
  /** Cares for the pet, or cleans its home. */
  cares: 'pet' | 'home'
  /** 1 for dogs, 2 for cats, 3 for both. */
  pets: number
  sold: number
  /** Names of pictures, the cover first. */
  pictures: string[]
  /** What can be booked, each with its price in yuan. */
  units: [name: string, price: number][]
}

/** In yuan. Who is no member pays for the way to a service that costs no more. */
export const freeWayFrom = 99

/** What somebody does at the customer's home. The app knows the services by these ids. */
export const homeServices: DemoHomeService[] = [
  {
    id: 1111111,
    name: '上门洗澡',
    description: '洗澡、吹干、梳毛、清洁耳朵，自带浴液和吹水机，不用出门也香喷喷',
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
  },
  {
    id: 1111112,
    name: '上门美容',
    description: '资深美容师上门造型：洗护、全身修剪、脚底毛和指甲',
    cares: 'pet',
    pets: 3,
    sold: 1207,
    pictures: ['poodle_scissors-1-4x3', 'scissors_sparkles-4-4x3'],
    units: [
      ['小型犬造型', 198],
      ['中型犬造型', 268],
      ['猫咪剃毛', 188],
    ],
  },
  {
    id: 1111113,
    name: '宠物洁齿',
    description: '无麻醉洁齿，去牙垢和口臭，附送一支宠物牙刷',
    cares: 'pet',
    pets: 3,
    sold: 963,
    pictures: ['toothbrush_dog-face-2-4x3', 'tooth_sparkles-5-4x3'],
    units: [
      ['小型犬 ≤10kg', 128],
      ['中型犬 10-20kg', 158],
      ['猫咪', 138],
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
  },
  {
    id: 1111115,
    name: '宠物陪产',
    description: '有经验的兽医助理在旁守护，产前准备到母子平安',
    cares: 'pet',
    pets: 3,
    sold: 148,
    pictures: ['hatching-chick_red-heart-1-4x3', 'stethoscope_dog-face-2-4x3'],
    units: [
      ['6小时', 480],
      ['12小时', 820],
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
  },
  {
    id: 1111117,
    name: '日常除菌',
    description: '地面、窝垫、食盆和猫砂盆区域的日常消毒',
    cares: 'home',
    pets: 3,
    sold: 1588,
    pictures: ['sponge_soap-1-4x3', 'broom_sparkles-2-4x3'],
    units: [
      ['100m²以内', 168],
      ['100m²-150m²', 238],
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
  },
  {
    id: 1111119,
    name: '跳蚤清除',
    description: '全屋跳蚤和虫卵清除，七天内复发免费再来',
    cares: 'home',
    pets: 3,
    sold: 674,
    pictures: ['bug_shield-1-4x3', 'broom_house-6-4x3'],
    units: [['100m²以内', 268]],
  },
  {
    id: 1111120,
    name: '传染病清除',
    description: '细小、猫瘟等病毒的专业消杀，出具消毒记录',
    cares: 'home',
    pets: 3,
    sold: 391,
    pictures: ['microbe_shield-2-4x3', 'test-tube_house-3-4x3'],
    units: [['100m²以内', 328]],
  },
]
