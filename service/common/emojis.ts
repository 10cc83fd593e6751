import { readdirSync, readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { dirname } from 'node:path'
import { found } from './endpoint.ts'

const { resolve } = createRequire(import.meta.url)
const folder = `${dirname(resolve('@lobehub/fluent-emoji-3d/package.json'))}/assets`
const letters = readFileSync(resolve('@iconify-json/fluent-emoji-flat/chars.json'), 'utf8')
const names = new Map(Object.entries(JSON.parse(letters) as Record<string, string>))

/** The files of the soft, three-dimensional emojis are called by their letters. Here they go by name, as `dog-face`. */
export const emojiFiles = new Map(
  readdirSync(folder).map((file) => [names.get(file.replace('.webp', '').replaceAll('-fe0f', '')), file]),
)

/** What else an emoji can look like, as breeds and toys do: the red, green and blue of its light, and what is added. */
const coats = {
  white: [0.7, 0.7, 0.68, 0.33],
  cream: [0.85, 0.74, 0.6, 0.2],
  grey: [0.95, 0.95, 1, 0],
  slate: [0.62, 0.72, 0.85, 0.03],
  black: [0.35, 0.33, 0.36, -0.03],
  brown: [0.85, 0.58, 0.4, -0.03],
  golden: [1.15, 0.9, 0.45, 0.05],
  yellow: [1.35, 1.15, 0.3, 0],
  orange: [1.5, 0.8, 0.42, 0.02],
  red: [1.3, 0.35, 0.3, 0],
  pink: [1.2, 0.75, 0.85, 0.1],
  violet: [0.85, 0.6, 1.3, 0],
  azure: [0.2, 0.85, 1.5, 0],
  green: [0.5, 1.2, 0.35, 0],
} satisfies Record<string, [red: number, green: number, blue: number, more: number]>
const isCoat = (name: string): name is keyof typeof coats => Object.hasOwn(coats, name)

/** How bright the eye takes red, green and blue. */
const brightness = [0.3, 0.59, 0.11]

function dye(coat: keyof typeof coats) {
  const [red, green, blue, more] = coats[coat]
  const rows = [red, green, blue].map(
    (light, row) =>
      `${brightness.map((part, own) => part * light * 0.85 + (row === own ? 0.15 : 0)).join(' ')} 0 ${more}`,
  )
  return `<filter id="${coat}" color-interpolation-filters="sRGB"><feColorMatrix values="${rows.join(' ')} 0 0 0 1 0"/></filter>`
}

/** `cat`, or `brown~cat`. */
function readEmoji(name: string) {
  const [coat = '', ...emoji] = name.split('~')
  return isCoat(coat) ? { coat, file: emojiFiles.get(emoji.join('~')) } : { file: emojiFiles.get(name) }
}

export const hasEmoji = (name: string) => Boolean(readEmoji(name).file)

/** An emoji as a part of a drawing. */
export function drawEmoji(name: string, centerX: number, centerY: number, size: number) {
  const { coat, file } = readEmoji(name)
  const picture = readFileSync(`${folder}/${found(file)}`, 'base64')
  const image = `<image x="${centerX - size / 2}" y="${centerY - size / 2}" width="${size}" height="${size}" href="data:image/webp;base64,${picture}"`
  return coat ? `${dye(coat)}${image} filter="url(#${coat})"/>` : `${image}/>`
}
