import { ref } from 'vue'
import { whenCounted } from '@/common/personChange'

/** How often the reader has changed something that whole lists tell of. What becomes of single records is in the memory. */
const changes = { pets: ref(0), familyTree: ref(0), medicalReports: ref(0), cart: ref(0) }

type Subject = keyof typeof changes

export const noteStale = (subject: Subject) => void changes[subject].value++

/** Asks anew for what the reader has changed on another page. */
export const whenStale = (subject: Subject, reload: () => unknown) => whenCounted(changes[subject], reload)
