import BookingIcon from '~icons/emoji-3d/calendar'
import HomeIcon from '~icons/emoji-3d/house-with-garden'
import CityIcon from '~icons/emoji-3d/world-map'

/** What the service tab tells its first visitor. */
export const serviceTour = [
  { icon: CityIcon, title: '找附近的门店', text: '左上角切换城市，再按分类、距离和标签筛选' },
  { icon: BookingIcon, title: '提前预约，不用排队', text: '在店铺页选一个服务，挑好日子和时间' },
  { icon: HomeIcon, title: '也可以请人上门', text: '洁齿、喂养、除菌，毛孩子在家就能享受' },
]
