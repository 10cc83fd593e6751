import type { Component } from 'vue'
import WashIcon from '~icons/fluent-emoji-flat/bathtub'
import TravelIcon from '~icons/fluent-emoji-flat/airplane'
import PhotoIcon from '~icons/fluent-emoji-flat/camera-with-flash'
import CuddleIcon from '~icons/fluent-emoji-flat/cat-face'
import HospitalIcon from '~icons/fluent-emoji-flat/hospital'
import BoardingIcon from '~icons/fluent-emoji-flat/house-with-garden'
import AllIcon from '~icons/fluent-emoji-flat/paw-prints'
import TrainingIcon from '~icons/fluent-emoji-flat/service-dog'
import SalesIcon from '~icons/fluent-emoji-flat/shopping-bags'
import OtherIcon from '~icons/fluent-emoji-flat/toolbox'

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
