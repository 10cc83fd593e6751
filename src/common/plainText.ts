/** What an author's HTML says on a card: without tags, entities and line breaks. */
export const plainText = (html: string) =>
  html
    .replace(/&[^;]*;/g, '')
    .replace(/<[^>]*>/g, '')
    .replace(/[\r\n]+/g, '')
