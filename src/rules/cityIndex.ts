/**
 * Turns a compact text table of cities into `cityIndex`, a list of groups by first letter. The
 * work is done once, when the module loads: the keys of the table are walked in the order they are
 * written, and a pattern picks name, code and pinyin out of each text. Whoever imports the index
 * shares the same arrays and objects, so a change made to one of them shows everywhere.
 */
export interface ListedCity {
  /**
   * Stands without its 市, as in 开封, and holds no space, because the pattern takes it as one
   * unbroken run of characters.
   */
  city: string
  /** Sent to the service as the chosen city. */
  code: string
  /**
   * Plain letters without tones, with v for ü as in lvliang. It can't serve as a key: 苏州 and 宿州
   * are both suzhou, 泰州 and 台州 both taizhou. Only the code tells such cities apart.
   */
  pinyin: string
}

/**
 * Groups are numbered by their place among the keys of the table: 热 is 0, A is 1, and K is 10
 * because there is no I. A letter put in between moves the number of every group behind it.
 */
interface CityGroup {
  /** The group's position in the index. */
  id: number
  /**
   * The key from the table, a capital letter or 热.
   */
  title: string
  /**
   * Keeps the order of the text, which is not strictly alphabetical: 北京 stands before 白银, and 重庆
   * before 成都. Nothing is sorted or freed of duplicates on the way. For 热 the list is empty, not
   * undefined.
   */
  lists: ListedCity[]
}

/**
 * Each entry is name, code and pinyin with exactly one space between them, so '开封 4102 kaifeng'
 * becomes city 开封, code '4102' and pinyin 'kaifeng'. A comma needs a space or a line break behind
 * it, or it would become part of the next name. Line breaks and indentation between entries don't
 * matter. The pinyin ends at the first character that isn't a plain letter, digit or underscore:
 * "xi'an" would be cut to "xi". An entry that doesn't fit the pattern raises no error; it is just
 * left out.
 */
const cities = {
  // The hot cities are chosen by the page that shows them.
  热: '',
  A: `
    阿坝 5132 aba, 阿克苏 6529 akesu, 阿拉善 1529 alashan, 阿里 5425 ali, 安康 6109 ankang, 安庆 3408 anqing,
    鞍山 2103 anshan, 安顺 5204 anshun, 安阳 4105 anyang`,
  B: `
    北京 1101 beijing, 白银 6204 baiyin, 保定 1306 baoding, 宝鸡 6103 baoji, 保山 5305 baoshan, 包头 1502 baotou,
    巴中 5119 bazhong, 北海 4505 beihai, 蚌埠 3403 bengbu, 本溪 2105 benxi, 毕节 5205 bijie, 滨州 3716 binzhou,
    百色 4510 baise, 亳州 3416 bozhou`,
  C: `
    重庆 5001 chongqing, 成都 5101 chengdu, 长沙 4301 changsha, 长春 2201 changchun, 沧州 1309 cangzhou,
    常德 4307 changde, 昌都 5421 changdu, 长治 1404 changzhi, 常州 3204 changzhou, 潮州 4451 chaozhou,
    承德 1308 chengde, 郴州 4310 chenzhou, 赤峰 1504 chifeng, 池州 3417 chizhou, 崇左 4514 chongzuo, 楚雄 5323 chuxiong,
    滁州 3411 chuzhou, 朝阳 2113 chaoyang`,
  D: `
    大连 2102 dalian, 东莞 4419 dongguan, 大理 5329 dali, 丹东 2106 dandong, 大庆 2306 daqing, 大同 1402 datong,
    大兴安岭 2327 daxinganling, 德宏 5331 dehong, 德阳 5106 deyang, 德州 3714 dezhou, 定西 6211 dingxi,
    迪庆 5334 diqing, 东营 3705 dongying`,
  E: '鄂尔多斯 1506 eerduosi, 恩施 4228 enshi, 鄂州 4207 ezhou',
  F: `
    福州 3501 fuzhou, 防城港 4506 fangchenggang, 佛山 4406 foshan, 抚顺 2104 fushun, 抚州 3610 fuzhou, 阜新 2109 fuxin,
    阜阳 3412 fuyang`,
  G: `
    广州 4401 guangzhou, 桂林 4503 guilin, 贵阳 5201 guiyang, 甘南 6230 gannan, 赣州 3607 ganzhou, 甘孜 5133 ganzi,
    广安 5116 guangan, 广元 5108 guangyuan, 贵港 4508 guigang, 果洛 6326 guoluo`,
  H: `
    杭州 3301 hangzhou, 哈尔滨 2301 haerbin, 合肥 3401 hefei, 海口 4601 haikou, 呼和浩特 1501 huhehaote,
    海北 6322 haibei, 海东 6321 haidong, 海南 4600 hainan, 海西 6328 haixi, 邯郸 1304 handan, 汉中 6107 hanzhong,
    鹤壁 4106 hebi, 河池 4512 hechi, 鹤岗 2304 hegang, 黑河 2311 heihe, 衡水 1311 hengshui, 衡阳 4304 hengyang,
    河源 4416 heyuan, 贺州 4511 hezhou, 红河 5325 honghe, 淮安 3208 huaian, 淮北 3406 huaibei, 怀化 4312 huaihua,
    淮南 3404 huainan, 黄冈 4211 huanggang, 黄南 6323 huangnan, 黄山 3410 huangshan, 黄石 4202 huangshi,
    惠州 4413 huizhou, 葫芦岛 2114 huludao, 呼伦贝尔 1507 hulunbeier, 湖州 3305 huzhou, 菏泽 3717 heze`,
  J: `
    济南 3701 jinan, 佳木斯 2308 jiamusi, 吉安 3608 jian, 江门 4407 jiangmen, 焦作 4108 jiaozuo, 嘉兴 3304 jiaxing,
    嘉峪关 6202 jiayuguan, 揭阳 4452 jieyang, 吉林 2202 jilin, 金昌 6203 jinchang, 晋城 1405 jincheng,
    景德镇 3602 jingdezhen, 荆门 4208 jingmen, 荆州 4210 jingzhou, 金华 3307 jinhua, 济宁 3708 jining,
    晋中 1407 jinzhong, 锦州 2107 jinzhou, 九江 3604 jiujiang, 酒泉 6209 jiuquan`,
  K: '昆明 5301 kunming, 开封 4102 kaifeng',
  L: `
    兰州 6201 lanzhou, 拉萨 5401 lasa, 来宾 4513 laibin, 莱芜 3712 laiwu, 廊坊 1310 langfang, 乐山 5111 leshan,
    凉山 5134 liangshan, 连云港 3207 lianyungang, 聊城 3715 liaocheng, 辽阳 2110 liaoyang, 辽源 2204 liaoyuan,
    丽江 5307 lijiang, 临沧 5309 lincang, 临汾 1410 linfen, 临夏 6229 linxia, 临沂 3713 linyi, 林芝 5426 linzhi,
    丽水 3311 lishui, 六安 3415 luan, 六盘水 5202 liupanshui, 柳州 4502 liuzhou, 陇南 6212 longnan, 龙岩 3508 longyan,
    娄底 4313 loudi, 漯河 4111 luohe, 洛阳 4103 luoyang, 泸州 5105 luzhou, 吕梁 1411 lvliang`,
  M: `
    马鞍山 3405 maanshan, 茂名 4409 maoming, 眉山 5114 meishan, 梅州 4414 meizhou, 绵阳 5107 mianyang,
    牡丹江 2310 mudanjiang`,
  N: `
    南京 3201 nanjing, 南昌 3601 nanchang, 南宁 4501 nanning, 宁波 3302 ningbo, 南充 5113 nanchong, 南平 3507 nanping,
    南通 3206 nantong, 南阳 4113 nanyang, 那曲 5424 naqu, 内江 5110 neijiang, 宁德 3509 ningde, 怒江 5333 nujiang`,
  P: `
    盘锦 2111 panjin, 攀枝花 5104 panzhihua, 平顶山 4104 pingdingshan, 平凉 6208 pingliang, 萍乡 3603 pingxiang,
    莆田 3503 putian, 濮阳 4109 puyang`,
  Q: `
    青岛 3702 qingdao, 黔东南 5226 qiandongnan, 黔南 5227 qiannan, 黔西南 5223 qianxinan, 庆阳 6210 qingyang,
    清远 4418 qingyuan, 秦皇岛 1303 qinhuangdao, 钦州 4507 qinzhou, 齐齐哈尔 2302 qiqihaer, 泉州 3505 quanzhou,
    曲靖 5303 qujing, 衢州 3308 quzhou`,
  R: '日喀则 5423 rikaze, 日照 3711 rizhao',
  S: `
    上海 3101 shanghai, 深圳 4403 shenzhen, 苏州 3205 suzhou, 沈阳 2101 shenyang, 石家庄 1301 shijiazhuang,
    三门峡 4112 sanmenxia, 三明 3504 sanming, 三亚 4602 sanya, 商洛 6110 shangluo, 商丘 4114 shangqiu,
    上饶 3611 shangrao, 山南 5422 shannan, 汕头 4405 shantou, 汕尾 4415 shanwei, 韶关 4402 shaoguan, 绍兴 3306 shaoxing,
    邵阳 4305 shaoyang, 十堰 4203 shiyan, 朔州 1406 shuozhou, 四平 2203 siping, 绥化 2312 suihua, 遂宁 5109 suining,
    随州 4213 suizhou, 宿迁 3213 suqian, 宿州 3413 suzhou`,
  T: `
    天津 1201 tianjin, 太原 1401 taiyuan, 泰安 3709 taian, 泰州 3212 taizhou, 台州 3310 taizhou, 唐山 1302 tangshan,
    天水 6205 tianshui, 铁岭 2112 tieling, 铜川 6102 tongchuan, 通化 2205 tonghua, 通辽 1505 tongliao,
    铜陵 3407 tongling, 铜仁 5206 tongren`,
  W: `
    武汉 4201 wuhan, 乌鲁木齐 6501 wulumuqi, 无锡 3202 wuxi, 威海 3710 weihai, 潍坊 3707 weifang, 文山 5326 wenshan,
    温州 3303 wenzhou, 乌海 1503 wuhai, 芜湖 3402 wuhu, 乌兰察布 1509 wulanchabu, 武威 6206 wuwei, 梧州 4504 wuzhou`,
  X: `
    厦门 3502 xiamen, 西安 6101 xian, 香港 8100 xianggang, 西宁 6301 xining, 襄樊 4206 xiangfan, 湘潭 4303 xiangtan,
    湘西 4331 xiangxi, 咸宁 4212 xianning, 咸阳 6104 xianyang, 孝感 4209 xiaogan, 邢台 1305 xingtai, 新乡 4107 xinxiang,
    信阳 4115 xinyang, 新余 3605 xinyu, 忻州 1409 xinzhou, 西双版纳 5328 xishuangbanna, 宣城 3418 xuancheng,
    许昌 4110 xuchang, 徐州 3203 xuzhou, 锡林郭勒 1525 xilinguole, 兴安 1522 xingan`,
  Y: `
    银川 6401 yinchuan, 雅安 5118 yaan, 延安 6106 yanan, 延边 2224 yanbian, 盐城 3209 yancheng, 阳江 4417 yangjiang,
    阳泉 1403 yangquan, 扬州 3210 yangzhou, 烟台 3706 yantai, 宜宾 5115 yibin, 宜昌 4205 yichang, 宜春 3609 yichun,
    营口 2108 yingkou, 益阳 4309 yiyang, 永州 4311 yongzhou, 岳阳 4306 yueyang, 榆林 6108 yulin, 运城 1408 yuncheng,
    云浮 4453 yunfu, 玉树 6327 yushu, 玉溪 5304 yuxi, 玉林 4509 yulin`,
  Z: `
    枣庄 3704 zaozhuang, 张家界 4308 zhangjiajie, 张家口 1307 zhangjiakou, 张掖 6207 zhangye, 漳州 3506 zhangzhou,
    湛江 4408 zhanjiang, 肇庆 4412 zhaoqing, 昭通 5306 zhaotong, 浙江 3300 zhejiang, 郑州 4101 zhengzhou,
    镇江 3211 zhenjiang, 中山 4420 zhongshan, 中卫 6405 zhongwei, 周口 4116 zhoukou, 舟山 3309 zhoushan,
    珠海 4404 zhuhai, 驻马店 4117 zhumadian, 株洲 4302 zhuzhou, 淄博 3703 zibo, 自贡 5103 zigong, 资阳 5120 ziyang`,
}

/**
 * The cities by the first letter of their names. The service knows them by these codes and names, including codes that
 * have changed elsewhere since and the province 浙江 among the cities.
 */
export const cityIndex: CityGroup[] = Object.entries(cities).map(([title, listed], id) => ({
  id,
  title,
  lists: [...listed.matchAll(/(\S+) (\d+) (\w+)/g)].map(([, city = '', code = '', pinyin = '']) => ({
    city,
    code,
    pinyin,
  })),
}))
