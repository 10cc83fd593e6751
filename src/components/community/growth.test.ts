/*
 * Checks the toast's wording: a like names its score even at 0, while a comment that earned
 * nothing reads as published.
 */
import { expect, test } from 'vitest'
import { notices } from '@/platform/dialogs'
import { tellGrowth, type ToldDeed } from './growth'

test.each<[ToldDeed, number, string]>([
  ['like', 1, '撒狗粮+1成长值'],
  ['like', 0, '撒狗粮+0成长值'],
  ['comment', 2, '评论+2成长值'],
  ['comment', 0, '发布成功'],
  ['publication', 10, '发布+10成长值'],
])('a %s that earned %i reads "%s"', (deed, score, text) => {
  tellGrowth(deed, score)
  expect(notices.toast?.text).toBe(text)
})
