import type { WireProfile } from '@/api/people'
import type { Person, World } from '../common/world.ts'

/** What an area knows of a person; `reader` asks, and is the person himself on his own pages. */
type Part = (world: World, person: Person, reader?: Person) => Partial<WireProfile>

const parts: Part[] = []

/** Puts an area's fields into every user record: his pets, his balances, whether he is a doctor. */
export function addToProfile(part: Part) {
  parts.push(part)
}

export const addedParts = (...asked: Parameters<Part>): Partial<WireProfile> =>
  Object.assign({}, ...parts.map((part) => part(...asked)))
