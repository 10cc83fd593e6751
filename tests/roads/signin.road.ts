/*
 * One person signs in through the pages and comments on a shared article; a second phone without
 * an account opens the same link and must find the comment there, then return to the first page.
 */
import { expect, test } from 'vitest'
import { takePhone } from './phone'
import { signIn } from './steps'

test('a person signs in by SMS code, follows a shared link and comments; another person reads it', async () => {
  const link = '/#/pages/share/sharearticles/sharearticles?id=5196'
  const words = `路过的柯基留言 ${Date.now()}`

  const phone = await takePhone()
  // The splash goes by itself.
  await phone.tap('同意并继续')
  await signIn(phone, '13800000002')

  await phone.page.goto(new URL(link, phone.page.url()).href)
  await phone.type('说点什么', words)
  await phone.tap('发送')
  await phone.see(words)

  const other = await takePhone()
  await other.page.goto(new URL(link, other.page.url()).href)
  await other.see(words)
  // Without its leading slash the link is exactly the hash: `#/pages/share/…`.
  expect(new URL(other.page.url()).hash).toBe(link.slice(1))
  await other.tap('返回')
  await other.page.waitForURL((url) => !url.hash)
})
