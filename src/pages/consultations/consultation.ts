import { computed, reactive, watch } from 'vue'
import RequestIcon from '~icons/solar/document-add-bold-duotone'
import DiagnosisIcon from '~icons/solar/stethoscope-bold-duotone'
import { doctorPicture, whetherDoctorOf } from '@/api/consultations'
import { whenStale } from '@/api/memory'
import { useRecord } from '@/common/record'
import type { ChatTool } from '@/components/chat/ChatComposer.vue'
import { usePartnerName, usePersonalChat } from '@/components/chat/person'
import { pages } from '@/components/pages'
import { back, open } from '@/platform/navigation'
import { usePage } from '@/platform/navigation/page'

/** The chat of an owner and a doctor, whichever of them holds the phone. A doctor has the same picture everywhere. */
export function useConsultation() {
  const { id = '', isFromDoctor } = usePage().query
  const name = usePartnerName(id)
  const { chat, heads } = usePersonalChat(id, 'doctor')
  whenStale('medicalReports', chat.catchUp)

  const said = computed(() => chat.rows.value.flatMap(({ messages }) => messages))
  /** Where the reports stand, as the newest message that tells of them has it. */
  const reports = computed(() => said.value.findLast(({ reports }) => reports)?.reports)
  /** By this report the doctor is known. 0 where nothing was said yet; missing until the chat has loaded. */
  const latestReport = computed(() => (chat.isEmpty.value ? 0 : reports.value?.latest))
  const { data: isDoctor, load: askWhoIsDoctor } = useRecord(() => whetherDoctorOf(latestReport.value!))
  watch(latestReport, (report) => report !== undefined && askWhoIsDoctor(), { immediate: true })

  const request: ChatTool = {
    name: '病宠信息',
    icon: RequestIcon,
    run() {
      const waiting = chat.outgoing.find(({ words }) => words.kind === 'petRequest')
      if (waiting?.state === 'failed') chat.sendAgain(waiting)
      else if (!waiting) chat.send({ kind: 'petRequest', content: '请填写病宠信息' })
    },
  }
  const diagnosis: ChatTool = {
    name: '开具诊疗报告',
    icon: DiagnosisIcon,
    run: () => open(pages.medicalReport('write', reports.value!.latest)),
  }

  /** His own and the other one's, once it is known who is the doctor. */
  const shownHeads = computed(() => {
    if (isDoctor.value === undefined) return []
    return isDoctor.value ? [doctorPicture, heads.value?.partner] : [heads.value?.own, doctorPicture]
  })

  /** Past the form that has opened the chat. */
  const leave = () => back(isFromDoctor === 'false' ? 1 : 2)

  return {
    partner: reactive({ userId: id, name }),
    /** The reader is the doctor here; unknown at first. */
    isDoctor,
    chat,
    reports,
    /** A doctor asks for a case, or answers the one that waits. */
    doctorTool: computed(() => (reports.value?.isWaiting ? diagnosis : request)),
    leave,
    /** What the page's frame is told. */
    frame: computed(() => ({
      title: name.value,
      chat,
      myHead: shownHeads.value[0],
      partnerHead: shownHeads.value[1],
      onBack: leave,
    })),
  }
}
