/*
 * Compares the latest request for the list with what the filter bar and the list show. openList
 * settles the position before the app starts, so a test decides from the outset whether the city
 * follows from it. Answers held back and let go late show that a newer choice keeps its result.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { getPosition, type Position } from '@/platform/position'
import { openApp, settled, until } from '@tests/kit'

const path = '/appStore/getDoctorList'
const hangzhou = { latitude: 30.2741, longitude: 120.1551, address: { city: '杭州市' } } as Position

async function openList(position?: Position) {
  const app = await openApp(pages.doctors, {
    before: () => getPosition.answer(async () => position),
  })
  // Read anew at each call, so that a retry inside until sees requests sent meanwhile.
  return { app, last: () => app.sent(path).at(-1) }
}

test('each choice sets the others aside: in what is asked for, on every page of the list, and on the bar', async () => {
  const { app, last } = await openList(hangzhou)
  await app.see('兽医小林')
  await until(() => expect(document.activeElement?.textContent).toBe('宠物医生'))
  // What is asked for when only the default order applies. A step overrides just its own fields,
  // so a filter left over from the step before fails the match.
  const plain = { state: 1, condition: '', juli: null, areaCode: null, sort: 1, cityCode: '3301', pageSize: 10 }
  expect(last()).toEqual({ ...plain, pageNo: 1, lat: 30.2741, lng: 120.1551 })

  const texts: [string, string, string] = ['排序：智能排序', '擅长：擅长方向', '位置：附近']
  // `changed` names the one head that departs from its default. After 骨科, head 1 reads 擅长：骨科 while
  // heads 0 and 2 are back at theirs, although 从业年限优先 was chosen just before. Without it, all
  // three read their defaults.
  const steps: [taps: (string | RegExp)[], request: object, changed?: [head: number, text: string]][] = [
    [[texts[0], '从业年限优先'], { sort: 3 }, [0, '排序：从业年限优先']],
    [[texts[1], /^外科$/, '骨科'], { state: 2, condition: '骨科', sort: null }, [1, '擅长：骨科']],
    [[texts[2], '5000米'], { state: 3, juli: '5000', sort: null }, [2, '位置：5000米']],
    [['位置：5000米', '区域', '西湖区'], { state: 3, areaCode: '330106', sort: null }, [2, '位置：西湖区']],
    [['位置：西湖区', '重置'], {}],
  ]
  for (const [taps, request, changed] of steps) {
    for (const name of taps) await app.tap(name)
    await until(() => expect(last()).toMatchObject({ ...plain, ...request, pageNo: 1 }))
    for (const [head, text] of texts.entries()) await app.find(head === changed?.[0] ? changed[1] : text)
  }

  await app.tap(texts[0])
  await app.tap('距离优先')
  await app.see('兽医小林')
  // Looked at, but nothing chosen: the list goes on as it was.
  await app.tap(texts[1])
  await app.tap(texts[1])
  await until(() => {
    // Part of the retry, so the end is reached again if the list was not ready the first time.
    app.scroll('end')
    expect(last()).toMatchObject({ ...plain, sort: 2, pageNo: 2 })
  })
  await app.see('没有更多了')
})

test('a late answer shows no doctor of an earlier filter or city', async () => {
  const { app, last } = await openList(hangzhou)
  await app.see('兽医小林')
  const answerSkill = app.service.hold(path)
  await app.tap('擅长：擅长方向')
  await app.tap(/^猫科$/)
  await app.gone('兽医小林')
  await app.tap('擅长：猫科')
  await app.tap(/^异宠$/)
  await app.see('陆行舟')
  const answerHere = app.service.hold(path)
  await app.tap('擅长：异宠')
  await app.tap(/^骨科$/)
  await app.tap('城市：杭州')
  await app.tap('上海')
  await app.see('程以安')
  // 猫科 and 骨科, both asked for in Hangzhou, are answered only now that Shanghai's list stands.
  answerSkill()
  answerHere()
  await until(() => expect(last()).toMatchObject({ cityCode: '3101', sort: 1 }))
  await app.find('擅长：擅长方向')
  // Without this wait the two names could be absent merely because the late answers had not been
  // handled yet.
  await settled()
  await app.gone('沈听澜')
  await app.gone('陈知远')
})

test('without a position the default city is listed, and no distance told', async () => {
  const { app, last } = await openList()
  await app.find('城市：成都(默认)')
  // These coordinates are the `around` of useDoctorList. A distance counted from them would say
  // nothing about the reader, so 离我 must not appear.
  await until(() => expect(last()).toMatchObject({ cityCode: '5101', lat: 30, lng: 104 }))
  await app.tap('我要问诊：周子衿')
  await app.see('坐诊医院')
  await app.gone('离我')
  app.back()
  app.open(pages.doctorSearch)
  await app.tap(/^骨科$/)
  await app.see('陈知远')
  await app.gone('离我')
  await app.tap('我要问诊：陈知远')
  await app.see('坐诊医院')
  await app.gone('离我')
  expect(last()).toMatchObject({ state: 1, sort: 1, type: 0, condition: '骨科', cityCode: null, lat: 0, lng: 0 })
})
