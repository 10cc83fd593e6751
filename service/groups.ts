import type { ChatGroup } from '@/api/groups'
import type { Letter } from './chats.ts'
import { demoGroups } from './demo/groups.ts'
import { kept } from './world.ts'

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
