import { existsSync, readFileSync } from 'node:fs'
import { renderSVG } from 'uqr'
import { drawEmoji, hasEmoji } from './emojis.ts'
import { numberOf, pick } from './inTurn.ts'
import { letters } from './letters.ts'
import { isThing } from './packs.ts'
import { sendFile } from './ranges.ts'
import { drawScene, fillGround, type Ground, grounds } from './scenes.ts'
import { hum } from './sounds.ts'

const friends = ['dog-face', 'cat-face', 'rabbit-face', 'hamster', 'parrot', 'poodle', 'turtle', 'tropical-fish', 'fox']

const frameColors = ['#FEC825', '#F6A8BE', '#7CC6A0', '#D4AF74', '#8FA7F2']
/** Stand for pets without a picture of their own, and for every doctor. */
const standIns: Record<string, string> = {
  headImg1: 'dog-face',
  headImg2: 'cat-face',
  headImg3: 'rabbit-face',
  doctorImg: 'health-worker',
}
/** The app's own, as on the page that tells of it. */
const logo = () =>
  svg(
    200,
    200,
    `${fillGround(['#E3DEFF', '#FFF0CF'], 200, 200)}${drawEmoji('dog-face', 66, 100, 100)}${drawEmoji('cat-face', 134, 100, 100)}`,
  )

const levelColors = ['#8A8FA8', '#5DB38A', '#4F95E0', '#7B6BE0', '#E89A0F', '#F2573F']

function svg(width: number, height: number, content: string) {
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" font-family="${letters}">${content}</svg>`
}

/** `dog_tent-2-4x3`: things, a number that varies how they stand, the shape. */
function scene(name: string) {
  const [, words = '', seed, across = '1', down = '1'] = /^(.*?)(?:-(\d+))?(?:-(\d+)x(\d+))?$/.exec(name) ?? []
  const width = 720
  const height = Math.round((width * Number(down)) / Number(across)) || width
  const [first = pick(friends, name), ...others] = words.split('_').filter(isThing)
  return svg(width, height, drawScene([first, ...others], Number(seed ?? numberOf(name)), width, height))
}

function head(name: string) {
  const face = standIns[name] ?? name.replace(/-\d+$/, '')
  const ground = fillGround(pick(grounds, name), 200, 200)
  return svg(200, 200, ground + drawEmoji(hasEmoji(face) ? face : pick(friends, name), 100, 104, 140))
}

/** Drawn at 120 % of the head picture: the ring lies just outside it. */
function frame(name: string) {
  const [color, charm] = [pick(frameColors, name), hasEmoji(name) ? name : 'star']
  const ring = `<circle cx="120" cy="120" r="106" fill="none" stroke="${color}" stroke-width="11"/><circle cx="120" cy="120" r="106" fill="none" stroke="#fff" stroke-width="2.5" stroke-dasharray="3 13" stroke-linecap="round"/>`
  const charms = `<g id="charm">${drawEmoji(charm, 192, 196, 58)}</g><use href="#charm" transform="translate(-77 -62) scale(.62)"/>`
  return svg(240, 240, ring + charms)
}

const paw =
  '<path fill="#fff" d="M28 21c5 0 10 6 8 10-2 3-5 1-8 1s-6 2-8-1c-2-4 3-10 8-10z"/><g fill="#fff"><ellipse cx="18" cy="20" rx="3" ry="4"/><ellipse cx="24" cy="14" rx="3" ry="4"/><ellipse cx="31" cy="14" rx="3" ry="4"/><ellipse cx="38" cy="20" rx="3" ry="4"/></g>'

function level(name: string) {
  const number = Number(name) || 1
  const text = `<text x="78" y="32" text-anchor="middle" font-weight="800" font-style="italic" font-size="26" fill="#fff">Lv${number}</text>`
  return svg(
    120,
    44,
    `<rect width="120" height="44" rx="22" fill="${levelColors[number - 1] ?? levelColors[0]}"/>${paw}${text}`,
  )
}

const bannerGrounds: Ground[] = [
  ['#48549E', '#8A73EE'],
  ['#C2591F', '#F0A03C'],
  ['#1D7A55', '#5DB98A'],
  ['#A63A6B', '#EE86A6'],
]

/** `罐头节_整箱更划算_canned-food`: what the shop says in large and in small, and a thing beside it. */
function banner(name: string) {
  const [title = '', text = '', thing = ''] = wordsOf(name)
  const words = (size: number, y: number, line: string) =>
    `<text x="48" y="${y}" font-weight="${size > 40 ? 800 : 400}" font-size="${size}" fill="#fff">${line}</text>`
  return svg(
    720,
    336,
    `${fillGround(pick(bannerGrounds, name), 720, 336)}<circle cx="570" cy="168" r="130" fill="#fff" opacity=".16"/>${drawEmoji(hasEmoji(thing) ? thing : pick(friends, name), 570, 168, 190)}${words(60, 158, title)}${words(32, 216, text)}`,
  )
}

/** `robot_dog-face`: things without a ground of their own, the second one smaller in front. */
function bare(name: string) {
  const [first, second] = name.split('_').filter(hasEmoji)
  const back = drawEmoji(first ?? pick(friends, name), second ? 84 : 100, second ? 84 : 100, second ? 150 : 184)
  return svg(200, 200, second ? back + drawEmoji(second, 140, 140, 110) : back)
}

/** `招商银行`: its first letter on the colour of its name. */
const bank = (name: string) =>
  svg(
    96,
    96,
    `<rect width="96" height="96" rx="48" fill="${pick(['#B3293A', '#1F6FB5', '#1D7A55', '#C2591F', '#48549E'], name)}"/><text x="48" y="65" text-anchor="middle" font-weight="700" font-size="48" fill="#fff">${[...name.replace(/[<&]/g, '')][0] ?? ''}</text>`,
  )

/** Words without what would end the picture. */
const wordsOf = (name: string) => name.replace(/[<&]/g, '').split('_')

const write = (text: string, x: number, y: number, size: number, color: string, more = '') =>
  `<text x="${x}" y="${y}" font-size="${size}" fill="${color}" ${more}>${text}</text>`

/** `包邮_会员包邮券_线上商店可用`: what a coupon is worth, its name, what it is for. */
function coupon(name: string) {
  const [worth = '', title = '', use = ''] = wordsOf(name)
  const [from, to] = worth === '包邮' ? ['#48549E', '#7D6FDC'] : ['#C2591F', '#F0A03C']
  const size = worth.length > 3 ? 48 : 60
  return svg(
    702,
    210,
    `<linearGradient id="ground" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient><mask id="ticket"><rect width="702" height="210" rx="28" fill="#fff"/><circle cx="216" r="18"/><circle cx="216" cy="210" r="18"/></mask><g mask="url(#ticket)"><path fill="#fff" d="M0 0h702v210H0z"/><path fill="url(#ground)" d="M0 0h216v210H0z"/><path stroke="#D9DAEA" stroke-width="3" stroke-dasharray="8 10" d="M216 26v158"/></g>${write(worth, 108, 126, size, '#fff', 'text-anchor="middle" font-weight="800"')}${write(title, 252, 92, 36, '#272D65', 'font-weight="700"')}${write(use, 252, 142, 25, '#686D86')}`,
  )
}

/** `5次_每次约￥72`: one of several sizes of a card. Its ground tells which one is chosen. */
function choice(name: string) {
  const [title = '', text = ''] = wordsOf(name)
  const middle = 'text-anchor="middle"'
  return svg(
    306,
    128,
    `${write(title, 153, 60, 38, '#272D65', `${middle} font-weight="800"`)}${write(text, 153, 100, 24, '#686D86', middle)}`,
  )
}

/** Lines, each with a tick. */
function notes(name: string) {
  const lines = wordsOf(name)
  return svg(
    600,
    lines.length * 64,
    lines
      .map(
        (line, place) =>
          `<g transform="translate(0 ${place * 64})"><circle cx="20" cy="32" r="16" fill="#EFEDFF"/><path fill="none" stroke="#48549E" stroke-width="4" stroke-linecap="round" d="m13 32 5 6 10-11"/>${write(line, 52, 41, 25, '#272D65')}</g>`,
      )
      .join(''),
  )
}

/** By their folder. */
const drawers = new Map<string, (name: string) => string>(
  Object.entries({
    banners: banner,
    banks: bank,
    coupons: coupon,
    choices: choice,
    notes,
    heads: head,
    icons: bare,
    frames: frame,
    levels: level,
    codes: (name: string) => renderSVG(`https://lunoria.example/${name}`),
  }),
)

/** Draws whatever picture the content store is asked for; the same name always gives the same picture. */
function drawPicture(path: string) {
  const [folder = '', file = ''] = path.split('/').slice(-2)
  const name = file.replace(/\.\w+$/, '')
  if (name === 'logo') return logo()
  return (name in standIns ? head : (drawers.get(folder) ?? scene))(name)
}

function playVideo(path: string, range: string | null) {
  const file = new URL(`../content/${path.split('/').at(-1)}`, import.meta.url)
  const video = readFileSync(existsSync(file) ? file : new URL('../content/hamster_wheel.webm', import.meta.url))
  return sendFile(new Blob([video], { type: 'video/webm' }), range)
}

/** The content store: any name gives a picture, one under `videos/` a short video, `sounds/8` eight seconds of sound. */
export function openContent(request: Request) {
  const { pathname, searchParams } = new URL(request.url)
  const path = decodeURIComponent(pathname)
  const isVideo = path.startsWith('/content/videos/')
  if (isVideo && !searchParams.has('x-oss-process')) return playVideo(path, request.headers.get('range'))
  const [, seconds] = /^\/content\/sounds\/(\d+)/.exec(path) ?? []
  if (seconds) return new Response(hum(Math.min(60, Number(seconds))), { headers: { 'content-type': 'audio/wav' } })
  return new Response(drawPicture(isVideo ? path.replace('.', '-3x4.') : path), {
    headers: { 'content-type': 'image/svg+xml', 'cache-control': 'max-age=86400' },
  })
}
