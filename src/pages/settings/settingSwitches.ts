import { getSettings, type settingGroups } from '@/api/userSettings'
import { useRecord } from '@/common/record'
import { onShow } from '@/platform/navigation'

/** The person's settings of one group, as the service has them each time the page shows. */
export function useSettings(group: (typeof settingGroups)[keyof typeof settingGroups]) {
  const ask = () => getSettings(group)
  const record = useRecord(ask)
  onShow(record.load)
  return { ...record, ask }
}

export type Settings = ReturnType<typeof useSettings>
