/*
 * Searches for stores by word and checks that the history keeps a search only after it has
 * succeeded.
 */
import { expect, test } from 'vitest'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { openApp, until } from '@tests/kit'

const path = '/appStore/getStoreList'

test('a word counts as searched once its stores have come, and the clear icon leads back to the start', async () => {
  const app = await openApp(pages.storeSearch)
  const search = async (word: string) => {
    await app.type('搜索店铺或需要的服务', word)
    const form = app.screen.querySelector('form')!
    form.requestSubmit()
  }
  app.service.refuse(path)
  await search('洗护')
  await app.see('没有加载出来')
  expect(storage.get('storeHistory') ?? []).toEqual([])

  // Nothing is submitted this time: tapping the found store is what counts, and the history keeps
  // its full name instead of the typed 泡泡.
  await app.type('搜索店铺或需要的服务', '泡泡')
  await app.tap('泡泡宠物生活馆')
  await until(() => expect(storage.get('storeHistory')).toEqual(['泡泡宠物生活馆']))
  await app.tap('清空')
  await app.see('搜索历史')
})
