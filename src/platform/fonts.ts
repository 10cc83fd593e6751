import { ability } from './ability'

const known = new Set<string>()

/** Makes a font file that ships with the app known under a family name. It is fetched when a text first uses it. */
export const registerFont = ability((family: string, file: string) => {
  if (known.has(family)) return
  known.add(family)
  document.fonts.add(new FontFace(family, `url("${file}")`))
})
