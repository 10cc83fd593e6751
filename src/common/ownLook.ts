import { shallowRef } from 'vue'

interface Look {
  userId?: number | string
  name?: string
  portraitImage?: string
  decorationImage?: string
  isVip?: boolean | number
  grade?: number
  gradeUrl?: string
  des?: string
}

const own = shallowRef<Look>()

/** Tells how the signed-in person looks by now, as his own record has it. */
export function keepOwnLook({ userId, name, portraitImage, decorationImage, isVip, grade, gradeUrl, des }: Look) {
  own.value = { userId, name, portraitImage, decorationImage, isVip, grade, gradeUrl, des }
}

/** A person as he looks now. Lists loaded before a change of name or head picture would still show the old one. */
export const current = <Person extends Look>(person: Person): Person =>
  own.value?.userId && String(own.value.userId) === String(person.userId) ? { ...person, ...own.value } : person
