/*
 * Checks that `relationBack` turns a relation round: the gender of the pet that has the relative
 * picks the male or female word, and a word with no opposite comes back as 亲友.
 */
import { expect, test } from 'vitest'
import { createService } from '../index'
import { type KeptPet, petsOf } from './pets'
import { relationBack } from './relations'

test.each([
  ['豆豆的弟弟', 1, '阿布的哥哥'],
  ['表哥', 0, '阿布的表妹'],
  ['豆豆的徒弟', 1, '阿布的师父'],
  ['豆豆的好哥们', 1, '阿布的好哥们'],
  ['豆豆的老婆', 1, '阿布的老公'],
  ['豆豆的男朋友', 0, '阿布的女朋友'],
  ['豆豆的姨妈', 1, '阿布的外甥'],
  ['豆豆的妈妈', 0, '阿布的女儿'],
  ['豆豆的邮递员', 1, '阿布的亲友'],
])('whose relative is %s has a relative, too', (relation, gender, back) => {
  const { world } = createService()
  const [pet] = petsOf(world, world.people[0])
  expect(relationBack(relation, { ...pet!, gender }, { ...pet!, name: '阿布' } as KeptPet)).toBe(back)
})
