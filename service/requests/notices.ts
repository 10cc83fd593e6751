import { either, number, type Requests } from '../common/wire.ts'

const notice = { id: number }
const page = { pageNo: number, pageSize: 10 }

export default {
  // 1 of the system, 2 of the service, 3 of the family tree. More at once to look for the answer to one of them.
  '/appUser/getAppMessageByType': { pageNo: number, pageSize: either(10, 100), type: either(1, 2, 3) },

  // The notices of the phone were cleared.
  '/appUser/hasClean': {},

  '/appPet/readPetTree': notice,
  '/appPet/deleteMessage': notice,
  '/appPet/agreePetTree': notice,
  '/appPet/unAgreePetTree': notice,

  // Who has commented, liked or collected, or followed.
  '/appCircle/getUserReplayList': page,
  '/appCircle/getUserBehaviorList': page,
  '/appCircle/getUserFocusId': page,
} satisfies Requests
