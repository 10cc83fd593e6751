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

export const hasEmoji = (name: string) => emojiFiles.has(name)

/** An emoji as a part of a drawing. */
export function drawEmoji(name: string, centerX: number, centerY: number, size: number) {
  const picture = readFileSync(`${folder}/${found(emojiFiles.get(name))}`, 'base64')
  return `<image x="${centerX - size / 2}" y="${centerY - size / 2}" width="${size}" height="${size}" href="data:image/webp;base64,${picture}"/>`
}
