/*
 * Finds doctors by words, skill or place, and gives the skills to choose from and the record of
 * one doctor. A list request narrows the doctors first, then adds a summary with the distance,
 * sorts by the order asked for and is paged last.
 */
import type { getDoctor, WireDoctorQuery, WireDoctorSkill, WireDoctorSummary } from '@/api/doctors'
import type { SentBy } from '@/common/ajax'
import { doctorSkills } from '../demo/doctors.ts'
import { type Doctor, doctorRecord, doctorsOf, doctorSummary, findDoctor, searchDoctors } from '../subjects/doctors.ts'
import { type Area, paged } from '../common/endpoint.ts'
import { findStore } from '../subjects/stores.ts'
import type { World } from '../common/world.ts'

/**
 * Each group has a block of 100 ids: the third name of the second group gets 1 + 100 + 2 = 103.
 * Ids stay unique while no group has more than 100 names.
 */
const skills = Object.entries(doctorSkills).flatMap(([typeName, names], group) =>
  names.map((name, place): WireDoctorSkill => ({ id: 1 + group * 100 + place, name, typeName })),
)

type Row = { doctor: Doctor; row: WireDoctorSummary }
const away = ({ row }: Row) => Number(row.distance)

/** Who is worried goes a little further for somebody who has seen more, and to a generalist first. */
const effort = (row: Row) => away(row) - row.doctor.years / 3 - (row.doctor.skills.includes('普通全科') ? 5 : 0)

/**
 * The lower effort comes first. A generalist of 15 years at distance 10 has 10 - 5 - 5 = 0 and
 * stands before another doctor of 3 years at distance 2, who has 2 - 1 = 1.
 */
const leastEffort = (one: Row, other: Row) => effort(one) - effort(other)

/** By the number that asks for it. */
const orders: Record<number, typeof leastEffort> = {
  2: (one, other) => away(one) - away(other),
  3: (one, other) => other.doctor.years - one.doctor.years,
}

/** `state` 1 gives them in order, perhaps those that fit some words; 2 with a skill; 3 near a place or in a district. */
function listDoctors(world: World, { state, condition, juli, cityCode, areaCode, lat, lng, sort }: WireDoctorQuery) {
  const from = { latitude: Number(lat), longitude: Number(lng) }
  // Missing words become an empty string, which lets every doctor pass the skill test.
  const wanted = String(condition ?? '').trim()
  const hasSkill = ({ skills: known }: Doctor) => !wanted || known.includes(wanted)
  // A skill must match by its whole name; for all other states the words go to the search, even
  // when empty.
  const doctors = Number(state) === 2 ? doctorsOf(world).filter(hasSkill) : searchDoctors(world, wanted)
  // District and city come before the summaries, so these are made only for doctors still in
  // question. The limit juli is a thousandth of the distance's unit: 1.5 passes a limit of 2000. A
  // limit of 0, or none, lets all pass, and an unknown sort falls back to least effort.
  return doctors
    .filter(({ store }) => !cityCode || findStore(world, store).cityCode === String(cityCode))
    .filter(({ store }) => !areaCode || findStore(world, store).countyCode === String(areaCode))
    .map((doctor): Row => ({ doctor, row: doctorSummary(world, doctor, from) }))
    .filter((each) => !Number(juli) || away(each) * 1000 <= Number(juli))
    .sort(orders[Number(sort)] ?? leastEffort)
    .map(({ row }) => row)
}

const doctors: Area = (world) => ({
  '/appStore/getDoctorList'(body: WireDoctorQuery) {
    const { rows, page } = paged(listDoctors(world, body), body)
    return { date: rows, page }
  },

  '/appStore/getDoctorLabel': () => skills,

  '/appStore/getDoctorById': ({ id }: SentBy<typeof getDoctor>) => doctorRecord(world, findDoctor(world, id)),
})

export default doctors
