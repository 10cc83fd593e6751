import { ajax } from '@/common/ajax'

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

export const getPetById = (id: string | number) => ajax.post<Pet>('/appPet/getPetById', { id })

/** Creates a pet without an id, replaces one with an id, and deletes it with `delFlag` 2. */
export const editMyPet = (pet: Pet) => ajax.post('/appPet/editMyPet', pet)

/** The signed-in person's pets. */
export const userinfo = () => ajax.post<{ pet: OwnPet[] }>('/user/userinfo')
