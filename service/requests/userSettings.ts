import { either, number, numeric, optional, type Requests } from '../common/wire.ts'

export default {
  // 1 privacy, 2 notices, 3 where videos start by themselves. Pages without settings of their own ask for the `id` alone,
  // as 0 and 5. `otherId`: of somebody else.
  '/appUser/getUserSettings': { type: either('0', '1', '2', '3', '5', 1, 3), otherId: optional(numeric) },

  // Turns the switch with this number over. Only 6, who may write private messages, is told what it shall be: 1 everybody,
  // 2 people whom one follows. The `id` is that of the settings, or "" before any were read.
  '/appUser/editUserSettings': { setting: number, id: either(number, ''), num: optional(either(1, 2)) },

  '/appRules/getUserDarkRoomPerson': { pageNo: 1, pageSize: 10 },
} satisfies Requests
