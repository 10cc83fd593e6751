/*
 * Tests the search on two levels. The first table calls `search` directly on four small posts,
 * where the exact result and its order can be foreseen. The others ask a service by path, as a
 * client would, and check what must hold of its answers: that the search word has an effect, that
 * spelling has none, and that words for emergencies find something.
 */
import { expect, test } from 'vitest'
import { askAs } from '@tests/service'
import { createService } from '../index'
import { search } from './search'

const posts = [
  { name: '柯基减肥操', texts: ['每天散步', '柯基'] },
  { name: '猫咪换粮七天对照表', texts: ['从一成新粮开始'] },
  { name: '狗怕打雷，你先别紧张', texts: ['窗帘拉上'] },
  { name: '边牧学会了开门', texts: ['聪明过头'] },
]

// The numbers are places in `posts`, in the order expected. "狗狗" stands in none of them: 0 and 3
// only name a breed, and 2 has the single "狗".
test.each([
  ['', [0, 1, 2, 3]],
  ['控重 ', [0]],
  [' 猫猫  换粮', [1]],
  ['小猫怎么换粮', [1]],
  ['怕打雷怎么办', [2]],
  ['狗狗', [0, 2, 3]],
  ['柯基', [0]],
  ['边境牧羊犬', [3]],
  ['柯基突然掉毛', []],
  ['给柯基减肥和洗澡', [0]],
  ['毛球小馆', []],
  ['火箭', []],
])('"%s" is looked for as people mean it', (said, found) => {
  expect(search(posts, said, (post) => post)).toEqual(found.map((place) => posts[place]))
})

test.each([
  ['posts', '/appCircle/getAppPatList', { type: 3 }, '柯基'],
  ['questions', '/appCircle/getAppCircleList', { type: 5 }, '猫'],
  ['parks', '/appCircle/getSonCircleList', {}, '柯基'],
  ['people', '/appUser/searchPerson', {}, '三花'],
  ['whom somebody follows', '/appUser/getMyFocus', { state: 1 }, '三花'],
  ['friends for a group', '/appUser/searchGroupUser', { groupId: null }, '三花'],
  ['groups and what is said there', '/appUser/searchGroupList', {}, '遛狗'],
  ['suggested labels', '/appCircle/getTimelySearch', { type: 6 }, '柯基'],
  ['orders', '/user/getMyOrder', { type: 1, state: 1 }, 'KG'],
  ['stores', '/appStore/getStoreList', { state: 1 }, '洗澡'],
  ['doctors', '/appStore/getDoctorList', { state: 1 }, '皮肤'],
])('%s are found whatever blanks, capitals and wide letters somebody types', async (_, path, body, word) => {
  const ask = askAs(createService(), 0)
  const find = async (condition: string) => JSON.stringify((await ask(path, { ...body, pageNo: 1, condition })).data)
  const found = await find(word)
  // A list that ignored `condition` would give the same answer for both words.
  expect(found).not.toBe(await find('火箭'))
  // Capitals move to their full-width forms, as K from 0x4b to 0xff2b. Words without capitals stay
  // as they are.
  const wide = word.replaceAll(/[A-Z]/g, (letter) => String.fromCharCode(letter.charCodeAt(0) + 0xfee0))
  for (const typed of [`${word} `, `　${wide}`, `  ${word.toLowerCase()}  `]) expect(await find(typed)).toBe(found)
})

test('whoever looks for what he has bought needs no whole name', async () => {
  const ask = askAs(createService(), 0)
  const find = async (condition: string) =>
    (await ask('/user/getMyOrder', { type: 2, state: 1, pageNo: 1, condition })).data.goodOrder
  // The name has "随行" between the two halves, so looking for the typed text as a whole would miss
  // it.
  expect(await find('折叠水杯')).toMatchObject([{ good: [{ name: expect.stringContaining('折叠随行水杯') }] }])
  // One half that fits, "折叠", isn't enough.
  expect(await find('折叠火箭')).toEqual([])
  // What all of them are about is looked for as it is written.
  expect(await find('宠物')).toMatchObject([{ good: [{ name: expect.stringContaining('宠物窝') }] }])
})

const here = { state: 1, lat: 30.2741, lng: 120.1551 }

test.each(['洗胃', '输液', '中毒'])('"%s" finds something wherever somebody looks', async (condition) => {
  const ask = askAs(createService(), 0)
  const searches: [path: string, body: object][] = [
    ['/appStore/getStoreList', here],
    ['/appStore/getDoctorList', here],
    ['/appCircle/getAppPatList', { type: 3 }],
    ['/appCircle/getSonCircleList', {}],
    ['/goods/getNormalGoods', {}],
    ...[2, 3, 4, 5].map((type): [string, object] => ['/appCircle/getAppCircleList', { type }]),
    ['/appCircle/getAppCircleList', { type: 4, sonMenu: 2 }],
    // The atlas of dogs, cats, birds, small mammals, reptiles and fish.
    ...[1, 2, 3, 4, 5, 7].map((type): [string, object] => ['/appCircle/getPetCircleTypeList', { type }]),
  ]
  for (const [path, body] of searches) {
    const { data } = await ask(path, { ...body, pageNo: 1, condition })
    // The list comes under either of two names. Path and body serve as the message, since the loop
    // alone wouldn't tell which search failed.
    expect(data.date ?? data.data, path + JSON.stringify(body)).not.toEqual([])
  }
})

test.each(['半夜 急诊', '24小时', '通宵'])('"%s" finds who is open near by', async (condition) => {
  const ask = askAs(createService(), 0)
  for (const path of ['/appStore/getStoreList', '/appStore/getDoctorList']) {
    // Only the first is looked at: whoever is open all day must lead the list, not merely be in
    // it.
    const [first] = (await ask(path, { ...here, pageNo: 1, condition })).data.date
    // A store carries its hours itself, a doctor through the store.
    expect(first.openTitle ?? first.store.openTitle, path).toContain('全天')
    expect(Number(first.distance), path).toBeLessThan(5)
  }
  const { data } = await ask('/goods/getNormalGoods', { pageNo: 1, condition })
  expect(data.date ?? data.data).toMatchObject([{ name: expect.stringContaining('急救包') }])
})
