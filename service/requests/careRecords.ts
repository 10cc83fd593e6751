import { asReceived, either, number, numeric, optional, orNull, type Requests, text } from '../common/wire.ts'

const reminder = {
  remind: either(0, 1),
  // "2030-01-05  08:30", with two blanks.
  remindTime: orNull(text),
  // 0 never, else after so many days.
  repearRate: either(0, 1, 7, 30, 365),
}

/** As typed, "" where it wasn't; what nobody has touched goes back as it came. */
const amount = orNull(either(text, number))

export default {
  '/appPet/getAppPetLogList': { id: numeric, pageNo: number },

  '/appPet/getAppPetLog': { id: numeric },

  '/appPet/editAppPetLog': either(
    {
      // Null for a new one.
      id: orNull(number),
      // Its day: today as 2030-1-5, a chosen one as 2030-01-05, one that was kept as it came.
      createTime: text,
      updateTime: '',
      recordTime: null,
      // 1 to 10.
      type: number,
      weight: amount,
      costMoney: amount,
      number: amount,
      // The remark.
      remake: orNull(text),
      image: null,
      ...reminder,
      name: orNull(text),
      petId: number,
      petType: either(1, 2, 3),
      typeName: '',
      // The place of the chosen option, from 1 on.
      typeIndex: number,
      // The name of its kind, which kind 10 has none of.
      message: optional(text),
      images: [text],
      delFlag: 1,
    },
    // Deletes it.
    asReceived({ id: number, delFlag: 2 }),
  ),

  '/appPet/getAppNewPetLog': { petId: numeric, type: numeric, pageNo: number, pageSize: number },

  '/appPet/setAppRemind': { petId: numeric, type: number, ...reminder },

  // 1 by month, 2 by year.
  '/appPet/getAppPetWeightLogList': { petId: numeric, type: either(1, 2) },

  // The days are "" for all months.
  '/appTask/getRecordCostLog': { pageSize: 10, pageNo: number, startTime: text, endTime: text },
} satisfies Requests
