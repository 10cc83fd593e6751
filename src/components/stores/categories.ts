/*
 * Pairs each kind of store with the name and the icon it is shown with. A category carries no code
 * of its own: its index in the list is the code, so entry 0 stands for all kinds and code 3 picks
 * the hospitals. Moving an entry, or putting one in between, changes the meaning of codes.
 */
import type { Component } from 'vue'
import TravelIcon from '~icons/emoji-3d/airplane'
import WashIcon from '~icons/emoji-3d/bathtub'
import PhotoIcon from '~icons/emoji-3d/camera-with-flash'
import CuddleIcon from '~icons/emoji-3d/cat-face'
import HospitalIcon from '~icons/emoji-3d/hospital'
import BoardingIcon from '~icons/emoji-3d/house-with-garden'
import AllIcon from '~icons/emoji-3d/paw-prints'
import TrainingIcon from '~icons/emoji-3d/service-dog'
import SalesIcon from '~icons/emoji-3d/shopping-bags'
import OtherIcon from '~icons/emoji-3d/toolbox'

export interface Category {
  name: string
  icon: Component
}

/** What stores do, by category code. */
export const categories: Category[] = [
  { name: '全部分类', icon: AllIcon },
  { name: '宠物洗护', icon: WashIcon },
  { name: '宠物寄养', icon: BoardingIcon },
  { name: '宠物医院', icon: HospitalIcon },
  { name: '宠物训导', icon: TrainingIcon },
  { name: '宠物托运', icon: TravelIcon },
  { name: '宠物摄影', icon: PhotoIcon },
  { name: '宠物贩售', icon: SalesIcon },
  { name: '撸宠圣地', icon: CuddleIcon },
  { name: '其他服务', icon: OtherIcon },
]
