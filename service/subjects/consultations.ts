import { answerLater, justSaid, type Letter, type Said, say, sideOf, chatBetween, wordsOf } from './chats.ts'
import { answerTo, smallTalk } from '../demo/answers.ts'
import { complaintOf, condolences, goodbye, ownerAnswer } from '../demo/consultations.ts'
import { reportOn, wellAdvice } from '../demo/signs.ts'
import { farewell, leads, ownAffairs, unsure } from '../demo/worries.ts'
import { adviceOn, completed, isClosing, nextOf, seemsWell, worryIn } from './advice.ts'
import { asDoctor } from './doctors.ts'
import { refuse } from '../common/endpoint.ts'
import { pick } from '../common/inTurn.ts'
import { cardOf, isDiagnosed, readableReport, type Report, reportsOf, type Stage } from './medicalReports.ts'
import { personById } from './people.ts'
import { hasPassedAway, type KeptPet, petsOf } from './pets.ts'
import { isToday } from '../common/time.ts'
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

/** What somebody was told today, in a group by all others. */
export const toldTo = ({ id }: Person, letters: Letter[]) =>
  letters
    .filter(({ userId, time }) => userId !== id && isToday(time))
    .map(wordsOf)
    .filter(Boolean)

/** The pet that the words name. */
const namedIn = (words: string, pets: KeptPet[]) => pets.find(({ name }) => words.includes(name))

const namesOf = (pets: KeptPet[]) => pets.map(({ name }) => name)

/** What a friend says: to a worry no small talk, nor to what he can't make out. */
export function friendAnswers(world: World, friend: Person, writer: Person, letter: Said) {
  const { words, before, message } = letter
  const said = toldTo(writer, before)
  const pets = petsOf(world, writer)
  const worry = worryIn(words, namesOf(pets), said.at(-1))
  if (worry === 'clear')
    return isDoctor(world, friend) ? adviceOn(words, namedIn(words, pets), said) : nextOf(leads, said)
  const livingOnes = petsOf(world, friend).filter((pet) => !hasPassedAway(pet))
  const answer = worry ? undefined : answerTo(letter, livingOnes)
  if (answer) return answer
  if (!worry && (ownAffairs.test(words) || seemsWell(words, namesOf(pets)))) return pick(smallTalk, message)
  return nextOf(isDoctor(world, friend) ? wellAdvice : unsure, said)
}

/** The pet that an owner writes about: he names it, or it is that of the latest report. */
function petMeant(world: World, doctor: Person, owner: Person, words: string) {
  const { letters } = chatBetween(world, consultation, doctor.id, owner.id)
  const card = letters.findLast(({ repostId }) => repostId)
  return namedIn(words, petsOf(world, owner)) ?? reportsOf(world).find(({ id }) => id === card?.repostId)?.pet
}

/**
 * What a doctor does about a letter. He says first by which signs it is an emergency, whatever was told, and writes the
 * reports that wait for him. Who hasn't told of a case today is asked for it. Whose animal seems well is told so in a
 * line.
 */
function doctorAnswers(world: World, doctor: Person, owner: Person, { words, before }: Said) {
  const write = (message: string, type = 1) => say(world, consultation, doctor.id, owner.id, { message, type })
  const cases = reportsOf(world).filter((each) => each.owner === owner.id && each.doctor === doctor.id)
  const waiting = cases.filter((each) => !isDiagnosed(each) && !hasPassedAway(each.pet))
  const pet = petMeant(world, doctor, owner, words)
  const said = toldTo(owner, before)

  // The owner has the last word.
  if (!waiting.length && isClosing(words)) {
    if (![goodbye, ...condolences].includes(said.at(-1) ?? '')) write(goodbye)
    return
  }
  if (farewell.test(words) || (pet && hasPassedAway(pet))) return write(nextOf(condolences, said))

  const isSent = said.some((each) => each.includes('医院'))
  if (!waiting.length && !isSent && seemsWell(words, namesOf(petsOf(world, owner))))
    return write(completed(nextOf(wellAdvice, said), words))

  write(adviceOn([...waiting.map(({ complaint }) => complaint), words].join('。'), pet, said))
  for (const report of waiting)
    diagnose(world, report, reportOn(report.pet.name, adviceOn(report.complaint, report.pet)), [])
  const isKnown = cases.some((each) => each.pet.id === pet?.id && isToday(each.time))
  const isAsked = before.findLastIndex(({ type }) => type === 4) > before.findLastIndex(({ repostId }) => repostId)
  if (!isKnown && !isAsked) write('请填写病宠信息', 4)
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
    const answer = isDoctor(world, to) ? doctorAnswers : ownerAnswers
    answer(world, to, from, justSaid(chat.letters.slice(sideOf(chat, from.id).deleted), letter))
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
