import type { TreeEntry } from '@/api/familyTree'
import { seatsAt } from '@/rules/familyTree'

/** How many pets one piece of the tree holds. */
const rowLength = 9

/** Cuts a family into the pieces of its tree, the highest one first: the elder of the family sits lowest. */
export function treeRows<Entry>(entries: Entry[]) {
  const count = Math.ceil(entries.length / rowLength)
  return Array.from({ length: count }, (_, row) => entries.slice(row * rowLength, (row + 1) * rowLength)).reverse()
}

/**
 * What a visitor sees of somebody's family: the owner's own pets, and as many of his friends' as the visitor's level
 * allows, and one more. Members show everything.
 */
export function shownToVisitor<Entry extends Pick<TreeEntry, 'ownerId'>>(
  entries: Entry[],
  { ownerId, isMember, level }: { ownerId: number; isMember: boolean; level: number },
) {
  const firstFriend = entries.findIndex((entry) => entry.ownerId !== ownerId)
  if (isMember || firstFriend < 0) return entries
  return entries.slice(0, firstFriend + seatsAt(level) + 1)
}
