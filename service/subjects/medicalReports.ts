import { aMinute } from '@/common/dates'
import type { Letter } from './chats.ts'
import { typeOf } from '../demo/chats.ts'
import { type CaseSketch, demoCases } from '../demo/consultations.ts'
import { residents } from '../demo/residents.ts'
import { found } from '../common/endpoint.ts'
import { type KeptPet, petsOf } from './pets.ts'
import { timeOnWire } from '../common/time.ts'
import { kept, type Person, type World } from '../common/world.ts'

/** Whose pictures they are: 1 of the owner's case, 2 of the diagnosis, 3 of the owner's remarks. */
export type Stage = 1 | 2 | 3

export interface Report {
  id: number
  /** It stays readable here when its owner deletes it. */
  pet: KeptPet
  owner: number
  doctor: number
  time: number
  history: string
  complaint: string
  diagnosis: string
  remarks: string | null
  pictures: Record<Stage, string[]>
  /** Who has written last. */
  status: Stage
  /** Other doctors to whom the owner has sent it. */
  shownTo: Set<number>
  /** By its owner. It stays with the doctors who know it. */
  isDeleted?: boolean
}

/** Neither an owner's remarks nor an empty answer takes the case off the doctor's hands. */
export const isDiagnosed = ({ diagnosis, pictures }: Report) => !!diagnosis || pictures[2].length > 0

/** What the chat says when somebody has written a report. */
export const cardOf = ({ id, pet }: Report, stage: Stage) => ({
  type: 1,
  message: `${pet.name}的${stage === 1 ? '病宠信息' : '诊疗报告'}`,
  repostId: id,
})

function demoReport(world: World, sketch: CaseSketch, place: number): Report | undefined {
  const home = residents.findIndex(({ pets }) => pets.some(({ name }) => name === sketch.pet))
  const owner = found(world.people[home])
  const pet = petsOf(world, owner).find(({ name }) => name === sketch.pet)
  if (!pet || !world.people.some(({ id }) => id === sketch.doctor)) return
  return {
    id: 6001 + place,
    pet,
    owner: owner.id,
    doctor: sketch.doctor,
    time: Date.now() - sketch.ago * aMinute,
    history: sketch.history ?? '',
    complaint: sketch.complaint,
    diagnosis: sketch.diagnosis ?? '',
    remarks: sketch.remarks ?? null,
    pictures: { 1: sketch.pictures ?? [], 2: sketch.diagnosisPictures ?? [], 3: [] },
    status: sketch.remarks ? 3 : sketch.diagnosis ? 2 : 1,
    shownTo: new Set(),
  }
}

const demo = kept((world) =>
  demoCases.flatMap((sketch, place) => {
    const report = demoReport(world, sketch, place)
    return report ? [{ sketch, report }] : []
  }),
)

/** All reports, the latest first. */
export const reportsOf = kept((world) =>
  demo(world)
    .map(({ report }) => report)
    .sort((one, other) => other.time - one.time),
)

/** A case as it was talked about. */
function lettersOf({ before = [], after = [] }: CaseSketch, report: Report) {
  const letters: Letter[] = []
  function say(speaker: 'owner' | 'doctor', later: number, words: Pick<Letter, 'message' | 'type' | 'repostId'>) {
    const time = (letters.at(-1)?.time ?? report.time) + later * aMinute
    letters.push({ ...words, userId: report[speaker], time })
  }
  const chat = (lines: typeof before) =>
    lines.forEach(([speaker, later, message]) => say(speaker, later, { message, type: typeOf(message) }))
  say('owner', 0, cardOf(report, 1))
  chat(before)
  if (isDiagnosed(report)) say('doctor', 8, cardOf(report, 2))
  chat(after)
  return letters
}

/** The chats that the demo begins with. The doctor hasn't read what he hasn't answered. */
export function demoConsultations(world: World) {
  const chats = new Map<string, { people: number[]; letters: Letter[]; unread: number }>()
  for (const { sketch, report } of demo(world).toSorted((one, other) => one.report.time - other.report.time)) {
    const people = [report.doctor, report.owner]
    const chat = chats.get(people.join()) ?? { people, letters: [], unread: 0 }
    const letters = lettersOf(sketch, report)
    chat.letters.push(...letters)
    if (!isDiagnosed(report)) chat.unread = letters.length
    chats.set(people.join(), chat)
  }
  return [...chats.values()]
}

/** Those that an owner hasn't deleted. */
export const ownReports = (world: World, me: Person) =>
  reportsOf(world).filter(({ owner, isDeleted }) => owner === me.id && !isDeleted)

/** What two people, one of whom is the doctor, talk about: the latest case that waits for him, else the latest of all. */
export function currentBetween(world: World, people: number[]) {
  const all = reportsOf(world).filter(
    ({ owner, doctor, isDeleted }) => people.includes(owner) && people.includes(doctor) && !isDeleted,
  )
  return all.find((report) => !isDiagnosed(report)) ?? all[0]
}

/** What every message of a consultation tells of its reports. */
export function consultationState(world: World, people: number[]) {
  const report = currentBetween(world, people)
  return { lastRepostId: report?.id ?? 0, repostStatus: Number(!!report && !isDiagnosed(report)) }
}

/** A report that this person may read: its owner, its doctor, and whom the owner has sent it to. */
export const readableReport = (world: World, me: Person, id: unknown) =>
  found(
    [
      ...ownReports(world, me),
      ...reportsOf(world).filter(({ doctor, shownTo }) => doctor === me.id || shownTo.has(me.id)),
    ].find((report) => report.id === Number(id)),
  )

/** A pet that this person has told a doctor about, or was told about as a doctor. */
export const patientOf = (world: World, me: Person, petId: unknown) =>
  reportsOf(world).find(
    ({ pet, owner, doctor, shownTo }) =>
      pet.id === Number(petId) && ([owner, doctor].includes(me.id) || shownTo.has(me.id)),
  )?.pet

export const reportTime = ({ time }: Report) => timeOnWire(time)
