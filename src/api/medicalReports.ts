import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { dayOf, listOf, listOrNone, pageOf, readRows, recordOf, rowsOf, textOf, type WireList } from '@/common/read'
import { askOn, readAs } from '@/common/reply'
import { userId } from '@/common/session'
import { inDetail, like, newIn } from '@/common/traces'
import { type PetKind, petKindNumber, readPetKind } from '@/rules/pets'
import { kindPicture } from './pets'

/** Who has written last, and whose pictures they are; on the wire their numbers begin with 1. */
const stages = ['case', 'diagnosis', 'remarks'] as const

type Stage = (typeof stages)[number]

const stageNumber = (stage: Stage) => stages.indexOf(stage) + 1

/** What somebody wants of a report: see the case, write the diagnosis, or read all of it. */
export const reportPurposes = ['case', 'write', 'read'] as const

export type ReportPurpose = (typeof reportPurposes)[number]

interface WireReport {
  id: number
  petId: number
  /** Of the owner. */
  userId: number
  /** The doctor's user id. */
  doctorId: number
  caseHistory: string | null
  mainSuit: string | null
  result: string | null
  remake: string | null
  status: number
  createTime: string | null
}

export interface WireReportReply {
  medicalReport: WireReport
  medicalImage: { image: string; type: number }[]
}

/** What a pet's owner and a doctor have written about one illness. */
export interface MedicalReport {
  id: number
  petId: number
  /** Both by their user ids. */
  ownerId: number
  doctorId: number
  /** YYYY-MM-DD */
  date: string
  /** What the pet had before, and what it has now. */
  history: string
  complaint: string
  diagnosis: string
  /** Of the owner, for himself; null while he has saved none. */
  remarks: string | null
  pictures: Record<Stage, string[]>
}

function readReport({ medicalReport, medicalImage }: WireReportReply): MedicalReport {
  const wire = recordOf(medicalReport, 'id', 'petId')
  const images = listOrNone(medicalImage)
  const picturesOf = (stage: Stage) =>
    images.filter(({ image, type }) => image && Number(type) === stageNumber(stage)).map(({ image }) => image)
  return {
    id: wire.id,
    petId: wire.petId,
    ownerId: wire.userId,
    doctorId: wire.doctorId,
    date: dayOf(wire.createTime),
    history: textOf(wire.caseHistory),
    complaint: textOf(wire.mainSuit),
    diagnosis: textOf(wire.result),
    remarks: (wire.remake ?? null) === null ? null : textOf(wire.remake),
    pictures: { case: picturesOf('case'), diagnosis: picturesOf('diagnosis'), remarks: picturesOf('remarks') },
  }
}

export const getReport = (id: Id) => ajax.post('/appStore/getMedicalReport', { id }, readReport)

/** What is written of a report: the case, the diagnosis, or the owner's remarks. */
export type WireReportPart = { images: string[] } & (
  | { status: 1; petId: number; userId?: Id | null; doctorId: Id; caseHistory: string; mainSuit: string }
  | { status: 2; id: Id; result: string | null }
  | { status: 3; id: Id; remake: string | null }
)

const writeReport = (part: WireReportPart) => ajax.post('/appStore/editMedicalReport', part)

/** What an owner tells a doctor. */
export interface Case {
  petId: number
  history: string
  complaint: string
  pictures: string[]
}

/** The doctor goes by his user id. */
export const sendCase = (doctorId: Id, { petId, history, complaint, pictures }: Case) =>
  writeReport({
    status: 1,
    petId,
    userId: userId(),
    doctorId,
    caseHistory: history,
    mainSuit: complaint,
    images: pictures,
  })

/** What the doctor writes on a report, and later the owner. */
export type ReportAddition = 'diagnosis' | 'remarks'

interface Addition {
  text: string
  /** Takes the place of all pictures that stood there before. */
  pictures: string[]
}

/** What isn't touched stays as it is by now: a report without remarks goes on having none. */
export const saveAddition = (id: Id, part: ReportAddition, changes: Partial<Addition>) =>
  askOn(getReport(id), (newest) => {
    const { text = newest[part], pictures: images = newest.pictures[part] } = changes
    return writeReport(
      part === 'diagnosis' ? { status: 2, id, result: text, images } : { status: 3, id, remake: text, images },
    )
  })

/** Whether the report says so already. Every diagnosis that is saved leaves a card in the chat. */
export const whetherWritten = (id: Id, part: ReportAddition, { text, pictures }: Partial<Addition>) =>
  readAs(getReport(id), (report) => {
    const isSame = pictures === undefined || report.pictures[part].join() === pictures.join()
    return (isSame && (text === undefined || report[part] === text)) || undefined
  })

export interface WirePetReport {
  id: number
  doctorName: string | null
  createTime: string | null
}

/** A report as its pet's own page lists it. */
interface PetReport {
  id: number
  doctorName: string
  createTime: string
}

/** The latest first. */
export const getReportsOfPet = (petId: Id) =>
  ajax.post('/appStore/getPetMedicalReport', { petId }, (wire: WireList<WirePetReport>) =>
    readRows(rowsOf(wire), ({ doctorName, createTime, ...report }): PetReport => ({
      id: recordOf(report, 'id').id,
      doctorName: textOf(doctorName),
      createTime: textOf(createTime),
    })),
  )

export const deleteReportOfPet = (reportId: number) => ajax.post('/appStore/deletePetMedicalReport', { reportId })

export interface WireOwnReport {
  reportId: number
  petName: string | null
  createTime: string | null
}

const readOwnReport = (report: WireOwnReport) => ({
  id: recordOf(report, 'reportId').reportId,
  petName: textOf(report.petName),
  createTime: textOf(report.createTime),
})

export type OwnReport = ReturnType<typeof readOwnReport>

/** All reports about the reader's pets. */
export const getOwnReports = () =>
  ajax.post('/appStore/getMedicalReportByUser', {}, (reports: WireOwnReport[]) =>
    readRows(listOf(reports), readOwnReport),
  )

/** Where a new case is found whose answer was lost. The list of reports doesn't say what they are about, nor to whom. */
export const newCase = (doctorId: Id, { petId, history, complaint }: Case) =>
  newIn(inDetail(getOwnReports, getReport), like({ doctorId: Number(doctorId), petId, history, complaint }))

export interface WireLoggedReport {
  id: number
  createTime: string | null
  /** Tells days apart. */
  dayTime: string
  /** The time of day. */
  hourTime: string | null
  /** Empty where the pet has no picture of its own. */
  petHeader: string | null
  petType: number
  petName: string | null
  /** The breed. */
  petTypeName: string | null
  userMessage: { name: string } | null
}

/** A report in the log of the doctor who has written it. */
interface LoggedReport {
  id: number
  createTime: string
  day: string
  time: string
  pet: { name: string; breed: string; picture: string }
  owner: string
}

function readLogged(wire: WireLoggedReport): LoggedReport {
  const { id, dayTime, createTime, petType, petHeader } = recordOf(wire, 'id')
  return {
    id,
    createTime: textOf(createTime),
    day: dayTime,
    time: textOf(wire.hourTime),
    pet: {
      name: textOf(wire.petName),
      breed: textOf(wire.petTypeName),
      picture: petHeader || kindPicture(readPetKind(petType)),
    },
    owner: textOf(wire.userMessage?.name),
  }
}

export interface LogFilter {
  words: string
  /** Of all kinds without one. */
  kind?: PetKind
  /** YYYY-MM-DD, or "". */
  from: string
  to: string
}

/** The reports of the signed-in doctor, the latest first. */
export const getLoggedReports = (pageNo: number, { words, kind, from, to }: LogFilter) =>
  ajax.post(
    '/appStore/getDoctorMedicalReport',
    {
      pageNo,
      pageSize: 10,
      condition: words,
      startTime: from,
      endTime: to,
      type: kind ? petKindNumber(kind) : 0,
    },
    pageOf(readLogged),
  )
