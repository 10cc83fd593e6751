/*
 * Gives the consultation pages short replies and checks that their main words still appear. It
 * goes through the chat, a report, the form for a new case and the doctor's log. The form's case
 * is the one that acts: it fills in the complaint, sends it and compares the body of the call. The
 * report and pet records stand apart from the list to keep the cases short.
 */
import { pages } from '@/components/pages'
import { doWithLittle } from '@tests/promised'

/**
 * The complaint and the diagnosis are both filled in, as the page must show the two; the remarks
 * are null, as where the owner has written none.
 */
const report = {
  medicalReport: {
    id: 5,
    petId: 1,
    userId: 1001,
    doctorId: 1005,
    caseHistory: '',
    mainSuit: '吐了三次',
    result: '急性肠胃炎',
    remake: null,
    status: 2,
    createTime: '2026-12-01 09:00:00',
  },
  medicalImage: [],
}
/**
 * A row of the pet list has petId, petName and a petType in quotes, whereas the reply for a single
 * pet below has id, name and a number.
 */
const pet = {
  petId: 1,
  petName: '来福',
  headUrl: '',
  petType: '2',
  gender: 1,
  typeName: '布偶',
  birthTime: '2024-01-01 00:00:00',
}

doWithLittle([
  {
    name: 'a consultation',
    open: pages.consultation({ userId: 1005, name: '' }),
    replies: {
      '/appUser/getAppChatBySendUser': {
        date: [
          {
            time: '9:05',
            chatLogs: [
              { message: '来福的诊疗报告', type: 1, userId: 1005, repostId: 5, lastRepostId: 5, repostStatus: 1 },
            ],
          },
        ],
        page: { totalPage: 1 },
      },
    },
    sees: ['来福的诊疗报告'],
  },
  {
    name: 'a report',
    open: pages.medicalReport('read', 5),
    replies: {
      '/appStore/getMedicalReport': report,
      '/appPet/getPetById': {
        id: 1,
        name: '来福',
        headUrl: '',
        petType: 2,
        gender: 1,
        birthTime: '2024-01-01 00:00:00',
        typeName: '布偶',
        weight: 4,
        sterilization: 1,
      },
    },
    sees: ['吐了三次', '急性肠胃炎', '来福', '布偶'],
  },
  {
    name: 'a new case',
    open: pages.caseForm({ userId: 1005, name: '兽医小林' }, 1),
    replies: { '/appCircle/getUserPetList': [pet], '/appStore/editMedicalReport': null },
    refused: ['/appStore/getMedicalReportByUser'],
    async does(app) {
      // The form was opened with pet 1 already chosen, so the test waits for its name and never
      // picks one; the same 1 must come back as petId.
      await app.see('来福')
      await app.type(/^病况主诉/, '吐了三次')
      await app.tap('开始问诊')
      await app.tap('确认')
    },
    sees: ['兽医小林'],
    sent: { '/appStore/editMedicalReport': { status: 1, petId: 1, mainSuit: '吐了三次' } },
  },
  {
    name: 'the log of a doctor',
    as: 4,
    open: pages.reportLog,
    replies: {
      '/appStore/getDoctorMedicalReport': {
        page: { totalPage: 1 },
        data: [
          {
            id: 5,
            createTime: '2026-12-01 09:00:00',
            dayTime: '2026-12-01',
            hourTime: '09:00',
            petHeader: '',
            petType: 2,
            petName: '来福',
            petTypeName: '布偶',
            userMessage: { name: '布偶啊布偶' },
          },
        ],
      },
    },
    sees: ['来福', '布偶啊布偶'],
  },
])
