import type { Component } from 'vue'
import FeedingIcon from '~icons/emoji-3d/bowl-with-spoon'
import HairIcon from '~icons/emoji-3d/broom'
import BirthIcon from '~icons/emoji-3d/baby-bottle'
import FleaIcon from '~icons/emoji-3d/lady-beetle'
import GermIcon from '~icons/emoji-3d/microbe'
import SpongeIcon from '~icons/emoji-3d/sponge'
import TeethIcon from '~icons/emoji-3d/toothbrush'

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
