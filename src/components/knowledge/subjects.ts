import type { Component } from 'vue'
import BirdIcon from '~icons/fluent-emoji-flat/bird'
import CatIcon from '~icons/fluent-emoji-flat/cat-face'
import DogIcon from '~icons/fluent-emoji-flat/dog-face'
import FishIcon from '~icons/fluent-emoji-flat/fish'
import FrogIcon from '~icons/fluent-emoji-flat/frog'
import HamsterIcon from '~icons/fluent-emoji-flat/hamster'
import JellyfishIcon from '~icons/fluent-emoji-flat/jellyfish'
import BeetleIcon from '~icons/fluent-emoji-flat/lady-beetle'
import LizardIcon from '~icons/fluent-emoji-flat/lizard'
import ParrotIcon from '~icons/fluent-emoji-flat/parrot'
import PlantIcon from '~icons/fluent-emoji-flat/potted-plant'
import RabbitIcon from '~icons/fluent-emoji-flat/rabbit-face'
import TropicalFishIcon from '~icons/fluent-emoji-flat/tropical-fish'
import TurtleIcon from '~icons/fluent-emoji-flat/turtle'
import { petClasses } from '@/rules/categories'

/** What people look up, as its doors and its own page show it. */
export interface Subject {
  name: string
  icon: Component
  /** The two colours behind it, for `bg-linear-150`. */
  ground: string
}

const classLooks: Omit<Subject, 'name'>[] = [
  { icon: DogIcon, ground: 'from-[#fff0bf] to-[#ffd9c2]' },
  { icon: CatIcon, ground: 'from-[#ffe3e0] to-[#ffe9a9]' },
  { icon: BirdIcon, ground: 'from-[#d3ecfb] to-[#e4ddfb]' },
  { icon: RabbitIcon, ground: 'from-[#ffe3ec] to-[#ffefc9]' },
  { icon: LizardIcon, ground: 'from-[#d9f2c9] to-[#fff0bf]' },
  { icon: FrogIcon, ground: 'from-[#dff3e6] to-[#c4e0ff]' },
  { icon: FishIcon, ground: 'from-[#d3f0f5] to-[#c9dcff]' },
  { icon: BeetleIcon, ground: 'from-[#ffe0d6] to-[#f8dbe8]' },
  { icon: PlantIcon, ground: 'from-[#dcf3dd] to-[#d3f0f5]' },
  { icon: JellyfishIcon, ground: 'from-[#e6e2ff] to-[#c9dcff]' },
]

/** The classes of the atlas, by their place from 0. */
export const atlasClasses: Subject[] = classLooks.map((look, index) => ({ name: petClasses[index].name, ...look }))

/** The directions of research, numbered from 1. */
export const directions: Subject[] = [
  { name: '汪星人', icon: DogIcon, ground: 'from-[#fff0bf] to-[#ffd9c2]' },
  { name: '喵星人', icon: CatIcon, ground: 'from-[#ffe3e0] to-[#ffe9a9]' },
  { name: '小宠儿', icon: HamsterIcon, ground: 'from-[#ffe3ec] to-[#ffefc9]' },
  { name: '爬行宠', icon: TurtleIcon, ground: 'from-[#dff3e6] to-[#c4e0ff]' },
  { name: '笼中鸟', icon: ParrotIcon, ground: 'from-[#d9f2c9] to-[#fff0bf]' },
  { name: '水生物', icon: TropicalFishIcon, ground: 'from-[#d3f0f5] to-[#e4ddfb]' },
  { name: '植物界', icon: PlantIcon, ground: 'from-[#e6e2ff] to-[#c9dcff]' },
]
