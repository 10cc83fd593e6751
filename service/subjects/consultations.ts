import { answerLater, chatBetween, type Letter, nextOf, say, sideOf, toldTo } from './chats.ts'
import { complaintOf, firstAdvice, laterAdvice, ownerWords, reportOn } from '../demo/answers.ts'
import { asDoctor } from './doctors.ts'
import { refuse } from '../common/endpoint.ts'
import { cardOf, isDiagnosed, readableReport, type Report, reportsOf, type Stage } from './medicalReports.ts'
import { personById } from './people.ts'
import { hasPassedAway, petsOf } from './pets.ts'
import type { Person, World } from '../common/world.ts'

export const isDoctor = (world: World, person: Person) => !!asDoctor(world, person)

const consultation = 2

/** The chat shows that somebody has written a report, and the other side may answer by himself. */
function tell(world: World, report: Report, stage: Stage) {
  const [from, to] = stage === 1 ? [report.owner, report.doctor] : [report.doctor, report.owner]
  answerByItself(
    world,
    personById(world, from),
    personById(world, to),
    say(world, consultation, from, to, cardOf(report, stage)),
  )
}

/** An owner tells a doctor about his pet. */
export function beginReport(
  world: World,
  told: Pick<Report, 'pet' | 'owner' | 'doctor' | 'history' | 'complaint'>,
  pictures: string[],
) {
  const report: Report = {
    ...told,
    id: ++world.lastId,
    time: Date.now(),
    diagnosis: '',
    remarks: null,
    pictures: { 1: pictures, 2: [], 3: [] },
    status: 1,
    shownTo: new Set(),
  }
  reportsOf(world).unshift(report)
  tell(world, report, 1)
}

export function diagnose(world: World, report: Report, diagnosis: string, pictures: string[]) {
  report.diagnosis = diagnosis
  report.pictures[2] = pictures
  report.status = 2
  tell(world, report, 2)
}

/**
 * What a doctor does about a letter, whatever it says: he tells first by which signs it is an emergency, and leads back to
 * them from then on. He writes the reports that wait for him; where none does, he begins with asking for a case.
 */
function doctorAnswers(world: World, doctor: Person, owner: Person, said: string[]) {
  const write = (message: string, type = 1) => say(world, consultation, doctor.id, owner.id, { message, type })
  const waiting = reportsOf(world).filter(
    (each) => each.owner === owner.id && each.doctor === doctor.id && !isDiagnosed(each) && !hasPassedAway(each.pet),
  )
  const isFirst = !said.includes(firstAdvice)
  if (isFirst && !waiting.length) write('请填写病宠信息', 4)
  write(isFirst ? firstAdvice : nextOf(laterAdvice, said))
  for (const report of waiting) diagnose(world, report, reportOn(report.pet.name), [])
}

/** What an owner does about a letter: he tells about his pet when he is asked. */
function ownerAnswers(world: World, owner: Person, doctor: Person, letter: Letter, said: string[]) {
  const pet = petsOf(world, owner).find((each) => !hasPassedAway(each))
  if (letter.type === 4 && pet) {
    const told = { pet, owner: owner.id, doctor: doctor.id, history: '', complaint: complaintOf(pet.name) }
    beginReport(world, told, [])
  } else say(world, consultation, owner.id, doctor.id, { message: nextOf(ownerWords, said), type: 1 })
}

/** Whoever isn't here himself answers when the other has said all that he wants to say. */
function answerByItself(world: World, from: Person, to: Person, letter: Letter) {
  const chat = chatBetween(world, consultation, from.id, to.id)
  answerLater(world, to, () => {
    if (chat.letters.at(-1) !== letter) return
    sideOf(chat, to.id).read = chat.letters.length
    const said = toldTo(from, chat.letters.slice(sideOf(chat, from.id).deleted))
    if (isDoctor(world, to)) doctorAnswers(world, to, from, said)
    else ownerAnswers(world, to, from, letter, said)
  })
}

/** Both sides of a consultation write to each other. An owner can hand over one of his reports. */
export function sayToDoctor(world: World, me: Person, partner: Person, words: Omit<Letter, 'userId' | 'time'>) {
  if (!isDoctor(world, me) && !isDoctor(world, partner)) refuse('只能向医生问诊')
  if (words.type === 4 && !isDoctor(world, me)) refuse('不能发送')
  if (words.repostId) {
    const report = readableReport(world, me, words.repostId)
    if (report.owner !== me.id || words.type !== 1) refuse('不能发送')
    report.shownTo.add(partner.id)
  }
  answerByItself(world, me, partner, say(world, consultation, me.id, partner.id, words))
}
