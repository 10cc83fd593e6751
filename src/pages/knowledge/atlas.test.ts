/*
 * Drives the atlas pages in the running app against the test service, and checks both what the
 * screen shows and what was sent. Where a test needs special data, it changes the service's world
 * before the app opens, and entries are found there by title so that no id is written down. The
 * tests go from the filters of a class through an entry and its contributors to the advice boards.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { scrollPageTo } from '@/platform/navigation'
import type { LocalService } from '@service/index'
import { openApp, until } from '@tests/kit'

const list = '/appCircle/getPetCircleTypeList'

/**
 * The title has to exist in the world: the exclamation mark only quiets the compiler, and a
 * missing entry fails at its first use.
 */
const entryNamed = ({ world }: LocalService, name: string) => world.items.find(({ title }) => title === name)!

test('a class is searched and narrowed down, and its further pages keep to what was asked for', async () => {
  const app = await openApp(pages.class(0), {
    before: ({ world }) => {
      const corgi = world.items.find(({ title }) => title === '威尔士柯基犬')!
      // Thirty copies in the sub-classes 2 and 6 are more than one page of 24 holds, so six remain
      // for page 2.
      for (let number = 1; number <= 30; number++)
        world.items.push({ ...corgi, id: 90000 + number, title: `${number}号柯基`, petSonId: '2,6' })
    },
  })
  await app.see('人气明星')
  await app.tap(/^分类/)
  await app.tap(/^小型犬$/)
  await app.tap(/^分类：小型犬/)
  await app.tap(/^工作犬$/)
  await app.find('分类：小型犬 工作犬')
  await app.tap(/^内容/)
  await app.tap(/^饲养指南$/)
  await app.type('搜索图鉴', '号柯基')
  ;(await app.find('搜索图鉴')).closest('form')!.requestSubmit()
  await app.see('24号柯基')
  // Typed but not submitted. The next page must still ask for the old words, or the list would mix
  // two searches.
  await app.type('搜索图鉴', '号柯基啊')
  // Far beyond the end of the page, which makes the list load more.
  scrollPageTo(99999, 0)
  await until(() => expect(app.sent(list).at(-1)).toMatchObject({ pageNo: 2 }))
  expect(app.sent(list).at(-1)).toEqual({
    condition: '号柯基',
    pageSize: 24,
    pageNo: 2,
    type: 1,
    petList: [2, 6],
    sonId: 2,
  })
  // An emptied field needs no submit: the search starts again at page 1.
  await app.type('搜索图鉴', '')
  await until(() => expect(app.sent(list).at(-1)).toMatchObject({ condition: '', pageNo: 1 }))
})

test('an entry shows its sections, and invites to write what is missing', async () => {
  const app = await openApp(pages.class(0), {
    before: (service) => {
      const entry = entryNamed(service, '孟买猫')
      // Markup without any text counts as missing too, so the first block should invite to write
      // while the second shows its text.
      entry.sections![1] = {
        type: 2,
        oneContent: '<p><br></p>',
        twoContent: '<p>梳毛</p>',
        threeContent: '',
        fourContent: '',
      }
    },
  })
  const { id } = entryNamed(app.service, '孟买猫')
  app.open(pages.entry(id))
  await app.see(/孟买猫.*短毛猫.*猫类.*历史起源/)
  await app.tap('饲养指南')
  await app.see(/日常护理 梳毛/)
  await app.tap(/我来写第一段/)
  await app.at(pages.postEditor('atlas', { id }))
})

test('a guest who wants to improve an entry signs in first', async () => {
  const app = await openApp(pages.class(0), { as: 'guest' })
  app.open(pages.entry(entryNamed(app.service, '孟买猫').id))
  await app.tap('修改')
  await app.at(pages.signIn)
})

test('contributors come over whole, whatever they say of themselves', async () => {
  const app = await openApp(pages.class(0), {
    before: (service) => {
      const [person, other] = service.world.people
      // The signs %, & and # have a meaning in an address, and would cut or spoil the text if it
      // were passed on there unescaped. Of the two lines, the first is shown, followed by dots.
      person.intro = '50% & #1 = 100%\n第二行'
      other.intro = ''
      Object.assign(entryNamed(service, '布偶猫'), { author: person.id, contributors: [other.id] })
    },
  })
  app.open(pages.entry(entryNamed(app.service, '布偶猫').id))
  await app.tap(/^贡献者/)
  await app.see(/豆豆的铲屎官 50% & #1 = 100%\.\.\. 三花大王 暂未填写签名/)
})

test.each([
  [0, '-2'],
  [3, '-5'],
])('the board of class %i is content 1 of the kind "%s"', async (atlasClass, version) => {
  const app = await openApp(pages.advice(atlasClass))
  await app.type('写评论', '先去医院')
  await app.tap('发送')
  await app.see(/大家的建议.*先去医院/)
  // Reading and writing must name the same kind, or a new comment would land on another board than
  // the one shown.
  expect(app.sent('/appCircle/getCircleReplay')[0]).toMatchObject({ version, circleId: 1 })
  expect(app.sent('/appCircle/appUserReplay')[0]).toMatchObject({ version, id: 1 })
})
