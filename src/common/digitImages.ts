import { settings } from '@/platform/settings'

/** The pictures that write a number, one a character, in each of the five styles. */
export function digitImages(value: number | string) {
  const names = Array.from(String(value), (character) => (character === '.' ? 'dian' : character))
  const pictures = (folder: string, ending: string) =>
    names.map((name) => `${settings.contentStore}${folder}${name}${ending}`)
  return {
    res: pictures('fonts/', '.png?3'),
    resShallow: pictures('fonts/', 'shallow.png'),
    resYellow: pictures('fonts/', 'yellow.png'),
    resBlack: pictures('fonts/', 'black.png'),
    newFont: pictures('pages/mine/leavl/', '.png'),
  }
}
