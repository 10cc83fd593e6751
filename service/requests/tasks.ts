import { either, type Requests, text } from '../common/wire.ts'

export default {
  '/appTask/getTaskList': {},

  // 1 a task of the day, 2 one of the newcomers; `condition` is its key in the list.
  '/appTask/editTaskCheck': { type: either(1, 2), condition: text },
} satisfies Requests
