import { type Requests, text } from '../common/wire.ts'

export default {
  '/appCircle/getPetCountriesList': {},

  // The month and the day without a leading zero, as "3" and "12".
  '/appCircle/editPetCountries': { name: text, countries: text, description: text, month: text, day: text },
} satisfies Requests
