/*
 * Describes the same two forms to a shared suite about lost requests and answers. Each case opens
 * and fills in its form, names what sends it and gives another entry to tell apart, then counts
 * what the service holds and says how success is seen.
 */
import type { WireFestivalMonth } from '@/api/festivals'
import { pages } from '@/components/pages'
import { outliveLosses } from '@tests/lost'

const footprints = '/pages/salon/pet_era/pet_era'

outliveLosses([
  {
    name: 'a new festival',
    async open(app) {
      app.open(pages.festivalForm)
      await app.type('节日名称', '豆豆生日')
      await app.type('起源国家', '中国')
      await app.type('节日描述', '吃一整只鸡腿')
      await app.tap('日期')
      await app.tap('确定')
    },
    send: '完成',
    path: '/appCircle/editPetCountries',
    other: { name: '团团生日' },
    // Counts festivals over all months and days, whatever their names, so one that was added twice
    // would show.
    count: async (ask) =>
      (await ask('/appCircle/getPetCountriesList')).data
        .flatMap(({ date }: WireFestivalMonth) => date)
        .flatMap(({ date }: WireFestivalMonth['date'][number]) => date).length,
    done: '已提交',
  },
  {
    name: 'a new footprint',
    async open(app) {
      app.open(footprints)
      await app.tap('添加足迹')
      await app.type('多少年前', '9000')
      await app.type('短标题', '第一只懒猫')
      await app.type('发生了什么', '它没有起床')
    },
    send: '完成',
    path: '/appCircle/editPetFootPrint',
    other: { description: '第一只勤快的猫' },
    count: async (ask) => (await ask('/appCircle/getPetFootPrintList', { pageSize: 2000 })).data.date.length,
    // Here success is being back on the list from which the form was opened.
    done: ({ route }) => route === footprints,
  },
])
