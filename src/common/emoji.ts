export const emojiList = Array.from({ length: 66 }, (_, index) => String.fromCodePoint(0x1f600 + index))

/** Removes the last emoji, which is two units long, or two plain characters; never half a character. */
export function deleteLast(text: string) {
  const wouldSplit = /[\uD800-\uDBFF][\uDC00-\uDFFF].$/s.test(text)
  return text.slice(0, wouldSplit ? -1 : -2)
}
