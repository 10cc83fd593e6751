import type { WireDoctor, WireDoctorSummary } from '@/api/doctors'
import type { Point } from '@/platform/places'
import { type DoctorSketch, doctorSketches, troubles } from '../demo/doctors.ts'
import { type DemoStore, staffOf } from '../demo/stores.ts'
import { found } from '../common/endpoint.ts'
import { personById } from './people.ts'
import { closedAccounts } from './privacy.ts'
import { addToProfile } from './profile.ts'
import { animalsOf, findStore, hoursOf, storesOf, storeSummary } from './stores.ts'
import { animalsIn, search } from '../common/search.ts'
import { type AnimalKind, listOf } from '../common/words.ts'
import { kept, type Person, type World } from '../common/world.ts'

export interface Doctor extends DoctorSketch {
  id: number
  /** Where he works. */
  store: number
}

const allDoctors = kept((world): Doctor[] =>
  doctorSketches.map((sketch, place) => ({
    ...sketch,
    id: 1 + place,
    store: found(storesOf(world).find(({ name }) => name === sketch.hospital)).id,
  })),
)

/** Those who can be asked: none who has closed his account. */
export const doctorsOf = (world: World) => allDoctors(world).filter(({ person }) => !closedAccounts(world).has(person))

/** What a doctor treats, as people say it. */
export const troublesOf = ({ skills }: Doctor) => skills.flatMap((skill) => listOf(troubles[skill] ?? ''))

/** Who knows one kind of animals treats whatever these have. */
const specialists: Partial<Record<AnimalKind, string>> = { 猫: '猫科', 异宠: '异宠' }

/**
 * The doctors who fit the words of a search: an illness, a skill, a name or a hospital. Whoever is worried finds
 * somebody for his animal, whatever he calls what it has.
 */
export function searchDoctors(world: World, words: string) {
  const animals = animalsIn(words)
  const isFor = ({ skills }: Doctor) => animals.some((kind) => skills.includes(specialists[kind] ?? ''))
  const find = (said: string) =>
    search(doctorsOf(world), said, (doctor) => {
      const { name, title, hospital, skills, store } = doctor
      const practice = findStore(world, store)
      const treated = isFor(doctor) ? Object.values(troubles).flatMap(listOf) : troublesOf(doctor)
      return {
        name,
        texts: [title, hospital, practice.city, hoursOf(practice), '医生', ...skills, ...treated],
        serves:
          skills[0] === '异宠'
            ? ['异宠']
            : animalsOf(practice).filter((kind) => kind !== '异宠' || skills.includes('异宠')),
      }
    })
  const found = find(words)
  const isName = /(医生|大夫)\P{L}*$/u.test(words) && !animals.length
  return found.length || isName ? found : find(animals.join(' '))
}

export const findDoctor = (world: World, id: unknown) =>
  found(doctorsOf(world).find((doctor) => doctor.id === Number(id)))

/** The person as a doctor; nothing for everybody else. */
export const asDoctor = (world: World, { id }: Person) => allDoctors(world).find(({ person }) => person === id)

/** The store that a doctor works for; nothing for everybody else. */
export function practiceOf(world: World, person: Person) {
  const doctor = asDoctor(world, person)
  return doctor && findStore(world, doctor.store)
}

/** Who works in a store: in a hospital those whom people can ask. */
export function teamOf(world: World, store: DemoStore) {
  const doctors = doctorsOf(world).filter((doctor) => doctor.store === store.id)
  return doctors.length
    ? doctors.map(({ name, title, years, person }) => ({ name, title, years, picture: personById(world, person).head }))
    : staffOf(store)
}

addToProfile((world, person) => {
  const practice = practiceOf(world, person)
  return { isDoctor: !!practice, storeId: practice?.id }
})

export function doctorSummary(world: World, doctor: Doctor, from: Point): WireDoctorSummary {
  const { name, openTitle, address, distance } = storeSummary(findStore(world, doctor.store), from)
  return {
    doctorId: doctor.id,
    doctorUserId: doctor.person,
    name: doctor.name,
    tag: doctor.title,
    coverImg: doctor.picture,
    skill_direction: doctor.skills,
    distance,
    store: { name, openTitle, address },
  }
}

export function doctorRecord(world: World, doctor: Doctor): WireDoctor {
  const store = findStore(world, doctor.store)
  return {
    name: doctor.name,
    tag: doctor.title,
    doctorNumber: `A${store.countyCode}${2026 - doctor.years}${String(doctor.id * 37).padStart(4, '0')}`,
    detailsImg: doctor.portrait,
    workingTime: doctor.years,
    skill_direction: doctor.skills,
    dec: doctor.intro,
    store: {
      name: store.name,
      picture: store.cover,
      openTitle: hoursOf(store),
      address: { storeId: store.id, detailed: store.city + store.address },
    },
  }
}
