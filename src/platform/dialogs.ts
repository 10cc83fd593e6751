import { ability } from './ability'
import { topPage } from './navigation/pages'
import { ask } from './sheets/sheet'

export { notices, say, showLoading, toast } from './notices'

export interface Question {
  title?: string
  content: string
  confirmText?: string
  cancelText?: string
  showCancel?: boolean
  /**
   * What the person agrees to. The question stays open until it has been done: false leaves it there, so that nobody takes
   * a refused request for done.
   */
  action?: () => Promise<boolean>
  /** As long as this is so. Then the question goes unanswered: what it says isn't true any more. */
  stands?: () => boolean
}

const questionDialog = () => import('./sheets/QuestionDialog.vue')
const actionSheet = () => import('./sheets/ActionSheet.vue')

/** Fetches the code of the dialogs, so that they open without a network too. */
export const prepareDialogs = () => Promise.allSettled([questionDialog(), actionSheet()])

/**
 * Asks and tells whether the person agreed, and whether what he agreed to has been done. False: he has tapped the other
 * button; nothing: he has only left the question.
 */
export const confirm = ability(async (question: Question) => {
  await topPage()?.tour
  return ask<boolean>(questionDialog, question)
})

/** Tells something that has to be read. */
export const explain = (text: Pick<Question, 'title' | 'content'>) =>
  confirm({ ...text, confirmText: '知道了', showCancel: false })

/** Offers a list from the bottom edge, perhaps under a title; gives the chosen position, or nothing. */
export const chooseAction = ability((labels: string[], title?: string) => ask<number>(actionSheet, { labels, title }))
