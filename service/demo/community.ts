import { found } from '../endpoint.ts'
import { inTurn } from '../inTurn.ts'
import type { Comment, Item, Media, Person, Post } from '../world.ts'
import { boards, thanks } from './atlas/boards.ts'
import { type ItemSketch, itemSketches } from './circle.ts'
import { authorReplies, petRemarks, replies } from './comments.ts'
import { parks } from './parks.ts'
import { afterthoughts, everydayTitles, moments, pets, postSketches } from './posts.ts'
import { voteRemarks, voteReplies } from './salon.ts'

const minute = 60_000
const day = 1440 * minute
const shapes = ['4x3', '1x1', '3x4', '16x9', '1x1']

/** The same number below `limit` for the same seed, spread as if by chance. */
function spread(seed: number, limit: number) {
  const mixed = Math.imul(seed + 1, 2654435761)
  return (Math.imul(mixed ^ (mixed >>> 15), 2246822519) >>> 8) % limit
}

function animalOf(author: number): keyof typeof petRemarks {
  const [, picture] = found(pets[author])
  if (/cat/.test(picture)) return 'cat'
  return /rabbit|hamster|parrot|turtle|fish|hedgehog|otter|lizard/.test(picture) ? 'other' : 'dog'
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
  kind === 5 ? '1x1' : (['16x9', '4x3'][pictures.split(' ').length - 1] ?? '1x1')

/** What people look up is shown by one picture, and perhaps a video. */
const drawEntry = ({ pictures, video }: ItemSketch, seed: number): Media[] => [
  { type: 1, url: `/content/pictures/${pictures}-${seed}-4x3.png` },
  ...(video ? drawMedia(`video ${video}`, seed) : []),
]

function everyday(index: number) {
  const author = (index * 7 + 3) % pets.length
  const [name, picture, label] = found(pets[author])
  const text = `${name}${inTurn(moments, index)}。${inTurn(afterthoughts, index * 3)}`
  const media = inTurn(['', picture, `${picture} ${picture}_sparkles`, picture], index)
  return [author, inTurn(everydayTitles, index), text, index % 3 ? label : `${label},日常`, media] as const
}

const idAt = (people: Person[], position: number) => found(people[position]).id

export function demoPosts(people: Person[]): Post[] {
  const count = 200
  return Array.from({ length: count }, (_, index) => {
    const written = index % 2 ? undefined : postSketches[index / 2]
    const [author, title, text, labels, media, place = ''] = written ?? everyday(index >> 1)
    return {
      id: 5000 + count - index,
      author: idAt(people, author),
      title,
      text,
      labels: labels.split(','),
      media: drawMedia(media, index),
      place,
      isPrivate: false,
      time: Date.now() - (8 + index * index * 2) * minute,
      ...demoReactions(people, index),
    }
  })
}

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

export function demoItems(people: Person[]): Item[] {
  return itemSketches.map((sketch, index) => {
    /** Each kind has its latest items from today. */
    const place = itemSketches.slice(0, index).filter(({ kind }) => kind === sketch.kind).length
    /** Help questions and atlas entries have plain words in place of an article. */
    const isPlain = sketch.kind === 5 || sketch.kind === 4
    const pictures =
      sketch.kind === 4 || sketch.kind === 6
        ? drawEntry(sketch, index)
        : drawMedia(sketch.pictures, index + 3, cardShape(sketch))
    const reactions = demoReactions(people, index + 300)
    const [guide = ''] = sketch.text.split('\n')
    // The first person has some of every kind in his collection.
    if (place === 2 || place === 4) reactions.collectors.add(idAt(people, 0))
    return {
      id: 8001 + index,
      author: idAt(people, sketch.author),
      kind: sketch.kind,
      title: sketch.title,
      text: isPlain ? sketch.text : '',
      html: isPlain ? '' : toHtml(sketch.text, index),
      guide,
      labels: sketch.labels.split(','),
      media: pictures,
      cover: sketch.kind === 5 || (index % 4 === 3 && sketch.kind < 4) ? '' : (pictures[0]?.url ?? ''),
      category: sketch.category ?? 0,
      sort: sketch.sort,
      petId: sketch.petId,
      petSonId: sketch.petSonId,
      sections: sketch.sections,
      contributors: sketch.contributors?.map((each) => idAt(people, each)),
      park: sketch.park === undefined ? undefined : parks[sketch.park],
      bounty: sketch.bounty ?? 0,
      time: Date.now() - (25 + sketch.kind * 7 + place * place * 90) * minute,
      ...reactions,
    }
  })
}

/** Gives a text of a pool that wasn't said for longest, so that neighbours don't say the same. */
function speaker() {
  const said = new Map<string, number>()
  let count = 0
  return (pool: string[]) => {
    const ages = pool.map((text, index) => said.get(text) ?? -spread(index, 1000))
    const text = found(pool[ages.indexOf(Math.min(...ages))])
    said.set(text, ++count)
    return text
  }
}

/** Writes the threads of all posts and items; solved questions get their adopted answer. */
export function demoComments(people: Person[], posts: Post[], items: Item[]): Comment[] {
  const comments: Comment[] = []
  const say = speaker()
  const authorOf = (id: number) => people.findIndex((person) => person.id === id)

  function write(comment: Pick<Comment, 'of' | 'author' | 'text' | 'time'> & Partial<Comment>) {
    const id = 20001 + comments.length
    const likes = new Set(people.slice(0, spread(id, 9) * spread(id + 3, 3)).map((person) => person.id))
    const written = { id, thread: id, image: '', likes, ...comment }
    comments.push(written)
    return written
  }

  function discuss(of: string, author: number, start: number, texts: string[], seed: number, answering = replies) {
    const isYoung = Date.now() - start < 60 * minute
    const step = Math.min(Date.now() - start, 2 * day) / (texts.length + 1)
    return texts.map((text, index) => {
      const writer = (author + 1 + spread(seed, 13) + index * 2) % pets.length
      const [, picture] = found(pets[writer])
      const image = spread(seed + index, 19) === 0 ? `/content/pictures/${picture}-${seed}-1x1.png` : ''
      const time = start + step * (index + 1)
      const top = write({ of, author: idAt(people, writer), text, time, image })
      const answers = isYoung ? index % 3 : inTurn([0, 1, 0, 2, 0, 3, 1, 7, 0, 12], spread(seed * 3 + index, 10))
      for (let number = 0; number < answers; number++) {
        const isAuthor = number % 3 === 0
        const replier = isAuthor ? author : (writer + number * 3 + 1) % pets.length
        write({
          of,
          thread: top.id,
          author: idAt(people, replier),
          answered: number > 1 && number % 2 && replier !== author ? idAt(people, author) : top.author,
          text: say(isAuthor && answering === replies ? authorReplies : answering),
          time: time + (step * (number + 1)) / (answers + 1),
        })
      }
      return top
    })
  }

  posts.forEach((post, index) => {
    const author = authorOf(post.author)
    const pool = [...petRemarks[animalOf(author)], ...petRemarks.any]
    const count = index % 9 === 4 ? 0 : index % 12 === 10 ? 24 : 1 + spread(index, 8)
    const texts = Array.from({ length: count }, () => say(pool))
    discuss(`2/${post.id}`, author, post.time, texts, index)
  })
  discuss('-1/1', 14, Date.now() - 3 * day, voteRemarks, 900, voteReplies)
  for (const { atlasClass, remarks: advice } of boards)
    discuss(`-${atlasClass + 2}/1`, 4, Date.now() - (9 + atlasClass) * day, advice, 910 + atlasClass, thanks)
  items.forEach((item, index) => {
    const { answers, isSolved } = found(itemSketches[index])
    const texts = answers ?? Array.from({ length: 2 + spread(index, 12) }, () => say(petRemarks.any))
    const [first] = discuss(`1/${item.id}`, authorOf(item.author), item.time, texts, index + 500)
    if (isSolved) item.adopted = first?.id
  })
  return comments
}
