import BooksIcon from '~icons/emoji-3d/books'
import CameraIcon from '~icons/emoji-3d/camera-with-flash'
import DraftIcon from '~icons/emoji-3d/card-file-box'
import MemoIcon from '~icons/emoji-3d/memo'
import SeedlingIcon from '~icons/emoji-3d/seedling'
import StarIcon from '~icons/emoji-3d/star'
import TentIcon from '~icons/emoji-3d/tent'

/** What each editor tells its first visitor. */
export const tours = {
  parkPost: {
    flag: 'post3Boot',
    steps: [{ icon: TentIcon, title: '发到你的园区', text: '图文混排写一写，选好园区，同好们第一时间就能看到' }],
  },
  seeding: {
    flag: 'post2Boot',
    steps: [
      { icon: SeedlingIcon, title: '种草要说清理由', text: '适口性、性价比、用料……写满200字，更有说服力' },
      { icon: StarIcon, title: '选好分类', text: '大家按分类逛种草，等级够了还可以申请精品推荐' },
    ],
  },
  atlas: {
    flag: 'post1Boot',
    steps: [
      { icon: BooksIcon, title: '一起编宠物图鉴', text: '一个品种一篇，分三步写完，审核后收进图鉴' },
      { icon: CameraIcon, title: '先放上照片', text: '展示图是品种的证件照，封面出现在列表里' },
      { icon: MemoIcon, title: '再写四个部分', text: '简介、历史、性格形态和特点，每部分50到2000字' },
      { icon: DraftIcon, title: '写不完也没关系', text: '点“存草稿”，下次从草稿箱接着写' },
    ],
  },
} as const
