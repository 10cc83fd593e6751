import type { Component } from 'vue'
import FeedingIcon from '~icons/fluent-emoji-flat/bowl-with-spoon'
import HairIcon from '~icons/fluent-emoji-flat/broom'
import BirthIcon from '~icons/fluent-emoji-flat/hatching-chick'
import FleaIcon from '~icons/fluent-emoji-flat/lady-beetle'
import GermIcon from '~icons/fluent-emoji-flat/microbe'
import SpongeIcon from '~icons/fluent-emoji-flat/sponge'
import TeethIcon from '~icons/fluent-emoji-flat/toothbrush'

interface HomeService {
  /** The goods that it is sold as. */
  id: number
  name: string
  icon: Component
}

/** What somebody comes to the person's home for: care for the pet, and cleaning. */
export const petCare: HomeService[] = [
  { id: 1111113, name: '宠物洁齿', icon: TeethIcon },
  { id: 1111115, name: '宠物陪产', icon: BirthIcon },
  { id: 1111114, name: '宠物喂养', icon: FeedingIcon },
]
export const cleaning: HomeService[] = [
  { id: 1111117, name: '日常除菌', icon: SpongeIcon },
  { id: 1111118, name: '除毛除螨', icon: HairIcon },
  { id: 1111119, name: '跳蚤清除', icon: FleaIcon },
  { id: 1111120, name: '病菌清除', icon: GermIcon },
]
