/*
 * Lists changes for `outliveLosses`, each with a page to open, a way to send, the path of the
 * request and a sign that the app takes it as done. `count` asks the service how often the change
 * took effect, as a number that rises with each success; what is removed is therefore counted
 * below zero. Some rows pass what they learn in `open` on to `count` or `done` through the
 * variables of this module.
 */
import { isFavourite } from '@/api/goods'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { confirm } from '@/platform/dialogs'
import { switchTab } from '@/platform/navigation'
import { complaintsOf } from '@service/subjects/complaints'
import { found } from '@service/common/endpoint'
import { goodsOf } from '@service/subjects/goods'
import type { World } from '@service/common/world'
import type { TestApp } from '@tests/kit'
import { isGone, outliveLosses } from '@tests/lost'

/** A form opens over this page, and leads back to it. */
const below = pages.bookingNotice
/**
 * Holds once the form is gone and the page beneath is on top again, so a row that uses it has to
 * open `below` before its form.
 */
const isBack = ({ route }: TestApp) => route === below

const ownPosts = async (ask: Parameters<Parameters<typeof outliveLosses>[0][number]['count']>[0]) =>
  (await ask('/appUser/getMyShare', { pageNo: 1, pageSize: 100 })).data.date as { showType: number }[]

function openMine() {
  storage.set('mineBoot', true)
  switchTab(pages.mineTab)
}

let world: World
/**
 * Goes up with each opening: the first reports 1002, the next 1003, so no person is reported
 * twice.
 */
let reported = 1002
let hasLeft = false

outliveLosses([
  {
    name: 'a report',
    open(app) {
      world = app.service.world
      app.open(below)
      app.open(pages.complaint({ of: 'person', id: reported++ }, 5))
    },
    send: '提交',
    path: '/appUser/appReport',
    count: async () => complaintsOf(world).size,
    done: isBack,
  },
  {
    name: 'a changed name',
    async open(app) {
      app.open(below)
      app.open(pages.profileForm)
      await app.type('昵称', '柯基队长')
    },
    send: '保存',
    path: '/appUser/updateAppUserInfo',
    // Gives 1 when the new name is there and 0 otherwise.
    count: async (ask) => Number((await ask('/appUser/getAppUserMessage')).data.name === '柯基队长'),
    done: isBack,
    once: true,
  },
  {
    name: 'a new head with a frame',
    async open(app) {
      app.open(pages.headPicker)
      await app.tap('头像3')
      await app.tap('挂件选择')
      await app.tap(/吃瓜/)
    },
    send: '立即更换',
    path: '/appUser/updateUserHeader',
    async count(ask) {
      const { portraitImage, decorationImage } = (await ask('/appUser/getAppUserMessage')).data
      // Head and frame go out together, so a change that kept only one of them counts as 0.
      return Number(portraitImage.includes('white~dog-face') && decorationImage.includes('watermelon'))
    },
    done: '更换成功',
    once: true,
  },
  {
    name: 'a post made private',
    open: openMine,
    async send(app) {
      await app.tap('设置这条Show')
      await app.tap('私密')
    },
    path: '/appUser/editMyShareStatus',
    count: async (ask) => (await ownPosts(ask)).filter(({ showType }) => showType === 2).length,
    done: '仅自己可见',
    once: true,
  },
  {
    name: 'a deleted post',
    async open(app) {
      openMine()
      // Waits for the post first: `done` looks for its absence, which would also hold for a list
      // that has not loaded yet.
      await app.see('第一次带豆豆去游泳')
    },
    async send(app) {
      await app.tap('设置这条Show')
      await app.tap('删除')
    },
    path: '/appUser/editMyShareStatus',
    // With five posts this goes from -5 to -4, so a deletion counts upwards like any other change.
    count: async (ask) => -(await ownPosts(ask)).length,
    done: isGone('第一次带豆豆去游泳'),
    once: true,
  },
  {
    name: 'a favourite removed',
    async open(app) {
      app.open(pages.favourites)
      await app.see('松果')
    },
    async send(app) {
      ;(await app.find('移除收藏')).focus()
      await app.tap('移除收藏')
    },
    path: '/goods/delUserShopPing',
    count: async (ask) => -(await ask('/user/getMyShopping', { type: 2, pageNo: 1, pageSize: 100 })).data.data.length,
    // The row goes with the tap. The heart on the page of the goods knows when it is done.
    done: ({ service: { world } }) =>
      !isFavourite(found(goodsOf(world).find(({ name }) => name === '松果 多层猫爬架')).id),
    once: true,
  },
  {
    name: 'a park that was left',
    open(app) {
      // The variable outlives a run, and a true left from an earlier one would make `done` hold at
      // once.
      hasLeft = false
      // The page itself shows it at once, and takes it back where the service doesn't follow.
      confirm.answer(async ({ action }) => (hasLeft = await action!()))
      app.open(pages.myParks)
    },
    send: '退出',
    path: '/appCircle/exitSonCircle',
    // Takes the total that comes with the page, so it doesn't matter how many rows the page itself
    // holds.
    count: async (ask) => -(await ask('/appUser/getMyCircleMessage', { type: 1 })).data.page.totalNum,
    done: () => hasLeft,
    once: true,
  },
  {
    name: 'an entry of the history',
    async open(app) {
      app.open(pages.myParks)
      await app.tap('浏览记录')
      await app.tap('删除浏览记录')
      await app.tap(/^选择/)
    },
    send: '删除（1）',
    path: '/appCircle/deleteMyHistory',
    count: async (ask) => -(await ask('/appUser/getMyCircleMessage', { type: 4 })).data.page.totalNum,
    done: isGone('删除（1）'),
    once: true,
  },
])
