import type { ChatGroup } from '@/api/groups'
import type { Letter } from './chats.ts'
import { demoGroups } from '../demo/groups.ts'
import { kept, type Person } from '../common/world.ts'

/** Something that happened in the group, told between the messages. */
export interface Event {
  notice: string
  time: number
}

export interface Group extends ChatGroup {
  id: number
  /** The owner first. */
  members: number[]
  /** The oldest first. */
  log: (Letter | Event)[]
}

export const groupsOf = kept((world) => demoGroups(world))

export const tell = (group: Group, notice: string) => void group.log.push({ notice, time: Date.now() })

/** The group goes on with its next member as the owner. */
export function leave(group: Group, { id, name }: Person) {
  group.members = group.members.filter((member) => member !== id)
  tell(group, `${name} 退出了群聊`)
}
