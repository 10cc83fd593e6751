import createPurifier from 'dompurify'

const tags = `p div span br hr h1 h2 h3 h4 h5 h6 strong b em i u s del sub sup small font blockquote pre code
  ul ol li a img table thead tbody tr th td`.split(/\s+/)
/** No height: a table of any height would push everything else off the page. */
const attributes = ['href', 'src', 'alt', 'title', 'width', 'colspan', 'rowspan', 'color', 'style']
/** Nothing here can load a file or lift an element out of its text. */
const styles = [
  'color',
  'background-color',
  'text-align',
  'text-indent',
  'text-decoration',
  'font-size',
  'font-style',
  'font-weight',
  'line-height',
]

/** Text of any size would make a link that fills the screen and takes every tap; "larger" grows with each element. */
function bounded(name: string, value: string) {
  if (value === 'larger') return '1em'
  if (!/\d/.test(value)) return value
  if (name === 'font-size') return `min(${value}, 48px)`
  if (name === 'line-height') return `min(${value}, ${isNaN(Number(value)) ? '3em' : 3})`
  return value
}

const purifier = createPurifier(window)

purifier.addHook('uponSanitizeAttribute', (element, attribute) => {
  if (attribute.attrName !== 'style') return
  const { style } = element as HTMLElement
  attribute.attrValue = styles
    .filter((name) => style.getPropertyValue(name))
    .map((name) => `${name}: ${bounded(name, style.getPropertyValue(name))}`)
    .join('; ')
})

// A link would otherwise take the place of the running app.
purifier.addHook('afterSanitizeAttributes', (element) => {
  if (element.tagName !== 'A') return
  element.setAttribute('target', '_blank')
  element.setAttribute('rel', 'noopener noreferrer')
})

/** Leaves of a text that somebody wrote only what can't harm its readers. */
export const cleanHtml = (html: string) =>
  purifier.sanitize(html, {
    ALLOWED_TAGS: tags,
    ALLOWED_ATTR: attributes,
    ALLOW_DATA_ATTR: false,
    ALLOW_ARIA_ATTR: false,
  })
