import type { Locator, Page } from 'playwright'
import type { Name } from '../person'

/** What can be tapped. */
const roles = ['button', 'radio', 'checkbox', 'tab', 'option', 'menuitem'] as const

/** When each phone was tapped last. Too soon, the next tap would pass for the other half of a double one. */
const taps = new WeakMap<Page, number>()

/**
 * Taps a control as soon as it is there. A page that is being left goes out of reach some pictures later, and Playwright
 * would wait for the control that it has found there: so each try has an end, and the next one looks it up anew.
 */
export async function tapOn(control: Locator) {
  const threePictures = async () => {
    for (let picture = 0; picture < 3; picture++) await new Promise(requestAnimationFrame)
  }
  const page = control.page()
  await page.waitForTimeout(Math.max(0, (taps.get(page) ?? 0) + 450 - performance.now()))
  for (const end = performance.now() + 60_000; ;) {
    // A reload ends them early.
    await control.evaluate(threePictures).catch(() => {})
    try {
      await control.tap({ timeout: 10_000 })
      taps.set(page, performance.now())
      return
    } catch (problem) {
      const mayHaveTapped = /performing tap(?!.*retrying tap)/s.test(String(problem))
      if (mayHaveTapped || performance.now() > end) throw problem
    }
  }
}

/** What a person does with the app in this page of the browser. A text names a control as a whole, a pattern a part. */
export function handsOn(page: Page) {
  /** Covered pages are still there, but out of reach. */
  const reachable = page.locator(':not([inert] *)')

  const handsIn = (place: Page | Locator) => {
    /** The first control with this name, for what `tap` and `see` don't say. */
    const control = (name: Name) =>
      roles
        .map((role) => place.getByRole(role, { name, exact: true }))
        .reduce((one, other) => one.or(other))
        .and(reachable)
        .first()
    return {
      control,
      tap: (name: Name) => tapOn(control(name)),
      see: (text: Name) => place.getByText(text).and(reachable).first().waitFor(),
    }
  }

  const hands = handsIn(page)
  return {
    page,
    reachable,
    ...hands,
    /** The same in a dialog, where the page below may have controls of the same name. */
    dialog: (name?: Name) => handsIn(page.getByRole('dialog', { name }).or(page.getByRole('alertdialog', { name }))),
    /** Opens the app anew on this page, as a link does. */
    async open(route: string) {
      const { href } = new URL(`/#${route}`, page.url())
      // From within the app, it would start anew by itself, a moment later.
      await page.goto('about:blank')
      await page.goto(href)
    },
    /** Types into the field with this label or placeholder, or a part of it. "\n" at the end is the Enter key. */
    async type(name: Name, text: string) {
      const field = page
        .getByLabel(name)
        .or(page.getByPlaceholder(name))
        .and(page.locator('input, textarea'))
        .and(reachable)
        .first()
      await field.fill(text.replace(/\n$/, ''))
      if (text.endsWith('\n')) await field.press('Enter')
    },
    /** Taps what opens the album. So many pictures of this very screen are taken there. */
    async addPhoto(name: Name, count = 1) {
      const chooser = page.waitForEvent('filechooser')
      await hands.tap(name)
      const buffer = await page.screenshot()
      const photos = Array.from({ length: count }, (_, place) => ({
        name: `${place}.png`,
        mimeType: 'image/png',
        buffer,
      }))
      await (await chooser).setFiles(photos)
    },
    /** Waits until the app tells this in passing. What it has told before that is past. */
    hear: (text: string) =>
      page.waitForFunction((text) => {
        const place = window.told!.findIndex((each) => each.includes(text))
        return place >= 0 && window.told!.splice(0, place + 1)
      }, text),
    /** Asks the service as the person who is signed in, and gives the data of its answer. */
    ask: (path: string, body: object = {}) =>
      page.evaluate(
        async ([path, body]) => {
          const headers = { 'content-type': 'application/json', token: JSON.parse(localStorage.token) }
          return (await (await fetch(`/vmk${path}`, { method: 'POST', headers, body })).json()).data
        },
        [path, JSON.stringify(body)],
      ),
  }
}

export type Phone = ReturnType<typeof handsOn>
