import { either, file, type Requests, text } from '../common/wire.ts'

export default {
  // 1 the person's own head picture, 2 a pet's or a licence, 3 whatever else.
  '/user/upImg': { file, type: either('1', '2', '3') },

  // The names of the files.
  '/user/deleteImg': [text],
} satisfies Requests
