import { asReceived, either, number, numeric, type Requests, text } from '../common/wire.ts'

/** What its owner tells of a pet. */
const told = {
  name: text,
  // Its breed.
  typeName: text,
  // YYYY-MM-DD. The day on which it came home may stay "".
  birthTime: text,
  goHomeTime: text,
  // 0 female, 1 male.
  gender: either(0, 1),
  weight: numeric,
  // 1 sterilised, 2 not.
  sterilization: either(1, 2),
  // 1 well, 2 passed away.
  status: either(1, 2),
  headUrl: text,
}

export default {
  '/user/userinfo': {},

  '/appCircle/getUserPetList': {},

  '/appPet/getPetById': { id: numeric },

  '/appPet/editMyPet': either(
    // A new one, which has no id. Its kind is a text: "1" dog, "2" cat, "3" other.
    {
      ...told,
      petType: either('1', '2', '3'),
      createBy: null,
      createTime: '',
      updateBy: null,
      updateTime: '',
      version: 1,
      remarks: '',
      insectTime: '',
      vaccineTime: '',
      isInsect: 1,
      isVaccine: 1,
      species: null,
      delFlag: 1,
    },
    asReceived({ ...told, id: number, petType: numeric, delFlag: 1 }),
    // Deletes it.
    asReceived({ id: number, delFlag: 2 }),
  ),

  // Joined with commas.
  '/order/getPetByPetIds': { petIds: text },
} satisfies Requests
