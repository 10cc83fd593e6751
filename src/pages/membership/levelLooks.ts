import type { Component } from 'vue'
import CatIcon from '~icons/fluent-emoji-flat/cat-face'
import CrownIcon from '~icons/fluent-emoji-flat/crown'
import DogIcon from '~icons/fluent-emoji-flat/dog-face'
import FoxIcon from '~icons/fluent-emoji-flat/fox'
import ChickIcon from '~icons/fluent-emoji-flat/hatching-chick'
import LionIcon from '~icons/fluent-emoji-flat/lion'

/** The card of each level in their order. */
export const levelLooks: { icon: Component; ground: string }[] = [
  { icon: ChickIcon, ground: 'from-[#fff0bf] to-[#ffd6a8]' },
  { icon: CatIcon, ground: 'from-[#ffe3d6] to-[#ffc9d6]' },
  { icon: DogIcon, ground: 'from-[#d8f3e3] to-[#b9dcff]' },
  { icon: FoxIcon, ground: 'from-[#ffe0c2] to-[#ffb79b]' },
  { icon: LionIcon, ground: 'from-[#e6e2ff] to-[#b9c4ff]' },
  { icon: CrownIcon, ground: 'from-[#fbe9c0] to-[#e2bd74]' },
]
