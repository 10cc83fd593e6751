import type { Profile } from '@/api/people'
import { storage } from '@/common/storage'

/** Leaves what other pages need of the signed-in person where they look for it. */
export function keepOwnRecord(person: Profile) {
  storage.set('phone', person.phone)
  storage.set('myHeader', person.head)
  storage.set('hasPassword', person.hasPassword)
  storage.set('hasBindWx', person.hasWeixin)
  storage.set('grade', person.level)
  storage.set('isVip', person.isMember)
  storage.set('isDoctor', person.isDoctor)
  if (person.isDoctor && person.storeId) storage.set('myStoreId', person.storeId)
}

const nobody: Profile = {
  userId: 0,
  name: '',
  head: '',
  frame: '',
  isMember: false,
  level: 1,
  levelPicture: '',
  intro: '',
  gender: 'male',
  ownerId: '',
  followed: 0,
  fans: 0,
  likes: 0,
  favourites: 0,
  isDoctor: false,
  pets: [],
  memberUntil: '',
  phone: '',
  hasPassword: false,
  hasWeixin: false,
  cans: 0,
  coupons: 0,
  growth: 0,
}

/** Stands on the Mine tab until the person's record arrives, and for a guest. */
export const unknownPerson = (isGuest: boolean): Profile => (isGuest ? { ...nobody, name: '登录/注册' } : nobody)
