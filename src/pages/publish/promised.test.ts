/*
 * Checks that the editor pages work with replies that hold only a few fields. Each entry opens a
 * page with fixed replies, may do something on it, and names what must then be seen or sent.
 */
import { expect } from 'vitest'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { type TestApp, until } from '@tests/kit'
import { doWithLittle } from '@tests/promised'

/**
 * It names no park, so the park's name seen in the last entry comes from the way the page was
 * opened.
 */
const draft = { titelName: '周末露营', content: '<p>带上小狗</p>', contentGuide: '带上小狗', coverPhoto: '' }

const skipTour = () => storage.set('post3Boot', true)

async function writeForPark(app: TestApp) {
  skipTour()
  await app.type('标题', '打卡')
  // The expectation fails while the editor is not there yet, and until repeats it.
  await until(() => {
    const field = app.screen.querySelector('.ql-editor')
    expect(field).not.toBeNull()
    field!.innerHTML = '<p>今天也遛了狗</p>'
  })
  await app.tap('发布')
}

doWithLittle([
  {
    name: 'the editor of a Show post',
    open: pages.postEditor('post', { id: 7001 }),
    replies: {
      '/appCircle/getAppPatById': { title: '第一次出海', value: '浪有点大', urls: [], patUser: { userId: 1001 } },
    },
    sees: ['4/1000'],
  },
  {
    name: 'a new park post',
    open: pages.postEditor('parkPost'),
    replies: { '/appCircle/editAppCircle': { code: 200, getScore: 10 } },
    does: writeForPark,
    sees: [/发布\+10成长值/],
    sent: { '/appCircle/editAppCircle': { status: 2, titelName: '打卡' } },
  },
  {
    name: 'a draft for a park',
    open: pages.postEditor('parkPost', { id: 9001, park: { id: 301, name: '柯基 & 朋友' } }),
    replies: { '/appCircle/getDraftBox': { date: draft } },
    does: skipTour,
    sees: ['带上小狗', '柯基 & 朋友'],
  },
])
