/*
 * Turns each list of events into a timeline and reads the progress from that same timeline, so
 * both functions are checked on one set of rows.
 */
import { expect, test } from 'vitest'
import type { Parcel, TrackEvent } from '@/api/parcels'
import { progressOf, shownTimeline } from './timeline'

/**
 * State 5 reads 派件中 for a parcel, while the latest event has state 3, so the last row passes only
 * with the parcel's own state.
 */
const parcel = { state: 5 } as Parcel
const ordered = { state: 0, text: '下单' }
const sent = { state: 0, text: '发货' }
const arrived = { state: 3, text: '签收' }

test.each<[events: TrackEvent[], rows: [state?: number, text?: string][], progress: string]>([
  [[], [[-1], [-2]], '已发货'],
  [[ordered], [[-1], [-2, '下单']], '已发货'],
  [
    [ordered, sent, arrived],
    [
      [3, '签收'],
      [-1, '发货'],
      [-2, '下单'],
    ],
    '派件中',
  ],
])('the way of a parcel always ends with its dispatch and its order', (events, rows, progress) => {
  const timeline = shownTimeline(events)
  expect(timeline.map(({ state, text }) => (text ? [state, text] : [state]))).toEqual(rows)
  expect(progressOf(parcel, timeline)).toBe(progress)
  expect(progressOf(undefined, timeline)).toBe('已下单')
})
