import type { PetKind } from '@/rules/pets'
import { urgentSigns } from './signs.ts'

/** What people call their animals, and not what they buy for them. */
export const animals: Record<PetKind, RegExp> = {
  dog: /[狗犬](?![粮绳窝包])|泰迪|贵宾|比熊|柯基|金毛|拉布拉多|边牧|哈士奇|二哈|法斗/,
  cat: /(?<!龙)猫(?![粮窝包条]|砂(?!盆))|咪(?!语)|英短|美短|布偶|暹罗/,
  other: /兔|鼠(?!药)|龙猫|豚|荷兰猪|刺猬|貂|鸟|鹦|雀|鸽|龟|蜥|守宫/,
}
export const anyAnimal = /[它牠]|宠物|毛孩子|小家伙|宝宝|宝贝|笼/

/** Illness and accidents, whoever has them. Rather one too many: nobody makes small talk about a worry. */
export const illness = new RegExp(
  [
    '病|疼|痛(?!快)|痒|挠|肿|瘸|拐|喘|咳|呕|吐(?![槽舌])|拉[稀肚]|腹泻|[便尿流出吐止]血|抽[搐筋风]|发[烧抖炎]|喷嚏|鼻涕',
    '受伤|伤口|骨折|中毒|中暑|误食|偷吃|昏|晕[倒过]|难产|安乐死|急救|抢救|救命|不舒服|难受|怪怪|嗷嗷|不对劲|不行了|没精神|没胃口|没吃东西|(?<!我)不吃',
    '被[^，。！？]{0,6}[撞咬抓压夹踩蜇烫]|[摔掉]下|站不|药[^，。！？]{0,6}吃了|吃了[^，。！？]{0,6}药',
  ].join('|'),
)

/** What sounds as if an animal weren't as it always is. */
export const doubts =
  /(?<!得我[^，。！？]{0,2})[不没](?![错事愧闹])|怪|好像|一直|老(?![地师板公婆家大长])|总[是在]|突然|越来越|[半一整]天|[整一]夜|(?<![刷年月季次])卡|[摔撞掉倒咬吞咽夹踩压烫淹吓蔫缩蹲歪抽炸瘦臭]|[吃喝舔拉]了|[能以要][^，。！？]{0,3}[吃喝喂](?!能)|药/

/** What is praised, or else ill. */
export const bodies =
  /眼[睛球屎皮泪]|耳朵|鼻子|嘴|牙|舌|下巴|口水|肚子|皮肤|身上|壳|腿|脚|爪|屁股|尿|便便|大便|呼吸|生了/

export const praise = /乖|可爱|好看|漂亮|萌|帅|好软|聪明|棒|厉害|勇敢|喜欢|开心|高兴|快乐|恭喜|玩|摇/
/** Of what people laugh about, something may be wrong with it all the same. */
export const laughter = /哈|笑/

/** What people do with an animal that is well, and ask about one. */
export const everyday =
  /睡|跑|学|会自己|公园|遛|散步|公里|游泳|洗|晒太阳|买|新|拍|照片|看见|想[你我]|一起|约|周[一二三四五六日末]|生日|岁|第一次|谢|晚安|再见|几个月|多[大重]|怎么样|叫什么|品种|牌子|几点/

/** What people tell the help desk of what they have bought for an animal, healthy as it may be. */
export const purchases = /[退换货单买券]|快递|收到|发票|付款|上门|师傅|预约|服务|尺码|合适|味道/

/** Whoever tells of himself. */
export const ownAffairs = /^我(?!家)(?!.*[不没])/

/** How the names of stores end: no worry does. */
export const storeName =
  /(店|舍|馆|社|医院|诊所|会所|中心|工作室|俱乐部|之家|小屋|咖啡|猫咖|乐园|基地|学校|公司|宠物|生活)\P{L}*$/u

export const farewell = /去世|过世|彩虹桥|[回去][它汪喵]星|没抢?救过来/

/** Thanks and agreement, and what may stand around them. */
export const thanks = /谢|好|嗯|行|ok|知道|明白|收到|辛苦|再见|拜拜|晚安|没事|照做|去/giu
export const fillers =
  /[您你](?!好)|我|大家|们|医生|医院|出发|这就|马上|现在|就|带[它他她]|它(?=好|没事)|[多的感了啦啊呀哦吧嘞呢着很挺哈]/gu

/** What friends say to who worries. */
export const leads = [
  `没事吧？别拖，今天就去医院看医生；${urgentSigns}`,
  '我不是医生，不敢乱说。今天就去医院看看；上面说的，有一样就现在去。',
  '这个得当面看才放心。「宠界服务」里有附近的医院，今天就去；上面说的，有一样就现在去。',
]

/** What the help desk says, whatever it is about. */
export const deskLeads = [
  `毛孩子不舒服的话，别等我们，今天就带它去医院；${urgentSigns}要问订单，请把订单号或商品名发给我。`,
  '我是客服，看不了病，怕耽误它。今天就带它去医院；上面说的，有一样就现在去。',
]

/** What friends say where they can't tell whether an animal is ill, or is meant at all. */
export const unsure = [
  '毛孩子好好的就行～哪里不对劲，今天就看医生，急的话现在就去。',
  '毛孩子要是不像平时，别拖，今天就看医生哦。',
  '听着呢～毛孩子有一点不舒服，今天就去看医生。',
]
