import type { PetKind } from '@/rules/pets'

/** The breeds of one kind of pets. Their names are stored with the pets: they stay as they are. */
export interface Breeds {
  /** The ones that most people look for. */
  hot: string[]
  byLetter: Record<string, string[]>
}

const lists: Record<PetKind, () => Promise<{ default: Breeds }>> = {
  dog: () => import('./dog'),
  cat: () => import('./cat'),
  other: () => import('./other'),
}

export const loadBreeds = async (kind: PetKind): Promise<Breeds> => (await lists[kind]()).default
