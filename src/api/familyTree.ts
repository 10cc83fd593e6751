import { ajax } from '@/common/ajax'
import { allPages } from '@/common/allPages'
import type { Id } from '@/common/id'
import { codeOf, isYes, listOf, numberOf, readRows, recordOf, Refused, textOf } from '@/common/read'
import { askOn, readAs } from '@/common/reply'
import { isMe, userId } from '@/common/session'
import { like, newIn } from '@/common/traces'
import { latest, noteChange, noteRecord } from './memory'
import { type Pet, readLooks, readPet, type WirePet } from './pets'

/** A pet's place in a family tree. */
export interface WireTreeEntry {
  id: number
  petId: number
  /** Whose pet it is. */
  otherUserId: number
  /** What it is to the family. */
  call: string | null
  petName: string
  typeName: string | null
  headUrl: string | null
  petType: number
  /** There is no seat for it: the owner sees it blurred. */
  isVague?: boolean
}

export interface WireTree {
  /** The elder of the family comes first. */
  date: WireTreeEntry[]
  page: { totalNum: number }
  userIsVip: boolean
}

export interface TreeEntry {
  id: number
  pet: Omit<Pet, 'birthday' | 'sex'>
  ownerId: number
  /** What it is to the family, as "豆豆的表姐". */
  call: string
  isBlurred: boolean
}

const entryThing = (id: Id) => ({ kind: 'relative', id })

/** The entry as its pet is called by now. */
export const latestEntry = (entry: TreeEntry) => latest(entryThing(entry.id), entry)

function readEntry(wire: WireTreeEntry): TreeEntry {
  const { id, petId, otherUserId } = recordOf(wire, 'id', 'petId', 'otherUserId')
  const { kind, breed, picture } = readLooks({ ...wire, birthTime: null, gender: null })
  return noteRecord(entryThing(id), {
    id,
    pet: { id: petId, name: textOf(wire.petName), kind, breed, picture },
    ownerId: Number(otherUserId),
    call: textOf(wire.call),
    isBlurred: isYes(wire.isVague),
  })
}

const treePage = 90

/** One page of somebody's family tree. */
export const getTree = (owner: Id, pageNo = 1) =>
  ajax.post('/appPet/getMyPetTree', { pageNo, pageSize: treePage, userId: owner }, (wire: WireTree) => {
    const { totalNum } = recordOf(wire.page, 'totalNum')
    return {
      rows: readRows(listOf(wire.date), readEntry),
      pages: Math.ceil(totalNum / treePage),
      /** Its owner is a member. */
      isMember: isYes(wire.userIsVip),
    }
  })

/** The signed-in person's whole tree. */
export const getOwnTree = () => allPages((pageNo) => getTree(userId()!, pageNo))

/** Where a new member of the family is found whose answer was lost. Pets of friends join while he does something else. */
export const newMember = (member: { petId: number; call?: string }) =>
  newIn(
    () =>
      readAs(getOwnTree(), (entries) =>
        entries.flatMap(({ id, pet, ownerId, call }) => (isMe(ownerId) ? [{ id, petId: pet.id, call }] : [])),
      ),
    like(member),
    () => true,
  )

export const countTreePets = (owner: string) =>
  ajax.post('/appPet/getMyPetTree', { pageNo: 1, pageSize: treePage, userId: owner }, ({ page }: WireTree) =>
    numberOf(recordOf(page, 'totalNum').totalNum),
  )

/** The signed-in person's pets, for the elder of his family. */
export const getFamilyPets = () =>
  ajax.post('/appPet/getMyPetList', { userId: userId() }, ({ date }: { date: WirePet[] }) =>
    readRows(listOf(date), readPet),
  )

export const createTree = (elderId: number, withOthers: boolean) =>
  ajax.post('/appPet/createPetTree', { petId: elderId, joinTree: Number(withOthers) })

/** Another pet in the place of the elder of the family, or another name for a relation. */
export interface WireTreeChange {
  id: Id
  petId?: number
  call?: string
}

const changeTree = (change: WireTreeChange, accepted = () => {}) => ajax.post('/appPet/editMyPetTree', change, accepted)

const getElder = () => readAs(getTree(userId()!), ({ rows: [elder] }) => recordOf(elder))

/** The one who has led so far is asked for each time: he may have changed by a try whose answer was lost. */
export const changeElder = (petId: number) => askOn(getElder(), ({ id }) => changeTree({ id, petId }))

/** Whether this pet leads the family by now. */
export const whetherLeads = (petId: number) =>
  readAs(getTree(userId()!), ({ rows: [elder] }) => elder?.pet.id === petId || undefined)

export const renameRelation = (entryId: Id, call: string) =>
  changeTree({ id: entryId, call }, () => noteChange(entryThing(entryId), { call }))

export const removeFromTree = (entryId: Id) => ajax.post('/appPet/cancelPetTree', { id: entryId })

/** Whether there is room for one more pet of a friend. */
export const hasFreeSeat = () => ajax.post('/appPet/checkUserSeats', {}, (free: unknown) => codeOf(free) === 1)

/** Asks for a pet as a relative of one's own. An own pet joins at once, a friend's once he agrees. */
export const addRelative = (ownPetId: number, petId: number, relation: string) =>
  ajax.post('/appPet/applyPetTree', { onePetId: ownPetId, twoPetId: petId, relation }, (answer: unknown) => {
    const added = codeOf(answer)
    if (added !== 0 && added !== 1) throw new Refused()
    return added === 1
  })
