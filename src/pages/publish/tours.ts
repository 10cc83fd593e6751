import BooksIcon from '~icons/fluent-emoji-flat/books'
import CameraIcon from '~icons/fluent-emoji-flat/camera-with-flash'
import DraftIcon from '~icons/fluent-emoji-flat/card-file-box'
import MemoIcon from '~icons/fluent-emoji-flat/memo'
import SeedlingIcon from '~icons/fluent-emoji-flat/seedling'
import StarIcon from '~icons/fluent-emoji-flat/star'
import TentIcon from '~icons/fluent-emoji-flat/tent'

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
