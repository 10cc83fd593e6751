import { ajax } from '@/common/ajax'
import { givenIn } from '@/common/givenIn'
import type { Id } from '@/common/id'
import { codeOf, dayOf, ifTold, isYes, listOf, numberOf, readRows, recordOf, textOf } from '@/common/read'
import { answered, askOn, readAs } from '@/common/reply'
import { settings } from '@/platform/settings'
import { type PetKind, petKindNumber, type PetSex, readPetKind } from '@/rules/pets'
import { latest, noteChange, noteRecord } from './memory'

declare module '@/common/events' {
  interface AppEvents {
    /** The order from which somebody has added a pet is for that one. */
    petAdded: []
  }
}

/** What every record of a pet on the wire tells of its looks. */
interface WireLooks {
  /** 1 dog, 2 cat, 3 any other pet. */
  petType: number | string
  /** The breed. */
  typeName: string | null
  /** YYYY-MM-DD, perhaps with a time behind it. */
  birthTime: string | null
  /** 0 female, 1 male. */
  gender: number | null
  /** Empty where the pet has no picture of its own. */
  headUrl: string | null
}

/** A pet as its form reads and saves it. The service's bookkeeping comes along and goes back as received. */
export interface WirePet extends WireLooks {
  /** Left out until the service has stored the pet. */
  id?: number
  name: string
  goHomeTime: string | null
  /** In kilograms. */
  weight: number | string | null
  /** 1 sterilised, 2 not. */
  sterilization: number | null
  /** 1 well, 2 passed away. */
  status: number | null
  /** 2 deletes the pet when it is saved. */
  delFlag: number
  /** The number that the service has given the pet. */
  createBy?: number | string | null
}

/** A pet in a list to choose from. */
type WireListedPet = WireLooks & Partial<WirePet> & Pick<WirePet, 'name'>

/** One of a person's pets, as he shows it to a doctor. */
type WirePatient = WireLooks & Partial<WirePetSummary> & Pick<WirePetSummary, 'petId' | 'petName'>

/** One of a person's pets in his record. */
export interface WirePetSummary extends WireLooks {
  petId: number
  petName: string
  weight: number
  sterilization: number
  status: number
  /** The nearest reminder in one line, and how many things are due soon. */
  event: string
  eventCount: number
  /** For the badge on the pet's card. */
  notice: number
  /** 0: not in a family tree yet. */
  inTree: number
}

/** A pet as cards and choosers show it. */
export interface Pet {
  id: number
  name: string
  kind: PetKind
  breed: string
  /** YYYY-MM-DD, or "". */
  birthday: string
  sex: PetSex
  /** Its own, or the one that stands for its kind. */
  picture: string
}

/** What its owner tells of a pet besides its looks. */
export interface PetDetails extends Pet {
  /** In kilograms; "" where nobody has told it. */
  weight: string
  isSterilised: boolean
  hasPassedAway: boolean
}

/** A pet in its owner's profile. */
export interface ProfilePet extends PetDetails {
  /** The nearest reminder in one line. */
  nextReminder: string
  /** How many things are due soon. */
  dueSoon: number
  /** Reminders that nobody has looked at yet. */
  news: number
  isInTree: boolean
}

const petThing = (id: Id) => ({ kind: 'pet', id })

/** The pet as its owner has changed it since it was loaded. */
export const latestPet = <Shown extends { id: Id }>(pet: Shown) => latest(petThing(pet.id), pet)

/** For the readers of replies that tell of a pet. */
export const notePet = <Shown extends { id: Id }>(pet: Shown) => noteRecord(petThing(pet.id), pet)

/** The picture that stands for a kind of pets. */
export const kindPicture = (kind: PetKind) => `${settings.contentStore}headImg${petKindNumber(kind)}.png`

export function readLooks(wire: WireLooks) {
  const kind = readPetKind(wire.petType)
  return {
    kind,
    breed: textOf(wire.typeName),
    birthday: dayOf(wire.birthTime),
    sex: Number(wire.gender) === 0 ? 'female' : 'male',
    picture: wire.headUrl || kindPicture(kind),
  } as const
}

const readDetails = (wire: WireLooks & Partial<Pick<WirePet, 'weight' | 'sterilization' | 'status'>>) => ({
  ...readLooks(wire),
  weight: textOf(wire.weight),
  isSterilised: Number(wire.sterilization) === 1,
  hasPassedAway: Number(wire.status) === 2,
})

export const readPet = (wire: WireListedPet): PetDetails =>
  notePet({
    id: recordOf(wire, 'id').id,
    name: textOf(wire.name),
    ...readDetails(wire),
  })

/** For the readers of people's records. */
export const readProfilePet = (wire: WirePatient): ProfilePet =>
  notePet({
    id: recordOf(wire, 'petId').petId,
    name: textOf(wire.petName),
    ...readDetails(wire),
    nextReminder: textOf(wire.event),
    dueSoon: numberOf(wire.eventCount),
    news: numberOf(wire.notice),
    isInTree: isYes(wire.inTree),
  })

/** The signed-in person's pets. */
export const getOwnPets = () =>
  ajax.post('/user/userinfo', {}, ({ pet }: { pet: WireListedPet[] }) => readRows(listOf(pet), readPet))

/** Those of them that somebody can still come for. */
export const getLivingPets = () => readAs(getOwnPets(), (pets) => pets.filter(({ hasPassedAway }) => !hasPassedAway))

/** The signed-in person's pets, as he shows them to a doctor. Where that list is refused, the other one has them too. */
export const getPatients = () =>
  askOn<PetDetails[], PetDetails[]>(
    ajax.post('/appCircle/getUserPetList', {}, (pets: WirePatient[]) => readRows(listOf(pets), readProfilePet)),
    answered,
    getOwnPets,
  )

/** By the ids that an order keeps, as "12,15". Pets that were deleted since may be among them. */
export const getPetsOfOrder = (petIds: string) =>
  ajax.post('/order/getPetByPetIds', { petIds }, ({ date }: { date: WireListedPet[] }) =>
    readRows(listOf(date), readPet),
  )

/** A pet as its owner fills it in. */
export interface PetForm {
  name: string
  kind?: PetKind
  breed: string
  birthday: string
  /** When it came home; may stay empty. */
  homeDay: string
  sex?: PetSex
  weight: string
  isSterilised?: boolean
  hasPassedAway?: boolean
  /** Its own picture, or "". */
  picture: string
}

export const emptyPetForm = (): PetForm => ({
  name: '',
  kind: undefined,
  breed: '',
  birthday: '',
  homeDay: '',
  sex: undefined,
  weight: '',
  isSterilised: undefined,
  hasPassedAway: undefined,
  picture: '',
})

/** Nothing where nobody has told it. */
const flag = (value: number | null, yes: number) => ifTold(codeOf(value), (code) => code === yes)

const readPetForm = (wire: WirePet) => ({
  name: textOf(wire.name),
  kind: readPetKind(wire.petType),
  breed: textOf(wire.typeName),
  birthday: dayOf(wire.birthTime),
  homeDay: dayOf(wire.goHomeTime),
  sex: codeOf(wire.gender) === undefined ? undefined : readLooks(wire).sex,
  weight: textOf(wire.weight),
  isSterilised: flag(wire.sterilization, 1),
  hasPassedAway: flag(wire.status, 2),
  picture: textOf(wire.headUrl),
  /** The number that the service has given it. */
  number: textOf(wire.createBy),
})

/** What the service expects of a new pet beside what its owner tells. */
const newPet = {
  createBy: null,
  createTime: '',
  updateBy: null,
  updateTime: '',
  version: 1,
  remarks: '',
  insectTime: '',
  vaccineTime: '',
  isInsect: 1,
  isVaccine: 1,
  species: null,
  delFlag: 1,
}

const writePet = (pet: Partial<PetForm>) =>
  givenIn({
    name: pet.name,
    // A kind that was just chosen goes out as a text.
    petType: pet.kind && String(petKindNumber(pet.kind)),
    typeName: pet.breed,
    birthTime: pet.birthday,
    goHomeTime: pet.homeDay,
    gender: pet.sex && Number(pet.sex === 'male'),
    weight: pet.weight,
    sterilization: pet.isSterilised === undefined ? undefined : pet.isSterilised ? 1 : 2,
    status: pet.hasPassedAway === undefined ? undefined : pet.hasPassedAway ? 2 : 1,
    headUrl: pet.picture,
  })

const askForPet = <Value>(id: Id, read: (wire: WirePet) => Value) => ajax.post('/appPet/getPetById', { id }, read)

export const getPet = (id: Id) => askForPet(id, readPet)

export const getPetForm = (id: Id) => askForPet(id, readPetForm)

/** As it goes back to the service. */
const getStoredPet = (id: Id) =>
  askForPet(id, (wire) => ({ ...recordOf(wire, 'id'), birthTime: dayOf(wire.birthTime) }))

/** Creates a pet without an id, replaces it, or deletes it. */
const sendPet = (pet: Partial<WirePet>, accepted: () => unknown = () => {}) =>
  ajax.post('/appPet/editMyPet', pet, accepted)

export const addPet = (pet: PetForm) => sendPet({ ...newPet, ...writePet(pet) })

/** Everything else stays as it is by now. */
export const changePet = (id: Id, changes: Partial<PetForm>) =>
  askOn(getStoredPet(id), (newest) =>
    sendPet({ ...newest, ...writePet(changes) }, () => noteChange(petThing(id), changes)),
  )

export const deletePet = (id: Id) => askOn(getStoredPet(id), (newest) => sendPet({ ...newest, delFlag: 2 }))
