import { amphibians } from './amphibians.ts'
import { arthropods } from './arthropods.ts'
import { birds } from './birds.ts'
import { cats } from './cats.ts'
import { dogs } from './dogs.ts'
import type { EntrySketch } from './entry.ts'
import { fish } from './fish.ts'
import { mammals } from './mammals.ts'
import { others } from './others.ts'
import { plants } from './plants.ts'
import { reptiles } from './reptiles.ts'

/** The entries of the atlas by class. */
export const atlas: EntrySketch[][] = [
  dogs,
  cats,
  birds,
  mammals,
  reptiles,
  amphibians,
  fish,
  arthropods,
  plants,
  others,
]
