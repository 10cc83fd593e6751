/*
 * Supplies the names and icons of two sets of entries: the classes of the atlas, whose names come
 * from the shared petClasses, and the directions of research, which are written out here with a
 * background each. The position in either list carries meaning, as the numbers are counted from
 * it.
 */
import type { Component } from 'vue'
import CagedIcon from '~icons/fluent-emoji-flat/bird'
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
import CoralIcon from '~icons/fluent-emoji-flat/tropical-fish'
import TurtleIcon from '~icons/fluent-emoji-flat/turtle'
import { petClasses } from '@/common/categories'

/**
 * What both lists have in common; directions add their ground to it.
 */
interface Door {
  name: string
  icon: Component
}

/**
 * Matched to petClasses by index, so the order has to follow that list. A class inserted there
 * without an icon here shifts the icons of those after it, and an eleventh class would get
 * undefined.
 */
const classIcons = [
  DogIcon,
  CatIcon,
  CagedIcon,
  RabbitIcon,
  LizardIcon,
  FrogIcon,
  FishIcon,
  BeetleIcon,
  PlantIcon,
  JellyfishIcon,
]

/** The classes of the atlas, by their number less 1. */
export const atlasClasses: Door[] = petClasses.map(({ name }, index) => ({ name, icon: classIcons[index] }))

/** The directions of research, numbered from 1. */
export const directions: (Door & { ground: string })[] = [
  { name: '汪星人', icon: DogIcon, ground: 'from-[#fff0bf] to-[#ffd9c2]' },
  { name: '喵星人', icon: CatIcon, ground: 'from-[#ffe3e0] to-[#ffe9a9]' },
  { name: '小宠儿', icon: HamsterIcon, ground: 'from-[#ffe3ec] to-[#ffefc9]' },
  { name: '爬行宠', icon: TurtleIcon, ground: 'from-[#dff3e6] to-[#c4e0ff]' },
  { name: '笼中鸟', icon: ParrotIcon, ground: 'from-[#d9f2c9] to-[#fff0bf]' },
  { name: '水生物', icon: CoralIcon, ground: 'from-[#d3f0f5] to-[#e4ddfb]' },
  { name: '植物界', icon: PlantIcon, ground: 'from-[#e6e2ff] to-[#c9dcff]' },
]
