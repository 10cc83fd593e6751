/*
 * Plays through the festivals and the footprints in the running app, with the clock fixed so that
 * dates can be written down as expected. The first test feeds the page a list of its own, while
 * the others fill in the forms and compare the request that went out with what the page shows
 * afterwards.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { openApp, until } from '@tests/kit'

/**
 * The date picker is confirmed without a change and gives this day: 03-05 on the form, month 3 and
 * day 5 in the request.
 */
const clock = '2026-03-05 10:00'

test('the festivals of a month stand by day, those without one behind them, each by itself', async () => {
  const festival = (name: string) => ({ name, countries: '国际', description: '', dayImage: '' })
  // An empty day means some time in the month. This group comes first in the data, yet has to
  // stand behind the days 2 and 4.
  const december = [
    { day: '', date: ['过冬', '守护', '团圆'].map(festival) },
    { day: '2', date: ['混血', '杂交'].map(festival) },
    { day: '4', date: [festival('野生')] },
  ]
  const months = Array.from({ length: 12 }, (_, index) => ({ month: index + 1, date: index === 11 ? december : [] }))
  const app = await openApp(pages.festivals, {
    clock,
    before: (service) => service.answer('/appCircle/getPetCountriesList', months),
  })
  await app.see(/12 月 2 4 当月 当月 当月 混血 \| 国际 杂交 \| 国际/)
  await app.tap('守护')
  await app.see(/守护 \| 国际/)
  await app.gone('混血 |')
})

test('a festival is added once, even if its answer is lost', async () => {
  const app = await openApp(pages.festivals, { clock })
  await app.tap('添加节日')
  await app.tap('完成')
  // Nothing was sent by this: the one request expected at the end is the complete one.
  await app.see('请填写完整信息')
  await app.tap('日期')
  await app.tap('确定')
  await app.see('03-05')
  await app.type('节日名称', '豆豆生日')
  // Leaving a form that has been begun asks first. After the refusal the name must still be there,
  // as it isn't typed again.
  app.back()
  await app.tap('取消')
  await app.type('起源国家', '中国')
  await app.type('节日描述', '吃一整只鸡腿')
  const { fetch } = app.service
  app.service.fetch = async (request) => {
    // The service handles the request before the error is thrown, so the festival exists although
    // the app hears of a failure.
    const answer = await fetch(request)
    if (!request.url.endsWith('/editPetCountries')) return answer
    // Put back before the throw, so that just one answer is lost and later requests work.
    app.service.fetch = fetch
    throw new TypeError('Failed to fetch')
  }
  await app.tap('完成')
  await until(() => expect(app.sent('/appCircle/editPetCountries')).toHaveLength(1))
  await app.wait(400)
  await app.see('已提交')
  await app.wait(1500)
  await app.at(pages.festivals)
  await app.tap('豆豆生日')
  await app.see(/豆豆生日 \| 中国 吃一整只鸡腿/)
  // Still a single request: the app must find out that the festival was added instead of sending
  // it again.
  expect(app.sent('/appCircle/editPetCountries')).toEqual([
    { name: '豆豆生日', countries: '中国', description: '吃一整只鸡腿', month: '3', day: '5' },
  ])
})

test('a footprint has a day or only its age, and stands in its place among the others', async () => {
  const app = await openApp('/pages/salon/pet_era/pet_era', { clock })
  await app.tap('添加足迹')
  await app.type('月', '13')
  // A part of a date shuts the field for the age, as a footprint has one or the other. That is why
  // the three parts are emptied below before the age is typed.
  expect(await app.find('多少年前')).toHaveProperty('disabled', true)
  await app.type('年', '2020')
  await app.type('日', '3')
  await app.type('短标题', '第一只懒猫')
  await app.type('发生了什么', '它没有起床')
  await app.tap('完成')
  await app.see('请填写正确的日期')
  for (const part of ['年', '月', '日']) await app.type(part, '')
  await app.type('多少年前', '9千年')
  await app.tap('书')
  await app.tap('完成')
  // The order in this pattern is the check: the new footprint stands between two that were there.
  await app.see(/猫第一次有了名分.*第一只懒猫 9千年前.*贾湖村/)
  const told = { id: null, version: 2, openTime: '9千年前', description: '第一只懒猫', delFlag: 1 }
  const picture = expect.stringContaining('open-book')
  expect(app.sent('/appCircle/editPetFootPrint')).toMatchObject([{ ...told, picture }])
})
