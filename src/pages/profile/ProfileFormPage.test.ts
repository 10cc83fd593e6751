/*
 * Edits the reader's own record through the form and the pages it opens, then looks for the result
 * at the service and on other pages. The form gathers changes from its fields, the introduction
 * page and the city event, and they go out together with its own save. The other tests cover a
 * record that fails to load, a new owner ID and an account closed elsewhere.
 */
import { expect, test } from 'vitest'
import { events } from '@/common/events'
import { pages } from '@/components/pages'
import { found } from '@service/common/endpoint'
import { commentsOf } from '@service/subjects/comments'
import { openApp, until } from '@tests/kit'
import { askAs } from '@tests/service'

const editor = pages.profileForm

test('edits survive the pages that open from here, and show everywhere once saved', async () => {
  const app = await openApp(pages.showTab, {
    clock: '2026-12-24 10:00',
    stored: { shareBoot: true },
    before({ world }) {
      world.people[0].birthday = '1990-03-07'
      const post = found(world.posts[0])
      post.author = world.people[0].id
      // The comments get the same author, so the new name can be looked for there too, followed by
      // a colon.
      for (const comment of commentsOf(world, 2, post.id, undefined)) comment.author = post.author
    },
  })
  const [person] = app.service.world.people
  app.open(editor)
  // Nine characters are typed and the first seven are kept, as the checks below show.
  await app.type('昵称', '新名字很长很长很长')
  await app.tap('男神')
  await app.tap(/^生日/)
  // Confirming the picker untouched must keep the stored birthday, 1990-03-07.
  await app.tap('确定')
  app.open(pages.introForm)
  await app.type('介绍一下自己和毛孩子', '只爱豆豆')
  await app.tap('保存')
  await app.see('保存成功')
  await app.wait(1500)
  await app.see('只爱豆豆')
  events.emit('cityChosen', '杭州', 'person')
  // Saving the introduction page must not send the unsaved name along.
  expect(person.name).not.toBe('新名字很长很长')

  await app.tap('保存')
  await until(() =>
    expect(person).toMatchObject({
      name: '新名字很长很长',
      gender: 1,
      city: '杭州',
      intro: '只爱豆豆',
      birthday: '1990-03-07',
    }),
  )
  await app.wait(1500)
  await app.at(pages.showTab)
  await app.tap('关注')
  await app.see('新名字很长很长')
  await app.see('新名字很长很长：')
})

test('nothing is saved before the record is there, nor without a name', async () => {
  const app = await openApp(editor, {
    before(service) {
      service.refuse('/appUser/getAppUserMessage')
    },
  })
  await app.see('没有加载出来')
  await app.gone('保存')
  await app.tap('重试')
  await app.type('昵称', '')
  await app.tap('保存')
  await app.see('昵称不能为空')
  expect(app.sent('/appUser/updateAppUserInfo')).toEqual([])
})

test('a new owner ID stands on the form at once, and on the Mine tab', async () => {
  const app = await openApp(pages.mineTab, { stored: { mineBoot: true } })
  await app.tap('编辑资料')
  await app.tap(/^宠主ID/)
  await app.type('宠主ID', 'doudou_1')
  // From here on both requests for the record fail, so the new ID can reach the form and the tab
  // only from what was just saved.
  for (const path of ['/appUser/getAppUserMessage', '/appUser/getUserMessage']) app.service.drop(path, { always: true })
  await app.tap('完成')
  await app.at(editor)
  await app.see('宠主ID doudou_1')
  app.back()
  await app.see('宠主ID:doudou_1')
})

test('whose account was closed on another phone is asked to sign in', async () => {
  const app = await openApp(pages.mineTab, { stored: { mineBoot: true } })
  await app.see('豆豆的铲屎官')
  // Closes the account outside the app, which goes on showing the old record until its next
  // request.
  await askAs(app.service, 0)('/appUser/logout')
  await app.tap('编辑资料')
  await app.at(pages.signIn)
})
