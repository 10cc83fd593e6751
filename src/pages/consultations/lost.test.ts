/*
 * Describes the same three writes for outliveLosses, which needs to know what a saved write leaves
 * behind. A case opens its page, fills it in, and names the button and the path; count then asks
 * the service how many traces there are. The start page is opened first, so that isBack can tell a
 * finished write by the return to it.
 */
import type { WireTimeRow } from '@/api/chats'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { reportsOf } from '@service/subjects/medicalReports'
import type { TestApp } from '@tests/kit'
import { outliveLosses } from '@tests/lost'
import type { askAs } from '@tests/service'

const start = pages.bookingNotice
const isBack = ({ route }: TestApp) => route === start
const write = '/appStore/editMedicalReport'
const [owner, doctor] = [1001, 1005]

/**
 * Takes the first report of the owner, whoever the doctor is, and throws where he has none.
 */
const ofDog = ({ service }: TestApp) => reportsOf(service.world).find((each) => each.owner === owner)!.id

/** Every diagnosis that is saved leaves one in the chat. */
async function countCards(ask: ReturnType<typeof askAs>) {
  const query = { userId: doctor, sendUserId: owner, version: 2, pageSize: 99 }
  const { date }: { date: WireTimeRow[] } = (await ask('/appUser/getAppChatBySendUser', query)).data
  // An ordinary letter has no repostId or a 0 there, and both are left out of the count.
  return date.flatMap(({ chatLogs }) => chatLogs).filter(({ repostId }) => repostId).length
}

outliveLosses([
  {
    name: 'a new case',
    async open(app) {
      app.open(start)
      app.open(pages.caseForm({ userId: doctor }))
      await app.tap('开始问诊')
      await app.tap(/^豆豆/)
      await app.type('病况主诉', '吐了三次')
      await app.tap('开始问诊')
    },
    send: '确认',
    path: write,
    other: { mainSuit: '误食了老鼠药' },
    count: async (ask) => (await ask('/appStore/getMedicalReportByUser')).data.length,
    done: isBack,
  },
  {
    name: 'a diagnosis',
    as: 4,
    async open(app) {
      app.open(start)
      storage.set('isDoctor', true)
      app.open(pages.medicalReport('write', ofDog(app)))
      await app.type('诊断结果', '请今天到院')
    },
    send: '提交',
    path: write,
    count: countCards,
    done: isBack,
    once: true,
  },
  {
    name: 'remarks',
    async open(app) {
      app.open(start)
      app.open(pages.remarks(ofDog(app)))
      await app.type('备注', '喂药要拌罐头')
    },
    send: '完成',
    path: write,
    count: async (ask) => {
      const reports = (await ask('/appStore/getMedicalReportByUser')).data
      const { data } = await ask('/appStore/getMedicalReport', { id: reports[0].reportId })
      // Gives 1 once the remarks stand on the first report and 0 before, as remarks replace a
      // field and add no row.
      return Number(data.medicalReport.remake === '喂药要拌罐头')
    },
    done: isBack,
    once: true,
  },
])
