import type { Point } from '@/platform/places'
import { inTurn } from '../inTurn.ts'

/** What stores of one category offer and look like. */
interface Trade {
  name: string
  /** Emoji for their pictures, two a picture. */
  scenes: string[]
  /** Labels by their group: 2 functions, 3 sales, 4 kind of business, 5 fun, 6 food. */
  labels: Record<number, string[]>
  /** Modes: 1 somebody comes to the pet, 2 in the store. */
  items: [name: string, remark: string, price: number, modes: string][]
  roles: string[]
  facilities: [name: string, remark?: string][]
  hours: string
  praise: string[]
}

/** The codes of the categories, as the app shows them. */
export type TradeCode = 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9

/** What a store does; it is known for the first. */
export type Categories = [known: TradeCode, ...others: TradeCode[]]

export const trades: Record<TradeCode, Trade> = {
  1: {
    name: '宠物洗护',
    scenes: [
      'bathtub_dog-face',
      'poodle_scissors',
      'dog-face_sponge',
      'poodle_sparkles',
      'cat-face_soap',
      'soap_bubbles',
    ],
    labels: { 2: ['护理美容', '药浴', '造型修剪', '洁牙'], 3: ['洗护用品'], 4: ['自助洗', '会员制'] },
    items: [
      ['精致洗护', '洗澡、吹干、修甲、清耳', 88, '1,2'],
      ['造型修剪', '泰迪、比熊、雪纳瑞', 168, '2'],
      ['猫咪舒缓洗护', '独立猫房，全程安静', 138, '2'],
      ['上门洗澡', '自带浴液和吹水机', 128.5, '1'],
    ],
    roles: ['洗护师', '高级美容师', '美容师', '店长'],
    facilities: [['洗护区', '隔着玻璃看得到全过程'], ['美容室'], ['拍照打卡']],
    hours: '周一至周日 10:00-21:00',
    praise: [
      '豆豆洗完香喷喷的，一路上都在臭美！',
      '美容师很有耐心，我家胆小的猫都没叫一声。',
      '剪得圆滚滚的，像一颗刚出炉的面包，太满意了。',
      '准时、干净，还提醒我耳朵有点发红，很细心。',
      '价格透明，没有推销办卡，下次还来。',
    ],
  },
  2: {
    name: '宠物寄养',
    scenes: ['house_dog-face', 'bed_cat-face', 'dog-face_sun-with-face', 'house_paw-prints', 'cat-face_couch-and-lamp'],
    labels: { 2: ['寄养', '日托', '接送'], 4: ['家庭式', '独立房间'], 5: ['户外草坪'], 6: ['自带粮'] },
    items: [
      ['家庭式寄养', '每天遛三次，视频随时看', 108, '2'],
      ['猫咪独立房', '一猫一房，带爬架', 98, '2'],
      ['上门喂养', '添粮换水铲屎，拍视频', 45, '1'],
      ['日托一天', '早送晚接，有小伙伴', 78, '2'],
    ],
    roles: ['寄养管家', '夜间值班', '训练员', '店长'],
    facilities: [['寄养房间', '每间都有监控，随时能看'], ['寄养笼子'], ['游泳池', '夏天开放，分批下水']],
    hours: '周一至周日 8:00-22:00',
    praise: [
      '出差五天，每天都收到视频，它好像不太想我。',
      '房间没有异味，回来毛色还亮了。',
      '第一次寄养很担心，管家每晚都发一段小日记，好安心。',
      '老狗也照顾得很好，药一次没落下。',
    ],
  },
  3: {
    name: '宠物医院',
    scenes: [
      'hospital_stethoscope',
      'stethoscope_dog-face',
      'syringe_cat-face',
      'hospital_red-heart',
      'test-tube_dog-face',
    ],
    labels: { 2: ['疫苗', '体检', '绝育', '夜间急诊'], 3: ['处方粮'], 4: ['专科医院', '异宠可看'] },
    items: [
      ['基础体检', '血常规、粪检、听诊', 199, '2'],
      ['疫苗接种', '接种前免费检查', 120, '1,2'],
      ['超声洁牙', '含麻醉前评估', 580, '2'],
      ['伤口护理', '换药、拆线', 60, '1,2'],
    ],
    roles: ['主治医师', '外科医师', '护士长', '影像医师'],
    facilities: [
      ['独立猫诊室'],
      ['DR影像'],
      ['住院部', '二十四小时有医生，家属可以视频探望'],
      ['化验室'],
      ['手术室'],
      ['停车场'],
    ],
    hours: '全天营业 00:00-24:00',
    praise: [
      '医生讲得很清楚，没有乱开检查。',
      '半夜两点跑来，二十分钟就处理好了，救命之恩。',
      '猫狗分开候诊，三花全程没炸毛。',
      '术后每天都打电话来问情况。',
    ],
  },
  4: {
    name: '宠物训导',
    scenes: ['brown~dog_trophy', 'dog-face_tennis', 'golden~dog_evergreen-tree', 'brown~dog_bone'],
    labels: { 2: ['行为矫正', '基础服从', '幼犬社会化'], 4: ['一对一', '小班课'], 5: ['敏捷场地'] },
    items: [
      ['行为评估', '找到问题，再定方案', 150, '1,2'],
      ['基础服从课', '坐、等、随行，一节60分钟', 260, '1,2'],
      ['幼犬社会化小班', '四只以内，边玩边学', 128, '2'],
    ],
    roles: ['首席训导师', '训导师', '行为顾问'],
    facilities: [['室内训练场'], ['敏捷器材'], ['旁观席', '主人全程可以旁观'], ['饮水区']],
    hours: '周二至周日 9:30-20:00',
    praise: [
      '不打不骂，零食管够，两节课就不扑人了。',
      '老师其实是在教我，受教了。',
      '以前出门靠拖，现在会回头看我了，感动。',
    ],
  },
  5: {
    name: '宠物托运',
    scenes: ['airplane_luggage', 'delivery-truck_dog-face', 'luggage_cat-face'],
    labels: { 2: ['空运', '专车', '检疫代办'], 4: ['全国可达'] },
    items: [
      ['同城专车', '30公里内，恒温车厢', 99, '1'],
      ['空运代办', '检疫、航空箱、接机', 880, '1,2'],
    ],
    roles: ['托运顾问', '随车护理员'],
    facilities: [['恒温车厢'], ['全程定位', '每两小时发一次照片'], ['航空箱租借']],
    hours: '周一至周日 8:30-20:30',
    praise: ['全程有照片，落地还喂了水，很放心。', '搬家一千公里，猫比我先到新家。'],
  },
  6: {
    name: '宠物摄影',
    scenes: ['camera_dog-face', 'framed-picture_cat-face', 'camera-with-flash_poodle', 'camera_rabbit-face'],
    labels: { 2: ['棚拍', '外景', '全家福'], 3: ['相框画册'], 4: ['预约制'] },
    items: [
      ['棚拍写真', '两套布景，精修12张', 399, '2'],
      ['上门跟拍', '在家最自然', 588, '1'],
      ['证件照', '毛孩子也要有工牌', 59, '2'],
    ],
    roles: ['摄影师', '引导师', '修图师'],
    facilities: [['两个影棚'], ['化妆间'], ['零食引导', '不吓不催，等它自己看镜头'], ['道具墙']],
    hours: '周三至周一 10:00-19:00',
    praise: ['终于有一张它看镜头的照片了！', '引导师学猫叫比我家猫还像。', '成片当天就选好，画册很有质感。'],
  },
  7: {
    name: '宠物贩售',
    scenes: ['shopping-bags_bone', 'shopping-cart_cat-face', 'tropical-fish_herb', 'hamster_house'],
    labels: { 2: ['送货上门'], 3: ['主粮零食', '玩具用品', '水族异宠'], 4: ['连锁'] },
    items: [
      ['水族开缸指导', '从养水开始', 88, '1,2'],
      ['小宠基础护理', '剪甲、清洁、体重记录', 39, '2'],
    ],
    roles: ['店长', '营养顾问'],
    facilities: [['试吃角'], ['称重台'], ['会员日']],
    hours: '周一至周日 9:00-21:30',
    praise: ['店员会先问体重和年龄再推荐，很专业。', '可以试吃，挑食的猫终于点头了。'],
  },
  8: {
    name: '撸宠圣地',
    scenes: ['hot-beverage_cat-face', 'shortcake_dog-face', 'teacup-without-handle_cat', 'croissant_poodle'],
    labels: { 4: ['猫咖', '狗狗餐厅'], 5: ['草坪撒欢', '生日派对', '可带宠物'], 6: ['咖啡甜点', '宠物餐'] },
    items: [
      ['撸猫畅玩票', '含一杯饮料，不限时', 68, '2'],
      ['狗狗生日派对', '布置、蛋糕、合影', 328, '2'],
    ],
    roles: ['猫咪保育员', '咖啡师', '店长'],
    facilities: [['户外座位'], ['宠物餐具'], ['猫咪休息室', '猫累了会回房间，请让它睡'], ['洗手消毒'], ['儿童需陪同']],
    hours: '周一至周日 11:00-22:00',
    praise: [
      '八只猫都很干净，不强迫营业，好评。',
      '狗狗蛋糕我偷偷尝了一口，还行。',
      '草坪很大，跑了两个小时，回家秒睡。',
    ],
  },
  9: {
    name: '其他服务',
    scenes: ['toolbox_house', 'sponge_house', 'red-heart_dog-face'],
    labels: { 2: ['上门除菌', '领养咨询', '宠物殡葬'], 4: ['公益'] },
    items: [
      ['全屋除菌', '食盆、窝垫、猫砂区', 168, '1'],
      ['领养咨询', '先聊聊，再见面', 0, '2'],
    ],
    roles: ['服务顾问', '志愿者'],
    facilities: [['电话咨询'], ['上门评估']],
    hours: '周一至周六 9:00-18:00',
    praise: ['很温柔的一群人，谢谢你们。', '做完没有味道，猫当天就能回房间。'],
  },
}

type Sketch = [
  name: string,
  categories: Categories,
  county: string,
  street: string,
  latitude: number,
  longitude: number,
]

interface StoreCity {
  code: string
  city: string
  /** Area code of its phone numbers. */
  dial: string
  counties: Record<string, string>
  stores: Sketch[]
}

/** Points are in the GCJ-02 system. */
export const storeCities: StoreCity[] = [
  {
    code: '3301',
    city: '杭州市',
    dial: '0571',
    counties: {
      上城区: '330102',
      拱墅区: '330105',
      西湖区: '330106',
      滨江区: '330108',
      萧山区: '330109',
      余杭区: '330110',
    },
    stores: [
      ['泡泡宠物生活馆', [1, 2], '西湖区', '文三路128号', 30.2789, 120.1302],
      ['剪刀手阿毛美容工作室', [1], '西湖区', '古墩路66号', 30.2856, 120.1083],
      ['安心宠物医院', [3], '拱墅区', '莫干山路518号', 30.2931, 120.1378],
      ['喵星人的午后', [8, 2], '西湖区', '天目山路226号', 30.2704, 120.1196],
      ['西湖边的尾巴', [8, 6], '上城区', '南山路147号', 30.2418, 120.1561],
      ['小河直街猫咖', [8], '拱墅区', '小河直街42号', 30.3113, 120.1402],
      ['毛孩子照相馆', [6], '上城区', '解放路178号', 30.2479, 120.1702],
      ['暖窝宠物寄养', [2], '余杭区', '文一西路969号', 30.2829, 120.0241],
      ['良渚大草地训犬学校', [4], '余杭区', '良渚文化村白鹭郡东', 30.3682, 120.0268],
      ['钱江宠物急诊中心', [3], '滨江区', '江南大道588号', 30.2082, 120.2101],
      ['星光宠物超市', [7, 1], '滨江区', '星光大道217号', 30.2033, 120.2064],
      ['庆春路洗狗铺', [1], '上城区', '庆春路86号', 30.2591, 120.1748],
      ['汪汪专车', [5], '萧山区', '市心中路298号', 30.1784, 120.2703],
      ['乐堤港水族异宠', [7], '拱墅区', '丽水路58号', 30.3092, 120.1371],
      ['城西猫咪专科', [3], '西湖区', '文二西路738号', 30.2858, 120.0982],
      ['湖滨毛毛造型', [1, 6], '上城区', '平海路124号', 30.2547, 120.1651],
      ['运河边的狗公寓', [2], '拱墅区', '桥弄街18号', 30.3201, 120.1389],
      ['九溪露营狗乐园', [8, 4], '西湖区', '九溪路19号', 30.2049, 120.1126],
    ],
  },
  {
    code: '5101',
    city: '成都市',
    dial: '028',
    counties: {
      锦江区: '510104',
      青羊区: '510105',
      金牛区: '510106',
      武侯区: '510107',
      成华区: '510108',
      双流区: '510116',
      高新区: '510191',
    },
    stores: [
      ['太古里宠物沙龙', [1], '锦江区', '中纱帽街8号', 30.6539, 104.0832],
      ['玉林小酒馆隔壁的猫', [8], '武侯区', '玉林西路55号', 30.6291, 104.0588],
      ['宽窄巷子萌宠馆', [8, 7], '青羊区', '长顺上街127号', 30.6688, 104.0561],
      ['华西宠物医院', [3], '武侯区', '科华北路99号', 30.6334, 104.0797],
      ['熊猫托运', [5], '双流区', '机场路16号', 30.5783, 103.9587],
      ['麓湖狗狗俱乐部', [4, 8], '双流区', '麓湖东路1号', 30.5052, 104.0791],
      ['建设路洗毛球', [1], '成华区', '建设路26号', 30.6722, 104.1008],
      ['天府动物诊所', [3], '高新区', '天府大道1700号', 30.5512, 104.0683],
      ['巴适宠物寄养', [2, 1], '金牛区', '一品天下大街399号', 30.6941, 104.0328],
      ['金沙摄影棚', [6], '青羊区', '金沙遗址路5号', 30.6818, 104.0119],
      ['春熙路毛孩子用品店', [7], '锦江区', '春熙路南段12号', 30.6552, 104.0816],
      ['三圣乡大院子', [2, 8], '锦江区', '三圣乡幸福梅林', 30.5951, 104.1332],
      ['桐梓林美容教室', [1, 4], '武侯区', '桐梓林北路4号', 30.6188, 104.0679],
      ['大源社区宠物店', [7, 1], '高新区', '大源北支路88号', 30.5469, 104.0562],
      ['交子大道毛球造型', [1], '高新区', '交子大道233号', 30.5878, 104.0661],
      ['红星路宠物急诊', [3], '锦江区', '红星路三段16号', 30.6521, 104.0802],
      ['浣花溪狗狗学堂', [4], '青羊区', '青华路38号', 30.6602, 104.0309],
      ['流浪动物的家', [9], '成华区', '万年场横街21号', 30.6548, 104.1198],
    ],
  },
  {
    code: '3101',
    city: '上海市',
    dial: '021',
    counties: {
      黄浦区: '310101',
      徐汇区: '310104',
      长宁区: '310105',
      静安区: '310106',
      杨浦区: '310110',
      闵行区: '310112',
      浦东新区: '310115',
    },
    stores: [
      ['武康路狗狗会客厅', [8], '徐汇区', '武康路376号', 31.2058, 121.4381],
      ['愚园路剪毛师', [1], '长宁区', '愚园路1107号', 31.2203, 121.4259],
      ['世纪公园宠物医院', [3], '浦东新区', '锦绣路1001号', 31.2171, 121.5528],
      ['徐汇滨江撒欢营', [4, 8], '徐汇区', '龙腾大道2555号', 31.1768, 121.4612],
      ['大学路猫书店', [8, 7], '杨浦区', '大学路88号', 31.3041, 121.5118],
      ['碧云国际宠物酒店', [2, 1], '浦东新区', '碧云路633号', 31.2422, 121.5769],
      ['思南毛球影像', [6], '黄浦区', '思南路51号', 31.2131, 121.4672],
      ['南京西路夜间急诊', [3], '静安区', '南京西路1266号', 31.2288, 121.4551],
      ['飞行箱宠物托运', [5], '闵行区', '七莘路1855号', 31.1532, 121.3558],
      ['张杨路洗护中心', [1], '浦东新区', '张杨路500号', 31.2292, 121.5261],
      ['大宁宠物百货', [7], '静安区', '共和新路1868号', 31.2769, 121.4562],
      ['天钥桥猫咪专科', [3], '徐汇区', '天钥桥路333号', 31.1932, 121.4418],
    ],
  },
  {
    code: '1101',
    city: '北京市',
    dial: '010',
    counties: {
      东城区: '110101',
      西城区: '110102',
      朝阳区: '110105',
      丰台区: '110106',
      海淀区: '110108',
      通州区: '110112',
    },
    stores: [
      ['胡同里的猫', [8], '东城区', '鼓楼东大街206号', 39.9402, 116.4039],
      ['三里屯宠物造型', [1], '朝阳区', '三里屯路19号', 39.9331, 116.4538],
      ['望京动物医院', [3], '朝阳区', '望京街10号', 39.9958, 116.4702],
      ['五道口训犬社', [4], '海淀区', '成府路28号', 39.9921, 116.3379],
      ['护国寺毛孩子用品', [7], '西城区', '护国寺街74号', 39.9339, 116.3731],
      ['青年路寄养小院', [2], '朝阳区', '青年路7号院', 39.9262, 116.5168],
      ['梨园宠物中转站', [5, 2], '通州区', '梨园中街12号', 39.8831, 116.6679],
      ['中关村洗狗实验室', [1], '海淀区', '中关村大街27号', 39.9829, 116.3152],
      ['方庄毛球照相', [6], '丰台区', '蒲芳路9号', 39.8662, 116.4329],
      ['奥森狗狗食堂', [8], '朝阳区', '科荟路33号', 40.0169, 116.3921],
    ],
  },
  {
    code: '4403',
    city: '深圳市',
    dial: '0755',
    counties: { 罗湖区: '440303', 福田区: '440304', 南山区: '440305', 宝安区: '440306' },
    stores: [
      ['海岸城宠物沙龙', [1], '南山区', '海德三道85号', 22.5172, 113.9368],
      ['蛇口海边狗狗餐厅', [8], '南山区', '望海路1128号', 22.4849, 113.9172],
      ['莲花山宠物医院', [3], '福田区', '红荔路6030号', 22.5529, 114.0442],
      ['福华路猫旅馆', [2], '福田区', '福华路111号', 22.5341, 114.0569],
      ['东门水族街', [7], '罗湖区', '东门中路2047号', 22.5482, 114.1188],
      ['宝安训导基地', [4], '宝安区', '新湖路99号', 22.5559, 113.8842],
      ['跨境毛孩子托运', [5], '福田区', '福强路3030号', 22.5279, 114.0498],
    ],
  },
  {
    code: '4401',
    city: '广州市',
    dial: '020',
    counties: { 荔湾区: '440103', 越秀区: '440104', 海珠区: '440105', 天河区: '440106' },
    stores: [
      ['天河洗护专门店', [1], '天河区', '体育东路116号', 23.1331, 113.3269],
      ['珠江新城动物诊疗', [3], '天河区', '华夏路28号', 23.1202, 113.3258],
      ['东山口猫咖', [8], '越秀区', '署前路33号', 23.1229, 113.2951],
      ['江南西宠物百货', [7, 1], '海珠区', '江南西路55号', 23.0958, 113.2702],
      ['永庆坊毛孩子影楼', [6], '荔湾区', '恩宁路99号', 23.1161, 113.2389],
      ['老广寄养人家', [2], '越秀区', '文德路68号', 23.1248, 113.2741],
    ],
  },
  {
    code: '3502',
    city: '厦门市',
    dial: '0592',
    counties: { 思明区: '350203', 湖里区: '350206' },
    stores: [
      ['沙坡尾的猫', [8], '思明区', '大学路107号', 24.4391, 118.0858],
      ['曾厝垵狗狗民宿', [2, 8], '思明区', '曾厝垵社88号', 24.4279, 118.1262],
      ['鹭岛宠物医院', [3], '湖里区', '嘉禾路321号', 24.5119, 118.1461],
      ['中山路剪毛铺', [1], '思明区', '中山路206号', 24.4552, 118.0771],
      ['海风宠物摄影', [6], '思明区', '环岛南路18号', 24.4302, 118.1389],
    ],
  },
  {
    code: '3201',
    city: '南京市',
    dial: '025',
    counties: { 玄武区: '320102', 秦淮区: '320104', 鼓楼区: '320106' },
    stores: [
      ['颐和路宠物诊所', [3], '鼓楼区', '颐和路18号', 32.0591, 118.7648],
      ['老门东猫茶馆', [8], '秦淮区', '剪子巷54号', 32.0149, 118.7881],
      ['珠江路洗护', [1, 7], '玄武区', '珠江路333号', 32.0521, 118.7939],
      ['玄武湖训犬营', [4], '玄武区', '玄武巷1号', 32.0722, 118.7961],
      ['金陵寄养小屋', [2], '鼓楼区', '汉中路140号', 32.0438, 118.7712],
    ],
  },
]

export interface DemoStore extends Point {
  id: number
  name: string
  categories: Categories
  cityCode: string
  city: string
  countyCode: string
  /** District and street. */
  address: string
  phone: string
  pictures: string[]
  cover: string
  labels: string[]
  isNew: boolean
  opened: string
  area: string

  // What people have told about it. Until then it has what stores of its kind have.
  hours?: string
  facilities?: StoreExtra[]
  services?: StoreExtra[]
  licence?: string
  /** Its owner has accepted the merchant agreement. */
  agreed?: boolean
  /** How often it has been changed. */
  changes?: number
  /** Whoever brought it. Nothing can be booked there before its owner has accepted the agreement. */
  addedBy?: number
}

/** Something that a store has or does besides its trade, with more about it, or "". */
export interface StoreExtra {
  date: string
  remake: string
}

const people = ['林小满', '阿毛', '周一舟', '陈可可', '许安', '老吴', '沈渔', '唐果', '何北', '白露']

const faces = ['health-worker', 'woman-health-worker', 'man-cook', 'woman-artist', 'person-in-tuxedo']

/** Numbers that look picked by hand and are the same every time. */
export const vary = (seed: number, span: number) =>
  Math.floor((((Math.sin(seed * 12.9898) * 43758.5453) % 1) + 1) * span) % span

/** Who is in the name of a store, and so on its cover too. */
const guests: [named: RegExp, drawn: RegExp][] = [
  [/[猫喵]/, /cat/],
  [/[狗犬汪]/, /dog|poodle/],
  [/水族/, /fish/],
]

/** What a store is known for, each store of a trade and a city in another way. */
function coverScene([name, [known]]: Sketch, stores: Sketch[]) {
  const place = stores.filter(([, [trade]]) => trade === known).findIndex(([other]) => other === name)
  const { scenes } = trades[known]
  const fromThere = scenes.map((_, after) => inTurn(scenes, place + after))
  const drawn = guests.find(([named]) => named.test(name))?.[1]
  return fromThere.find((scene) => drawn?.test(scene)) ?? inTurn(scenes, place)
}

export function demoStores(): DemoStore[] {
  return storeCities
    .flatMap((city) => city.stores.map((sketch) => ({ ...city, sketch })))
    .map(({ code, city, dial, counties, stores, sketch }, index) => {
      const [name, categories, county, street, latitude, longitude] = sketch
      const scenes = [...new Set([coverScene(sketch, stores), ...categories.flatMap((each) => trades[each].scenes)])]
      const labels = categories.flatMap((each) => Object.values(trades[each].labels).flat())
      const id = index + 1
      const picture = (place: number) => `/content/pictures/${inTurn(scenes, place)}-${(id + place) % 9}-4x3.png`
      const number = `${dial}-${85550100 + id}`
      return {
        id,
        name,
        categories,
        cityCode: code,
        city,
        countyCode: counties[county] ?? '',
        address: county + street,
        phone: id % 3 === 1 ? `${number},138${String(20260000 + id * 37)}` : number,
        // The first shop shows every arrangement's largest; others have between one and nine photos.
        pictures: Array.from({ length: id === 1 ? 9 : 1 + vary(id, 9) }, (_, place) => picture(place)),
        cover: picture(0),
        labels: labels.filter((_, place) => place < 3 || vary(id + place, 3) > 0),
        isNew: vary(id * 3, 5) === 0,
        opened: id % 7 === 0 ? '' : `${2014 + vary(id, 11)}-${String(1 + vary(id + 1, 12)).padStart(2, '0')}`,
        area: id % 5 === 0 ? '' : `${60 + vary(id + 2, 30) * 10}㎡`,
        latitude,
        longitude,
      }
    })
}

/** What can be booked there, by the id of the item. */
export const itemsOf = ({ id, categories, addedBy, agreed }: DemoStore) =>
  (addedBy && !agreed ? [] : categories)
    .flatMap((category) => trades[category].items)
    .map(([name, remark, price, modes], place) => ({
      id: id * 10 + 1 + place,
      store: id,
      name,
      remark,
      price,
      modes,
    }))

export const teamOf = ({ id, categories, addedBy }: DemoStore) =>
  (addedBy ? [] : trades[categories[0]].roles).map((title, place) => ({
    name: inTurn(people, id + place * 3),
    title,
    picture: `/content/heads/${inTurn(faces, id + place)}-${id + place}.png`,
    years: 2 + vary(id + place, 11),
  }))
