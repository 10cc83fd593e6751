/** The characters of a text as people see them: a family emoji is one, though it is written as eleven. */
export function charactersOf(text: string) {
  // Older phones know only the parts that an emoji is put together from.
  if (!('Segmenter' in Intl)) return [...text]
  return Array.from(new Intl.Segmenter().segment(text), ({ segment }) => segment)
}

export const lengthOf = (text: string) => charactersOf(text).length
