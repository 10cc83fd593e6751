/*
 * Holds the fixed half of the task list, the wording, icon and way of each task, and decides what
 * a row offers once the service's half is known. The rows carry no progress: stateOf takes a row's
 * counting rules together with its group and the Task that the service told, if it has told one. A
 * row's way is either a function that navigates or the name of a step that the page has to carry
 * out itself.
 */
import type { Component } from 'vue'
import ReminderIcon from '~icons/emoji-3d/alarm-clock'
import LikeIcon from '~icons/emoji-3d/bone'
import AtlasIcon from '~icons/emoji-3d/books'
import ShowIcon from '~icons/emoji-3d/camera-with-flash'
import ReviewIcon from '~icons/emoji-3d/clapping-hands'
import StoreIcon from '~icons/emoji-3d/convenience-store'
import RateIcon from '~icons/emoji-3d/glowing-star'
import ProfileIcon from '~icons/emoji-3d/identification-card'
import AdviceIcon from '~icons/emoji-3d/megaphone'
import PetIcon from '~icons/emoji-3d/paw-prints'
import HelpIcon from '~icons/emoji-3d/ring-buoy'
import SeedingIcon from '~icons/emoji-3d/seedling'
import ShopReviewIcon from '~icons/emoji-3d/shopping-bags'
import CommentIcon from '~icons/emoji-3d/writing-hand'
import type { Task, TaskGroup } from '@/api/tasks'
import { pages } from '@/components/pages'
import { openSalon } from '@/components/salonColumns'
import { open, switchTab } from '@/platform/navigation'

/** What the page itself does for a task; every other one leads to another page. */
export type OwnStep = 'publish' | 'rate'

export interface TaskRow {
  /**
   * Not unique: two rows of otherTask share other_evaluation, so a key alone can't tell rows
   * apart.
   */
  key: string
  title: string
  text: string
  icon: Component
  /**
   * A string has to be handled by the page, a function is simply called; typeof tells them apart.
   */
  go: OwnStep | (() => void)
  /** It has to be done several times. The title counts them, up to the number of the service or up to this one. */
  counts?: 'needed' | number
  /** Those that nobody can do twice show no way there any more. */
  once?: boolean
}

const salon = () => switchTab(pages.salonTab)

/**
 * The Record type demands a list for each TaskGroup, so a new group doesn't compile until it has
 * its rows here.
 */
export const taskRows: Record<TaskGroup, TaskRow[]> = {
  dailyTask: [
    {
      key: 'daily_share',
      title: '发布一条Show',
      text: '发一条毛孩子的日常，让大家看看',
      icon: ShowIcon,
      go: 'publish',
    },
    {
      key: 'daily_send_dog_food',
      title: '去撒狗粮',
      text: '在园区或个人Show里点赞5次',
      icon: LikeIcon,
      go: salon,
      counts: 'needed',
    },
    {
      key: 'daily_comments',
      title: '去评论',
      text: '在园区或个人Show里发表评论',
      icon: CommentIcon,
      go: () => openSalon('show'),
      counts: 3,
    },
    {
      key: 'daily_send_grass',
      title: '发布一篇种草',
      text: '在“种草”区发布一篇和宠物相关的种草',
      icon: SeedingIcon,
      go: 'publish',
    },
    {
      key: 'daily_map',
      title: '发布一篇图鉴',
      text: '在“宠物研究所”编辑一份图鉴',
      icon: AtlasIcon,
      go: 'publish',
    },
    {
      key: 'daily_send_help',
      title: '回答一个求助',
      text: '在“求助”区帮助别人解答疑问',
      icon: HelpIcon,
      go: () => openSalon('help'),
    },
    {
      key: 'daily_create_store',
      title: '新增一个店铺',
      text: '在“服务”页面新增不重复的店铺 好店铺\n大家一起寻找！（每日限首个添加获得粮币）',
      icon: StoreIcon,
      // The address is built inside the arrow function, at the tap and not while this module
      // loads.
      go: () => open(pages.addStore()),
      once: true,
    },
  ],
  newTask: [
    {
      key: 'new_create_profile',
      title: '创建宠物档案',
      text: '给主子建立一份专属档案',
      icon: PetIcon,
      go: () => open(pages.petForm()),
    },
    {
      key: 'new_reminders',
      title: '设置一次提醒事项',
      text: '把主子的事情提上日程',
      icon: ReminderIcon,
      go: () => open(pages.pet()),
    },
    {
      key: 'new_personal_data',
      title: '完善个人资料',
      text: '补全个人信息认证',
      icon: ProfileIcon,
      go: () => open(pages.profileForm),
    },
    {
      key: 'new_give_advice',
      title: '发表一项建议',
      text: '在园区发表一项建议 Lunoria我说了算！',
      icon: AdviceIcon,
      // The banner over its posts asks for advice.
      go: () => openSalon('show'),
    },
    {
      key: 'new_evaluation',
      title: '对Lunoria进行评价',
      text: '在软件商店对Lunoria进行反馈建议吧',
      icon: RateIcon,
      go: 'rate',
    },
  ],
  otherTask: [
    {
      key: 'other_evaluation',
      title: '评价兑换的物品',
      text: '对线上商店兑换的物品进行评价\n好东西要一起分享哦～',
      icon: ReviewIcon,
      // This row and the next differ in the first argument alone: goods here, services there, both
      // at the orders to review.
      go: () => open(pages.orderCentre('goods', 'toReview')),
    },
    {
      key: 'other_evaluation',
      title: '评价已消费过的店铺',
      text: '对已经消费过的店铺进行评价\n大家一起来探店～',
      icon: ShopReviewIcon,
      go: () => open(pages.orderCentre('services', 'toReview')),
    },
  ],
}

/** What the row offers: the way there, the reward, or nothing any more. */
export function stateOf({ counts, once }: Pick<TaskRow, 'counts' | 'once'>, group: TaskGroup, task?: Task) {
  // Comes first, so that no progress or claim can turn a review into a reward: even a task with
  // done 1 of 1 stays open.
  if (group === 'otherTask') return 'open'
  if (task?.isClaimed) return 'claimed'
  // The comparison with false is strict, because an unknown task or an unknown isClaimed must not
  // count as a waiting reward. The service's number matters only to rows with counts: done 1 of 9
  // is earned without it, done 4 of 5 is not with it. A numeric counts is never compared here, so
  // with counts 3, done 2 of 2 is earned.
  if (task?.isClaimed === false && task.done >= (counts ? task.needed : 1)) return 'earned'
  return once && task?.isClaimed !== false ? undefined : 'open'
}
