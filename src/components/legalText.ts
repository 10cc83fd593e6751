import { h } from 'vue'
import type { PageLoader } from '@/platform/navigation/pages'
import { settings } from '@/platform/settings'
import type { LegalSection } from './LegalText.vue'

const maker: Record<string, string> = {
  maker: settings.makerName,
  address: settings.makerAddress,
  site: settings.makerSite,
  mail: settings.helpMail,
}

/**
 * Texts are written as they are read: "# " begins a heading, "## " one below it, an empty line a paragraph. Names in
 * braces stand for the maker's own.
 */
export function readLegalText(text: string): LegalSection[] {
  let section: LegalSection = { paragraphs: [] }
  const sections = [section]
  for (const block of text.trim().split(/\n{2,}/)) {
    const [, mark = '', title] = /^(#+) (.+)/.exec(block) ?? []
    if (title) sections.push((section = { title, isBelow: mark.length > 1, paragraphs: [] }))
    else section.paragraphs.push(block.replace(/\{(\w+)\}/g, (braces, name) => maker[name] ?? braces))
  }
  return sections.filter(({ title, paragraphs }) => title ?? paragraphs.length)
}

/** For an area's `routes.ts`: a page that is one text, fetched when it opens. */
export const legalPage =
  (title: string, load: () => Promise<{ default: string }>): PageLoader =>
  async () => {
    const [{ default: LegalPage }, text] = await Promise.all([import('./LegalPage.vue'), load()])
    const sections = readLegalText(text.default)
    return { default: () => h(LegalPage, { title, sections }) }
  }
