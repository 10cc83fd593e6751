/**
 * The look of an item's text, as replacements in this order. They also hit tags that only begin alike, as `<ul`:
 * authors know their texts this way. Headings, spaces and pictures get their look where the text is drawn.
 */
const replacements: [RegExp, string][] = [
  [/<p>&nbsp;<\/p>/gi, '<div style="line-height: calc(30 * var(--rpx))">&nbsp;</div>'],
  [/style=""/gi, ' '],
  [/<(\/?)strong/gi, '<$1h4'],
  [/<u/gi, '<span style="text-decoration: underline"'],
  [/u>/gi, 'span>'],
  [/<p/gi, '<p style="color: var(--color-ink); font-weight: 400; text-align: justify"'],
]

export const styleBody = (html: string) =>
  replacements.reduce((text, [pattern, replacement]) => text.replace(pattern, replacement), html)
