import { aDay } from '@/common/dates'
import { itemKindNumber } from '@/rules/itemKinds'
import { found } from '../common/endpoint.ts'
import { inTurn } from '../common/inTurn.ts'
import type { Comment, Item, Media, Person, Post } from '../common/world.ts'
import { ago, byDay } from './ago.ts'
import { boards } from './atlas/boards.ts'
import { itemSketches } from './circle/index.ts'
import type { ItemSketch } from './circle/item.ts'
import { parks } from './parks.ts'
import { idOf } from './people.ts'
import { posts as postSketches } from './posts/index.ts'
import type { PostSketch } from './posts/post.ts'
import { voteTalk } from './salon.ts'
import { inSeason } from './season.ts'
import { readTalk, type Remark } from './talk.ts'

const shapes = ['4x3', '1x1', '3x4', '16x9', '1x1']

/** The same number below `limit` for the same seed, spread as if by chance. */
function spread(seed: number, limit: number) {
  const mixed = Math.imul(seed + 1, 2654435761)
  return (Math.imul(mixed ^ (mixed >>> 15), 2246822519) >>> 8) % limit
}

function drawMedia(scenes: string, seed: number, shape = inTurn(shapes, seed)): Media[] {
  const parts = scenes.split(' ')
  if (parts[0] === 'video') return [{ type: 2, url: `/content/videos/${parts[1]}.webm` }]
  return parts
    .filter(Boolean)
    .map((scene, index) => ({ type: 1, url: `/content/pictures/${scene}-${seed + index}-${shape}.png` }))
}

/** As its card shows them: one is wide, two are less so, and the small ones of a question are square. */
const cardShape = ({ kind, pictures }: ItemSketch) =>
  kind === 'question' ? '1x1' : (['16x9', '4x3'][pictures.split(' ').length - 1] ?? '1x1')

/** What people look up is shown by one picture, and perhaps a video. */
const drawEntry = ({ pictures, video }: ItemSketch, seed: number): Media[] => [
  { type: 1, url: `/content/pictures/${pictures}-${seed}-4x3.png` },
  ...(video ? drawMedia(`video ${video}`, seed) : []),
]

const createPost = (
  { by, title, text, labels, pictures, place = '', months }: PostSketch,
  index: number,
  people: Person[],
): Post => ({
  id: 5199 - index,
  author: idOf(by),
  title,
  text,
  labels: labels.split(','),
  media: drawMedia(pictures, index),
  place,
  isPrivate: false,
  time: inSeason(ago(48 + index * index * 8, index), months),
  ...demoReactions(people, index),
})

function demoReactions(people: Person[], seed: number) {
  const some = (share: number) =>
    people.filter((_, index) => spread(seed * 37 + index, 100) < share).map(({ id }) => id)
  return {
    likes: new Set(some(spread(seed, 45))),
    otherLikes: spread(seed + 5, 90),
    collectors: new Set(some(spread(seed, 20))),
  }
}

/** Turns the lines of an article into the HTML that the post editor writes. */
function toHtml(text: string, seed: number) {
  const line = (content: string) => {
    const [mark, ...words] = content.split(' ')
    if (mark === '#') return `<h4>${words.join(' ')}</h4>`
    if (mark === '**') return `<p><strong>${words.join(' ')}</strong></p>`
    if (mark === '!') return `<p><img src="/content/pictures/${words[0]}-${seed}-4x3.png"></p>`
    return `<p>${content}</p>`
  }
  const lines = text.split('\n').map(line)
  return lines.join('<p>&nbsp;</p>').replace(/<p>&nbsp;<\/p>(?=<h4>)|(?<=<\/h4>)<p>&nbsp;<\/p>/g, '')
}

function createItem(sketch: ItemSketch, index: number, people: Person[]): Item {
  /** Each kind has its latest items from today. */
  const place = itemSketches.slice(0, index).filter(({ kind }) => kind === sketch.kind).length
  /** Help questions and atlas entries have plain words in place of an article. */
  const isPlain = sketch.kind === 'question' || sketch.kind === 'atlas'
  const isLookedUp = sketch.kind === 'atlas' || sketch.kind === 'article'
  const pictures = isLookedUp ? drawEntry(sketch, index) : drawMedia(sketch.pictures, index + 3, cardShape(sketch))
  const reactions = demoReactions(people, index + 300)
  const [guide = ''] = sketch.text.split('\n')
  // The first person has some of every kind in his collection.
  if (place === 2 || place === 4) reactions.collectors.add(found(people[0]).id)
  return {
    id: 8001 + index,
    author: idOf(sketch.by),
    kind: sketch.kind,
    title: sketch.title,
    text: isPlain ? sketch.text : '',
    html: isPlain ? '' : toHtml(sketch.text, index),
    guide,
    labels: sketch.labels.split(','),
    media: pictures,
    cover: sketch.kind === 'question' || (index % 4 === 3 && !isLookedUp) ? '' : (pictures[0]?.url ?? ''),
    category: sketch.category ?? 0,
    sort: sketch.sort,
    petId: sketch.petId,
    petSonId: sketch.petSonId,
    sections: sketch.sections,
    contributors: sketch.contributors?.map(idOf),
    park: sketch.park === undefined ? undefined : found(parks.find(({ name }) => name === sketch.park)),
    bounty: sketch.bounty ?? 0,
    time: inSeason(ago(25 + itemKindNumber(sketch.kind) * 7 + place * place * 90, index), sketch.months),
    ...reactions,
  }
}

/** What people say about the contents, each with its thread's name, when it began and who says what. */
function demoComments(people: Person[], threads: (readonly [of: string, start: number, remarks: Remark[]])[]) {
  const comments: Comment[] = []

  function write(comment: Pick<Comment, 'of' | 'author' | 'text' | 'time' | 'image'> & Partial<Comment>) {
    const id = 20001 + comments.length
    const total = spread(id, 9) * spread(id + 3, 3)
    const others = people.filter((person) => person.id !== comment.author)
    const first = spread(id + 7, others.length - total)
    const likes = new Set(others.slice(first, first + total).map((person) => person.id))
    const written = { id, thread: id, likes, ...comment }
    comments.push(written)
    return written
  }

  const pictureOf = (scene?: string) => (scene ? `/content/pictures/${scene}-1x1.png` : '')

  for (const [of, start, remarks] of threads) {
    // All is said within two days.
    const step = Math.min(Date.now() - start, 2 * aDay) / (remarks.length + 1)
    const isOver = Date.now() - start > 3 * aDay
    const at = (place: number) => (isOver ? byDay(start + step * place) : start + step * place)
    remarks.forEach(({ by, text, picture, answers }, index) => {
      const { id: thread } = write({ of, author: idOf(by), text, time: at(index + 1), image: pictureOf(picture) })
      answers.forEach((answer, place) =>
        write({
          of,
          thread,
          author: idOf(answer.by),
          answered: idOf(answer.to),
          text: answer.text,
          image: pictureOf(answer.picture),
          time: at(index + 1 + (place + 1) / (answers.length + 1)),
        }),
      )
    })
  }
  return comments
}

/** Posts, circle items and what is said about them, the latest posts first; solved questions have their adopted answer. */
export function demoCommunity(people: Person[]) {
  const posts = postSketches.map((sketch, index) => createPost(sketch, index, people))
  const items = itemSketches.map((sketch, index) => createItem(sketch, index, people))
  const comments = demoComments(people, [
    ...posts.map(({ id, time }, index) => [`2/${id}`, time, readTalk(found(postSketches[index]).talk)] as const),
    ...items.map(({ id, time }, index) => [`1/${id}`, time, readTalk(found(itemSketches[index]).talk)] as const),
    ['-1/1', Date.now() - 3 * aDay, readTalk(voteTalk)],
    ...boards.map(
      ({ atlasClass, talk }) => [`-${atlasClass + 2}/1`, Date.now() - (9 + atlasClass) * aDay, readTalk(talk)] as const,
    ),
  ])
  items.forEach((item, index) => {
    if (itemSketches[index]?.isSolved) item.adopted = comments.find(({ of }) => of === `1/${item.id}`)?.id
  })
  // What tells of a season lies where that was.
  return { posts: posts.toSorted((one, other) => other.time - one.time), items, comments }
}
