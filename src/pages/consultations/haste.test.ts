/*
 * Describes three writes for outliveHaste: a new case, a diagnosis and remarks, which all go to
 * the same path. A case tells how to reach the page, how to write a value and which button sends
 * it. Its held then asks the service what it has kept, so the outcome is judged by the stored data
 * and not by the screen.
 */
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { outliveHaste } from '@tests/haste'
import type { askAs } from '@tests/service'

type Ask = ReturnType<typeof askAs>
const write = '/appStore/editMedicalReport'

const reportsFrom = async (ask: Ask) => {
  const reports: { reportId: number }[] = (await ask('/appStore/getMedicalReportByUser')).data
  return Promise.all(
    reports.map(async ({ reportId: id }) => (await ask('/appStore/getMedicalReport', { id })).data.medicalReport),
  )
}

/** The newest of those that the doctor has written. */
async function diagnosisFrom(ask: Ask) {
  const { data } = (await ask('/appStore/getDoctorMedicalReport', { pageNo: 1, pageSize: 10 })).data
  return (await ask('/appStore/getMedicalReport', { id: data[0].id })).data.medicalReport
}

outliveHaste([
  {
    name: 'a new case',
    on: pages.caseForm({ userId: 1005 }),
    async write(app, complaint) {
      await app.tap('开始问诊')
      await app.tap(/^豆豆/)
      await app.type('病况主诉', complaint)
      await app.tap('开始问诊')
    },
    send: '确认',
    values: ['吐了三次', '不吃东西'],
    path: write,
    // A new case adds a report, so the complaints of all reports are given; the two other cases
    // read one field of one report.
    held: async (ask) => (await reportsFrom(ask)).map(({ mainSuit }) => mainSuit),
    creates: true,
  },
  {
    name: 'a diagnosis',
    as: 4,
    // The comma sets the doctor's mark before the address is worked out, and the address is what
    // the function returns.
    on: async (ask) => (storage.set('isDoctor', true), pages.medicalReport('write', (await diagnosisFrom(ask)).id)),
    write: (app, diagnosis) => app.type('诊断结果', diagnosis),
    send: '提交',
    values: ['请今天到院', '多喝水'],
    path: write,
    held: async (ask) => (await diagnosisFrom(ask)).result,
  },
  {
    name: 'remarks',
    on: async (ask) => pages.remarks((await reportsFrom(ask))[0].id),
    write: (app, remarks) => app.type('备注', remarks),
    send: '完成',
    values: ['喂药要拌罐头', '一天两次'],
    path: write,
    held: async (ask) => (await reportsFrom(ask))[0].remake,
  },
])
