/*
 * Answers somebody who writes to the help desk. A message is tried as a courtesy, then against the
 * known answers, then as a question about an order, and the first match ends the search. Where
 * nothing fits, a hint or a line for unclear questions goes out. An order takes two messages: a
 * notice at once, the result through answerLater.
 */
import { answerLater, helpDesk, nextOf, type Said, say, toldTo } from './chats.ts'
import { courtesyIn, findAnswer } from '../demo/answers.ts'
import { courteous, deskAnswers as knownAnswers, orderHints, otherwise, unclear } from '../demo/deskAnswers.ts'
import { toDoctor } from '../demo/signs.ts'
import { lookUp } from './deskOrders.ts'
import { personById } from './people.ts'
import type { Person, World } from '../common/world.ts'

/** Answers at once what it knows by heart, and looks up orders. What it says first on a day begins with animals. */
export function deskAnswers(world: World, asker: Person, { words, before }: Said) {
  const write = (message: string) => say(world, 1, helpDesk, asker.id, { type: 1, message })
  const said = toldTo(asker, before)
  const isTold = said.some((each) => each.startsWith(toDoctor))
  const begin = (message: string) => write(isTold ? message : `${toDoctor}\n${message}`)
  const courtesy = courtesyIn(words, '客服小露')
  if (courtesy) return begin(courteous[courtesy])
  const known = findAnswer(knownAnswers, words)
  if (known) return begin(`${typeof known === 'string' ? known : known(world, asker)}${otherwise}`)
  const order = lookUp(world, asker, words)
  if (!order) {
    const hint = findAnswer(orderHints, words)
    return begin(hint ? `${hint}${otherwise}` : nextOf(unclear, said))
  }
  begin('您好，已收到您的消息，正在为您查询，请稍等。')
  answerLater(world, personById(world, helpDesk), () => write(order))
}
