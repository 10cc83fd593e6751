import { either, number, numeric, type Requests, text } from '../common/wire.ts'

export default {
  '/appCircle/getPetFootPrintList': { pageNo: number, pageSize: 2000 },

  // A guest has no id.
  '/appCircle/getPetFootPrintById': { id: numeric, userId: either(numeric, '') },

  '/appCircle/editPetFootPrint': {
    id: null,
    userId: null,
    createTime: '',
    delFlag: 1,
    // 1: it happened on a day, as 2020-5-3; 2: so long ago, as "200万年前".
    version: either(1, 2),
    openTime: text,
    // Its title.
    description: text,
    // What has happened.
    content: text,
    // The address of its icon.
    picture: text,
    backIndex: '',
  },
} satisfies Requests
