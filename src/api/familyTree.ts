import { ajax } from '@/common/ajax'

/** One page of somebody's family tree, for its total. */
export const countTreePets = (owner: string) =>
  ajax.post<{ page: { totalNum: number } }>('/appPet/getMyPetTree', { pageNo: 1, pageSize: 90, userId: owner })
