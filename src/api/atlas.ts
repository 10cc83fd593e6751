import type { Medium } from './content'
import { ajax } from '@/common/ajax'

export interface AtlasEntry {
  id: number
  titleName: string
  petLabel: string[]
  value: string
  pictures: Medium[] | null
}

/** The popular atlas entries are the first element of the reply. */
export const getPopularEntries = () => ajax.post<AtlasEntry[][]>('/appCircle/getPetCircleType', { state: 1 })
