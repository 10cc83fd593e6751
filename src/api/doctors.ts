import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { listOf, listOrNone, numberOf, pageOf, readRows, recordOf, textOf } from '@/common/read'
import { readAs } from '@/common/reply'
import type { Point } from '@/platform/places'

/** The hospital that a doctor works for. */
interface WireHospital {
  name: string
  openTitle: string
  address: { detailed: string }
}

export interface WireDoctorSummary {
  doctorId: number
  doctorUserId: number
  name: string
  tag: string
  coverImg: string
  skill_direction: string[]
  distance: number | string
  store: WireHospital
}

/** A doctor in a list. */
export interface DoctorSummary {
  id: number
  /** Who he is to a chat. */
  userId: number
  name: string
  /** As "主治医师". */
  title: string
  picture: string
  skills: string[]
  hospital: string
  /** When it is open. */
  hours: string
  street: string
  /** In km from the place that the list was asked for, as the service writes it; "" where none is known. */
  distance: number | string
}

function readSummary(wire: WireDoctorSummary): DoctorSummary {
  const { doctorId, doctorUserId, name } = recordOf(wire, 'doctorId', 'doctorUserId', 'name')
  return {
    id: doctorId,
    userId: doctorUserId,
    name,
    title: textOf(wire.tag),
    picture: textOf(wire.coverImg),
    skills: listOrNone(wire.skill_direction),
    hospital: textOf(wire.store?.name),
    hours: textOf(wire.store?.openTitle),
    street: textOf(wire.store?.address?.detailed),
    distance: textOf(wire.distance),
  }
}

/** In the order of their numbers on the wire, which begin with 1. */
export const doctorOrders = ['smart', 'near', 'experienced'] as const

export type DoctorOrder = (typeof doctorOrders)[number]

/** What doctors are asked for: in some order, with a skill, or near a place. */
export type DoctorChoice =
  | { order: DoctorOrder }
  /** Every skill where none is named. */
  | { skill?: string }
  /** In metres. */
  | { distance: string }
  /** By its code. */
  | { county: string }

const plain = { condition: null, juli: null, areaCode: null, sort: null }

/** What each choice asks the service for. */
function writeChoice(choice: DoctorChoice) {
  if ('order' in choice) return { ...plain, state: 1, sort: doctorOrders.indexOf(choice.order) + 1 }
  if ('distance' in choice) return { ...plain, state: 3, juli: choice.distance }
  if ('county' in choice) return { ...plain, state: 3, areaCode: choice.county }
  return { ...plain, state: 2, condition: choice.skill ?? null }
}

export interface WireDoctorQuery {
  pageNo: number
  pageSize: number
  /** 1 by some order, 2 with a skill, 3 near a place or in a county. */
  state: number
  /** A skill, or words that fit. */
  condition: string | null
  /** In metres. */
  juli: string | null
  areaCode: string | null
  sort: number | null
  type?: 0
  cityCode: string | null
  lat: number
  lng: number
}

const askDoctors = (query: Omit<WireDoctorQuery, 'pageSize'>) => {
  const sent: WireDoctorQuery = { pageSize: 10, ...query }
  return ajax.post('/appStore/getDoctorList', sent, pageOf(readSummary))
}

export interface DoctorQuery {
  choice: DoctorChoice
  /** The city's four digits. */
  city: string
  from: Point
}

export const getDoctors = ({ choice, city, from }: DoctorQuery, pageNo: number) =>
  askDoctors({ pageNo, ...writeChoice(choice), cityCode: city, lat: from.latitude, lng: from.longitude })

/** The ten doctors that fit the words best, in every city. There is no second page. */
export function findDoctors(words: string, from?: Point) {
  const found = askDoctors({
    pageNo: 1,
    ...writeChoice({ order: 'smart' }),
    type: 0,
    condition: words,
    cityCode: null,
    lat: from?.latitude ?? 0,
    lng: from?.longitude ?? 0,
  })
  return readAs(found, ({ rows }) => ({
    // Without a place they are counted from the Gulf of Guinea.
    rows: from ? rows : rows.map((doctor) => ({ ...doctor, distance: '' })),
    pages: 1,
  }))
}

export interface WireDoctorSkill {
  id: number
  name: string
  typeName: string
}

/** Something that doctors can be chosen by. */
export interface DoctorSkill {
  name: string
  /** As "外科". */
  group: string
}

export const getDoctorSkills = () =>
  ajax.post('/appStore/getDoctorLabel', {}, (skills: WireDoctorSkill[]) =>
    readRows(listOf(skills), (wire): DoctorSkill => {
      const { name, typeName } = recordOf(wire, 'name', 'typeName')
      return { name, group: typeName }
    }),
  )

export interface WireDoctor {
  name: string
  tag: string
  doctorNumber: string
  detailsImg: string
  workingTime: number
  skill_direction: string[]
  dec: string
  store: WireHospital & { picture: string; address: { storeId: number } }
}

export interface Doctor {
  name: string
  title: string
  /** Of his qualification. */
  number: string
  picture: string
  /** In practice. */
  years: number
  skills: string[]
  intro: string
  hospital: {
    id: number
    name: string
    picture: string
    hours: string
    street: string
  }
}

export const getDoctor = (id: Id) =>
  ajax.post('/appStore/getDoctorById', { id }, (wire: WireDoctor): Doctor => {
    const { name, store } = recordOf(wire, 'name', 'store')
    return {
      name,
      title: textOf(wire.tag),
      number: textOf(wire.doctorNumber),
      picture: textOf(wire.detailsImg),
      years: numberOf(wire.workingTime),
      skills: listOrNone(wire.skill_direction),
      intro: textOf(wire.dec),
      hospital: {
        id: recordOf(store.address, 'storeId').storeId,
        name: textOf(store.name),
        picture: textOf(store.picture),
        hours: textOf(store.openTitle),
        street: textOf(store.address.detailed),
      },
    }
  })
