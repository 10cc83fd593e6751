/** The kinds of messages that wait somewhere, in the order of their numbers on the wire, which begin with 1. */
export const messageKinds = [
  'system',
  'doctor',
  'service',
  'comments',
  'reactions',
  'fans',
  'letters',
  'familyTree',
  'groups',
] as const

export type MessageKind = (typeof messageKinds)[number]

/** Those with a list of notices of their own; its request numbers them anew, from 1. */
export const noticeLists = ['system', 'service', 'familyTree'] as const satisfies MessageKind[]

export type NoticeList = (typeof noticeLists)[number]
