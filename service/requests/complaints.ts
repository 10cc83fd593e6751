import { either, numeric, optional, type Requests, text } from '../common/wire.ts'

export default {
  // 1 content, 4 a person, 5 somebody in a chat, 6 a doctor. A report of the community vote names neither.
  '/appUser/appReport': {
    type: optional(either('1', '4', '5', '6')),
    reportId: optional(numeric),
    reason: text,
    description: text,
    images: [text],
  },
} satisfies Requests
