import { answerLater, helpDesk, type Said, say } from './chats.ts'
import { isForDoctor, isStillForDoctor, nextOf } from './advice.ts'
import { toldTo } from './consultations.ts'
import { findAnswer } from '../demo/answers.ts'
import { deskAnswers as knownAnswers, deskManners, deskReplies, orderHints } from '../demo/deskAnswers.ts'
import { deskLeads } from '../demo/worries.ts'
import { lookUp } from './deskOrders.ts'
import { personById } from './people.ts'
import { petsOf } from './pets.ts'
import type { Person, World } from '../common/world.ts'

const unclear =
  '不好意思，我没有完全明白。问订单，请把订单号或商品名发给我；用着不顺手，请在「设置」的「意见反馈」里告诉我们；毛孩子不舒服，请直接去最近的医院。'

/** Answers at once what it knows by heart, and looks up orders. Whoever worries about an animal is led to a doctor. */
export function deskAnswers(world: World, asker: Person, { type, words, before }: Said) {
  const write = (message: string) => say(world, 1, helpDesk, asker.id, { type: 1, message })
  const said = toldTo(asker, before)
  const lead = nextOf(deskLeads, said)
  const names = petsOf(world, asker).map(({ name }) => name)
  if (type === 1 && isForDoctor(words, names)) return write(lead)
  const known = deskReplies[type] ?? findAnswer(knownAnswers, words)
  if (known) return write(typeof known === 'string' ? known : known(world, asker))
  if (deskLeads.includes(said.at(-1) ?? '') && isStillForDoctor(words)) return write(lead)
  const order = lookUp(world, asker, words)
  if (!order) return write(findAnswer(orderHints, words) ?? findAnswer(deskManners, words) ?? unclear)
  write('您好，已收到您的消息，正在为您查询，请稍等。')
  answerLater(world, personById(world, helpDesk), () => write(order))
}
