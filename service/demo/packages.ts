/*
 * Turns the sketches of health packages into goods, one for each pairing of a store in category 3
 * with a sketch that it sells. Ids, picture numbers and sales figures are derived from the store's
 * id and the sketch's place in the list, so the same stores give the same goods again. A package
 * has a price of its own, while the prices of its items are summed to show what they cost singly.
 */
import { toCents } from '@/rules/money'
import { noOffer } from '@/rules/prices'
import type { Goods } from '../subjects/goods.ts'
import { packageOpinions } from './opinions.ts'
import { type DemoStore, demoStores, suits } from './stores.ts'

/**
 * The contents map a group to its items and their prices. Their written order matters, since the
 * positions become part of the variant and unit ids.
 */
type Sketch = [
  name: string,
  text: string,
  /** Emoji for its pictures. */
  scenes: string[],
  price: number,
  /** 1 dogs, 2 cats, 3 both. */
  animals: number,
  contents: Record<string, Record<string, number>>,
]

/**
 * The place in this list goes into the ids, so inserting a sketch in the middle renumbers those
 * after it. Ten is the limit: place 10 of store 1 would give 50020, which is place 0 of store 2.
 */
const sketches: Sketch[] = [
  [
    '成犬年度体检套餐',
    '一年一次，心里有底',
    ['stethoscope_dog-face', 'test-tube_dog-face', 'bone_dog-face'],
    399,
    1,
    {
      基础检查: { 体格检查与听诊: 60, 血常规: 90, 粪便检查: 49 },
      深度检查: { 生化八项: 220, 胸腹部X光两张: 180 },
    },
  ],
  [
    '猫三联疫苗套餐',
    '接种前先体检，更安心',
    ['syringe_cat-face', 'stethoscope_cat-face'],
    218,
    2,
    { 疫苗接种: { 猫三联一针: 118, 接种前体检: 60 }, 驱虫: { 体内外驱虫一次: 120 } },
  ],
  [
    '口腔检查与洁牙',
    '口气清新，亲亲不怕',
    ['toothbrush_dog-face', 'tooth_sparkles', 'toothbrush_cat-face'],
    580,
    3,
    { 术前评估: { 口腔检查: 80, 麻醉前血检: 260 }, 洁牙: { 超声波洁牙与抛光: 540 } },
  ],
  [
    '新宠到家体检套餐',
    '带它回家的第一周就来',
    ['house_paw-prints', 'stethoscope_dog-face', 'stethoscope_cat-face'],
    128,
    3,
    { 到家检查: { 体格检查: 60, 传染病快筛: 120, 粪便检查: 49 }, 养护指导: { 喂养与疫苗计划: 30 } },
  ],
  [
    '老年犬关节评估',
    '走得慢，也要走得稳',
    ['golden~dog_bone', 'bone_stethoscope'],
    328,
    1,
    { 检查: { 步态与关节触诊: 120, 髋膝关节X光: 280 }, 方案: { 居家康复计划: 80 } },
  ],
  [
    '猫咪肾脏早筛',
    '喝水变多，就该查一查',
    ['droplet_cat-face', 'test-tube_cat-face'],
    298,
    2,
    { 检验: { 肾功能四项: 180, 尿常规与比重: 90 }, 影像: { 肾脏B超: 160 } },
  ],
  [
    '绝育无忧套餐',
    '术前评估到拆线，一次安排好',
    ['red-heart_paw-prints', 'syringe_dog-face', 'syringe_cat-face'],
    880,
    3,
    { 术前: { 麻醉前血检: 260, 心脏听诊: 60 }, 手术: { 微创绝育: 680 }, 术后: { 止痛与伊丽莎白圈: 90, 复查拆线: 50 } },
  ],
]

/** Everybody has the first ones, and some others besides; those who only see cats have nothing for dogs. */
const sells = ({ id, animal }: DemoStore, place: number, animals: number) =>
  animal === '猫' ? animals !== 1 : place < 3 || (id + place) % 3 === 0

/** What the animal hospitals sell. */
export const demoPackages = (): Goods[] =>
  demoStores()
    .filter(({ categories }) => categories.includes(3))
    .flatMap((store) =>
      sketches.flatMap(([name, text, scenes, price, animals, contents], place) => {
        // The empty array makes flatMap drop the pair, yet place still counts it. Store 1, if it
        // isn't one for cats, gets places 0, 1, 2 and 5, as (1 + 5) % 3 is 0.
        if (!sells(store, place, animals)) return []
        const id = packageId(store.id, place)
        // Scenes are filtered before they are numbered: three kept at place 3 end in 3, 4 and 5.
        const pictures = scenes
          .filter((scene) => suits(store)(scene))
          .map((scene, shot) => `/content/pictures/${scene}-${place + shot}-1x1.png`)
        const [cover = ''] = pictures
        const groups = Object.entries(contents)
        // The first sketch comes to 60 + 90 + 49 + 220 + 180 = 599, against its price of 399.
        const worth = groups.flatMap(([, items]) => Object.values(items)).reduce((sum, each) => sum + each, 0)
        // Sketches for dogs alone are already gone from a cat store, so whatever remains there is
        // marked 2, even if it suits both. The sales figure stays between 12 and 171.
        return {
          id,
          shelf: 'package',
          name,
          text,
          kind: 0,
          brand: '',
          animals: store.animal === '猫' ? 2 : animals,
          sold: 12 + ((store.id * 7 + place * 31) % 160),
          isNew: false,
          pictures: [cover],
          variants: groups.map(([group, items], at) => ({
            id: id * 10 + at,
            name: group,
            pictures: at ? [] : pictures,
            facts: {},
            units: Object.entries(items).map(([spec, value], item) => ({
              id: id * 1000 + at * 100 + item,
              spec,
              picture: cover,
              price: toCents(value),
              stamps: 0,
              oldPrice: 0,
              stock: 9999,
            })),
          })),
          offer: noOffer,
          store: store.id,
          opinions: packageOpinions,
          whole: { price: toCents(price), worth: toCents(worth) },
        }
      }),
    )

/** Far from every other kind of goods. */
export const packageId = (store: number, place: number) => 50_000 + store * 10 + place
