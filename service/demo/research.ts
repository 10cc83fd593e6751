import { inTurn } from '../inTurn.ts'
import { articles } from './articles.ts'
import type { EntrySketch } from './atlas/entry.ts'
import { atlas } from './atlas/index.ts'
import type { ItemSketch } from './circle.ts'

/** Who answers for the articles. */
const editors = [4, 14, 19, 23]

/** One of each kind after the other, so that the newest are not all alike. */
const inTurns = <Sketch>(kinds: Sketch[][]) =>
  Array.from({ length: Math.max(...kinds.map(({ length }) => length)) }, (_, row) =>
    kinds.flatMap((ofKind, kind) => ofKind.slice(row, row + 1).map((sketch) => ({ sketch, kind }))),
  ).flat()

const articleSketches = inTurns(articles).map(({ sketch, kind }, index): ItemSketch => ({
  ...sketch,
  kind: 6,
  author: inTurn(editors, index),
  petId: kind + 1,
}))

/** Things to be seen with, one after the other. */
const company = ['camera-with-flash', 'four-leaf-clover', 'rainbow', 'sun-with-face', 'maple-leaf', 'sparkles']

const paragraph = (text: string) => `<p>${text}</p>`

function toSections({ intro, history, character, traits, diet, care, marks, picture }: EntrySketch, index: number) {
  const [animal] = picture.split('_')
  const scene = `<img src="/content/pictures/${animal}_${inTurn(company, index)}-${index}-16x9.png">`
  const set = (type: 1 | 2 | 3, [one = '', two = '', three = '', four = '']: string[]) => ({
    type,
    oneContent: one,
    twoContent: two,
    threeContent: three,
    fourContent: four,
  })
  const special = Object.entries(traits).map(([heading, text]) => paragraph(`<strong>${heading}</strong>${text}`))
  return [
    set(1, [paragraph(intro), paragraph(history), paragraph(character) + paragraph(scene), special.join('')]),
    set(2, [diet, care].map(paragraph)),
    set(3, [paragraph(marks)]),
  ]
}

const people = 30

const entrySketches = inTurns(atlas).map(({ sketch: entry, kind }, index): ItemSketch => {
  const author = (index * 11 + 5) % people
  return {
    kind: 4,
    author,
    // One entry is the work of everybody.
    contributors: Array.from(
      { length: index === 1 ? people : index % 7 },
      (_, step) => (author + step * 7 + 1) % people,
    ),
    title: entry.name,
    text: entry.about,
    labels: entry.labels,
    pictures: entry.picture,
    video: entry.video,
    petId: kind + 1,
    petSonId: entry.kinds,
    sections: toSections(entry, index),
  }
})

/** What the research column leads to. */
export const researchSketches = [...articleSketches, ...entrySketches]
