import { type Requests, text } from '../common/wire.ts'

/** The map vendor's own service. */
export default {
  // Longitude and latitude, and the code of the city, or "" for both where the phone doesn't know them.
  'GET /v3/assistant/inputtips': { key: text, keywords: text, location: text, city: text },

  'GET /v3/geocode/regeo': { key: text, location: text, extensions: 'all' },
} satisfies Requests
