/*
 * Pairs groups of animals and plants with an icon component and a background class. The two lists
 * count differently: `atlasClasses` follows the order of `petClasses` from 0, while
 * `researchDirections` has names of its own and is numbered from 1, so direction 1 stands at index
 * 0. Grounds repeat within a list, as `bg-water` for both 鸟类 and 鱼类, so they can't tell one
 * subject from another.
 */
import type { Component } from 'vue'
import BirdIcon from '~icons/emoji-3d/bird'
import CatIcon from '~icons/emoji-3d/cat-face'
import DogIcon from '~icons/emoji-3d/dog-face'
import FishIcon from '~icons/emoji-3d/fish'
import FrogIcon from '~icons/emoji-3d/frog'
import HamsterIcon from '~icons/emoji-3d/hamster'
import JellyfishIcon from '~icons/emoji-3d/jellyfish'
import BeetleIcon from '~icons/emoji-3d/lady-beetle'
import LizardIcon from '~icons/emoji-3d/lizard'
import ParrotIcon from '~icons/emoji-3d/parrot'
import PlantIcon from '~icons/emoji-3d/potted-plant'
import RabbitIcon from '~icons/emoji-3d/rabbit-face'
import TropicalFishIcon from '~icons/emoji-3d/tropical-fish'
import TurtleIcon from '~icons/emoji-3d/turtle'
import { petClasses } from '@/rules/categories'

/** What people look up, as its doors and its own page show it. */
export interface Subject {
  name: string
  icon: Component
  /** The class that colours what is behind it. */
  ground: string
}

/**
 * Looked up by name, so the order here changes nothing: `atlasClasses` takes its order from
 * `petClasses`. A class renamed there needs the same key here, or the spread gets undefined and
 * adds neither icon nor ground.
 */
const classLooks: Record<(typeof petClasses)[number]['name'], Omit<Subject, 'name'>> = {
  犬类: { icon: DogIcon, ground: 'bg-honey' },
  猫类: { icon: CatIcon, ground: 'bg-peach' },
  鸟类: { icon: BirdIcon, ground: 'bg-water' },
  其他哺乳类: { icon: RabbitIcon, ground: 'bg-rose' },
  爬行类: { icon: LizardIcon, ground: 'bg-meadow' },
  两栖类: { icon: FrogIcon, ground: 'bg-mint' },
  鱼类: { icon: FishIcon, ground: 'bg-water' },
  节肢类: { icon: BeetleIcon, ground: 'bg-rose' },
  植物类: { icon: PlantIcon, ground: 'bg-mint' },
  其他: { icon: JellyfishIcon, ground: 'bg-iris' },
}

/** The classes of the atlas, by their place from 0. */
export const atlasClasses = petClasses.map((each) => ({ ...each, ...classLooks[each.name] }))

/** The directions of research, numbered from 1. */
export const researchDirections: Subject[] = [
  { name: '汪星人', icon: DogIcon, ground: 'bg-honey' },
  { name: '喵星人', icon: CatIcon, ground: 'bg-peach' },
  { name: '小宠儿', icon: HamsterIcon, ground: 'bg-rose' },
  { name: '爬行宠', icon: TurtleIcon, ground: 'bg-mint' },
  { name: '笼中鸟', icon: ParrotIcon, ground: 'bg-meadow' },
  { name: '水生物', icon: TropicalFishIcon, ground: 'bg-water' },
  { name: '植物界', icon: PlantIcon, ground: 'bg-iris' },
]
