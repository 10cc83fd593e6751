import { answerLater, justSaid, type Letter, type Said, say, sideOf, talkBetween, wordsOf } from './chats.ts'
import { answerTo } from '../demo/answers.ts'
import {
  anotherCase,
  briefAnswerTo,
  complaintOf,
  condolence,
  goodbyes,
  greeting,
  ownerAnswer,
} from '../demo/consultations.ts'
import { adviceFor, judge } from './diagnoses.ts'
import { asDoctor } from './doctors.ts'
import { refuse } from '../common/endpoint.ts'
import { inTurn } from '../common/inTurn.ts'
import {
  cardOf,
  isDiagnosed,
  currentBetween,
  readableReport,
  type Report,
  reportsOf,
  type Stage,
} from './medicalReports.ts'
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

/** What somebody knows to say about the writer's pet before all small talk. */
export const advise = (world: World, speaker: Person, writer: Person, { words }: Said) =>
  adviceFor(
    words,
    petsOf(world, writer).map(({ name }) => name),
    isDoctor(world, speaker),
  )

/** What a friend says. */
export const friendAnswers = (world: World, friend: Person, writer: Person, said: Said) =>
  advise(world, friend, writer, said) ??
  answerTo(
    said,
    petsOf(world, friend).filter((pet) => !hasPassedAway(pet)),
  )

const isGreeting = (words: string) =>
  /^(.{0,3}医生|你好|您好|嗨|哈喽|在吗|在不在|早上好|晚上好|[，,\s])+\P{L}*$/u.test(words)
const isGoodbye = (words: string) =>
  /谢|(?<![不没])好[的了多]|^(好|嗯+|行|ok)\P{L}*$|知道了|明白|照做|收到|恢复|没事了|再见|拜拜|晚安/iu.test(words)

/** The owner has the last word. */
function sayGoodbye(world: World, doctor: Person, owner: Person, words: string) {
  const { letters } = talkBetween(world, consultation, doctor.id, owner.id)
  const last = letters.findLast(({ userId }) => userId === doctor.id)
  if (last && goodbyes.includes(last.message)) return
  say(world, consultation, doctor.id, owner.id, { message: inTurn(goodbyes, words.length), type: 1 })
}

/** The case with all that its owner has said since. */
function toldOf(world: World, { complaint, owner, doctor, time: began }: Report) {
  const { letters } = talkBetween(world, consultation, doctor, owner)
  const answers = letters.filter(({ userId, time }) => userId === owner && time >= began).map(wordsOf)
  return [complaint, ...answers].join('。')
}

/**
 * What a doctor does about a letter. An emergency is sent to the hospital at once. He asks back about a case, and writes
 * his report when he has heard the answer. For whatever else an owner tells, he asks for its case.
 */
function doctorAnswers(world: World, doctor: Person, owner: Person, { words, repostId }: Said) {
  const write = (message: string, type = 1) => say(world, consultation, doctor.id, owner.id, { message, type })
  const report = currentBetween(world, [doctor.id, owner.id])
  const pets = petsOf(world, owner)
  const names = pets.map(({ name }) => name)
  const isWaiting = report && !isDiagnosed(report) && !hasPassedAway(report.pet)
  const ask = () =>
    isWaiting ? write(judge(report.complaint, names, report.pet).question) : write('请填写病宠信息', 4)
  if (isWaiting && repostId) return ask()

  if (isGreeting(words) && !isGoodbye(words)) {
    write(greeting)
    return ask()
  }
  const pet = pets.find(({ name }) => words.includes(name)) ?? report?.pet ?? pets[0]
  const { question, isDanger, isKnown } = judge(words, names, pet)
  if (pet && hasPassedAway(pet) && !isKnown) return write(condolence)
  const brief = isKnown ? undefined : briefAnswerTo(words)
  if (brief) return write(brief)
  if (isDanger) write(question)
  if (isWaiting) return diagnose(world, report, judge(toldOf(world, report), names, report.pet).diagnosis, [])
  if (isDanger) return
  if (report && !isKnown && isGoodbye(words)) return sayGoodbye(world, doctor, owner, words)
  if (report) write(anotherCase)
  ask()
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
  const talk = talkBetween(world, consultation, from.id, to.id)
  answerLater(world, to, () => {
    if (talk.letters.at(-1) !== letter) return
    sideOf(talk, to.id).read = talk.letters.length
    const answer = isDoctor(world, to) ? doctorAnswers : ownerAnswers
    answer(world, to, from, justSaid(talk.letters, letter))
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
