/*
 * Turns short hand-written sketches of pet stores into full demo records, and works out what can
 * be booked in each, what it offers and who works there. demoStores walks storeCities in order,
 * numbers the stores and derives most of what a sketch leaves out from that number through vary,
 * so the same list gives the same stores again, save for the opening month of new ones. itemsOf,
 * extrasOf and staffOf then take a finished store and collect rows from trades by way of ownOf,
 * which drops those meant for another kind of animal. Nothing is kept between calls.
 */
import { fullDate } from '@/common/dates'
import type { Point } from '@/platform/places'
import { toCents } from '@/rules/money'
import { found } from '../common/endpoint.ts'
import { inTurn } from '../common/inTurn.ts'
import { inDays } from '../common/time.ts'
import { type Categories, type Trade, trades } from './trades.ts'

/** Whom a store is for, where it isn't for all. */
type Animal = '猫' | '狗' | '水族'

/**
 * The order counts, as demoStores takes the tuple apart by position. Latitude comes before
 * longitude, and since both are plain numbers, the compiler wouldn't notice them swapped. Labels
 * given in the last part replace the derived ones entirely. isNew never reaches the finished
 * store: it only makes the opening month a recent one.
 */
type Sketch = [
  name: string,
  categories: Categories,
  county: string,
  street: string,
  latitude: number,
  longitude: number,
  more?: Partial<Pick<DemoStore, 'animal' | 'labels'>> & { isNew?: boolean },
]

interface StoreCity {
  /**
   * The first four digits of the codes in counties, so 3301 goes with 330106. It ends up as the
   * cityCode of every store in the city.
   */
  code: string
  city: string
  /** Area code of its phone numbers. */
  dial: string
  /**
   * From the name of a district to its code. A sketch's county must be spelled just like a key
   * here: any string compiles, and an unknown one gives the store an empty countyCode.
   */
  counties: Record<string, string>
  /**
   * The place in this list is part of the data. It decides the store's id and which cover it gets
   * among stores of the same trade in the city.
   */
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
      [
        '安心宠物医院',
        [3],
        '拱墅区',
        '莫干山路518号',
        30.2931,
        120.1378,
        { labels: ['疫苗', '体检', '绝育', '处方粮'] },
      ],
      ['喵星人的午后', [8, 2], '西湖区', '天目山路226号', 30.2704, 120.1196, { animal: '猫' }],
      ['西湖边的尾巴', [8, 6], '上城区', '南山路147号', 30.2418, 120.1561, { animal: '狗' }],
      ['小河直街猫咖', [8], '拱墅区', '小河直街42号', 30.3113, 120.1402, { animal: '猫', isNew: true }],
      ['毛孩子照相馆', [6], '上城区', '解放路178号', 30.2479, 120.1702],
      ['暖窝宠物寄养', [2], '余杭区', '文一西路969号', 30.2829, 120.0241],
      ['良渚大草地训犬学校', [4], '余杭区', '良渚文化村白鹭郡东', 30.3682, 120.0268, { animal: '狗' }],
      [
        '钱江宠物急诊中心',
        [3],
        '滨江区',
        '江南大道588号',
        30.2082,
        120.2101,
        { labels: ['夜间急诊', '体检', '异宠可看'] },
      ],
      ['星光宠物超市', [7, 1], '滨江区', '星光大道217号', 30.2033, 120.2064],
      ['庆春路洗狗铺', [1], '上城区', '庆春路86号', 30.2591, 120.1748, { animal: '狗' }],
      ['汪汪专车', [5], '萧山区', '市心中路298号', 30.1784, 120.2703, { animal: '狗' }],
      ['乐堤港水族异宠', [7], '拱墅区', '丽水路58号', 30.3092, 120.1371, { animal: '水族' }],
      [
        '城西猫咪专科',
        [3],
        '西湖区',
        '文二西路738号',
        30.2858,
        120.0982,
        { animal: '猫', labels: ['专科医院', '疫苗', '体检', '处方粮'] },
      ],
      ['湖滨毛毛造型', [1, 6], '上城区', '平海路124号', 30.2547, 120.1651, { isNew: true }],
      ['运河边的狗公寓', [2], '拱墅区', '桥弄街18号', 30.3201, 120.1389, { animal: '狗' }],
      ['九溪露营狗乐园', [8, 4], '西湖区', '九溪路19号', 30.2049, 120.1126, { animal: '狗' }],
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
      ['玉林小酒馆隔壁的猫', [8], '武侯区', '玉林西路55号', 30.6291, 104.0588, { animal: '猫' }],
      ['宽窄巷子萌宠馆', [8, 7], '青羊区', '长顺上街127号', 30.6688, 104.0561, { animal: '猫' }],
      ['华西宠物医院', [3], '武侯区', '科华北路99号', 30.6334, 104.0797, { labels: ['专科医院', '体检', '处方粮'] }],
      ['熊猫托运', [5], '双流区', '机场路16号', 30.5783, 103.9587],
      ['麓湖狗狗俱乐部', [4, 8], '双流区', '麓湖东路1号', 30.5052, 104.0791, { animal: '狗' }],
      ['建设路洗毛球', [1], '成华区', '建设路26号', 30.6722, 104.1008],
      ['天府动物诊所', [3], '高新区', '天府大道1700号', 30.5512, 104.0683, { labels: ['疫苗', '体检', '异宠可看'] }],
      ['巴适宠物寄养', [2, 1], '金牛区', '一品天下大街399号', 30.6941, 104.0328],
      ['金沙摄影棚', [6], '青羊区', '金沙遗址路5号', 30.6818, 104.0119],
      ['春熙路毛孩子用品店', [7], '锦江区', '春熙路南段12号', 30.6552, 104.0816],
      ['三圣乡大院子', [2, 8], '锦江区', '三圣乡幸福梅林', 30.5951, 104.1332, { animal: '狗' }],
      ['桐梓林美容教室', [1, 4], '武侯区', '桐梓林北路4号', 30.6188, 104.0679, { animal: '狗' }],
      ['大源社区宠物店', [7, 1], '高新区', '大源北支路88号', 30.5469, 104.0562],
      ['交子大道毛球造型', [1], '高新区', '交子大道233号', 30.5878, 104.0661, { isNew: true }],
      ['红星路宠物急诊', [3], '锦江区', '红星路三段16号', 30.6521, 104.0802, { labels: ['夜间急诊', '绝育', '体检'] }],
      ['浣花溪狗狗学堂', [4], '青羊区', '青华路38号', 30.6602, 104.0309, { animal: '狗' }],
      ['流浪动物的家', [9], '成华区', '万年场横街21号', 30.6548, 104.1198, { labels: ['领养咨询', '公益'] }],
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
      ['武康路狗狗会客厅', [8], '徐汇区', '武康路376号', 31.2058, 121.4381, { animal: '狗' }],
      ['愚园路剪毛师', [1], '长宁区', '愚园路1107号', 31.2203, 121.4259],
      [
        '世纪公园宠物医院',
        [3],
        '浦东新区',
        '锦绣路1001号',
        31.2171,
        121.5528,
        { labels: ['体检', '疫苗', '绝育', '处方粮'] },
      ],
      ['徐汇滨江撒欢营', [4, 8], '徐汇区', '龙腾大道2555号', 31.1768, 121.4612, { animal: '狗' }],
      ['大学路猫书店', [8, 7], '杨浦区', '大学路88号', 31.3041, 121.5118, { animal: '猫', isNew: true }],
      ['碧云国际宠物酒店', [2, 1], '浦东新区', '碧云路633号', 31.2422, 121.5769],
      ['思南毛球影像', [6], '黄浦区', '思南路51号', 31.2131, 121.4672],
      ['南京西路夜间急诊', [3], '静安区', '南京西路1266号', 31.2288, 121.4551, { labels: ['夜间急诊', '体检'] }],
      ['飞行箱宠物托运', [5], '闵行区', '七莘路1855号', 31.1532, 121.3558],
      ['张杨路洗护中心', [1], '浦东新区', '张杨路500号', 31.2292, 121.5261],
      ['大宁宠物百货', [7], '静安区', '共和新路1868号', 31.2769, 121.4562],
      [
        '天钥桥猫咪专科',
        [3],
        '徐汇区',
        '天钥桥路333号',
        31.1932,
        121.4418,
        { animal: '猫', labels: ['专科医院', '体检', '绝育'] },
      ],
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
      ['胡同里的猫', [8], '东城区', '鼓楼东大街206号', 39.9402, 116.4039, { animal: '猫' }],
      ['三里屯宠物造型', [1], '朝阳区', '三里屯路19号', 39.9331, 116.4538],
      ['望京动物医院', [3], '朝阳区', '望京街10号', 39.9958, 116.4702, { labels: ['体检', '疫苗', '专科医院'] }],
      ['五道口训犬社', [4], '海淀区', '成府路28号', 39.9921, 116.3379, { animal: '狗' }],
      ['护国寺毛孩子用品', [7], '西城区', '护国寺街74号', 39.9339, 116.3731],
      ['青年路寄养小院', [2], '朝阳区', '青年路7号院', 39.9262, 116.5168, { animal: '狗' }],
      ['梨园宠物中转站', [5, 2], '通州区', '梨园中街12号', 39.8831, 116.6679],
      ['中关村洗狗实验室', [1], '海淀区', '中关村大街27号', 39.9829, 116.3152, { animal: '狗' }],
      ['方庄毛球照相', [6], '丰台区', '蒲芳路9号', 39.8662, 116.4329],
      ['奥森狗狗食堂', [8], '朝阳区', '科荟路33号', 40.0169, 116.3921, { animal: '狗', isNew: true }],
    ],
  },
  {
    code: '4403',
    city: '深圳市',
    dial: '0755',
    counties: { 罗湖区: '440303', 福田区: '440304', 南山区: '440305', 宝安区: '440306' },
    stores: [
      ['海岸城宠物沙龙', [1], '南山区', '海德三道85号', 22.5172, 113.9368, { isNew: true }],
      ['蛇口海边狗狗餐厅', [8], '南山区', '望海路1128号', 22.4849, 113.9172, { animal: '狗' }],
      ['莲花山宠物医院', [3], '福田区', '红荔路6030号', 22.5529, 114.0442, { labels: ['疫苗', '体检', '处方粮'] }],
      ['福华路猫旅馆', [2], '福田区', '福华路111号', 22.5341, 114.0569, { animal: '猫' }],
      ['东门水族街', [7], '罗湖区', '东门中路2047号', 22.5482, 114.1188, { animal: '水族' }],
      ['宝安训导基地', [4], '宝安区', '新湖路99号', 22.5559, 113.8842, { animal: '狗' }],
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
      ['珠江新城动物诊疗', [3], '天河区', '华夏路28号', 23.1202, 113.3258, { labels: ['绝育', '体检'] }],
      ['东山口猫咖', [8], '越秀区', '署前路33号', 23.1229, 113.2951, { animal: '猫', isNew: true }],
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
      ['沙坡尾的猫', [8], '思明区', '大学路107号', 24.4391, 118.0858, { animal: '猫' }],
      ['曾厝垵狗狗民宿', [2, 8], '思明区', '曾厝垵社88号', 24.4279, 118.1262, { animal: '狗' }],
      ['鹭岛宠物医院', [3], '湖里区', '嘉禾路321号', 24.5119, 118.1461, { labels: ['疫苗', '体检'] }],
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
      ['颐和路宠物诊所', [3], '鼓楼区', '颐和路18号', 32.0591, 118.7648, { labels: ['体检', '处方粮'] }],
      ['老门东猫茶馆', [8], '秦淮区', '剪子巷54号', 32.0149, 118.7881, { animal: '猫' }],
      ['珠江路洗护', [1, 7], '玄武区', '珠江路333号', 32.0521, 118.7939],
      ['玄武湖训犬营', [4], '玄武区', '玄武巷1号', 32.0722, 118.7961, { animal: '狗' }],
      ['金陵寄养小屋', [2], '鼓楼区', '汉中路140号', 32.0438, 118.7712],
    ],
  },
  {
    code: '5001',
    city: '重庆市',
    dial: '023',
    counties: { 渝中区: '500103', 江北区: '500105', 南岸区: '500108' },
    stores: [
      ['观音桥毛球洗护', [1], '江北区', '观音桥步行街9号', 29.5752, 106.5329],
      ['南滨路宠物医院', [3], '南岸区', '南滨路76号', 29.556, 106.582, { labels: ['疫苗', '体检', '绝育'] }],
      ['山城猫咖', [8], '渝中区', '中山四路81号', 29.563, 106.549, { animal: '猫', isNew: true }],
    ],
  },
  {
    code: '3205',
    city: '苏州市',
    dial: '0512',
    counties: { 姑苏区: '320508', 虎丘区: '320505' },
    stores: [
      ['平江路的猫茶馆', [8], '姑苏区', '平江路55号', 31.3165, 120.634, { animal: '猫' }],
      ['十全街宠物洗护', [1, 2], '姑苏区', '十全街238号', 31.298, 120.633],
      ['狮山宠物医院', [3], '虎丘区', '狮山路88号', 31.2985, 120.569, { labels: ['疫苗', '体检', '处方粮'] }],
    ],
  },
  {
    code: '6101',
    city: '西安市',
    dial: '029',
    counties: { 碑林区: '610103', 雁塔区: '610113' },
    stores: [
      ['小寨毛孩子洗护', [1], '雁塔区', '长安中路123号', 34.225, 108.942],
      ['大雁塔动物医院', [3], '雁塔区', '雁塔西路64号', 34.221, 108.956, { labels: ['体检', '疫苗', '处方粮'] }],
      ['城墙下寄养小院', [2], '碑林区', '环城南路东段18号', 34.251, 108.956],
    ],
  },
  {
    code: '4301',
    city: '长沙市',
    dial: '0731',
    counties: { 芙蓉区: '430102', 天心区: '430103', 岳麓区: '430104' },
    stores: [
      ['五一广场洗护铺', [1, 7], '芙蓉区', '五一大道388号', 28.196, 112.976],
      ['岳麓山下宠物诊所', [3], '岳麓区', '麓山南路156号', 28.179, 112.942, { labels: ['疫苗', '体检', '异宠可看'] }],
      ['湘江边的狗狗餐厅', [8], '天心区', '湘江中路二段36号', 28.185, 112.966, { animal: '狗' }],
    ],
  },
  {
    code: '1201',
    city: '天津市',
    dial: '022',
    counties: { 和平区: '120101', 河西区: '120103', 南开区: '120104' },
    stores: [
      ['五大道宠物沙龙', [1], '和平区', '重庆道83号', 39.109, 117.205],
      ['水上公园宠物医院', [3], '南开区', '水上公园北道12号', 39.091, 117.168, { labels: ['疫苗', '体检', '绝育'] }],
      ['海河边寄养人家', [2], '河西区', '台儿庄南路99号', 39.093, 117.228],
    ],
  },
  {
    code: '2301',
    city: '哈尔滨市',
    dial: '0451',
    counties: { 道里区: '230102', 南岗区: '230103' },
    stores: [
      ['中央大街宠物沙龙', [1], '道里区', '中央大街89号', 45.775, 126.619],
      ['松花江宠物医院', [3], '道里区', '友谊路261号', 45.781, 126.618, { labels: ['疫苗', '体检', '绝育'] }],
      ['冰城狗狗训练营', [4], '南岗区', '学府路52号', 45.718, 126.629, { animal: '狗' }],
    ],
  },
  {
    code: '4201',
    city: '武汉市',
    dial: '027',
    counties: { 江汉区: '420103', 武昌区: '420106' },
    stores: [
      ['江汉路洗护小站', [1, 2], '江汉区', '江汉路148号', 30.581, 114.289],
      ['东湖宠物医院', [3], '武昌区', '东湖路115号', 30.556, 114.362, { labels: ['体检', '疫苗', '异宠可看'] }],
      ['昙华林的猫', [8], '武昌区', '昙华林路78号', 30.552, 114.307, { animal: '猫' }],
    ],
  },
  {
    code: '3202',
    city: '无锡市',
    dial: '0510',
    counties: { 滨湖区: '320211', 梁溪区: '320213' },
    stores: [
      ['南长街宠物洗护', [1], '梁溪区', '南长街330号', 31.553, 120.313],
      ['蠡湖宠物医院', [3], '滨湖区', '蠡湖大道88号', 31.52, 120.268, { labels: ['疫苗', '体检', '绝育'] }],
      ['太湖边寄养农庄', [2], '滨湖区', '环湖路18号', 31.518, 120.233],
    ],
  },
  {
    code: '3702',
    city: '青岛市',
    dial: '0532',
    counties: { 市南区: '370202', 崂山区: '370212' },
    stores: [
      ['八大关宠物摄影', [6], '市南区', '武胜关路5号', 36.053, 120.348, { isNew: true }],
      ['浮山湾宠物医院', [3], '市南区', '香港中路59号', 36.063, 120.384, { labels: ['体检', '疫苗', '处方粮'] }],
      ['石老人狗狗海滩俱乐部', [8, 4], '崂山区', '海口路30号', 36.093, 120.468, { animal: '狗' }],
    ],
  },
]

/**
 * Needs more than a sketch but less than all fields: demoStores leaves everything from hours
 * downwards unset. Without addedBy, its stores can be booked though agreed is missing, since
 * itemsOf asks for the agreement only where somebody brought the store.
 */
export interface DemoStore extends Point {
  /**
   * Starts at 1 and is the seed for nearly everything derived. The ids of items and the numbers of
   * staff are built from it, too: store 2 has items from 21 and staff from 8. That leaves room for
   * ten items and four people in each store; an eleventh item of store 1 would get 21 as well.
   */
  id: number
  name: string
  /**
   * The first one leads: it alone settles the cover, the staff and who counts as a neighbour. The
   * others add items, facilities, services, labels and further scenes. There must be at least one,
   * or areaOf would take the maximum of nothing, which is -Infinity.
   */
  categories: Categories
  /**
   * Left out, the store is for all and no row is filtered away.
   */
  animal?: Animal
  cityCode: string
  city: string
  countyCode: string
  /** District and street. */
  address: string
  /**
   * One number, or two with a comma between them and no space, so whoever dials or shows it has to
   * split it first.
   */
  phone: string
  /**
   * Paths with the cover in front. There are one to nine of them, and fewer than drawn where the
   * trades have fewer scenes.
   */
  pictures: string[]
  cover: string
  /**
   * Those from the sketch, or else those of its trades. Of the latter the first three always stay,
   * and each later one stays when vary draws 1 or 2 out of 0, 1 and 2.
   */
  labels: string[]
  /** "2019-03", or "". */
  opened: string
  /**
   * Text with its unit, such as "120㎡", or "" where the size isn't known. It can't be compared as
   * a number.
   */
  area: string

  // What people have told about it. Until then it has what stores of its kind have.
  hours?: string
  /**
   * Once set, it replaces what the trades would give, even when it is an empty list: extrasOf
   * falls back only on undefined or null.
   */
  facilities?: StoreExtra[]
  services?: StoreExtra[]
  licence?: string
  /** Who has accepted the merchant agreement for it. */
  agreed?: number
  /** How often it has been changed. */
  changes?: number
  /** Whoever brought it. Nothing can be booked there before its owner has accepted the agreement. */
  addedBy?: number
}

/** Something that a store has or does besides its trade, with more about it, or "". */
export interface StoreExtra {
  /**
   * Holds what the thing is, not a day: extrasOf puts the text of a service here.
   */
  date: string
  /**
   * The further words on it. extrasOf fills in "" where the trade has none, so it needs no check
   * for undefined.
   */
  remake: string
}

/** Numbers that look picked by hand and are the same every time. */
export const vary = (seed: number, span: number) =>
  Math.floor((((Math.sin(seed * 12.9898) * 43758.5453) % 1) + 1) * span) % span

/** By which a word or a picture is for one kind of animal. */
const meant: Record<Animal, RegExp> = {
  猫: /猫|cat|yarn/,
  狗: /狗|犬|dog|poodle|bone/,
  水族: /水族|小宠|兔|fish|hamster|rabbit/,
}

/** Nothing that names others alone belongs to a store of one kind of animal. */
export const suits =
  ({ animal }: Pick<DemoStore, 'animal'>) =>
  (...words: string[]) => {
    // Joined, so that one mention anywhere is enough. ownOf hands over a whole row as a single
    // string, so the remark of an item counts as much as its name.
    const text = words.join(' ')
    // Three ways to pass, tried in turn: the store is for all, the text names its animal, or the
    // text names no animal. For a store for 猫, "猫狗洗澡" passes by the second and "洗澡" by the third,
    // while "狗狗洗澡" fails. The patterns carry no g flag, so test keeps no position from one call to
    // the next.
    return !animal || meant[animal].test(text) || !Object.values(meant).some((others) => others.test(text))
  }

/** What it has of each of its trades, once where they share it. */
const ownOf = <Row>(store: Pick<DemoStore, 'animal' | 'categories'>, rowsOf: (trade: Trade) => Row[]) =>
  [...new Set(store.categories.flatMap((category) => rowsOf(trades[category])))].filter((row) =>
    suits(store)(String(row)),
  )

/** Up to three times as large as the smallest that have room for all of its trades. */
function areaOf({ categories }: Pick<DemoStore, 'categories'>, seed: number) {
  // The trade that needs most room decides; the areas aren't added up.
  const smallest = Math.max(...categories.map((category) => trades[category].area))
  // vary gives 0 to 19, so the factor runs from 1 to 2.9, and the result is rounded to tens. A
  // smallest area of 60 gives 60 at the least and 170 at the most, from 174.
  return Math.round((smallest * (1 + vary(seed, 20) / 10)) / 10) * 10
}

/** The first one is its cover: it shows whom the store is for, and isn't that of its neighbours of the same trade. */
function scenesOf(store: Pick<DemoStore, 'animal' | 'categories'>, place: number) {
  const { animal, categories } = store
  // Only the first trade is asked here, so a store with [8, 2] takes its cover from the scenes of
  // trade 8. ownOf has already dropped the scenes that name only other animals, but those that
  // name none are still among them.
  const known = ownOf({ animal, categories: [categories[0]] }, ({ scenes }) => scenes)
  // A store for one kind of animal needs a scene that names it, not merely one that suits, hence
  // the second filter. Its first trade must therefore have at least one such scene, or there is
  // nothing to pick from.
  const cover = inTurn(animal ? known.filter((scene) => meant[animal].test(scene)) : known, place)
  // A Set keeps the order in which things come in, so the cover stays in front and is dropped
  // where it turns up again among the scenes of all trades.
  return [...new Set([cover, ...ownOf(store, ({ scenes }) => scenes)])]
}

/**
 * Counts thirty days to a month and keeps the "2019-03" part of the date. It goes by the current
 * day, so the result moves on with time, unlike what vary gives.
 */
const monthsAgo = (months: number) => fullDate(inDays(-30 * months)).slice(0, 7)

/**
 * Years run from 2014 to 2024 and months from 01 to 12. The month has a seed of its own, and its
 * leading zero lets these strings sort by time as plain text.
 */
const openedIn = (id: number) => `${2014 + vary(id, 11)}-${String(1 + vary(id + 1, 12)).padStart(2, '0')}`

export function demoStores(): DemoStore[] {
  // Each sketch is paired with its city before the numbering, so the index runs on through all
  // cities instead of starting again in each. Hangzhou has 18 stores, so the first of Chengdu gets
  // id 19.
  return storeCities
    .flatMap((city) => city.stores.map((sketch) => ({ ...city, sketch })))
    .map(({ code, city, dial, counties, stores, sketch }, index) => {
      // Most sketches end after the longitude; without the default {}, taking animal, labels and
      // isNew out of undefined would throw.
      const [name, categories, county, street, latitude, longitude, { animal, labels, isNew } = {}] = sketch
      // Put a new sketch at the very end to keep the others as they are. One in the middle shifts
      // every later id, and with it phones, pictures, prices, items and staff, so whatever was
      // saved by id would then point to another store.
      const id = index + 1
      // All that ownOf and its callers need to know, at a point where the finished store doesn't
      // exist yet.
      const trade = { animal, categories }
      // Stores of the same city with the same first trade, this one included. In Hangzhou four
      // stores lead with 8, and they get the places 0 to 3 in the order of the list.
      const neighbours = stores.filter(([, [known]]) => known === categories[0])
      // indexOf compares by identity. It finds the sketch because the pairing above passed on the
      // very same array; a copy would give -1.
      const scenes = scenesOf(trade, neighbours.indexOf(sketch))
      // The digit before the size runs from 0 to 8 and moves on with each scene: store 3 has 3 on
      // its first picture and 4 on its second. A file must exist for every scene with every digit
      // that comes up.
      const pictures = scenes.map((scene, place) => `/content/pictures/${scene}-${(id + place) % 9}-4x3.png`)
      // Adding the id keeps the numbers within a city apart: store 4 ends in 85550104.
      const number = `${dial}-${85550100 + id}`
      // Remainders of the id spread the variety. Ids 1, 4, 7 and so on get a second phone number,
      // each seventh has no opening month unless it is new, and each fifth has no area; store 35
      // lacks both. The cover is read from the uncut list, yet it is always among the pictures,
      // too, since the cut leaves at least one.
      return {
        id,
        name,
        categories,
        animal,
        cityCode: code,
        city,
        countyCode: counties[county] ?? '',
        address: county + street,
        phone: id % 3 === 1 ? `${number},138${String(20260000 + id * 37)}` : number,
        // The first shop shows every arrangement's largest; others have between one and nine photos.
        pictures: pictures.slice(0, id === 1 ? 9 : 1 + vary(id, 9)),
        cover: found(pictures[0]),
        labels:
          labels ??
          ownOf(trade, (of) => Object.values(of.labels).flat()).filter(
            (_, place) => place < 3 || vary(id + place, 3) > 0,
          ),
        opened: isNew ? monthsAgo(1 + (id % 3)) : id % 7 === 0 ? '' : openedIn(id),
        area: id % 5 === 0 ? '' : `${areaOf(trade, id + 2)}㎡`,
        latitude,
        longitude,
      }
    })
}

/** Each store asks a little more or less than others, and always so many tens less two. */
const priceIn = ({ id }: DemoStore, price: number) =>
  price && Math.round((price * (18 + vary(id + 4, 5))) / 200) * 10 - 2

/** What can be booked there, by the id of the item. */
export const itemsOf = (store: DemoStore) =>
  (store.addedBy && !store.agreed ? [] : ownOf(store, ({ items }) => items)).map(
    ([name, remark, price, modes], place) => ({
      id: store.id * 10 + 1 + place,
      store: store.id,
      name,
      remark,
      price: toCents(priceIn(store, price)),
      modes,
    }),
  )

/** What it has, and what it does besides, unless its people have told that. */
export const extrasOf = (store: DemoStore) => ({
  facilities:
    store.facilities ?? ownOf(store, ({ facilities }) => facilities).map(([date, remake = '']) => ({ date, remake })),
  services: store.services ?? ownOf(store, ({ services }) => services).map((date) => ({ date, remake: '' })),
})

/**
 * Spread into single characters, 37 of them. That shares no factor with the 24 given names, so
 * going round both lists together brings a full name back only after 888 numbers.
 */
const surnames = [...'林周陈许吴沈唐何白顾宋梁郑谢韩冯曹彭曾萧田董潘袁蔡蒋余杜叶魏苏吕丁任卢姚钟']
/** Women's and men's names take turns, as their faces do. */
const givenNames =
  '晓雯 一舟 可可 北辰 雨桐 子安 佳怡 浩然 思琪 明远 若溪 俊杰 梦洁 志强 小满 宇航 静怡 家豪 诗涵 文博 欣悦 天佑 楚楚 向阳'.split(
    ' ',
  )
/**
 * Women stand at even places and men at odd ones, as in givenNames. Both lists have an even
 * length, which keeps name and face matched when the picks start over; add to either only in
 * pairs.
 */
const faces = [
  'woman-light',
  'man-light',
  'woman-curly-hair-light',
  'man-curly-hair-light',
  'woman-raising-hand-light',
  'man-raising-hand-light',
  'woman-tipping-hand-light',
  'man-beard-light',
]

/** Who works there, each in no other store. */
export const staffOf = (store: DemoStore) =>
  (store.addedBy ? [] : ownOf({ ...store, categories: [store.categories[0]] }, ({ roles }) => roles)).map(
    (title, place) => {
      // Four numbers belong to each store: store 1 has 4 to 7, store 2 has 8 to 11. A fifth role
      // in a trade would give its holder the name, face and picture of the next store's first one.
      const number = store.id * 4 + place
      // The same number picks surname, given name and face, so a person stays the same from call
      // to call. It is also part of the picture's file name, so changing how it is counted calls
      // for other files. Years run from 2 to 12.
      return {
        name: inTurn(surnames, number) + inTurn(givenNames, number),
        title,
        picture: `/content/heads/${inTurn(faces, number)}-${number}.png`,
        years: 2 + vary(number, 11),
      }
    },
  )
