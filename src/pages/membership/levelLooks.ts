import type { Component } from 'vue'
import CatIcon from '~icons/emoji-3d/cat-face'
import CrownIcon from '~icons/emoji-3d/crown'
import DogIcon from '~icons/emoji-3d/dog-face'
import FoxIcon from '~icons/emoji-3d/fox'
import ChickIcon from '~icons/emoji-3d/hatching-chick'
import LionIcon from '~icons/emoji-3d/lion'
import type { LevelName } from '@/rules/levels'

/** The card of each level. */
export const levelLooks: Record<LevelName, { icon: Component; ground: string }> = {
  饲养员: { icon: ChickIcon, ground: 'bg-honey' },
  初级驯兽师: { icon: CatIcon, ground: 'bg-rose' },
  中级驯兽师: { icon: DogIcon, ground: 'bg-mint' },
  高级驯兽师: { icon: FoxIcon, ground: 'bg-peach' },
  园长: { icon: LionIcon, ground: 'bg-iris' },
  首席园长: { icon: CrownIcon, ground: 'bg-gilded' },
}
