/** `npm run screens` takes the picture in `README.md` anew: a few screens of the app, side by side. */
import sharp from 'sharp'
import { startBuiltApp, takeMembersPhone } from './builtApp'

/** The screens, each with words that tell that it is there. */
const shown = {
  '/pages/salon/salon': '第一次带豆豆去游泳',
  '/pages/familyTree/familyTree': '豆豆的爷爷',
  '/pages/dropService/dropService': '庆春路洗狗铺',
  '/pages/shopping/product/product?id=601&isWednesday=2&list=2': '大家怎么说',
}

/** In px of the picture, which has two for each of the phone's. */
const [width, height, gap, corner] = [750, 1624, 56, 72]

const { browser, server, address } = await startBuiltApp('node_modules/.screens')
const screens: Buffer[] = []
for (const [page, words] of Object.entries(shown)) {
  const context = await takeMembersPhone(browser, address, { deviceScaleFactor: 2, reducedMotion: 'reduce' })
  const phone = await context.newPage()
  await phone.goto(`${address}#${page}`)
  await phone.getByText(words).first().waitFor()
  // Their pictures come a little later.
  await phone.waitForTimeout(3000)
  screens.push(await phone.screenshot())
}
const rounded = Buffer.from(
  `<svg width="${width}" height="${height}"><rect width="100%" height="100%" rx="${corner}"/></svg>`,
)
const parts = screens.map(async (screen, place) => ({
  input: await sharp(screen)
    .composite([{ input: rounded, blend: 'dest-in' }])
    .png()
    .toBuffer(),
  left: gap + place * (width + gap),
  top: gap,
}))
await sharp({
  create: { width: gap + screens.length * (width + gap), height: height + 2 * gap, channels: 4, background: '#dfe1ee' },
})
  .composite(await Promise.all(parts))
  .webp({ quality: 80 })
  .toFile('screens.webp')
await browser.close()
await server.close()
process.exit()
