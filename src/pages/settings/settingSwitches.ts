import { whenStale } from '@/api/memory'
import { getSettings, type settingGroups } from '@/api/userSettings'
import { useRecord } from '@/common/record'

/** The person's settings of one group, as the service has them each time the page shows. */
export function useSettings(group: (typeof settingGroups)[keyof typeof settingGroups]) {
  const ask = () => getSettings(group)
  const record = useRecord(ask)
  // A switch may still have been on its way when the page was opened.
  whenStale('anything', record.load, { everyShow: true })
  return { ...record, ask }
}

export type Settings = ReturnType<typeof useSettings>
