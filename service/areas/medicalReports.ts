/*
 * Runs a pet's medical report through its three parts: the owner's complaint, the doctor's
 * diagnosis and the owner's remarks. One endpoint takes all three and goes by `status` to tell
 * them apart; the others list, show, search or delete reports. Who may act follows from where a
 * report is looked up: among the caller's own reports, or among those addressed to him as a
 * doctor. Input is checked by the small functions at the top, which either return the value or
 * refuse, so a report is changed just after its input has passed.
 */
import type { mayConsult } from '@/api/consultations'
import type {
  deleteReportOfPet,
  getLoggedReports,
  getReport,
  getReportsOfPet,
  WireLoggedReport,
  WireOwnReport,
  WirePetReport,
  WireReportPart,
  WireReportReply,
} from '@/api/medicalReports'
import type { SentBy } from '@/common/ajax'
import { isMeantBy } from '@/common/typed'
import { beginReport, diagnose, isDoctor } from '../subjects/consultations.ts'
import { type Area, forSignedIn, found, paged, refuse } from '../common/endpoint.ts'
import {
  currentBetween,
  isDiagnosed,
  ownReports,
  readableReport,
  type Report,
  reportsOf,
  reportTime,
} from '../subjects/medicalReports.ts'
import { brief, personById } from '../subjects/people.ts'
import { livingPet, ownPet } from '../subjects/pets.ts'
import { areApart } from '../subjects/privacy.ts'
import { isBetween, isToday } from '../common/time.ts'
import type { Person } from '../common/world.ts'

/**
 * The refusal in `picturesIn` spells this number out in words, so the two have to change together.
 */
const mostPictures = 9
const longestText = 500

/**
 * An empty list passes, since pictures are optional. One empty or non-text entry, or a tenth
 * picture, refuses the whole list; nothing is dropped silently.
 */
function picturesIn(images: unknown): string[] {
  const isWhole = Array.isArray(images) && images.every((image) => image && typeof image === 'string')
  return isWhole && images.length <= mostPictures ? images : refuse('图片有误，最多九张')
}

/**
 * Refuses what is no text at all, such as a missing field. An empty text passes, so whoever needs
 * content must check for it.
 */
const textIn = (text: unknown) => (typeof text === 'string' ? text : refuse('请填写完整信息'))

/**
 * 500 characters pass and 501 are refused. `length` counts UTF-16 units, so most emoji count as
 * two or more.
 */
function shortTextIn(text: unknown) {
  const known = textIn(text)
  return known.length <= longestText ? known : refuse(`最多填写${longestText}字`)
}

/** Reports are read and written by the pet's owner and his doctor, and by nobody else. */
const medicalReports: Area = (world) => {
  // Checks both for a new report and for the question whether one is needed, so the two can't
  // disagree about who may be consulted.
  const doctorFor = (me: Person, id: unknown) => {
    const doctor = personById(world, Number(id))
    if (doctor === me) refuse('不能向自己问诊')
    if (!isDoctor(world, doctor)) refuse('没有这位医生')
    if (areApart(world, me, doctor)) refuse('这位医生暂时不接诊')
    return doctor
  }

  // An empty complaint is refused, while an empty history is accepted. The pet and the pictures
  // are checked as the arguments are worked out, before `beginReport` runs, so a refusal leaves no
  // half-made report behind.
  const begin = (body: WireReportPart & { status: 1 }, me: Person) => {
    const complaint = shortTextIn(body.mainSuit) || refuse('请填写病况主诉')
    const told = { owner: me.id, doctor: doctorFor(me, body.doctorId).id, complaint }
    const history = shortTextIn(body.caseHistory)
    beginReport(world, { ...told, history, pet: livingPet(world, me, body.petId) }, picturesIn(body.images))
  }

  // Searches the caller's reports alone, so somebody else's id fares just like one that doesn't
  // exist.
  const own = (me: Person, id: unknown) => found(ownReports(world, me).find((report) => report.id === Number(id)))
  const patients = (me: Person) => reportsOf(world).filter(({ doctor }) => doctor === me.id)

  // May be called again to replace earlier remarks and pictures. `null` clears the remarks,
  // whereas a missing `remake` is refused. Both checks are over before the first field changes.
  const remark = ({ id, remake, images }: WireReportPart & { status: 3 }, me: Person) => {
    const report = own(me, id)
    const pictures = picturesIn(images)
    report.remarks = remake === null ? null : textIn(remake)
    report.pictures[3] = pictures
    report.status = 3
  }

  /** An owner's remarks are for himself. */
  function write(report: Report, me: Person): WireReportReply {
    // Decides two things below: the remarks become null for the doctor, and the pictures of type
    // 3, which `remark` stores, are left out for him. Types 1 and 2 go to both.
    const isOwner = report.owner === me.id
    const images = ([1, 2, 3] as const).filter((type) => type < 3 || isOwner)
    return {
      medicalReport: {
        id: report.id,
        petId: report.pet.id,
        userId: report.owner,
        doctorId: report.doctor,
        caseHistory: report.history,
        mainSuit: report.complaint,
        result: report.diagnosis,
        remake: isOwner ? report.remarks : null,
        status: report.status,
        createTime: reportTime(report),
      },
      medicalImage: images.flatMap((type) => report.pictures[type].map((image) => ({ image, type }))),
    }
  }

  // Cuts the day and the time out of the written date by position: “2024-05-06 09:30:00” gives
  // “2024-05-06” and “09:30”. Another format from `reportTime` would break both, and the day
  // filter of the doctor's list too.
  function writeLogged(report: Report): WireLoggedReport {
    const { pet, owner } = report
    const createTime = reportTime(report)
    return {
      id: report.id,
      createTime,
      dayTime: createTime.slice(0, 10),
      hourTime: createTime.slice(11, 16),
      petHeader: pet.headUrl,
      petType: Number(pet.petType),
      petName: pet.name,
      petTypeName: pet.typeName,
      userMessage: brief(world, owner),
    }
  }

  return {
    // Whoever has told of a case today, or of one that waits, goes on talking about it. The next one is told anew.
    '/appStore/judgeMedicalReport': forSignedIn(({ doctorId }: SentBy<typeof mayConsult>, me) => {
      // `doctorFor` refuses here as well, so asking about oneself or about somebody who is no
      // doctor ends in a refusal and not in `false`.
      const report = currentBetween(world, [me.id, doctorFor(me, doctorId).id])
      return !!report && (!isDiagnosed(report) || isToday(report.time))
    }),

    '/appStore/editMedicalReport': forSignedIn((part: WireReportPart, me) => {
      // Parts 1 and 3 are the owner's, part 2 is the doctor's. The diagnosis is looked up among
      // the caller's patients, so a doctor can't write on a report addressed to a colleague.
      if (part.status === 1) begin(part, me)
      else if (part.status === 2)
        diagnose(
          world,
          found(patients(me).find(({ id }) => id === Number(part.id))),
          textIn(part.result),
          picturesIn(part.images),
        )
      else if (part.status === 3) remark(part, me)
      else refuse('参数错误')
    }),

    '/appStore/getMedicalReport': forSignedIn(({ id }: SentBy<typeof getReport>, me) =>
      write(readableReport(world, me, id), me),
    ),

    '/appStore/getMedicalReportByUser': forSignedIn((_, me) =>
      ownReports(world, me).map((report): WireOwnReport => ({
        reportId: report.id,
        petName: report.pet.name,
        createTime: reportTime(report),
      })),
    ),

    '/appStore/getDoctorMedicalReport': forSignedIn((body: SentBy<typeof getLoggedReports>, me) => {
      const words = String(body.condition ?? '')
      // A missing type becomes NaN, which like 0 counts as no choice and lets pets of all types
      // through.
      const kind = Number(body.type)
      // A report must meet all three conditions: the type of pet, the day and the words. The words
      // are matched against the pet, its breed name, the owner, the complaint and the diagnosis
      // together.
      const wanted = patients(me).filter((report) => {
        const { pet, complaint, diagnosis } = report
        const texts = [pet.name, pet.typeName, personById(world, report.owner).name, complaint, diagnosis]
        return (
          (!kind || Number(pet.petType) === kind) &&
          isBetween(reportTime(report).slice(0, 10), body) &&
          isMeantBy(words, ...texts)
        )
      })
      // Paging comes after the filter, so pages are made up of matches, and just the rows of the
      // page asked for are written out.
      const { rows, page } = paged(wanted, body)
      return { data: rows.map(writeLogged), page }
    }),

    // What a pet's own page shows of its consultations.
    '/appStore/getPetMedicalReport': forSignedIn(({ petId }: SentBy<typeof getReportsOfPet>, me) => {
      // Looked up first, so that a pet which isn't the caller's is refused before its reports are
      // gathered.
      const { id } = ownPet(world, me, petId)
      const data = ownReports(world, me)
        .filter(({ pet }) => pet.id === id)
        .map((report): WirePetReport => ({
          id: report.id,
          doctorName: personById(world, report.doctor).name,
          createTime: reportTime(report),
        }))
      return { data }
    }),

    '/appStore/deletePetMedicalReport': forSignedIn(({ reportId }: SentBy<typeof deleteReportOfPet>, me) => {
      // Marks the report and leaves its contents as they are. `own` makes sure that it is the
      // owner who does this, not the doctor.
      own(me, reportId).isDeleted = true
    }),
  }
}

export default medicalReports
