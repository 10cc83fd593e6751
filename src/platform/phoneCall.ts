import { ability } from './ability'
import { openAddress } from './apps'

/** Android asks before an app may dial. A browser leaves that to the phone's own dialler. */
export const mayCall = ability(async () => true)

export const callPhone = ability(async (number: string) => openAddress(`tel:${number.replace(/[^\d+]/g, '')}`))
