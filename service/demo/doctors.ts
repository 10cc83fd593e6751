/*
 * Describes the doctors of the demo and the words by which they can be found. Each sketch is
 * written once and read twice: doctorSketches makes the professional profile of every doctor, and
 * doctorPeople makes the person behind each one but the first, who exists elsewhere. Both take the
 * id from the sketch's position through idAt, which is what ties a profile to its person. The
 * skills in the sketches are spelled like the keys of troubles, where the complaints for each
 * skill stand; commonTroubles gathers those of the general fields and may hold a word twice, as 呕吐
 * belongs to two skills.
 */
import type { Person } from '../common/world.ts'
import { listOf } from '../common/words.ts'
import { createPerson } from './people.ts'

/** What doctors can be looked for by, in the groups of the app; the first one has what most people ask for. */
export const doctorSkills: Record<string, string[]> = {
  全部: ['普通全科', '消化内科', '皮肤科', '骨科', '猫科', '异宠', '绝育', '疫苗驱虫'],
  全科: ['普通全科', '疫苗驱虫', '体检'],
  内科: ['消化内科', '呼吸内科', '心脏内科', '肾脏内科', '神经内科'],
  外科: ['骨科', '软组织外科', '绝育'],
  专科: ['皮肤科', '眼科', '牙科', '肿瘤科', '影像科', '猫科'],
  其它: ['异宠', '行为学', '营养学', '中兽医'],
}

/** What brings people to a doctor of each skill, in their own words, separated by blanks. */
export const troubles: Record<string, string> = {
  普通全科:
    '生病 病了 不舒服 没精神 不吃东西 发烧 感冒 呕吐 腹泻 便血 急救 中暑 中毒 误食 巧克力 葡萄 老鼠药 传染病 细小病毒 犬瘟热 咬伤 出血 流血 车祸 被车撞 昏迷 站不起来 发抖 抽搐 走路不稳 摔伤 骨折 难产 尿不出 喘 咳嗽 糖尿病 贫血 黄疸 冻伤 烫伤 触电 蜇伤 溺水 呛水 舌头发紫 牙龈发白 发紫 发白 叫不醒 不动 洗胃 催吐 输液 打点滴',
  疫苗驱虫: '疫苗 驱虫 寄生虫 跳蚤 蜱虫 被抓伤',
  体检: '体检 化验 老年 喝水多 体重下降 瘦了',
  消化内科: '呕吐 腹泻 便血 便秘 肠胃 胰腺炎 误食 中毒 不吃东西 肚子疼 肚子胀 打嗝',
  呼吸内科: '咳嗽 打喷嚏 流鼻涕 感冒 喘 呼吸急促 肺炎 气管塌陷',
  心脏内科: '心脏 心肌病 心丝虫 喘 晕倒',
  肾脏内科: '肾衰 肾病 喝水多 喝水少 尿血 尿不出 尿频 尿闭 结石 膀胱炎',
  神经内科: '抽搐 瘫痪 歪头 走路不稳 站不起来 椎间盘突出',
  骨科: '骨折 瘸腿 关节 髌骨脱位 髋关节 韧带断裂 坠楼 摔伤',
  软组织外科: '伤口 脓包 疝气 肿块 肿了 子宫蓄脓 难产 咬伤 异物 卡住 脱肛',
  绝育: '绝育 发情 怀孕 难产 假孕',
  皮肤科: '皮肤 掉毛 瘙痒 皮屑 皮炎 湿疹 猫癣 真菌 过敏 红疹 黑下巴 耳螨 耳朵 跳蚤 肛门腺 蹭屁股',
  眼科: '眼睛 流泪 眼屎 红眼 眯眼 白内障 角膜炎 樱桃眼 干眼症',
  牙科: '牙齿 牙疼 口臭 牙结石 牙龈 口炎 流口水 洗牙 拔牙 换牙',
  肿瘤科: '肿瘤 肿块 肿了 淋巴瘤 乳腺瘤 化疗',
  影像科: '拍片 b超 心超',
  猫科: '猫瘟 猫传腹 猫鼻支 猫癣 应激',
  异宠: '兔子 仓鼠 龙猫 刺猬 鹦鹉 乌龟 守宫',
  行为学: '乱尿 打架 拆家 乱叫 咬人 分离焦虑',
  营养学: '减肥 挑食 换粮',
  中兽医: '针灸 康复 瘫痪 椎间盘突出 腿脚无力',
}

/** What every hospital is for, whoever works there. */
export const commonTroubles = Object.entries(troubles).flatMap(([skill, words]) =>
  /全科|驱虫|内科|骨科|外科|皮肤|眼科|肿瘤/.test(skill) ? listOf(words) : [],
)

/**
 * A doctor as written by hand, in the order in which both maps below take it apart. Blanks are
 * separators here: looks needs exactly one, between the doctor's emoji and the patient's, while ~
 * and - belong to an emoji's name. Skills are split at every single blank, so a doubled one would
 * add an empty skill to the doctor.
 */
type Sketch = [
  name: string,
  /** The emojis of the doctor and of a patient. */
  looks: string,
  hospital: string,
  title: string,
  years: number,
  /** Separated by blanks. */
  skills: string,
  intro: string,
]

/** The first one is a person of the community, whom the demo signs in. */
const sketches: Sketch[] = [
  [
    '兽医小林',
    'health-worker-light dog-face',
    '安心宠物医院',
    '主治医师',
    9,
    '普通全科 消化内科 疫苗驱虫',
    '急诊科出身，夜班比白班多。习惯先听你把经过讲完，再决定要不要检查；能不花的钱不让你花。呕吐、腹泻、误食是每天都在看的问题，疫苗和驱虫计划也可以一起理清楚。家里有老年犬的，欢迎带着以前的化验单来聊。',
  ],
  [
    '陈知远',
    'man-health-worker-light golden~dog',
    '安心宠物医院',
    '骨科主任',
    16,
    '骨科 软组织外科 影像科',
    '膝关节与髋关节手术累计一千二百余例。术前会把片子和方案一起讲给你听，术后康复计划按周调整，每次复查都由本人来看。大型犬的关节问题，可以先发影像资料过来；坠楼和车祸别等我回复，先去最近的医院。',
  ],
  [
    '沈听澜',
    'woman-health-worker-light cat-face',
    '城西猫咪专科',
    '猫科主治',
    11,
    '猫科 肾脏内科 营养学',
    '只看猫。慢性肾病、泌尿道问题和挑食最拿手，诊室里有猫爬架和费洛蒙，怕出门的猫也能慢慢来。',
  ],
  [
    '许半夏',
    'woman-health-worker-light black-cat',
    '城西猫咪专科',
    '主治医师',
    7,
    '猫科 皮肤科 疫苗驱虫',
    '猫癣、黑下巴、耳螨，照片能看个大概，镜检过了才用药。喜欢把用药写成一张小表格，贴在冰箱上照着做就行。',
  ],
  [
    '顾南星',
    'man-health-worker-light poodle',
    '钱江宠物急诊中心',
    '急诊主任',
    14,
    '普通全科 心脏内科 呼吸内科',
    '呼吸急促、牙龈发白、突然站不稳，别在线上等，马上出门，路上打急诊电话。别的不舒服也别拖，当天来看。',
  ],
  [
    '叶知秋',
    'woman-health-worker-light grinning-cat',
    '钱江宠物急诊中心',
    '内科医师',
    6,
    '消化内科 肾脏内科 体检',
    '软便、呕吐、喝水变多，都值得当天查一查。每条消息都会看完，不舒服的别等回复。',
  ],
  [
    '秦牧',
    'man-health-worker-light cat',
    '安心宠物医院',
    '外科医师',
    8,
    '绝育 软组织外科 牙科',
    '绝育、洁牙和小肿物切除。术前麻醉评估一项都不省，术后三天每天回访。',
  ],
  [
    '苏木',
    'health-worker-light pouting-cat',
    '城西猫咪专科',
    '行为顾问',
    10,
    '行为学 猫科',
    '乱尿、打架、半夜叫，多半不是坏脾气。先查过身体没有病，再把一天的作息和家里的平面图发给我，我们从环境改起。',
  ],
  [
    '江离',
    'woman-health-worker-light white~poodle',
    '钱江宠物急诊中心',
    '眼科医师',
    12,
    '眼科 普通全科',
    '眯眼、流泪、角膜发白，越早看越好。拍照时请打侧光，不要用闪光灯。',
  ],
  [
    '白芷',
    'woman-health-worker-light dog',
    '安心宠物医院',
    '皮肤科主治',
    9,
    '皮肤科 营养学',
    '反复瘙痒的狗狗看了很多。先排除寄生虫，再做食物排查，不一上来就用激素。',
  ],
  [
    '陆行舟',
    'man-health-worker-light parrot',
    '钱江宠物急诊中心',
    '异宠医师',
    8,
    '异宠 体检',
    '兔子、仓鼠、鹦鹉、乌龟都看。小家伙生病藏得深，兔子半天不吃不拉，别打字，直接来医院。',
  ],
  [
    '温良',
    'man-health-worker-light brown~dog',
    '安心宠物医院',
    '中兽医',
    21,
    '中兽医 骨科 神经内科',
    '针灸与康复。椎间盘和瘫痪后的恢复期、老年犬腿脚无力，都可以慢慢来；突然站不起来的，先去急诊。',
  ],
  [
    '周子衿',
    'woman-health-worker-light cat-face',
    '华西宠物医院',
    '内科主任',
    18,
    '心脏内科 肾脏内科 体检',
    '心脏病的猫狗也可以过得很好。擅长心超解读和长期用药管理，会帮你把复查时间、药量调整和居家呼吸次数都排进一张表里。外地的朋友先发检查单，看完再说要不要来成都。',
  ],
  [
    '何以宁',
    'man-health-worker-light poodle',
    '华西宠物医院',
    '骨科医师',
    10,
    '骨科 影像科',
    '小型犬髌骨脱位最常见，不是每一只都要手术。发一段走路的视频，比照片有用。',
  ],
  [
    '唐糖',
    'woman-health-worker-light dog-face',
    '天府动物诊所',
    '主治医师',
    6,
    '普通全科 疫苗驱虫 营养学',
    '新手家长的第一位医生。打什么针、多久驱虫、一顿吃多少，问多少遍都可以。',
  ],
  [
    '蒋未晚',
    'woman-health-worker-light cat',
    '天府动物诊所',
    '皮肤科医师',
    7,
    '皮肤科 猫科',
    '成都潮，真菌多。掉毛成圈、皮屑、耳朵黑，别急着剃毛，先拍给我看看。',
  ],
  [
    '罗川',
    'man-health-worker-light dog',
    '红星路宠物急诊',
    '急诊医师',
    9,
    '普通全科 呼吸内科 消化内科',
    '误食巧克力、葡萄、老鼠药，别在线上等：马上出门，路上打电话说清吃了什么、多少、多久以前，别自己催吐。',
  ],
  [
    '黎小满',
    'woman-health-worker-light dog-face',
    '红星路宠物急诊',
    '外科医师',
    8,
    '绝育 软组织外科',
    '微创绝育，伤口比指甲盖还小。术后不舔伤口的小窍门，攒了一大堆。',
  ],
  [
    '邓青',
    'health-worker-light golden~dog',
    '华西宠物医院',
    '肿瘤科主治',
    13,
    '肿瘤科 影像科',
    '摸到肿块别慌，也别等，取一点细胞看过才知道是什么。切、观察还是化疗，会把每条路都讲清楚。',
  ],
  [
    '魏来',
    'man-health-worker-light hedgehog',
    '天府动物诊所',
    '异宠医师',
    5,
    '异宠 疫苗驱虫',
    '龙猫、刺猬、守宫和鹦鹉。先看温度湿度，再看病。',
  ],
  [
    '程以安',
    'woman-health-worker-light golden~dog',
    '世纪公园宠物医院',
    '院长',
    22,
    '普通全科 肿瘤科 体检',
    '二十二年，看过三代同堂的拉布拉多。愿意陪老年犬猫走得慢一点、稳一点。',
  ],
  [
    '宋子墨',
    'man-health-worker-light grinning-cat',
    '世纪公园宠物医院',
    '牙科主治',
    11,
    '牙科 软组织外科',
    '口臭不是小事。洁牙、残根、猫口炎，先看照片定方案。',
  ],
  [
    '方圆',
    'woman-health-worker-light orange~dog-face',
    '南京西路夜间急诊',
    '急诊医师',
    7,
    '普通全科 消化内科',
    '晚上九点到早上六点都在。急的、拿不准的，都别打字，直接来。',
  ],
  [
    '傅清辞',
    'woman-health-worker-light cat-face',
    '天钥桥猫咪专科',
    '猫科主任',
    15,
    '猫科 心脏内科',
    '猫咪心肌病与麻醉评估。绝育前想做心脏筛查的，可以先来问。',
  ],
  [
    '季白',
    'man-health-worker-light cat',
    '天钥桥猫咪专科',
    '主治医师',
    6,
    '猫科 行为学 营养学',
    '减肥门诊。橘猫也能瘦，真的。',
  ],
  [
    '赵北辰',
    'man-health-worker-light brown~dog',
    '望京动物医院',
    '骨科主任',
    17,
    '骨科 神经内科',
    '椎间盘突出与前十字韧带断裂。能走进来的，尽量不让它躺着出去。',
  ],
  [
    '林一诺',
    'woman-health-worker-light poodle',
    '望京动物医院',
    '皮肤科主治',
    8,
    '皮肤科 普通全科',
    '北方干燥，过敏季又长。洗澡频率、驱虫和换粮，一件一件排查。',
  ],
  [
    '高朗',
    'man-health-worker-light dog-face',
    '望京动物医院',
    '眼科医师',
    10,
    '眼科',
    '白内障手术与干眼症管理，樱桃眼也不可怕。',
  ],
  [
    '梁语冰',
    'woman-health-worker-light dog',
    '莲花山宠物医院',
    '内科医师',
    9,
    '消化内科 疫苗驱虫',
    '南方蚊虫多，心丝虫预防别停。肠胃敏感的，我帮你选粮。',
  ],
  [
    '莫深',
    'man-health-worker-light cat-face',
    '珠江新城动物诊疗',
    '外科主任',
    14,
    '软组织外科 骨科 绝育',
    '讲究一次切干净、少痛一点。术后止痛方案会单独写给你。',
  ],
  [
    '海小鸥',
    'woman-health-worker-light dog',
    '鹭岛宠物医院',
    '主治医师',
    7,
    '普通全科 皮肤科',
    '海边玩水之后的耳朵和脚趾缝，是厦门狗狗的必修课。',
  ],
  [
    '谢临川',
    'man-health-worker-light orange~dog',
    '颐和路宠物诊所',
    '中兽医',
    19,
    '中兽医 营养学',
    '温和调理，也会老实告诉你什么时候该去拍片。',
  ],
  [
    '段青岚',
    'woman-health-worker-light dog-face',
    '南滨路宠物医院',
    '主治医师',
    8,
    '普通全科 消化内科',
    '火锅底料、啃剩的骨头，山城的误食总少不了这两样。刚吃下去的别等回复，带上剩下的直接来医院。',
  ],
  [
    '沈砚',
    'man-health-worker-light cat-face',
    '狮山宠物医院',
    '内科主治',
    11,
    '肾脏内科 猫科 体检',
    '猫咪喝水变多、尿团变大，早查三个月，就能多过好几年舒服日子。',
  ],
  [
    '白鹿原',
    'man-health-worker-light golden~dog',
    '大雁塔动物医院',
    '骨科主治',
    12,
    '骨科 中兽医',
    '大狗上楼慢了，不一定只是老了。发一段走路的视频，我来看看。',
  ],
  [
    '易小棠',
    'woman-health-worker-light rabbit-face',
    '岳麓山下宠物诊所',
    '异宠医师',
    7,
    '异宠 疫苗驱虫',
    '兔子半天不吃不拉就是急事，别等回复，马上去最近的医院。',
  ],
  [
    '郭晓棠',
    'woman-health-worker-light poodle',
    '水上公园宠物医院',
    '皮肤科主治',
    9,
    '皮肤科 普通全科',
    '耳朵红、脚趾缝痒，多半连着吃和住。我们一样一样排查。',
  ],
  [
    '关雪松',
    'man-health-worker-light dog',
    '松花江宠物医院',
    '外科医师',
    13,
    '软组织外科 绝育 普通全科',
    '冬天的冻伤、融雪剂烫脚，哈尔滨的狗都懂。别用热水烫，当天来看。',
  ],
  [
    '楚天阔',
    'man-health-worker-light hamster',
    '东湖宠物医院',
    '主治医师',
    10,
    '普通全科 异宠 牙科',
    '仓鼠、龙猫的牙会一直长。不吃东西别等，马上来医院，先看牙。',
  ],
  [
    '吴漾',
    'woman-health-worker-light cat',
    '蠡湖宠物医院',
    '主治医师',
    6,
    '猫科 行为学 普通全科',
    '怕生的猫，我会先蹲下来等十分钟。',
  ],
  [
    '于海阔',
    'man-health-worker-light poodle',
    '浮山湾宠物医院',
    '皮肤科医师',
    9,
    '皮肤科 眼科',
    '下海以后，先用清水冲干净，再擦干耳朵。红了肿了，当天来看。',
  ],
]

/**
 * A doctor's profile as other modules get it, with the packed strings of a sketch already taken
 * apart and the addresses of the pictures filled in.
 */
export interface DoctorSketch {
  /**
   * The id of the person who is this doctor: 1005 for the first sketch, otherwise the same number
   * that doctorPeople gives to the person made from that sketch.
   */
  person: number
  name: string
  /** For lists, and large for his own page. */
  picture: string
  /**
   * Shows the doctor's emoji with a stethoscope and no patient, in 4x3, where the picture for
   * lists is 3x4.
   */
  portrait: string
  hospital: string
  title: string
  years: number
  /**
   * Names of skills, spelled as in doctorSkills and troubles; one spelled otherwise would find no
   * complaints there.
   */
  skills: string[]
  intro: string
}

/** The doctor whom the demo signs in; the others belong to the house, like the help desk. */
export const demoDoctorId = 1005
/**
 * Place 0 is the demo's own doctor with 1005, and the others count up from 301: the third sketch,
 * at place 2, gets 302. Since ids hang on positions, add new sketches at the end. One put in
 * between would move all later ids, and the consultations name 302 and 310 as plain numbers and
 * would then belong to other doctors.
 */
const idAt = (place: number) => (place ? 300 + place : demoDoctorId)

/**
 * Takes the doctor's emoji, the part before the blank: "man-health-worker-light golden~dog" gives
 * "man-health-worker-light".
 */
const faceOf = (looks: string) => looks.split(' ')[0]

/**
 * Made once, when the module loads, so idAt and faceOf have to be declared above it. The place
 * goes into the file names as well as the id, so moving a sketch also asks for other picture
 * files. For the first sketch the picture is health-worker-light_dog-face-0-3x4.png and the
 * portrait health-worker-light_stethoscope-0-4x3.png. Replacing only the first blank with _ is
 * enough, as looks has just one.
 */
export const doctorSketches = sketches.map(
  ([name, looks, hospital, title, years, skills, intro], place): DoctorSketch => ({
    person: idAt(place),
    name,
    picture: `/content/pictures/${looks.replace(' ', '_')}-${place}-3x4.png`,
    portrait: `/content/pictures/${faceOf(looks)}_stethoscope-${place}-4x3.png`,
    hospital,
    title,
    years,
    skills: skills.split(' '),
    intro,
  }),
)

/**
 * Leaves out the first sketch, because that doctor is already a person of the community and would
 * otherwise be there twice under 1005. Cutting it off moves every index down by one, and place + 1
 * undoes this: the second sketch arrives with place 0 and gets id 301 and a head ending in -1.png,
 * in step with doctorSketches. Without it, that doctor would get the id 1005. The persons are
 * created anew at each call, unlike the profiles, which are one shared list.
 */
export const doctorPeople = (): Person[] =>
  sketches.slice(1).map(([name, looks, hospital, title], place) =>
    createPerson({
      id: idAt(place + 1),
      name,
      intro: `${hospital} · ${title}`,
      head: `/content/heads/${faceOf(looks)}-${place + 1}.png`,
    }),
  )
