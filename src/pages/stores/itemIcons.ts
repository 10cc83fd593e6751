/*
 * Chooses the icon for a service by words in its name. The name is tested against an ordered list
 * of patterns, the first match decides, and a name that matches none gets the paw prints.
 */
import type { Component } from 'vue'
import TravelIcon from '~icons/emoji-3d/airplane'
import FeedingIcon from '~icons/emoji-3d/bowl-with-spoon'
import PhotoIcon from '~icons/emoji-3d/camera-with-flash'
import BoardingIcon from '~icons/emoji-3d/house-with-garden'
import OtherIcon from '~icons/emoji-3d/paw-prints'
import ShapingIcon from '~icons/emoji-3d/scissors'
import TrainingIcon from '~icons/emoji-3d/service-dog'
import WashIcon from '~icons/emoji-3d/soap'
import CleaningIcon from '~icons/emoji-3d/sponge'
import HealthIcon from '~icons/emoji-3d/stethoscope'
import TeethIcon from '~icons/emoji-3d/toothbrush'

/**
 * Order counts when a name fits two rows: 洗牙 holds both 牙 and 洗, and gets the toothbrush because
 * that row stands before the soap.
 */
const icons: [words: RegExp, icon: Component][] = [
  [/牙/, TeethIcon],
  [/洗|浴/, WashIcon],
  [/修剪|造型|美容/, ShapingIcon],
  [/喂/, FeedingIcon],
  [/寄养|日托|独立|房/, BoardingIcon],
  [/体检|疫苗|绝育|诊|护理/, HealthIcon],
  [/训|课|行为|社会化/, TrainingIcon],
  [/托运|专车|空运|接送/, TravelIcon],
  [/拍|照/, PhotoIcon],
  [/菌|清洁/, CleaningIcon],
]

/** What a store offers comes without a picture: its name tells what to draw. */
export const itemIcon = (name: string) => icons.find(([words]) => words.test(name))?.[1] ?? OtherIcon
