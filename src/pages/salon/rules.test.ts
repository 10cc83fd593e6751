import { expect, test } from 'vitest'
import type { Festival, FestivalDay } from '@/api/festivals'
import { festivalChips, inPairs } from './rules'
import { choose } from './vote'

test('festivals without a fixed day stand behind the others, each by itself', () => {
  const festival = (name: string) => ({ name }) as Festival
  const day = (text: string, ...names: string[]): FestivalDay => ({ day: text, festivals: names.map(festival) })
  const months = [
    { month: 12, days: [day('', '过冬', '守护'), day('12.2', '混血'), day('12.4', '野生', '动物')] },
    { month: 1, days: [day('1.2', '祝福')] },
  ]
  expect(festivalChips(months, 12)).toEqual([
    day('12.2', '混血'),
    day('12.4', '野生', '动物'),
    day('', '过冬'),
    day('', '守护'),
  ])
  expect(festivalChips(months, 5)).toEqual([])
})

test('articles stand two to a page, an odd last one alone', () => {
  expect(inPairs([1, 2, 3, 4, 5])).toEqual([[1, 2], [3, 4], [5]])
})

test.each([
  ['a third choice takes the place of the first', [1, 2], 3, [2, 3]],
  ['a second tap takes a choice back', [1, 2], 1, [2]],
])('%s', (_, before, id, after) => {
  expect(choose(before, id)).toEqual(after)
})
