import ShowIcon from '~icons/emoji-3d/camera-with-flash'
import SearchIcon from '~icons/emoji-3d/magnifying-glass-tilted-left'
import ResearchIcon from '~icons/emoji-3d/microscope'
import NewsIcon from '~icons/emoji-3d/newspaper'
import PublishIcon from '~icons/emoji-3d/paw-prints'
import HelpIcon from '~icons/emoji-3d/ring-buoy'
import SeedingIcon from '~icons/emoji-3d/seedling'

/** What the salon tells its first visitor. */
export const salonTour = [
  { icon: ShowIcon, title: '欢迎来到园区', text: '这里是大家晒毛孩子的地方，喜欢就撒把狗粮' },
  { icon: NewsIcon, title: '宠界动态', text: '左右滑动换栏目，看看最近发生了什么' },
  { icon: SeedingIcon, title: '种个草啦', text: '用过的人才知道好不好，按分类找最快' },
  { icon: ResearchIcon, title: '宠物研究所', text: '图鉴、小课堂和宠物节日，越看越懂它' },
  { icon: HelpIcon, title: '求个助', text: '遇到难题就问一问，还可以悬赏罐头' },
  { icon: SearchIcon, title: '什么都能搜', text: '帖子、资讯、问题和用户，都在顶部搜索里' },
  { icon: PublishIcon, title: '轮到你了', text: '点底部的黄色爪印，发布你的第一条内容' },
]
