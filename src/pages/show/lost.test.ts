/*
 * Describes three actions that must take effect once even if a request or its answer is lost, and
 * hands them to `outliveLosses`. Each entry says how to reach the page, what to tap, which path is
 * concerned and how to tell from the service and the screen that it worked.
 */
import { pages } from '@/components/pages'
import { confirm } from '@/platform/dialogs'
import type { Destination } from '@/platform/navigation/route'
import type { TestApp } from '@tests/kit'
import { outliveLosses } from '@tests/lost'

/** All of them are the first demo person's own. */
const post = 5199
const parkPost = 8008
const question = 8070

/**
 * Runs the action of every confirmation at once, as if the reader had agreed, then waits until the
 * comment field shows that the page is drawn.
 */
async function openAgreeing(app: TestApp, page: Destination) {
  confirm.answer(async ({ action }) => action!())
  app.open(page)
  await app.find(/^撒狗粮/)
}

async function remove(app: TestApp) {
  await app.tap('更多')
  await app.tap('删除')
}

outliveLosses([
  {
    name: 'a deleted Show post',
    open: (app) => openAgreeing(app, pages.post(post)),
    send: remove,
    path: '/appUser/editMyShareStatus',
    count: async (ask) => (await ask('/appCircle/getAppPatById', { id: post })).code,
    // A successful deletion leaves the page, which uncovers the agreement beneath it.
    done: ({ route }) => route === pages.threePartyAgreement,
    once: true,
  },
  {
    name: 'a deleted park post',
    open: (app) => openAgreeing(app, pages.item({ id: parkPost, kind: 'parkPost' })),
    send: remove,
    path: '/appCircle/deleteMyCircle',
    count: async (ask) => (await ask('/appCircle/getAppCircle', { id: parkPost })).code,
    done: ({ route }) => route === pages.threePartyAgreement,
    once: true,
  },
  {
    name: 'an adopted answer',
    open: (app) => openAgreeing(app, pages.item({ id: question, kind: 'question' })),
    send: '采纳',
    path: '/appCircle/circleSolve',
    // Gives 0 while no answer is adopted, even where `data` is missing, and 1 afterwards.
    count: async (ask) => Number(Boolean((await ask('/appCircle/getCircleSolve', { id: question })).data?.replyId)),
    done: /已解决.*已采纳/,
    once: true,
  },
])
