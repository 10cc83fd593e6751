import { ajax } from '@/common/ajax'

/** Stores a picture of a text; answers with its address in a list. */
export const upImg = (file: string) => ajax.upLoad('/user/upImg', file, 3)

/** Takes the store into the user's collection, or out of it. */
export const editStoreCollection = (id: string | number) => ajax.post('/appStore/editStoreCollection', { id, type: 1 })
