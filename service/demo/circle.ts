/*
 * Collects what people have written for the circle as one flat list of sketches. Four small
 * builders (news, park posts, seeding posts and help questions) stamp the kind number on each text
 * and put positional arguments into named fields, which keeps the long list readable. Park talk
 * goes through the same park post builder, while the research sketches are added as they come. The
 * list is put together once, when the module loads, so the builders have to stand above it and the
 * imported lists must be ready by then.
 */
import type { SectionSet } from '@/api/writing'
import { found } from '../endpoint.ts'
import { parks, parkTalk } from './parks.ts'
import { researchSketches } from './research.ts'

/** An article is written in lines: "# " starts a heading, "! " a picture, "** " an important line. */
export interface ItemSketch {
  /** 1 park post, 2 news, 3 seeding post, 4 atlas entry, 5 help question, 6 teaching article. */
  kind: number
  /**
   * 0 is a real author, as in the corgi meeting, so a check for a missing author must not rely on
   * truthiness.
   */
  author: number
  title: string
  /**
   * The marks count only at the very start of a line. That is why the template texts below run on
   * without indentation: leading spaces would become part of the string and hide the mark. The
   * help questions use plain words without marks.
   */
  text: string
  /**
   * Joined by commas without spaces, as '聚会,柯基' for two labels. A space after the comma would
   * become part of the next label.
   */
  labels: string
  /**
   * Scenes separated by spaces, so 'dog_national-park deciduous-tree' is two pictures. A scene's
   * own name therefore can't hold a space; its parts are joined by other signs.
   */
  pictures: string
  /** Seeding category 1 to 6. */
  category?: number
  /** Atlas class 1 to 10, or the research direction 1 to 7 of a teaching article. */
  petId?: number
  /**
   * None of the four builders below sets this, nor `petId`, `sections`, `contributors` or `video`;
   * in this list such values can come in only with the research sketches.
   */
  petSonId?: string
  sections?: SectionSet[]
  /** Who has improved an atlas entry. */
  contributors?: number[]
  video?: string
  /** What sort of news or of teaching article it is. */
  sort?: string
  /**
   * A position in `parks`, counted from 0. Putting a park in front of others moves the existing
   * posts to a different park, and 0 must not be taken for "no park".
   */
  park?: number
  bounty?: number
  /** What people answer to a help question. */
  answers?: string[]
  /**
   * Questions hold true or false here, because their builder fills in false; the other builders
   * leave it undefined.
   */
  isSolved?: boolean
}

/**
 * All five arguments are strings, so the type checker doesn't notice two in the wrong order. News
 * has one fixed author, who writes a seeding post too.
 */
const news = (sort: string, title: string, labels: string, pictures: string, text: string): ItemSketch => ({
  kind: 2,
  author: 14,
  sort,
  title,
  labels,
  pictures,
  text,
})
/**
 * Author first, then park: `parkPost(20, 0, …)` is person 20 writing in park 0. Both are numbers,
 * so a swap compiles and puts the post under a wrong name in a wrong park.
 */
const parkPost = (
  author: number,
  park: number,
  title: string,
  labels: string,
  pictures: string,
  text: string,
): ItemSketch => ({ kind: 1, author, park, title, labels, pictures, text })
/**
 * The second number is the category here, not a park: `seeding(22, 1, …)` is author 22 in category
 * 1.
 */
const seeding = (
  author: number,
  category: number,
  title: string,
  labels: string,
  pictures: string,
  text: string,
): ItemSketch => ({ kind: 3, author, category, title, labels, pictures, text })
/**
 * The second number is the bounty: `question(15, 20, …)` is author 15 offering 20. The answers are
 * bare strings without authors, and a question counts as open unless the last argument says
 * otherwise.
 */
const question = (
  author: number,
  bounty: number,
  title: string,
  labels: string,
  pictures: string,
  text: string,
  answers: string[],
  isSolved = false,
): ItemSketch => ({ kind: 5, author, bounty, title, labels, pictures, text, answers, isSolved })

/**
 * Grouped by kind, except that the park talk follows the questions although it consists of park
 * posts too, so whoever wants one kind must filter by `kind` and not cut out a range. The park
 * talk tuples begin with the park and then the author, the reverse of what `parkPost` takes, and
 * have the text before the pictures; the destructuring near the end puts both pairs right. Those
 * posts have no labels of their own and borrow their park's, where `join()` without an argument
 * gives the comma form that `labels` needs.
 */
export const itemSketches: ItemSketch[] = [
  news(
    '社会新闻',
    '多座城市公园设立宠物友好区，周末可以光明正大地撒欢了',
    '宠界动态,出游',
    'dog_national-park deciduous-tree',
    `从这个月起，又有一批城市公园划出了宠物友好区。
# 进园前记得带这些
犬证、牵引绳和拾便袋。大多数园区要求绳长不超过两米，友好区内的围栏草坪可以解开。
! dog_tennis
** 大型犬请错峰入园，早晚人少，狗也更放松。
草坪是大家的，走之前多看一眼脚边，下次它还会欢迎你。`,
  ),
  news(
    '新品发布',
    '宠物坐高铁试点扩大：怎么预约、要带什么，一篇说清',
    '宠界动态,旅行',
    'poodle_metro luggage',
    `托运服务现在覆盖了更多车次，提前两天就能在线预约。
# 三样材料
检疫证明、有效的疫苗记录、主人的车票。
# 路上的小事
出发前四小时不喂饭，箱子里放一件你穿过的衣服。
! poodle_luggage
工作人员说，最安静的乘客往往是猫，最紧张的往往是主人。`,
  ),
  news(
    '娱乐趣闻',
    '研究发现：猫能听懂自己的名字，只是选择不回应',
    '动物趣闻,猫咪',
    'cat_books',
    `研究人员给七十多只家猫播放了不同的词，只有听到自己名字时，它们的耳朵和头会动。
# 那为什么不过来？
因为猫没有"被叫就要来"的习惯。它听见了，记下了，然后继续睡。
** 所以，下次它没理你，请不要难过，那已经是回应。`,
  ),
  news(
    '科普知识',
    '夏天的地面有多烫？用手背试七秒',
    '养宠科普,夏天',
    'dog_sun-with-face thermometer',
    `气温32度的中午，柏油路面可以超过55度，一分钟就能烫伤肉垫。
# 七秒法则
把手背贴在地面，坚持不了七秒，狗也不能走。
! dog_droplet
改在清晨和晚上出门，回家后检查脚掌，有水泡不要挑破。`,
  ),
  news(
    '社会新闻',
    '社区里的"流浪猫食堂"：二十位邻居和一张排班表',
    '宠物公益,流浪猫',
    'cat_bowl-with-spoon people-hugging',
    `每天傍晚六点，三号楼后面的小木屋会准时开饭。
# 先绝育，再喂养
两年里，他们送去绝育了四十一只猫，其中十九只找到了家。
! cat_house-with-garden
** 定点、定时、收走剩饭，是他们和不养猫的邻居达成的约定。`,
  ),
  news(
    '新品发布',
    '宠物医保来了吗？看懂保单上的五个词',
    '宠界动态,宠物医疗',
    'hospital_clipboard',
    `免赔额、赔付比例、等待期、既往症、定点医院，这五个词决定了能不能赔。
# 先问自己两个问题
它几岁了？你能接受每年多少支出？
年轻健康的宠物看重意外，七岁以上的看重住院。条款里没有写的，不要听人说。`,
  ),
  news(
    '科普知识',
    '秋季换毛季开始，梳子的选择比次数更重要',
    '养宠科普,梳毛',
    'cat_maple-leaf dog_fallen-leaf',
    `短毛用橡胶刷，长毛先用针梳再用排梳，双层毛的狗需要开结梳。
** 每天五分钟，胜过周末一小时。
! dog_scissors
梳下来的毛可以放在窗台，春天的小鸟会拿去做窝。`,
  ),
  parkPost(
    0,
    0,
    '周六下午柯基聚会，已经报名二十二个屁股',
    '聚会,柯基',
    'dog-face_tennis dog',
    `时间是周六下午三点，地点在滨江草坪东侧。
# 今年的项目
爬坡赛跑、安静五秒挑战、最圆屁股投票。
** 没打完疫苗的宝宝先在家看直播。
! dog-face_trophy`,
  ),
  parkPost(
    20,
    0,
    '柯基和柴犬能做朋友吗？实验开始了',
    '柯基,柴犬',
    'orange~dog-face_dog-face',
    `一个不肯走，一个走不快，散步速度出奇地一致。
第一天各走各的，第三天分了一根牛肉条，第五天一起趴在路中间。
结论：能，而且非常能。`,
  ),
  parkPost(
    3,
    1,
    '本周称重打卡，请如实上报',
    '橘猫,减肥',
    'grinning-cat_balance-scale',
    `橘子十二斤三两，比上周轻了一两。
# 做了什么
把一顿饭拆成四顿，喂食碗换成了漏食球，睡前多逗二十分钟。
** 减肥要慢，一周不超过体重的百分之一。`,
  ),
  parkPost(
    26,
    1,
    '不是橘猫可以加入吗？体重达标',
    '英短',
    'slate~cat-face',
    `圆圆，英短，十一斤八两，自愿申请入会。
特长是听见罐头声瞬移，缺点是其他时候不动。`,
  ),
  parkPost(
    16,
    2,
    '成都周边五个欢迎狗狗的营地',
    '露营,出游攻略',
    'dog_tent mountain fire',
    `都是自己住过的，按车程从近到远。
# 龙泉山
四十分钟，日出好看，周末人多。
# 青城后山
有小溪，记得穿浮力衣。
! dog_water-wave
# 彭州白鹿
草地平，适合第一次露营的狗。
** 每个营地都要求夜里拴绳。`,
  ),
  parkPost(
    19,
    2,
    '露营装备怎么分给狗背？',
    '边牧,露营',
    'slate~dog_backpack',
    `成年、健康的中大型犬，可以背不超过体重十分之一的东西。
方程背自己的水和饭，另外还有我的薯片。它很清楚哪边是薯片。`,
  ),
  parkPost(
    29,
    3,
    '守宫湿盒的三种做法',
    '守宫,造景',
    'lizard_herb mushroom',
    `保鲜盒开个门，铺水苔，放在热区。
# 怎么知道湿度够
内壁有一点雾气，但没有水珠往下流。
** 蜕皮期一定要有，不然脚趾容易卡皮。`,
  ),
  parkPost(
    18,
    3,
    '带刺猬看医生，怎么不被扎',
    '刺猬,宠物医疗',
    'hedgehog_stethoscope',
    `毛巾折两层，从两侧托起来，别从上面抓。
先打电话问医院看不看异宠，带上它吃的粮和最近的照片。`,
  ),
  parkPost(
    21,
    4,
    '三个月大的三花姐妹，想一起去一个家',
    '领养,流浪猫',
    'cat-face_cat cat_two-hearts',
    `姐姐大胆，妹妹跟着姐姐。疫苗两针，驱虫做过，会用猫砂。
# 希望你
有稳定的住处，封好窗，愿意按时绝育，偶尔发张照片给我。
** 不着急，我们先聊聊。`,
  ),
  parkPost(
    17,
    4,
    '领养黑猫一周年，写给犹豫的你',
    '黑猫,领养',
    'black~cat_birthday-cake',
    `第一周它住在床底，我把饭放在床边，坐着看书。
第九天夜里，它跳上来，踩了踩我的肚子，睡了。
到现在，那个位置还是它的。`,
  ),
  parkPost(
    9,
    5,
    '老狗晚上不睡觉怎么办，说说我们的办法',
    '老年犬,陪伴',
    'orange~dog_crescent-moon',
    `老黄去年开始半夜转圈。医生说是年纪大了，脑子里的钟乱了。
# 有用的三件事
白天多晒太阳，睡前走一小圈，走廊留一盏小灯。
** 先去医院排除疼痛，很多时候它是哪里不舒服。`,
  ),
  seeding(
    22,
    1,
    '自制鲜食一周菜单，附克数',
    '食谱,自制狗饭',
    'pot-of-food_broccoli cooking_fish',
    `以十公斤成年狗为例，每天总量约三百克。
# 周一到周三
鸡胸肉、南瓜、西兰花。
# 周四到周日
三文鱼、红薯、胡萝卜。
! dog_pot-of-food
** 长期吃鲜食要补钙和微量元素，先问过医生再换。`,
  ),
  seeding(
    1,
    1,
    '挑食猫咪也舔碗的主食罐，真实吃完第三箱',
    '主粮,猫咪',
    'cat_fish cat_bowl-with-spoon',
    `花卷之前只闻不吃，换到鸡肉配一点鱼肉的配方，终于不剩了。
# 怎么看配料
第一位是肉，不写"肉类及其制品"，胶少一点。
开罐后冷藏，两天内吃完，吃之前温水隔着热一下。`,
  ),
  seeding(
    2,
    1,
    '大狗粮怎么挑，别只看蛋白质',
    '主粮,大型犬',
    'white~dog_bowl-with-spoon',
    `大型幼犬要看钙磷比和热量，长太快反而伤关节。
阿布吃了一年半，便便成形，毛也亮。这只是它的经验，你家的要看它自己的肚子。`,
  ),
  seeding(
    0,
    2,
    '训练零食要小、要软、要香',
    '零食,训犬',
    'dog_bone meat-on-bone',
    `剪成黄豆大小，一次训练给二十颗也不会撑。
豆豆排名：鸭肉粒第一，奶酪第二，我的表扬第九。`,
  ),
  seeding(
    14,
    2,
    '冻干第一次喂，请先泡水',
    '零食,猫咪',
    'cat_shrimp cat_droplet',
    `干吃容易吃急了吐，泡三分钟，汤也会喝光，顺便补水。
** 每天不超过总热量的十分之一。`,
  ),
  seeding(
    6,
    2,
    '仓鼠能吃的水果清单',
    '零食,仓鼠',
    'hamster_strawberry blueberries',
    `苹果、蓝莓、草莓，指甲盖那么大，一周两次。
不能吃：柑橘、葡萄、杏仁。吃剩的记得从它的小仓库里拿出来，会坏。`,
  ),
  seeding(
    10,
    3,
    '这只猫窝它真的睡了（附失败的六只）',
    '用品,布偶',
    'white~cat-face_bed cat_package',
    `判断标准很简单：边高一点，能靠；口小一点，能躲；可以机洗。
! white~cat-face
失败的六只现在用来装快递。`,
  ),
  seeding(
    19,
    3,
    '聪明狗的漏食玩具，方程用了四分钟破解',
    '玩具,边牧',
    'dog_teddy-bear dog_clipboard',
    `初级款两分钟，中级款四分钟，高级款它学会了直接推下楼梯。
推荐可以调难度的，每次换一点。`,
  ),
  seeding(
    8,
    3,
    '出门用的折叠水杯，四款对比',
    '用品,出游',
    'poodle_droplet backpack',
    `看三点：单手能开、喝剩的能流回去、不漏在包里。
第二款胜出，陪泡芙走了三个城市。`,
  ),
  seeding(
    4,
    4,
    '家庭宠物药箱，我会放这八样',
    '医疗保健,科普',
    'hospital_pill thermometer',
    `体温计、生理盐水、纱布、弹力绷带、剪刀、伊丽莎白圈、益生菌、最近医院的电话。
# 不要放
人的感冒药和止痛药，对猫狗可能致命。
** 拿不准的时候，先打电话，别先喂药。`,
  ),
  seeding(
    5,
    4,
    '兔子的草，怎么选怎么存',
    '医疗保健,兔子',
    'rabbit_herb',
    `成年吃提摩西，六个月以下吃苜蓿。颜色偏绿、有草香、杆叶都有。
开袋后放在透气的纸箱里，别密封，会潮。`,
  ),
  seeding(
    15,
    4,
    '刷牙从一根手指开始',
    '医疗保健,洁牙',
    'poodle_toothbrush',
    `第一周只摸嘴唇，第二周蘸一点宠物牙膏，第三周换指套，第四周才上牙刷。
汤圆现在看到牙刷会自己坐好，因为刷完有奖励。`,
  ),
  seeding(
    27,
    5,
    '三家能带狗进门的影像馆',
    '休闲娱乐,摄影',
    'camera_dog poodle_camera',
    `选灯光柔一点的，让狗先在地上闻五分钟，再开始。
! dog_camera
带上它最喜欢的玩具，比摄影师喊破嗓子管用。`,
  ),
  seeding(
    16,
    5,
    '周末两小时，带狗去看一次日出',
    '休闲娱乐,出游',
    'dog_sunrise mountain',
    `选一座有台阶的小山，提前一天查好天亮时间。带水，带厚垫子，带一个肉包子。
肉包子分它半个皮。`,
  ),
  seeding(
    25,
    5,
    '宠物友好书店，它可以趴在你脚边',
    '休闲娱乐,探店',
    'dog_books',
    `进门先擦脚，拴在桌脚的小扣上，安静的狗可以得到一块免费饼干。
暖暖得到了三块。`,
  ),
  seeding(
    20,
    6,
    '第一次送狗寄养，我问了这十个问题',
    '宠物服务,寄养',
    'orange~dog-face_house clipboard',
    `晚上有没有人？一天遛几次？生病联系谁？能不能看监控？别的狗打过疫苗吗？
# 还有一件事
先试住一晚。团子试住的那晚，把隔壁的床也占了。`,
  ),
  seeding(
    12,
    6,
    '上门洗大狗，省下了我的腰',
    '宠物服务,洗护',
    'wolf_bathtub soap',
    `两只一共九十分钟，自带吹水机，走的时候把浴室也擦干净了。
八万全程委屈，二筒全程唱歌。`,
  ),
  seeding(
    23,
    6,
    '找训犬师之前，先看他怎么对狗说话',
    '宠物服务,训犬',
    'brown~dog_handshake',
    `愿意让你全程旁观，会教你而不是只教狗，不用打和吊来立规矩。
好的训犬课，下课时狗是高兴的。`,
  ),
  question(
    15,
    20,
    '比熊两天没怎么吃饭，精神还好，要去医院吗？',
    '求助,宠物医疗',
    'white~poodle_bowl-with-spoon',
    '汤圆两岁半，前天开始只吃零食不吃粮，喝水正常，便便也正常。最近换了新的狗粮，是不是不喜欢？',
    [
      '先把零食停一天，只放粮，二十分钟后收走。如果明天还不吃，或者开始吐、没精神，就去医院。小型犬不要超过两天。',
      '换粮太快了吧？我家当时也这样，混回一半旧粮就好了。',
      '摸摸牙龈和肚子，有时候是牙疼。',
    ],
    true,
  ),
  question(
    6,
    10,
    '仓鼠一直咬笼子怎么办？',
    '求助,仓鼠',
    'hamster_house',
    '布丁每天晚上咬两个小时，牙都要磨坏了，跑轮和木屑都有。',
    [
      '笼子太小了，换成底面积大一点的整理箱，不给它栏杆咬。',
      '垫料铺厚到十五厘米，让它挖，挖累了就不咬了。',
      '不要它一咬你就喂，它会以为这是门铃。',
    ],
  ),
  question(
    11,
    15,
    '乌龟的壳上有白点，是水垢还是腐皮？',
    '求助,乌龟',
    'turtle_magnifying-glass-tilted-left',
    '石头最近背上有几个白点，刷不掉，不臭，吃饭正常。',
    [
      '用棉签蘸白醋点一下，能掉就是水垢，马上冲干净。不能掉就干养两天去看医生。',
      '拍张近一点的照片？边缘软不软很重要。',
    ],
  ),
  question(
    20,
    30,
    '柴犬突然怕下楼梯，有人遇到过吗？',
    '求助,柴犬',
    'orange~dog-face_house',
    '以前一路冲下去，这周站在楼梯口发抖。没摔过，至少我没看到。',
    [
      '先排除疼痛，尤其是膝盖和腰。拍个走路的视频给医生看。',
      '我家是因为楼道换了灯，影子吓到它了。你看看有什么变化？',
      '最后几级放零食，从下往上教，一周就好。但要先确认不疼。',
      '抱着下去几天，别硬拉。',
    ],
  ),
  question(
    1,
    25,
    '两只猫打架打到见血，要分开吗？',
    '求助,多宠家庭',
    'cat_cat-face',
    '新来的小豆包和花卷前两周挺好的，昨天突然打起来，耳朵破了一点。',
    [
      '分开，重新介绍。耳朵的伤消毒，两天内红肿就去医院。',
      '是不是有一只刚从医院回来？身上的味道变了会不认识。',
      '加一个猫砂盆和一个高处，地盘够了就没那么多架打。',
    ],
    true,
  ),
  question(
    0,
    12,
    '想给柯基买保险，大家买了吗？',
    '求助,柯基',
    '',
    '豆豆两岁，除了胖没别的毛病。看了几家，条款好长，有没有真正理赔过的朋友说说？',
    ['我理赔过一次，脚掌割伤，报了八成。记得留好病历和发票。', '看清楚腰椎间盘算不算，柯基最怕这个。'],
  ),
  question(
    13,
    18,
    '鱼缸水突然发白，鱼都在水面上',
    '求助,水族生物',
    'tropical-fish_droplet',
    '昨天洗了过滤棉，今天早上就这样了。要全部换水吗？',
    [
      '不要全换！先加氧，换四分之一，停喂两天。过滤棉要用缸里的水洗，自来水会把菌洗没。',
      '水质测一下氨和亚硝酸盐，买试纸就行。',
    ],
  ),
  question(
    24,
    8,
    '雪貂可以坐飞机吗？',
    '求助,异宠',
    'otter_luggage',
    '过年想带面条回家，火车好像不行。有没有成功的朋友？',
    ['大部分航空公司只收猫狗，要提前打电话。我最后是拼车回去的。'],
  ),
  ...parkTalk.map(([park, author, title, text, pictures]) =>
    parkPost(author, park, title, found(parks[park]).labels.join(), pictures, text),
  ),
  ...researchSketches,
]
