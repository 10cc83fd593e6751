/*
 * Follows a family tree from its first pet to the picture drawn of it. A test acts on the screen
 * as one person, while askAs makes requests for a person by his place in world.people, so that
 * friends can agree, delete or leave without a screen. Results are read from the page and from the
 * world, as one relation shows in the trees of two people. Answers for drawing and for the album
 * are set before the taps that need them.
 */
import { expect, test } from 'vitest'
import { noteStale } from '@/api/memory'
import { pages } from '@/components/pages'
import { saveToAlbum } from '@/platform/album'
import { pressBack } from '@/platform/navigation'
import { topPage } from '@/platform/navigation/pages'
import { drawPage } from '@/platform/pagePicture'
import { found } from '@service/common/endpoint'
import { join, treeOf } from '@service/subjects/familyTree'
import { noticesOf } from '@service/subjects/notices'
import { petsOf } from '@service/subjects/pets'
import { openApp, settled, until } from '@tests/kit'
import { askAs } from '@tests/service'

const tree = pages.familyTree
/** Has no tree, and no pet. */
const newcomer = 30

test('a first pet begins a tree, and its owner chooses who leads it', async () => {
  const app = await openApp(tree, { as: newcomer })
  await app.tap('创建家族树')
  await app.see('先添加一只吧')
  await app.tap('取消')

  const { world } = app.service
  const me = found(world.people[newcomer])
  // The pets are made past the page, so the next tap on 创建家族树 finds some where the first found
  // none.
  const ask = askAs(app.service, newcomer)
  for (const name of ['小白', '小黑']) {
    const pet = { name, petType: '1', typeName: '柴犬', birthTime: '2024-01-01', weight: 8, gender: 1, delFlag: 1 }
    await ask('/appPet/editMyPet', pet)
  }
  await app.tap('创建家族树')
  await app.tap('将我的其它宠物加入家族树')
  await app.tap('确认创建')
  await app.see('小白 族长')
  const [first] = petsOf(world, me)
  // One request names one pet; the other joins by joinTree and can be chosen as leader below.
  expect(app.sent('/appPet/createPetTree')).toEqual([{ petId: first?.id, joinTree: 1 }])

  await app.tap('小白，族长')
  await app.tap('小黑')
  await app.tap('确定')
  await app.see('小黑 族长')
  await app.see('小白 前任族长')
  // Whoever led meanwhile is to the family what he was before.
  await app.tap('小黑，族长')
  await app.tap('小白')
  await app.tap('确定')
  await app.see('小白 族长')
  await app.see('小黑 家庭成员')
})

test('the tree opens at its foot, and whoever looks higher up stays there when it comes anew', async () => {
  const app = await openApp(tree)
  await app.see('豆豆 族长')
  const scroller = topPage()!.scroller!
  // The greatest scrollTop there can be. It is a function because the height changes with the
  // tree.
  const foot = () => scroller.scrollHeight - scroller.clientHeight
  await until(() => expect(scroller.scrollTop).toBeCloseTo(foot(), 0))
  app.scroll('start')
  const { world } = app.service
  // Renamed in the world only, so the page knows nothing of it until noteStale has the tree
  // fetched again. Seeing 豆包 proves that the new tree is the one measured.
  found(petsOf(world, world.people[0])[0]).name = '豆包'
  noteStale('familyTree')
  await app.see('豆包 族长')
  // Being more than 50 pixels above the foot shows that the page did not scroll down again with
  // the new tree.
  expect(foot() - scroller.scrollTop).toBeGreaterThan(50)
})

test('a relation gets another name, and a pet can leave', async () => {
  const app = await openApp(tree)
  // Whatever a relation is called, only the first pet leads the family.
  await app.tap('三花，妹妹')
  // The card closes, the tree stays.
  await app.find('关系')
  // Pressed only once the open card has been found, as the same press without a card would leave
  // the tree.
  pressBack()
  await app.at(tree)
  await app.tap('三花，妹妹')
  await app.tap('关系')
  await app.type(/族谱关系/, '')
  await app.tap('确认修改')
  await app.see('族谱关系不能为空')
  await app.type(/族谱关系/, '族长')
  await app.tap('确认修改')
  await app.at(tree)
  await app.tap('三花，族长')
  await app.tap('关系')
  await app.tap('移除')
  // The first 移除 is still there behind the question, so the one that confirms is the second, at
  // position 1.
  await app.tap('移除', 1)
  await app.at(tree)
  await app.gone('三花')
  await app.see('阿布')
})

test('an own pet joins at once, a friend’s once he agrees, and then both have a relative', async () => {
  const app = await openApp(tree)
  const { world } = app.service
  const [me, friend] = world.people
  // Read from the world, so that the trees of both people can be compared although only one of
  // them has a screen.
  const names = (person: typeof me) => treeOf(world, person).map(({ petName, call }) => `${petName} ${call}`)
  const before = names(friend).length

  // Nobody is told that the family is full before the service has said so.
  const answerSeats = app.service.hold('/appPet/checkUserSeats')
  await app.tap('添加亲属')
  await app.tap(/^三花大王/)
  answerSeats()
  await until(() => expect(app.route).toContain('/addRelativePet/'))
  // The form tells one fault at a time: first the empty relation, then the relative not chosen.
  // Only the third try sends anything.
  await app.tap('添加')
  await app.see('族谱关系不能为空')
  await app.type(/族谱关系/, '三花的闺蜜')
  await app.tap('添加')
  await app.see('请选择关联的对象')
  await app.tap(/^关联对象/)
  await app.tap(/^三花.*中华田园猫/)
  await app.tap('添加')
  await app.see('添加请求已发送')
  // Until the friend agrees, the request alone puts nothing into the tree.
  expect(names(me).join()).not.toContain('三花的闺蜜')

  const question = found(noticesOf(world, friend).find(({ kind }) => kind === 'familyTree'))
  expect(question.content).toContain('“大王”作三花的闺蜜')
  await askAs(app.service, 1)('/appPet/agreePetTree', { id: question.id })
  expect(names(me)).toContain('大王 三花的闺蜜')
  expect(names(friend)).toHaveLength(before + 1)
  // He gets the elder of the family.
  expect(names(friend)).toContain('豆豆 大王的闺蜜')

  // The friend of a pet that has left comes back with it.
  const [doudou, sanhua] = petsOf(world, me)
  // Leaving takes the id of the place in the tree, not that of the pet, so it has to be looked up
  // while 三花 still has one.
  const place = treeOf(world, me).find(({ petId }) => petId === sanhua?.id)
  const ask = askAs(app.service, 0)
  await ask('/appPet/cancelPetTree', { id: place?.id })
  // 大王 is related through 三花 alone and goes out of sight with her.
  expect(names(me).join()).not.toMatch('大王')
  await ask('/appPet/applyPetTree', { onePetId: doudou?.id, twoPetId: sanhua?.id, relation: '回来啦' })
  expect(names(me)).toContain('大王 三花的闺蜜')
})

test('who deletes the question says no, and can be asked again; who is away agrees after a while', async () => {
  const app = await openApp(tree, { clock: '2026-05-13 10:20' })
  const { world } = app.service
  const [me, here] = world.people
  const away = found(world.people.find(({ name }) => name === '仓鼠跑步机'))
  const there = askAs(app.service, 1)
  const [onePetId] = petsOf(world, me).map(({ id }) => id)
  const ask = askAs(app.service, 0)
  const invite = async (friend: typeof me) =>
    (await ask('/appPet/applyPetTree', { onePetId, twoPetId: petsOf(world, friend)[0]?.id, relation: '邻居' })).data

  const before = noticesOf(world, here).length
  // Both invitations are answered with 1, yet the friend finds one question more and not two.
  for (let time = 0; time < 2; time++) expect(await invite(here)).toBe(1)
  expect(noticesOf(world, here)).toHaveLength(before + 1)
  await there('/appPet/deleteMessage', { id: noticesOf(world, here)[0]?.id })
  // With the question deleted, the same friend can be asked again, which is answered with 1 like a
  // first invitation.
  expect([await invite(here), await invite(away)]).toEqual([1, 1])
  await app.wait(1500)
  const neighbours = () => treeOf(world, me).filter(({ call }) => call === '邻居')
  // The array has to match in length too: exactly one neighbour, the one who was away. The friend
  // who was asked again has not answered and is not in the tree.
  await until(() => expect(neighbours()).toMatchObject([{ otherUserId: away.id }]))
})

test('who is related to two of a family stands in its tree once, and leaves both', async () => {
  const { service } = await openApp(pages.about)
  const { world } = service
  const [me, friend] = world.people
  const pet = found(petsOf(world, me)[0])
  // Relates each of the friend's pets to the same pet of the first person, straight in the world
  // and without invitations.
  for (const other of petsOf(world, friend))
    join(world, { owner: me, pet }, { owner: friend, pet: other }, `${pet.name}的表弟`)
  const places = (one: typeof me, other: typeof me) =>
    treeOf(world, one).filter(({ otherUserId }) => otherUserId === other.id)
  // One side sees the friend's two pets, the other sees the one pet once, although two relations
  // lead to it.
  expect([places(me, friend).length, places(friend, me).length]).toEqual([2, 1])
  // Giving up that single place ends both relations, so neither side is left with the other.
  await askAs(service, 1)('/appPet/cancelPetTree', { id: places(friend, me)[0]?.id })
  expect([places(me, friend), places(friend, me)]).toEqual([[], []])
})

test('nobody is asked for another pet than the one that was chosen, though that has gone', async () => {
  const app = await openApp(pages.threePartyAgreement)
  const friend = app.service.world.people[1]
  const there = askAs(app.service, 1)
  await there('/appPet/editMyPet', { name: '团子', petType: 1, typeName: '柴犬', birthTime: '2024-01-01', weight: 8 })
  app.open(pages.relativePet(friend.id))
  await app.tap('团子')
  await app.type(/族谱关系/, '豆豆的表弟')
  await app.tap(/^关联对象/)
  await app.tap(/^豆豆.*柯基/)
  // The pet made above is the last in its owner's list. It is deleted past the page, which has it
  // chosen already.
  await there('/appPet/editMyPet', { id: petsOf(app.service.world, friend).at(-1)?.id, delFlag: 2 })
  // Going away and back shows the form anew, and with it the pets that are left.
  app.open(pages.about)
  app.back()
  await app.gone('团子')
  await app.tap('添加')
  await app.see('请重新选择')
  // Had the choice moved on to another pet of the friend, a request for that one would have been
  // sent.
  expect(app.sent('/appPet/applyPetTree')).toEqual([])
})

test('each pet keeps its own words; whoever goes back after adding one finds the next one chosen', async () => {
  const app = await openApp(tree)
  for (const name of ['团子', '汤圆'])
    await askAs(app.service, 0)('/appPet/editMyPet', {
      name,
      petType: 1,
      typeName: '柴犬',
      birthTime: '2024-01-01',
      weight: 8,
    })
  app.open(pages.relativePet())
  // Looked up afresh at each call, since another pet may bring another field. `control` is the
  // input the label belongs to.
  const words = async () => ((await app.find(/族谱关系/)) as HTMLLabelElement).control
  await app.type(/族谱关系/, '豆豆的表弟')
  await app.tap('汤圆')
  // The words written for 团子 do not show here, and they are back as soon as 团子 is chosen again.
  expect(await words()).toHaveProperty('value', '')
  await app.tap('团子')
  expect(await words()).toHaveProperty('value', '豆豆的表弟')
  await app.tap(/^关联对象/)
  await app.tap(/^豆豆.*柯基/)
  await app.tap('添加')
  await app.at(tree)
  await app.see('团子 豆豆的表弟')
  app.back()
  // 团子 is in the tree now, so the form moves on to 汤圆, whose field is still empty.
  await app.see('汤圆 柴犬')
  expect(await words()).toHaveProperty('value', '')
  // Nothing waits to be sent, not even what was deleted again.
  for (const text of ['团子的哥哥', '']) await app.type(/族谱关系/, text)
  app.back()
  await app.at(tree)
})

test('nobody reads that all pets are in the tree where there are none', async () => {
  const app = await openApp(pages.relativePet(), { as: newcomer })
  await app.see('还没有可以添加的宠物')
})

test('invitations and pets leave with whoever closes his account, and visitors found no tree for others', async () => {
  const app = await openApp(pages.threePartyAgreement)
  const { world } = app.service
  const [me, friend] = world.people
  const ask = askAs(app.service, 0)
  const before = treeOf(world, me).length
  // An invitation words the relation with 作, which tells it from other notices that name the
  // friend.
  const question = found(
    noticesOf(world, me).find(({ content }) => content?.includes(friend.name) && content.includes('作')),
  )
  // The tree of a third person, who is related to the friend as well, shows that the closed
  // account goes from there too.
  const relatives = () => treeOf(world, found(world.people[2])).map(({ otherUserId }) => otherUserId)
  expect(relatives()).toContain(friend.id)
  await askAs(app.service, 1)('/appUser/logout')
  expect(relatives()).not.toContain(friend.id)
  expect((await ask('/appPet/agreePetTree', { id: question.id })).data).toMatchObject({ code: 200 })
  // The first answer is taken although the friend has gone, a second one is not. Nobody joins by
  // it: the tree keeps its size.
  expect((await ask('/appPet/agreePetTree', { id: question.id })).code).not.toBe(0)
  expect(treeOf(world, me)).toHaveLength(before)

  app.open(tree, { isOtherTree: 1, hisId: found(world.people[newcomer]).id, hisGrade: 1 })
  await app.see('这里还没有家族成员')
  await app.gone('种下')
})

test('the tree is drawn without the bars, which come back even when that fails', async () => {
  const app = await openApp(tree)
  await app.see('豆豆 族长')
  const saved: string[] = []
  // push returns the new length, 1 or more, so the album reports success while the picture is
  // noted.
  saveToAlbum.answer(async (picture) => Boolean(saved.push(picture)))
  // Without this option checkVisibility would call a bar seen that is hidden by `visibility`
  // alone.
  const isBarSeen = () => app.screen.querySelector('header')!.checkVisibility({ visibilityProperty: true })
  const seen: boolean[] = []
  for (const draw of [() => Promise.reject(new Error('no memory')), async () => 'blob:tree']) {
    // The comma notes whether the bar is seen at the very moment of drawing, and then hands on the
    // result of draw, be it a failure or a picture.
    drawPage.answer(() => (seen.push(isBarSeen()), draw()))
    await app.tap('分享')
    await app.tap('生成图片')
    await until(() => expect(isBarSeen()).toBe(true))
  }
  await app.see('生成图片成功')
  // The bar was hidden in both drawings, and only the second gave a picture to save.
  expect([seen, saved]).toEqual([[false, false], ['blob:tree']])
})

test('whoever leaves while the tree is drawn hears no more of its picture', async () => {
  const app = await openApp(pages.mineTab, { clock: '2026-05-20 12:00', stored: { mineBoot: true } })
  const saved: string[] = []
  saveToAlbum.answer(async (picture) => Boolean(saved.push(picture)))
  const drawnOn: string[] = []
  // After 100 ms the page is left before drawing has begun, after 600 ms while it is under way.
  // That is why drawPage is called once in two rounds.
  for (const leavesAfter of [100, 600]) {
    app.open(tree)
    let finish = () => {}
    drawPage.answer(() => {
      drawnOn.push(app.route)
      // Stays open until finish is called. In the round that does not draw, finish is still the
      // empty function.
      return new Promise((resolve) => (finish = () => resolve('blob:tree')))
    })
    await app.tap('分享')
    await app.tap('生成图片')
    await app.see('正在生成图片')
    await app.wait(leavesAfter)
    app.back()
    await app.gone('正在生成图片')
    // Long enough for a drawing that was merely put off to begin after all, which would add a
    // second route to drawnOn.
    await app.wait(600)
    finish()
    await settled()
  }
  // The one drawing began on the tree, and its picture, ready only after leaving, was not saved.
  expect([drawnOn, saved]).toEqual([[tree], []])
})
