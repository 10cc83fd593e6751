/*
 * Follows care records, their reminders and the ledger of expenses through the whole app against a
 * local service. Most tests begin with `openPet`, which shows a pet's timeline and hands out the
 * service's own list of its records. The pages are then used by their labels, and the outcome is
 * read from the requests, the screen or that list. Changing the list directly stands for another
 * phone: the app isn't told and has to ask again. Answers that are held, refused or dropped must
 * be arranged before the step that causes the request.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { chooseImage } from '@/platform/album'
import { keepFile } from '@/platform/files'
import { careKind } from '@/rules/careKinds'
import { recordsOf } from '@service/subjects/careRecords'
import { found } from '@service/common/endpoint'
import type { LocalService } from '@service/index'
import { petsOf } from '@service/subjects/pets'
import { openApp, settled, until } from '@tests/kit'
import { askAs } from '@tests/service'

const save = '/appPet/editAppPetLog'
/**
 * Dates and times expected below, such as 2030-01-05  09:30 for a reminder, follow from this
 * moment.
 */
const clock = '2030-01-05 09:30:00'

const firstPet = ({ world }: LocalService) => found(petsOf(world, world.people[0])[0])

/**
 * Opens the first pet on top of the agreement page and waits until its timeline is there.
 * `records` is the service's live array, newest first: it grows when the app saves, and a test
 * that changes it changes what the app gets next. A `clock` in `setting` would replace the fixed
 * one.
 */
async function openPet(setting: Parameters<typeof openApp>[1] = {}) {
  const app = await openApp(pages.threePartyAgreement, { clock, ...setting })
  const pet = firstPet(app.service)
  app.open(pages.pet(pet.id))
  await app.see('邂逅的第一天')
  return { app, pet, records: recordsOf(app.service.world, pet) }
}

test.each([
  ['疫苗', [{ tap: '卫佳五' }], { type: 1, typeIndex: 5, message: '疫苗' }, '疫苗 卫佳五'],
  ['体重', [{ type: ['体重', '12.3'] }], { type: 3, weight: '12.3', costMoney: '' }, '体重 12.3kg'],
  [
    'LN崽',
    [{ type: ['数量', '3'] }, { type: ['花费', '500'] }],
    { type: 8, number: '3', costMoney: '500' },
    'LN崽 3只',
  ],
  ['其他', [{ type: ['记录名称', '去海边'] }, { type: ['花费', '60'] }], { type: 9, name: '去海边' }, '去海边'],
] as const)(
  'a record of "%s" is kept once it is complete, and stands first on the timeline',
  async (kind, steps, sent, shown) => {
    const { app, pet } = await openPet()
    await app.tap('添加记录/提醒')
    await app.tap(kind)
    // Saving is tried before each step, so each one proves to be needed. For LN崽 it is refused
    // with nothing filled in, and again with a number but no cost.
    for (const step of steps) {
      await app.tap('保存')
      await app.see('请填写完整信息')
      expect(app.sent(save)).toEqual([])
      if ('tap' in step) await app.tap(step.tap)
      else await app.type(...(step.type as [string, string]))
    }
    await app.tap('保存')
    await until(() => expect(app.route).toContain('myPetsInfo'))
    app.scroll('start')
    await app.see(new RegExp(`2030 2030-01-05 ${shown}`))
    // What the kinds send alike. The day goes out as 2030-1-5, without zeros, and comes back on
    // the timeline as 2030-01-05.
    const whole = {
      id: null,
      petId: pet.id,
      createTime: '2030-1-5',
      remind: 0,
      remindTime: '',
      repearRate: 0,
      delFlag: 1,
    }
    // The array has one entry, so the tries before the last step have sent nothing.
    expect(app.sent(save)).toEqual([expect.objectContaining({ ...whole, ...sent })])
  },
)

test('an amount stands as it is typed until he leaves it, and is saved as he meant it', async () => {
  const { app } = await openPet()
  await app.tap('添加记录/提醒')
  await app.tap('洁牙')
  const field = ((await app.find('花费')) as HTMLLabelElement).control as HTMLInputElement
  // Tidying the field on each key would turn 20+ into 20 before he could go on.
  for (const typed of ['2', '20', '20+', '20+3', '20+30']) {
    await app.type('花费', typed)
    expect(field.value).toBe(typed)
  }
  // 20+30 is neither added up nor cut down to 20: it is refused, and nothing is sent.
  await app.tap('保存')
  await app.see('花费请填数字')
  expect(app.sent(save)).toEqual([])
  await app.type('花费', '1,030元')
  expect(field.value).toBe('1,030元')
  // Tapping another field leaves this one, and that is when 1,030元 becomes 1030.
  await app.tap('备注')
  expect(field.value).toBe('1030')
  await app.tap('保存')
  await until(() => expect(app.sent(save)).toMatchObject([{ costMoney: '1030' }]))
})

test('a reminder needs a time, photos go in their order, and a lost answer creates nothing twice', async () => {
  const { app, records } = await openPet()
  // Taken as a number now, since the array itself grows with the save.
  const before = records.length
  await app.tap('添加记录/提醒')
  await app.tap('驱虫')
  await app.tap('体外驱虫')
  await app.tap('提醒我')
  await app.tap('每周')
  await app.tap('保存')
  await app.see('请填写完整信息：提醒时间')
  // The choice still asks for a time when the switch is off again.
  await app.tap('提醒我')
  await app.tap('保存')
  expect(app.sent(save)).toEqual([])
  await app.tap('提醒我')
  await app.tap(/^提醒时间/)
  await app.tap('确定')

  // The two files are one and two bytes long, so their sizes tell further down in which order they
  // were stored.
  chooseImage.answer(async () =>
    [1, 2].map((size) => keepFile(new File(['x'.repeat(size)], 'a.png', { type: 'image/png' }))),
  )
  await app.tap('添加图片')
  // The answer to the first save is lost, so the page can't know whether the record exists. The
  // second save has to end with one new record, not two.
  app.service.drop(save)
  await app.tap('保存')
  await until(() => expect(app.sent(save)).toHaveLength(1))
  await app.wait(300)
  await app.tap('保存')
  await until(() => expect(app.route).toContain('myPetsInfo'))
  app.scroll('start')
  await app.see('驱虫 体外驱虫 每周提醒')
  const kept = found(records[0])
  expect(records).toHaveLength(before + 1)
  expect(kept).toMatchObject({ remind: 1, remindTime: '2030-01-05  09:30', repearRate: 7 })
  // The last part of a picture's address is its key among the uploads.
  const sizes = kept.images!.map((address) => app.service.world.uploads.get(address.split('/').at(-1)!)!.file.size)
  expect(sizes).toEqual([1, 2])

  // Once it is switched off, the record can still be changed.
  for (const step of [() => app.tap('提醒我'), () => app.type('备注', '下次换一种')]) {
    // The form is opened anew for each of the two changes, so the second starts from what the
    // first has stored.
    app.open(pages.recordForm(careKind(2), { id: kept.petId, kind: 'dog' }, kept.id))
    await step()
    await app.tap('保存')
    await until(() => expect(app.route).toContain('myPetsInfo'))
  }
  // The weekly choice stays at 7 though the time is gone. In the new record above, that pair kept
  // the form from being saved; here the remark still got through.
  expect(records[0]).toMatchObject({ remind: 0, remindTime: '', repearRate: 7, remake: '下次换一种' })
})

test('a changed record keeps its day and its reminder as the service writes them', async () => {
  const { app, records } = await openPet()
  const record = found(records[0])
  // A new record would send its day as 2030-1-5. This one has a time behind the day and two blanks
  // in its reminder, so rewriting either would show.
  Object.assign(record, { createTime: '2030-01-04 18:20:00', remind: 1, remindTime: '2030-01-04  09:00' })
  app.open(pages.recordForm(careKind(record.type), { id: record.petId, kind: 'dog' }, record.id))
  await app.type('备注', '一切都好')
  await app.tap('保存')
  await until(() => expect(app.sent(save)).toHaveLength(1))
  expect(app.sent(save)[0]).toMatchObject({ createTime: '2030-01-04 18:20:00', remindTime: '2030-01-04  09:00' })
})

test('the records of one kind add up, are changed and deleted; the last one leads to the pet', async () => {
  const { app, pet, records } = await openPet()
  const cleaning = found(records.find(({ type }) => type === 4))
  const told = [
    { id: 1, typeIndex: 3, costMoney: 12.5, remake: '', images: [] },
    { id: 2, typeIndex: 1, costMoney: 100, remake: '剪短了', images: [] },
  ]
  // Two copies of a real record take the place of the whole timeline, so the totals can be told
  // beforehand: 12.50 + 100.00 = 112.50.
  records.splice(0, records.length, ...told.map((each) => ({ ...cleaning, ...each })))
  app.open(pages.kindRecords({ kind: careKind(4), id: 1 }, pet.id))
  await app.see('总花费 :￥112.50')
  await app.see(/宠物开洁 ￥12.50 暂无备注 .* 宠物造型 ￥100.00 剪短了/)

  await app.tap(/^宠物造型/)
  await app.type('花费', '80')
  await app.tap('保存')
  // The changed cost counts at once: 12.50 + 80.00 = 92.50.
  await app.see('总花费 :￥92.50')
  // The first round leaves one record and waits for the list to show its total again; the second
  // leaves none, and there is no total to wait for.
  for (const left of [1, 0]) {
    await app.tap(/^宠物(开洁|造型)/)
    await app.tap('删除')
    await app.see('确认删除该条记录？')
    await app.tap('删除', 1)
    await until(() => expect(records).toHaveLength(left))
    if (left) await app.see(/总花费/)
  }
  // Only the first deletion of a visit is judged.
  await app.see('这里没有记录了')
  expect(app.route).toContain('myPetsEvent')

  // Each call adds one record and opens its list as a new visit, up to the question whether to
  // delete it.
  const openLast = async (id: number) => {
    records.push({ ...cleaning, id })
    app.open(pages.kindRecords({ kind: careKind(4), id }, pet.id))
    await app.tap(/^宠物/)
    await app.tap('删除')
  }
  await openLast(3)
  await app.tap('删除', 1)
  await until(() => expect(app.route).toContain('myPetsInfo/myPetsInfo'))

  // Whoever has gone on before the list has come isn't taken away.
  await openLast(4)
  // Holds the list that is asked for after the deletion. It comes back empty when he is already on
  // another page, and mustn't move him from there.
  const list = app.service.hold('/appPet/getAppNewPetLog')
  await app.tap('删除', 1)
  await until(() => expect(app.route).toContain('myPetsEvent'))
  app.open(pages.about)
  list()
  await settled()
  await app.at(pages.about)
})

test('a reminder is set for a kind, and the timeline tells it', async () => {
  const { app, pet, records } = await openPet()
  const latest = found(records.find(({ type }) => type === 5))
  expect(latest.remind).toBe(0)
  app.open(pages.kindRecords({ kind: careKind(5), id: latest.id }, pet.id))
  await app.tap('设置提醒')
  await app.tap('保存')
  await app.see('请选择提醒时间和重复频率')
  await app.tap('提醒我')
  await app.tap('每年')
  // The second tap takes the choice back, which is why `repearRate` is sent as 0 below.
  await app.tap('每年')
  await app.tap(/^提醒时间/)
  await app.tap('确定')
  await app.tap('保存')
  await app.see('保存成功')
  expect(app.sent('/appPet/setAppRemind')).toEqual([
    { petId: String(pet.id), type: 5, remind: 1, remindTime: '2030-01-05  09:30', repearRate: 0 },
  ])
  await app.wait(1000)
  app.back()
  await app.see('洁牙 2030-01-05 09 : 30 提醒')

  // Another phone takes it back while this one shows something else.
  app.open(pages.threePartyAgreement)
  // Changed behind the app's back, so the timeline has to ask again when it is shown.
  latest.remind = 0
  app.back()
  await app.gone('洁牙 2030-01-05 09 : 30 提醒')
})

test('whoever comes back from a record finds it there', async () => {
  const { app } = await openPet()
  await app.tap('添加记录/提醒')
  await app.tap('体重')
  await app.type('体重', '12.3')
  // Holds the timeline that is fetched after the save. The form stays with 加载中 until it has come.
  const release = app.service.hold('/appPet/getAppPetLogList')
  await app.tap('保存')
  await until(() => expect(app.service.held).toBe(1))
  await app.see('加载中')
  release()
  await until(() => expect(app.route).toContain('myPetsInfo'))
  // Looks once, without waiting: the record must be there as soon as the page is.
  expect(app.screen.textContent).toContain('12.3kg')
})

test('whoever tries again to open a pet sees that it is on its way', async () => {
  const app = await openApp(pages.threePartyAgreement)
  const timeline = '/appPet/getAppPetLogList'
  app.service.refuse(timeline)
  app.open(pages.pet(firstPet(app.service).id))
  await app.see('没有加载出来')
  // While this answer is held, the message of the failure must already have gone.
  const answer = app.service.hold(timeline)
  await app.tap('重试')
  await app.gone('没有加载出来')
  answer()
  await app.see('邂逅的第一天')
})

test('however often the end of a timeline was reached, only its own pages are asked for once more', async () => {
  // Leaves thirty records before the app starts, enough for three pages.
  const { app } = await openPet({
    before: (service) => recordsOf(service.world, firstPet(service)).splice(30),
  })
  // Reaches the end more often than there are pages, so a count of pulls would ask for too many of
  // them later.
  for (let pull = 0; pull < 4; pull++) {
    app.scroll('start')
    app.scroll('end')
    await settled()
  }
  app.open(pages.threePartyAgreement)
  // Empties the log, so what is found below was asked for on coming back.
  app.service.requests.length = 0
  app.back()
  await settled()
  // The last of them has told that it ends.
  expect(app.sent('/appPet/getAppPetLogList')).toMatchObject([{ pageNo: 1 }, { pageNo: 2 }, { pageNo: 3 }])
})

test('behind the first record of a pet there is nothing to load', async () => {
  const { app } = await openPet({
    // Removes every record before the app starts.
    before: (service) => recordsOf(service.world, firstPet(service)).splice(0),
  })
  await app.see('还没有记录')
  await app.tap('添加记录/提醒')
  await app.tap('体重')
  await app.type('体重', '12.3')
  await app.tap('保存')
  await app.see('体重 12.3kg')
  await app.see('没有更多了')
})

test('until a cat’s reminder is known, its page gives advice; what is chosen meanwhile stays', async () => {
  const app = await openApp(pages.threePartyAgreement, { clock })
  const answer = app.service.hold('/appPet/getAppNewPetLog')
  app.open(pages.reminder(careKind(1), { id: firstPet(app.service).id, kind: 'cat' }))
  await app.tap('提醒我')
  await app.see('建议每月提醒')
  await app.tap('每天')
  // How far from the top a choice stands. It mustn't move under the finger when the reminder
  // arrives.
  const placeOf = async (name: string) => (await app.find(name)).getBoundingClientRect().top
  const before = await placeOf('每天')
  answer()
  await app.see(/疫苗的提醒.*提醒时间 2030-\d\d-\d\d 09:00/)
  expect(await placeOf('每天')).toBe(before)
  expect(await app.find('每天')).toHaveProperty('ariaChecked', 'true')
  // The choice hasn't been saved, so leaving asks first.
  app.back()
  await app.tap('不保留，直接离开')
  await app.at(pages.threePartyAgreement)
})

test('a reminder says which vaccine it is for, however long ago that was, and is saved to and fro', async () => {
  const { app, pet, records } = await openPet()
  const rabies = found(records.find(({ type, remind }) => type === 1 && remind))
  const later = { ...rabies, typeIndex: 2, remind: 0, createTime: '2030-01-05' }
  // Ten later vaccinations without a reminder come before the one that has it. A page that looked
  // at the latest few would name the wrong vaccine.
  records.unshift(...Array.from({ length: 10 }, (_, id) => ({ ...later, id })))
  // The third round sends the same as the first and must still be stored, since another value was
  // saved in between.
  for (const [often, days] of [
    ['每月', 30],
    ['每年', 365],
    ['每月', 30],
    ['每年', 365],
  ] as const) {
    app.open(pages.reminder(careKind(1), { id: pet.id, kind: 'dog' }))
    await app.see('狂犬疫苗的提醒')
    await app.tap(often)
    await app.tap('保存')
    await until(() => expect(rabies.repearRate).toBe(days))
    await app.see('保存成功')
    await app.wait(1000)
  }

  // Where none is on, the latest one can have it.
  rabies.remind = 0
  app.open(pages.reminder(careKind(1), { id: pet.id, kind: 'dog' }))
  await app.see('二联疫苗的提醒')
})

test('a reminder isn’t changed by a page that shows another one', async () => {
  const app = await openApp(pages.threePartyAgreement, { clock })
  const pet = firstPet(app.service)
  // The repeats of those reminders that are on, in the order of the records.
  const remindersOf = () => recordsOf(app.service.world, pet).flatMap((each) => (each.remind ? [each.repearRate] : []))
  app.open(pages.reminder(careKind(1), { id: pet.id, kind: 'dog' }))
  await app.see(/提醒时间 2030-\d\d-\d\d/)
  await app.tap('每月')
  const vaccination = { id: null, petId: pet.id, type: 1, typeIndex: 2, createTime: '2030-01-05', costMoney: '50' }
  const next = { remind: 1, remindTime: '2030-01-06  07:00', repearRate: 0 }
  // Adds a later vaccination with a reminder of its own after the page has shown the earlier one.
  // Its repeat of 0 makes it easy to find in the list.
  await askAs(app.service, 0)('/appPet/editAppPetLog', { ...vaccination, ...next })
  const before = remindersOf()
  await app.tap('保存')
  await app.see('提醒刚刚有变化')
  expect(remindersOf()).toEqual(before)
  await app.see('提醒时间 2030-01-06 07:00')
  await app.tap('保存')
  await app.see('保存成功')
  // The second save goes to the reminder now shown: its 0 becomes the 30 of 每月, chosen before the
  // change, and the others stay as they were.
  expect(remindersOf()).toEqual(before.with(before.indexOf(0), 30))
})

test('the ledger shows each month once with its total, and follows what is changed and deleted', async () => {
  const app = await openApp(pages.expenses, { clock })
  const { world } = app.service
  await app.see(/2029-12 共/)
  // Scrolls again on each try until the third page is asked for, so that months can reach across
  // the ends of pages.
  await until(() => {
    app.scroll('end')
    expect(app.sent('/appTask/getRecordCostLog')).toContainEqual(expect.objectContaining({ pageNo: 3 }))
  })
  const headings = [...app.screen.querySelectorAll('h2 b')].map((month) => month.textContent)
  // A month that runs on into the next page must not get a second heading.
  expect(new Set(headings).size).toBe(headings.length)

  await app.tap('选择时间')
  await app.tap('2029年')
  await app.tap('确定')
  await app.see('2029-01-05 至 2030-01-05')
  const ownRecords = () => petsOf(world, world.people[0]).flatMap((pet) => recordsOf(world, pet))
  // Dates that start with the year, then month and day in two digits, can be compared as text. The
  // list holds the records themselves, and `sum` adds up their costs when it is called.
  const within = ownRecords().filter(({ createTime }) => createTime >= '2029-01-05')
  const sum = () => within.reduce((total, { costMoney }) => total + Number(costMoney), 0).toFixed(2)
  await app.see(`共 ￥${sum()}`)

  await app.tap(/清洁 宠物洗澡/)
  await app.tap(/^宠物洗澡/)
  await app.type('花费', '1088')
  await app.tap('保存')
  await app.see('￥1088.00')
  app.back()
  await app.see('—￥1088.00')

  // Another phone changes it while this one shows something else.
  app.open(pages.threePartyAgreement)
  // `Number` finds the cost whether it is kept as text or as a number.
  found(ownRecords().find(({ costMoney }) => Number(costMoney) === 1088)).costMoney = '1099'
  app.back()
  await app.see('—￥1099.00')
})
