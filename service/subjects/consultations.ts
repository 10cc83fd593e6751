import { answerLater, chatBetween, justSaid, type Letter, nextOf, type Said, say, sideOf, toldTo } from './chats.ts'
import { courtesyIn } from '../demo/answers.ts'
import { complaintOf, condolences, goodbye, ownerAnswer, wishedBack } from '../demo/consultations.ts'
import { firstAdvice, laterAdvice, reportOn } from '../demo/signs.ts'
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

/** The pet that an owner writes about: he names it, or it is that of the latest report. */
function petMeant(world: World, doctor: Person, owner: Person, words: string) {
  const { letters } = chatBetween(world, consultation, doctor.id, owner.id)
  const card = letters.findLast(({ repostId }) => repostId)
  const named = petsOf(world, owner).find(({ name }) => words.includes(name))
  return named ?? reportsOf(world).find(({ id }) => id === card?.repostId)?.pet
}

/**
 * What a doctor does about a letter. None of it rests on having understood: he says first by which signs it is an
 * emergency, and leads back to them whatever follows. He writes the reports that wait for him, and asks for a case only
 * where somebody has just greeted him: all others may tell of a death.
 */
function doctorAnswers(world: World, doctor: Person, owner: Person, { words, before }: Said) {
  const write = (message: string, type = 1) => say(world, consultation, doctor.id, owner.id, { message, type })
  const waiting = reportsOf(world).filter(
    (each) => each.owner === owner.id && each.doctor === doctor.id && !isDiagnosed(each) && !hasPassedAway(each.pet),
  )
  const said = toldTo(owner, before)
  const courtesy = waiting.length ? undefined : courtesyIn(words, doctor.name)

  if (courtesy && courtesy !== 'greeting') {
    const answer = courtesy === 'wish' ? wishedBack : goodbye
    // The owner has the last word.
    if (![answer, ...condolences].includes(said.at(-1) ?? '')) write(answer)
    return
  }
  const pet = petMeant(world, doctor, owner, words)
  if (pet && hasPassedAway(pet)) return write(nextOf(condolences, said))
  write(said.includes(firstAdvice) ? nextOf(laterAdvice, said) : firstAdvice)
  for (const report of waiting) diagnose(world, report, reportOn(report.pet.name), [])
  if (courtesy && said.every((each) => each === wishedBack)) write('请填写病宠信息', 4)
}

/** What an owner does about a letter: he tells about his pet when he is asked, and says how it is. */
function ownerAnswers(world: World, owner: Person, doctor: Person, letter: Letter) {
  const pet = petsOf(world, owner).find((each) => !hasPassedAway(each))
  if (letter.type === 4 && pet) {
    const told = { pet, owner: owner.id, doctor: doctor.id, history: '', complaint: complaintOf(pet.name) }
    beginReport(world, told, [])
  } else say(world, consultation, owner.id, doctor.id, { message: ownerAnswer(letter.message), type: 1 })
}

/** Whoever isn't here himself answers when the other has said all that he wants to say. */
function answerByItself(world: World, from: Person, to: Person, letter: Letter) {
  const chat = chatBetween(world, consultation, from.id, to.id)
  answerLater(world, to, () => {
    if (chat.letters.at(-1) !== letter) return
    sideOf(chat, to.id).read = chat.letters.length
    if (isDoctor(world, to))
      doctorAnswers(world, to, from, justSaid(chat.letters.slice(sideOf(chat, from.id).deleted), letter))
    else ownerAnswers(world, to, from, letter)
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
