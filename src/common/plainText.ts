/**
 * Takes out everything that runs from `start` to `end`. Nothing is looked for behind the last end: a text full of starts
 * that never end would be read over and over.
 */
function without(text: string, start: string, end: string) {
  const ends = text.lastIndexOf(end) + 1
  return text.slice(0, ends).replace(new RegExp(`${start}[^${end}]*${end}`, 'g'), '') + text.slice(ends)
}

/** A text as a card shows it: without entities and line breaks. */
export const oneLine = (text: string) => without(text, '&', ';').replace(/[\r\n]+/g, '')

/** What an author's HTML says on a card: without its tags, too. */
export const plainText = (html: string) => without(oneLine(html), '<', '>')
