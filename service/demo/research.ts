/*
 * Builds the entries of the research column from the articles and the atlas, articles first. Both
 * lists pass through `inTurns`, and `petId` is the kind it reports plus one. Each atlas entry also
 * gets a writer, contributors and three sections, chosen by its position, so a new order of the
 * atlas changes who wrote what.
 */
import { inTurn, inTurns } from '../common/inTurn.ts'
import { articles } from './articles.ts'
import type { EntrySketch } from './atlas/entry.ts'
import { atlas } from './atlas/index.ts'
import type { ItemSketch } from './circle/item.ts'
import { type Animal, keepersOf, type Resident, residents } from './residents.ts'

const articleSketches = inTurns(articles).map(({ item, kind }): ItemSketch => ({
  ...item,
  kind: 'article',
  by: 'Lunoria编辑部',
  petId: kind + 1,
}))

/** Things to be seen with, one after the other. */
const company = ['camera-with-flash', 'four-leaf-clover', 'rainbow', 'sun-with-face', 'maple-leaf', 'sparkles']

const paragraph = (text: string) => `<p>${text}</p>`

function toSections({ intro, history, character, traits, diet, care, marks, picture }: EntrySketch, index: number) {
  const [animal] = picture.split('_')
  const scene = `<img src="/content/pictures/${animal}_${inTurn(company, index)}-${index}-16x9.png">`
  // Texts left out become empty strings, so all four fields are there even when only diet and care
  // are given.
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

/** Whose keepers write on each class of the atlas, as long as they don't talk about it below; others write on the rest. */
const keepers: Partial<Record<number, Animal[]>> = {
  0: ['dog'],
  1: ['cat'],
  2: ['bird'],
  3: ['rabbit', 'hamster', 'hedgehog', 'ferret'],
  4: ['turtle', 'lizard'],
  6: ['fish'],
}

const entrySketches = inTurns(atlas).map(({ item: entry, kind }, index): ItemSketch => {
  const isSilent = ({ name }: Resident) => !entry.talk.includes(`${name}：`)
  const known = keepersOf(...(keepers[kind] ?? [])).filter(isSilent)
  // Where no silent keeper is found, as for class 5, which `keepers` doesn't list, the choice
  // widens to all silent residents.
  const { name } = inTurn(known.length ? known : residents.filter(isSilent), index)
  // One entry is the work of everybody.
  const others =
    index === 1 ? residents : Array.from({ length: index % 7 }, (_, step) => inTurn(residents, index + step * 7))
  // By the rule above, index 9 has 9 % 7 = 2 others, taken at 9 and 16, while index 7 has none.
  return {
    kind: 'atlas',
    by: name,
    contributors: others.map((other) => other.name),
    title: entry.name,
    text: entry.about,
    labels: entry.labels,
    pictures: entry.picture,
    video: entry.video,
    petId: kind + 1,
    petSonId: entry.kinds,
    sections: toSections(entry, index),
    talk: entry.talk,
  }
})

/** What the research column leads to. */
export const researchSketches = [...articleSketches, ...entrySketches]
