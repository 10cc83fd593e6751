/*
 * Tries the paged list against a service that is a plain array. In the first two tests each
 * request waits in a queue: one step lets it arrive and read the array, a later one hands over the
 * answer, so deletions and replies can cross. The first test walks random roads through this, the
 * second plays two fixed crossings, and the third answers without a queue but loses one page.
 */
import fc from 'fast-check'
import { nextTick, reactive } from 'vue'
import { expect, test } from 'vitest'
import { openComponent } from '@tests/kit'
import { usePagedList } from './pagedList'
import type { ListPage } from './read'
import type { Reply } from './reply'

interface Row {
  id: number
}

const size = 10

/** What a page makes when it opens. */
async function inPage<Made>(make: () => Made) {
  let made!: Made
  // The list sets up watchers, so it is made inside a component's setup.
  await openComponent({
    setup() {
      made = make()
      return () => undefined
    },
  })
  return made
}

/** A list of the service, the person who reads and deletes it, and what is on its way between them. */
function startReading(count: number, tellsPages: boolean) {
  const there = Array.from({ length: count }, (_, id) => id)
  const deleted = reactive(new Set<number>())
  const onTheWay: { arrive?: () => void; answer: () => void }[] = []

  const load = (page: number): Reply<ListPage<Row>> => ({
    outcome: new Promise((resolve) => {
      const data: ListPage<Row> = { rows: [] }
      // The rows are fixed on arrival: one deleted between arrival and answer is still in the
      // reply.
      function arrive() {
        data.rows = there.slice((page - 1) * size, page * size).map((id) => ({ id }))
        if (tellsPages) data.pages = Math.ceil(there.length / size)
      }
      onTheWay.push({ arrive, answer: () => resolve({ end: 'done', data }) })
    }),
  })
  const list = usePagedList(load, { hides: ({ id }) => deleted.has(id) })
  const shown = () => list.rows.value.map(({ id }) => id)

  /** Every request arrives at some time, and is answered later. */
  async function goOn(place = 0) {
    // With an empty queue the remainder is NaN, which finds no entry, so the step does nothing.
    const one = onTheWay[place % onTheWay.length]
    if (!one) return
    one.arrive?.()
    if (one.arrive) return void (one.arrive = undefined)
    onTheWay.splice(onTheWay.indexOf(one), 1)
    one.answer()
    // The list takes an answer in promise callbacks and may ask for more from a watcher; `settle`
    // must not find the queue empty before that.
    await nextTick()
    await nextTick()
  }
  async function settle() {
    while (onTheWay.length) await goOn()
  }

  function remove(place: number) {
    const id = shown()[place % shown().length]
    if (id === undefined) return
    deleted.add(id)
    // The id was hidden at once and can't be picked again, so `indexOf` finds it. The service
    // loses the row only when this arrives.
    onTheWay.push({ arrive: () => there.splice(there.indexOf(id), 1), answer: list.refresh })
  }

  async function readToTheEnd() {
    await settle()
    // At most 45 rows make five pages; the limit keeps a list that doesn't finish from hanging the
    // test.
    for (let page = 0; page < 20 && !list.finished.value; page++) {
      list.more()
      await settle()
    }
  }
  return { list, there, shown, settle, readToTheEnd, steps: { remove, goOn, more: list.more, show: list.refresh } }
}

/**
 * Each request needs two `goOn` steps, so it is drawn three times as often as the others.
 */
const step = fc.constantFrom('remove', 'more', 'show', 'goOn', 'goOn', 'goOn')
const road = fc.record({
  count: fc.nat(45),
  tellsPages: fc.boolean(),
  steps: fc.array(fc.tuple(step, fc.nat(30)), { minLength: 5, maxLength: 40 }),
})

test('whoever deletes and reads on finds every row that is left, in whatever order the answers come', async () => {
  // The fixed seed gives the same roads on each run, and the message below names the one that
  // fails.
  const roads = fc.sample(road, { numRuns: 500, seed: 1 })
  const readers = await inPage(() => roads.map(({ count, tellsPages }) => startReading(count, tellsPages)))
  for (const [index, { steps, ...rest }] of roads.entries()) {
    const reader = readers[index]!
    reader.list.reload()
    await reader.settle()
    for (const [name, place] of steps) {
      reader.steps[name as keyof typeof reader.steps](place)
      await nextTick()
      await nextTick()
    }
    await reader.readToTheEnd()
    // Completeness counts here, not order: `there` stays ascending, as rows are only taken out of
    // it.
    expect(
      [...reader.shown()].sort((one, other) => one - other),
      JSON.stringify({ ...rest, steps }),
    ).toEqual(reader.there)
  }
})

test('the first answer to a new choice counts, and an older one never takes the place of a newer one', async () => {
  const { list, there, shown, settle, steps } = await inPage(() => startReading(1, true))
  async function answer(place: number) {
    await steps.goOn(place)
    await steps.goOn(place)
  }
  list.reload()
  await settle()

  there.push(1)
  // `replace` counts nothing as arrived, so the older of these two questions may fill the list.
  list.replace()
  list.reload()
  await answer(0)
  expect(shown()).toEqual([0, 1])
  await settle()

  list.reload()
  // One step only: this request has read rows 0 and 1 but is answered last. The reload after it
  // finds nothing, and the rows must not come back.
  await steps.goOn()
  there.splice(0)
  list.reload()
  await answer(1)
  await settle()
  expect(shown()).toEqual([])
})

test('a reader who comes back keeps his place, though a page of his list is lost on the way', async () => {
  const asked: number[] = []
  // `push` returns the new length, so the fifth request is lost: three for reading, then page 1
  // and page 2 of the renewal.
  const load = (page: number): Reply<ListPage<Row>> => ({
    outcome: Promise.resolve(
      asked.push(page) === 5 ? { end: 'lost' } : { end: 'done', data: { rows: [{ id: page }], pages: 3 } },
    ),
  })
  const list = await inPage(() => usePagedList(load))
  await list.reload()
  await list.more()
  await list.more()
  await list.renew()
  expect(list.rows.value).toEqual([{ id: 1 }, { id: 2 }, { id: 3 }])
  // The last 2 is the lost page asked for once more; pages 1 and 3 aren't repeated.
  expect(asked).toEqual([1, 2, 3, 1, 2, 3, 2])
})
