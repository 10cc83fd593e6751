/** What stores of one category offer and look like. What names an animal is for that one alone. */
export interface Trade {
  /**
   * The text shown for the category. All nine differ and have four characters, but they share no
   * common part: 撸宠圣地 (8) and 其他服务 (9) lack the 宠物 that the other seven begin with, so a category
   * is to be told by its code and not by looking into its name.
   */
  name: string
  /** In square metres, of the smallest ones. */
  area: number
  /** Emoji for their pictures, two a picture. */
  scenes: string[]
  /** Labels by their group: 2 functions, 3 sales, 4 kind of business, 5 fun, 6 food. */
  labels: Record<number, string[]>
  /** What most ask for it. Modes: 1 somebody comes to the pet, 2 in the store. */
  items: [name: string, remark: string, price: number, modes: string][]
  /**
   * Job titles for the people of a store. The list is empty for the hospital (3), so whoever picks
   * from it must cope with nothing: `inTurn` would compute position % 0, which is NaN, find no
   * entry and refuse. The order says nothing of rank either: 店长 comes last for 1, 2 and 8, but
   * first for 7.
   */
  roles: string[]
  /**
   * Each entry is a list of its own even when it has a name alone, as ['停车场'], so that taking it
   * apart gives the whole name and an undefined remark. Remarks are the exception: 7 and 9 have
   * none at all. The number of entries runs from two (9) to six (3), so no fixed number can be
   * counted on.
   */
  facilities: [name: string, remark?: string][]
  /** What else they do. */
  services: string[]
  /**
   * Days, a space, then opening and closing time, as plain text. Whoever reads times out of it
   * must turn them into numbers: hours below ten mostly have no leading zero, so as text "9:30"
   * sorts after "20:00". The days can run over the end of the week, as 周三至周一, which leaves out
   * Tuesday alone, and the hospital closes at 24:00, not at 0:00.
   */
  hours: string
}

/** The codes of the categories, as the app shows them. */
export type TradeCode = 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9

/** What a store does; it is known for the first. */
export type Categories = [known: TradeCode, ...others: TradeCode[]]

/**
 * The Record type demands an entry for every code, so a new code in `TradeCode` doesn't compile
 * until it has one here. A label group can be missing though the type doesn't show it:
 * trades[8].labels[2] is undefined, while group 4 is there for all nine. Scenes split at their one
 * underscore, hyphens belong to the names: 'bathtub_dog-face' gives 'bathtub' and 'dog-face'. A
 * price of 0, as both items of 9 have, is a real price, so test for undefined and not for truth.
 * Everybody shares these lists: copy one before sorting or changing it.
 */
export const trades: Record<TradeCode, Trade> = {
  1: {
    name: '宠物洗护',
    area: 40,
    scenes: [
      'bathtub_dog-face',
      'poodle_scissors',
      'cat-face_soap',
      'dog-face_sponge',
      'soap_bubbles',
      'poodle_sparkles',
      'shower_lotion-bottle',
      'cat-face_bubbles',
      'scissors_mirror',
    ],
    labels: { 2: ['护理美容', '药浴', '造型修剪', '刷牙护齿'], 3: ['洗护用品'], 4: ['自助洗', '会员制'] },
    items: [
      ['精致洗护', '洗澡、吹干、修甲、清耳', 128, '1,2'],
      ['造型修剪', '泰迪、比熊、雪纳瑞等要常修毛的狗狗', 168, '2'],
      ['猫咪舒缓洗护', '独立猫房，全程安静', 138, '2'],
      ['上门洗澡', '洗澡、吹干，自带浴液和吹水机', 98, '1'],
    ],
    roles: ['洗护师', '高级美容师', '美容师', '店长'],
    facilities: [['洗护区', '隔着玻璃看得到全过程'], ['美容室'], ['拍照打卡']],
    services: ['免费停车', '接送服务'],
    hours: '周一至周日 10:00-21:00',
  },
  2: {
    name: '宠物寄养',
    area: 120,
    scenes: [
      'house_dog-face',
      'bed_cat-face',
      'dog-face_sun-with-face',
      'house_paw-prints',
      'cat-face_couch-and-lamp',
      'bowl-with-spoon_potted-plant',
      'dog-face_tennis',
      'cat-face_yarn',
    ],
    labels: { 2: ['寄养', '日托', '接送'], 4: ['家庭式', '独立房间'], 5: ['狗狗草坪'], 6: ['自带粮'] },
    items: [
      ['家庭式寄养', '每天遛狗三次，视频随时看', 108, '2'],
      ['猫咪独立房', '一猫一房，带爬架', 98, '2'],
      ['上门喂养', '添粮换水、收拾便便，拍视频', 48, '1'],
      ['狗狗日托', '早送晚接，有小伙伴', 78, '2'],
    ],
    roles: ['寄养管家', '夜间值班', '接送司机', '店长'],
    facilities: [['寄养房间', '每间都有监控，随时能看'], ['新风系统'], ['狗狗泳池', '夏天开放，分批下水'], ['猫爬架']],
    services: ['接送服务'],
    hours: '周一至周日 8:00-22:00',
  },
  3: {
    name: '宠物医院',
    area: 160,
    scenes: [
      'hospital_stethoscope',
      'stethoscope_dog-face',
      'syringe_cat-face',
      'hospital_red-heart',
      'test-tube_dog-face',
      'microscope_test-tube',
      'hospital_potted-plant',
      'stethoscope_cat-face',
    ],
    labels: { 2: ['疫苗', '体检', '绝育', '夜间急诊'], 3: ['处方粮'], 4: ['专科医院', '异宠可看'] },
    items: [
      ['基础体检', '血常规、粪检、听诊', 198, '2'],
      ['疫苗接种', '接种前免费检查，打完留观半小时', 118, '2'],
      ['超声洁牙', '刮治加抛光，麻醉前血检另计', 538, '2'],
      ['伤口护理', '换药、拆线', 58, '1,2'],
    ],
    roles: [],
    facilities: [
      ['独立猫诊室'],
      ['DR影像'],
      ['住院部', '二十四小时有医生，家属可以视频探望'],
      ['化验室'],
      ['手术室'],
      ['停车场'],
    ],
    services: ['住院探视'],
    hours: '全天营业 00:00-24:00',
  },
  4: {
    name: '宠物训导',
    area: 400,
    scenes: [
      'brown~dog_trophy',
      'dog-face_tennis',
      'golden~dog_evergreen-tree',
      'brown~dog_bone',
      'flying-disc_dog-face',
      'service-dog_deciduous-tree',
    ],
    labels: { 2: ['行为矫正', '基础服从', '幼犬社会化'], 4: ['一对一', '小班课'], 5: ['敏捷场地'] },
    items: [
      ['行为评估', '找到问题，再定方案', 148, '1,2'],
      ['基础服从课', '坐、等、随行，一节60分钟', 258, '1,2'],
      ['幼犬社会化小班', '四只以内，边玩边学', 128, '2'],
    ],
    roles: ['首席训导师', '训导师', '行为顾问'],
    facilities: [['室内训练场'], ['敏捷器材'], ['旁观席', '主人全程可以旁观'], ['饮水区']],
    services: ['免费停车'],
    hours: '周二至周日 9:30-20:00',
  },
  5: {
    name: '宠物托运',
    area: 60,
    scenes: [
      'airplane_luggage',
      'delivery-truck_dog-face',
      'luggage_cat-face',
      'delivery-truck_world-map',
      'airplane_cat-face',
      'luggage_dog-face',
    ],
    labels: { 2: ['空运', '专车', '检疫代办'], 4: ['全国可达'] },
    items: [
      ['同城专车', '30公里内，恒温车厢', 98, '1'],
      ['空运代办', '检疫、航空箱、接机', 878, '1,2'],
    ],
    roles: ['托运顾问', '随车护理员'],
    facilities: [['恒温车厢'], ['全程定位', '每两小时发一次照片'], ['航空箱租借']],
    services: ['上门接宠'],
    hours: '周一至周日 8:30-20:30',
  },
  6: {
    name: '宠物摄影',
    area: 80,
    scenes: [
      'camera_dog-face',
      'framed-picture_cat-face',
      'camera-with-flash_poodle',
      'camera_rabbit-face',
      'film-frames_framed-picture',
      'camera-with-flash_cat-face',
    ],
    labels: { 2: ['棚拍', '外景', '全家福'], 3: ['相框画册'], 4: ['预约制'] },
    items: [
      ['棚拍写真', '两套布景，精修12张', 398, '2'],
      ['上门跟拍', '在家最自然', 588, '1'],
      ['证件照', '毛孩子也要有工牌', 58, '2'],
    ],
    roles: ['摄影师', '引导师', '修图师'],
    facilities: [['两个影棚'], ['梳妆台'], ['零食引导', '不吓不催，等它自己看镜头'], ['道具墙']],
    services: ['成片快递到家'],
    hours: '周三至周一 10:00-19:00',
  },
  7: {
    name: '宠物贩售',
    area: 60,
    scenes: [
      'shopping-bags_bone',
      'shopping-cart_cat-face',
      'tropical-fish_herb',
      'hamster_house',
      'basket_meat-on-bone',
      'tropical-fish_coral',
      'shopping-bags_yarn',
      'fish_potted-plant',
    ],
    labels: { 2: ['送货上门'], 3: ['主粮零食', '玩具用品', '水族', '小宠'], 4: ['连锁'] },
    items: [
      ['选粮称重', '称重、看体态，写一份粮单', 18, '2'],
      ['水族开缸指导', '从养水开始', 88, '1,2'],
      ['小宠基础护理', '兔子、仓鼠的剪甲和体重记录', 38, '2'],
    ],
    roles: ['店长', '营养顾问'],
    facilities: [['试吃角'], ['称重台'], ['会员日']],
    services: ['满99元送货'],
    hours: '周一至周日 9:00-21:30',
  },
  8: {
    name: '撸宠圣地',
    area: 100,
    scenes: [
      'hot-beverage_cat-face',
      'shortcake_dog-face',
      'teacup-without-handle_cat',
      'croissant_poodle',
      'birthday-cake_dog-face',
      'potted-plant_couch-and-lamp',
      'cat-face_yarn',
      'golden~dog_deciduous-tree',
    ],
    labels: { 4: ['猫咖', '狗狗餐厅'], 5: ['狗狗草坪', '生日派对'], 6: ['咖啡甜点', '狗狗餐'] },
    items: [
      ['撸猫畅玩票', '含一杯饮料，不限时', 68, '2'],
      ['草坪畅跑票', '狗狗不限时，主人含一杯饮料', 58, '2'],
      ['狗狗生日派对', '布置、蛋糕、合影', 328, '2'],
    ],
    roles: ['猫咪保育员', '狗狗管家', '咖啡师', '店长'],
    facilities: [
      ['猫咪休息室', '猫累了会回房间，请让它睡'],
      ['狗狗餐具'],
      ['狗狗冲脚池'],
      ['洗手消毒'],
      ['儿童需陪同'],
    ],
    services: ['包场'],
    hours: '周一至周日 11:00-22:00',
  },
  9: {
    name: '其他服务',
    area: 150,
    scenes: ['red-heart_dog-face', 'house_red-heart', 'red-heart_cat-face', 'bowl-with-spoon_paw-prints'],
    labels: { 2: ['领养咨询', '上门除菌', '宠物殡葬'], 4: ['公益'] },
    items: [
      ['义工半日', '打扫、梳毛，陪它们说说话', 0, '2'],
      ['领养咨询', '先聊聊，再见面', 0, '2'],
    ],
    roles: ['领养顾问', '志愿者'],
    facilities: [['领养见面室'], ['隔离观察室']],
    services: ['领养后回访'],
    hours: '周一至周六 9:00-18:00',
  },
}
