/*
 * Describes the festival form and the footprint form to a shared suite about haste. Each case
 * tells how to fill in the form with a given name, what sends it and where that goes, and how to
 * read back the names that the service holds.
 */
import type { WireFestivalMonth } from '@/api/festivals'
import { pages } from '@/components/pages'
import { outliveHaste } from '@tests/haste'

outliveHaste([
  {
    name: 'a new festival',
    on: pages.festivalForm,
    async write(app, name) {
      await app.type('节日名称', name)
      await app.type('起源国家', '中国')
      await app.type('节日描述', '吃一整只鸡腿')
      await app.tap('日期')
      await app.tap('确定')
    },
    send: '完成',
    values: ['豆豆生日', '奶盖生日'],
    path: '/appCircle/editPetCountries',
    // Months hold days and days hold festivals, so it takes two flattenings to reach the names.
    held: async (ask) =>
      (await ask('/appCircle/getPetCountriesList')).data
        .flatMap(({ date }: WireFestivalMonth) => date)
        .flatMap(({ date }: WireFestivalMonth['date'][number]) => date.map(({ name }) => name)),
    creates: true,
  },
  {
    name: 'a new footprint',
    on: pages.footprintForm,
    async write(app, title) {
      await app.type('多少年前', '9000')
      await app.type('短标题', title)
      await app.type('发生了什么', '它没有起床')
    },
    send: '完成',
    values: ['第一只懒猫', '第二只懒猫'],
    path: '/appCircle/editPetFootPrint',
    // The large page size is there to get the footprints in one answer.
    held: async (ask) =>
      (await ask('/appCircle/getPetFootPrintList', { pageSize: 2000 })).data.date.map(
        ({ description }: { description: string }) => description,
      ),
    creates: true,
  },
])
