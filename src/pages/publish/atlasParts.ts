/**
 * Holds the name of one text of an atlas entry and the hint for its writer; the list below sets
 * their order, from introduction to traits.
 */
export interface TextPart {
  name: string
  placeholder: string
}

/** The four texts of an atlas entry's first step. */
export const atlasParts: TextPart[] = [
  { name: '简介', placeholder: '请对该品种做出简单的介绍，如英文名、别名、品种体型毛色、特性等' },
  { name: '历史起源', placeholder: '请对该品种的历史起源做一个简单的描述，如最初起源于英国，用作于捕猎等等。' },
  {
    name: '性格形态',
    placeholder:
      '分别就该品种的性格和形态做一个简单的阐述，如性格：温顺、好奇心重等；形态：脚步轻快，动作优美，有着很厚的被毛，耳朵直立等。',
  },
  {
    name: '特点',
    placeholder: '对该品种的特点做具体的阐述，如精力旺盛：每天需花费大量时间进行运动和陪伴玩耍等等。',
  },
]
