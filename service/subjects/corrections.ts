import type { SectionSet } from '@/api/writing'
import { isRecord } from '../common/wire.ts'
import type { Item } from '../common/world.ts'

/** What people write of an atlas entry. Each part of it can be corrected by itself. */
export const entryParts = ({ title, text, guide, labels, media, cover, petId, petSonId, sections = [] }: Item) => ({
  words: { title, text, guide, labels, media, cover },
  breed: [petId, petSonId] as const,
  sections: Object.fromEntries(sections.map((set): [number, SectionSet] => [set.type, set])),
})

export type EntryParts = ReturnType<typeof entryParts>

type Parts = Record<string, unknown>

const isSame = (one: unknown, other: unknown) => JSON.stringify(one ?? '') === JSON.stringify(other ?? '')
const partsOf = (part: unknown): Parts => (isRecord(part) ? part : {})

/** What a correction has changed, within what is there by now; nothing where somebody else has changed the same. */
function combine(began: Parts, corrected: Parts, now: Parts): Parts | undefined {
  const combined = { ...now }
  for (const [name, part] of Object.entries(corrected)) {
    if (isSame(part, began[name]) || isSame(part, now[name])) continue
    const inner = isRecord(part) && combine(partsOf(began[name]), part, partsOf(now[name]))
    if (!inner && (isRecord(part) || !isSame(now[name], began[name]))) return
    combined[name] = inner || part
  }
  return combined
}

/** Tells whether the correction fits in. Where it doesn't, the entry stays as it was. */
export function correct(entry: Item, correction: Item) {
  const { began = entryParts(entry) } = correction
  const parts = combine(began, entryParts(correction), entryParts(entry)) as EntryParts | undefined
  if (!parts) return false
  const [petId, petSonId] = parts.breed
  Object.assign(entry, parts.words, { petId, petSonId, sections: Object.values(parts.sections) })
  return true
}
