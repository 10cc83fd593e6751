import { computed, reactive } from 'vue'
import RequestIcon from '~icons/solar/document-add-bold-duotone'
import DiagnosisIcon from '~icons/solar/stethoscope-bold-duotone'
import { doctorPicture } from '@/api/consultations'
import { whenStale } from '@/api/memory'
import { storage } from '@/common/storage'
import type { ChatTool } from '@/components/chat/ChatComposer.vue'
import { usePartnerName, usePersonalChat } from '@/components/chat/person'
import { pages } from '@/components/pages'
import { back, open } from '@/platform/navigation'
import { usePage } from '@/platform/navigation/page'

/** The chat of an owner and a doctor, whichever of them holds the phone. A doctor has the same picture everywhere. */
export function useConsultation() {
  const { id = '', isFromDoctor } = usePage().query
  const name = usePartnerName(id)
  const isDoctor = Boolean(storage.get('isDoctor'))
  const { chat, heads } = usePersonalChat(id, 'doctor')
  whenStale('medicalReports', chat.catchUp)

  /** Where the reports stand, as the newest message that tells of them has it. */
  const reports = computed(
    () => chat.rows.value.flatMap(({ messages }) => messages).findLast(({ reports }) => reports)?.reports,
  )
  const request: ChatTool = {
    name: '病宠信息',
    icon: RequestIcon,
    run: () => chat.send({ kind: 'petRequest', content: '请填写病宠信息' }),
  }
  const diagnosis: ChatTool = {
    name: '开具诊疗报告',
    icon: DiagnosisIcon,
    run: () => open(pages.medicalReport('write', reports.value!.latest)),
  }

  /** Past the form that has opened the chat. */
  const leave = () => back(isFromDoctor === 'false' ? 1 : 2)

  return {
    /** Whom the reader asks; missing for a doctor. */
    doctor: isDoctor ? undefined : reactive({ userId: id, name }),
    chat,
    reports,
    /** A doctor asks for a case, or answers the one that waits. */
    doctorTool: computed(() => (reports.value?.isWaiting ? diagnosis : request)),
    leave,
    /** What the page's frame is told. */
    frame: computed(() => ({
      title: name.value,
      chat,
      myHead: isDoctor ? doctorPicture : heads.value?.own,
      partnerHead: isDoctor ? heads.value?.partner : doctorPicture,
      onBack: leave,
    })),
  }
}
