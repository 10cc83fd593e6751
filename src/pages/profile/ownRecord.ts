import { keepOwnLook } from '@/common/ownLook'
import { storage } from '@/common/storage'
import type { Profile } from '@/api/people'

/** Leaves what other pages need of the signed-in person where they look for it. */
export function keepOwnRecord(person: Profile) {
  keepOwnLook(person)
  storage.set('phone', person.phone ?? '')
  storage.set('myHeader', person.portraitImage)
  storage.set('hasPassword', Boolean(person.hasPassword))
  storage.set('hasBindWx', Boolean(person.hasBindWx))
  storage.set('grade', person.grade)
  storage.set('isVip', person.isVip)
  storage.set('isDoctor', Boolean(person.isDoctor))
  if (person.isDoctor && person.storeId) storage.set('myStoreId', person.storeId)
}

const nobody: Profile = {
  userId: 0,
  name: '',
  portraitImage: '',
  decorationImage: '',
  isVip: 0,
  grade: 1,
  gradeUrl: '',
  des: '',
  gender: 1,
  city: '',
  petMasterId: '',
  focusCount: 0,
  fansCount: 0,
  giveCount: 0,
  collectionCount: 0,
  isDoctor: false,
  petList: [],
}

/** Stands on the Mine tab until the person's record arrives, and for a guest. */
export const unknownPerson = (isGuest: boolean): Profile => (isGuest ? { ...nobody, name: '登录/注册' } : nobody)
