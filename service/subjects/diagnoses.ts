import { toDate } from '@/common/dates'
import { readPetKind } from '@/rules/pets'
import { emergencies, noSigns, type Patient, poisons } from '../demo/emergencies.ts'
import {
  askedAboutPoison,
  exoticIllness,
  goToHospital,
  illnesses,
  needless,
  unknownIllness,
  worries,
} from '../demo/illnesses.ts'
import { inDays } from '../common/time.ts'

const eating = '[吃喂喝舔碰养给]'
const isQuestion = new RegExp(
  `(能|可以|可不可以)[^，。！]{0,6}${eating}|${eating}[^，。！]{0,8}会|[里含]有[^，。！]{0,8}吗`,
)
const isEaten = /[吃喝舔吞咬啃嚼喂服偷翻][^，。！？]{0,6}[了过掉光完到下]|少了|不见|没了/

/** What was eaten is no pet, and a name of one sign would take half the sentence along. */
const isAfterEating = /[吃喝舔吞啃][^，。！？\s]{0,6}$/

/** Names are no signs, even if they sound so: "吐吐". */
const withoutNames = (words: string, names: string[]) =>
  names
    .filter(({ length }) => length > 1)
    .reduce(
      (text, name) => text.replaceAll(name, (_, place) => (isAfterEating.test(text.slice(0, place)) ? name : '它')),
      words,
    )

const leaveOutNeedless = (question: string, told: string) =>
  question
    .split(/(?<=[？。：])/)
    .filter((sentence) => !needless.some(([asked, answer]) => asked.test(sentence) && answer.test(told)))
    .join('')

/**
 * What a doctor makes of an owner's words. An emergency goes before everything else, and whatever fits nothing is called
 * harmless by nobody. What is a danger has to be said at once, before all questions.
 */
export function judge(told: string, names: string[], patient?: Patient) {
  const words = noSigns.reduce((text, sign) => text.replace(new RegExp(sign, 'g'), ''), withoutNames(told, names))
  const found = emergencies.filter(({ signs, among }) => signs.test(words) && (!among || among(patient, words)))
  if (found.length) {
    const isOnlyAsked = found.length === 1 && poisons.test(words) && isQuestion.test(words) && !isEaten.test(words)
    const aids = [...new Set(found.map(({ aid }) => aid))]
    const advice = isOnlyAsked ? askedAboutPoison : goToHospital + aids.join('')
    return { question: advice, diagnosis: advice, isDanger: true, isKnown: true }
  }

  const kind = patient && readPetKind(patient.petType)
  const isYoung = toDate(patient?.birthTime ?? '').getTime() > inDays(-180)
  const known = illnesses.find(({ signs }) => signs.test(words)) ?? unknownIllness
  const { question, diagnosis, forCats, forYoung } = kind === 'other' ? exoticIllness : known
  return {
    question: leaveOutNeedless(question, told),
    diagnosis: (isYoung && forYoung) || (kind === 'cat' && forCats) || diagnosis,
    isDanger: false,
    isKnown: known !== unknownIllness,
  }
}

const anyPet = /[狗猫兔鸟它]|鹦鹉|仓鼠|宠物|毛孩子/

/** What anybody answers first who hears that a pet is in danger, and a doctor to worries and questions as well. */
export function adviceFor(told: string, names: string[], isByDoctor = false) {
  const isAboutPet = anyPet.test(told) || names.some((name) => told.includes(name))
  const { question, isDanger, isKnown } = judge(told, names)
  const isForDoctor = isByDoctor && isKnown && (worries.test(told) || /[?？吗]|怎么/.test(told))
  return isAboutPet && (isDanger || isForDoctor) ? question : undefined
}
