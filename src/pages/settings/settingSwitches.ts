import { ref } from 'vue'
import { getSettings, type settingGroups, type SettingSwitch, turnSetting } from '@/api/userSettings'
import { useRecord } from '@/common/record'
import { toast } from '@/platform/dialogs'
import { onShow } from '@/platform/navigation'

/** The person's settings of one group, as the service has them each time the page shows. */
export function useSettings(group: (typeof settingGroups)[keyof typeof settingGroups]) {
  const record = useRecord(() => getSettings(group))
  onShow(record.load)

  /** The switches whose turn is on its way, once for each tap. */
  const turning = ref<SettingSwitch[]>([])

  /** The service only knows how to turn a switch over, so it moves when the service has told how it stands now. */
  async function turn(name: SettingSwitch) {
    turning.value.push(name)
    const reply = turnSetting(name)
    reply.catch(() => {})
    const { accepted, unclear, reason, signedOut } = await reply.outcome
    if (!accepted && !signedOut) toast(reason || '没有成功，请重试')
    if (accepted || unclear) await record.load()
    turning.value.splice(turning.value.indexOf(name), 1)
  }

  return { ...record, turn, turning }
}

export type Settings = ReturnType<typeof useSettings>
