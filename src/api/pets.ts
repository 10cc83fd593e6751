import { ajax } from '@/common/ajax'

export const getPetsOfOrder = (petIds: string) => ajax.post<{ date: OwnPet[] }>('/order/getPetByPetIds', { petIds })

/** A pet as its form reads and saves it. The service's bookkeeping comes along and goes back as received. */
export interface Pet {
  /** Left out until the service has stored the pet. */
  id?: number
  name: string
  /** 1 dog, 2 cat, 3 any other pet. */
  petType: number | string
  /** The breed. */
  typeName: string
  /** YYYY-MM-DD, perhaps with a time behind it. */
  birthTime: string
  goHomeTime: string
  /** 0 female, 1 male. */
  gender: number | null
  /** In kilograms. */
  weight: number | string | null
  /** 1 sterilised, 2 not. */
  sterilization: number | null
  /** 1 well, 2 passed away. */
  status: number | null
  /** Empty where the pet has no picture of its own. */
  headUrl: string
  /** 2 deletes the pet when it is saved. */
  delFlag: number
  createBy?: number | string | null
}

/** A pet of the signed-in person, as checkouts offer it. */
export type OwnPet = Pick<Pet, 'name' | 'petType' | 'typeName' | 'birthTime' | 'gender' | 'headUrl'> & { id: number }

export const getPet = (id: string | number) => ajax.post<Pet>('/appPet/getPetById', { id })

/** Creates a pet without an id, replaces one with an id, and deletes it with `delFlag` 2. */
export const savePet = (pet: Pet) => ajax.post('/appPet/editMyPet', pet)

/** The signed-in person's pets. */
export const getOwnPets = () => ajax.post<{ pet: OwnPet[] }>('/user/userinfo')

/** One of a person's pets in his record. */
export interface PetSummary {
  petId: number
  petName: string
  /** Empty where the pet has no picture of its own. */
  headUrl: string
  /** 1 dog, 2 cat, 3 any other pet. */
  petType: number
  /** The breed. */
  typeName: string
  /** 0 female, 1 male. */
  gender: number
  /** YYYY-MM-DD, perhaps with a time behind it. */
  birthTime: string
  weight: number
  /** 1 sterilised. */
  sterilization: number
  /** 1 alive. */
  status: number
  /** The nearest reminder in one line, and how many things are due soon. */
  event: string
  eventCount: number
  notice: number
  /** 0: not in a family tree yet. */
  inTree: number
}
