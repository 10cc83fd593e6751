import type { WireGrainExchange, WireGrainGoods } from '@/api/grain'

const picture = (name: string) => `/content/pictures/${name}-1x1.png`

/** What pet grain is exchanged for; animals: 1 dogs, 2 cats, 3 both. */
export const grainGoods: WireGrainGoods[] = (
  [
    ['冻干鸡肉粒 60g', 'pouch~松果~paw-prints_poultry-leg-2', 60, 3, 1286],
    ['三文鱼猫条 12 支', 'pouch~咪语~cat-face_fish-3', 45, 2, 2304],
    ['耐咬磨牙棒 8 支', 'bone_dog-face-1', 38, 1, 967],
    ['羊奶冻干 100g', 'pouch~团团~paw-prints_glass-of-milk-5', 88, 3, 542],
    ['薄荷毛毡球', 'green-circle_cat-5', 29.5, 2, 1811],
    ['折叠外出水杯', 'azure~cup-with-straw_dog-6', 120, 1, 403],
    ['毛绒胡萝卜', 'carrot_dog-face-4', 36, 3, 758],
    ['除毛粘滚', 'roll-of-paper_white~cat-0', 52, 3, 1129],
  ] as const
).map(([name, scene, price, catOrDog, saleNum]) => ({ name, picture: picture(scene), price, catOrDog, saleNum }))

/** The exchanges of a demo person: the goods' place, the order's state, and how many days ago. */
export const grainExchanges: [place: number, state: WireGrainExchange['state'], daysAgo: number][] = [
  [0, 2, 17],
  [4, 4, 52],
  [2, 4, 76],
]
