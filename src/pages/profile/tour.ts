import DogIcon from '~icons/emoji-3d/dog-face'
import HeadIcon from '~icons/emoji-3d/framed-picture'
import PostsIcon from '~icons/emoji-3d/open-book'
import OrdersIcon from '~icons/emoji-3d/package'
import PurseIcon from '~icons/emoji-3d/purse'
import NotesIcon from '~icons/emoji-3d/spiral-notepad'

/** What the Mine tab explains at the first visit; the last two steps stand on its shop side. */
export const mineTour = [
  { icon: HeadIcon, title: '你的主页', text: '点头像换装扮，点简介写一句话，让更多人认识你' },
  { icon: DogIcon, title: '宠物档案', text: '添加毛孩子，记录疫苗、驱虫和体重，到期会提醒' },
  { icon: PostsIcon, title: '你的内容', text: '发过的Show、帖子和求助都在这里，还能设为私密' },
  { icon: NotesIcon, title: '养宠账本', text: '左上角记下每笔开销，一年花了多少一目了然' },
  { icon: PurseIcon, title: '会员与钱包', text: '切到“商店”，罐头、优惠券和会员权益都在这里' },
  { icon: OrdersIcon, title: '订单与服务', text: '付款、收货、评价和售后，从这里一步到达' },
]
