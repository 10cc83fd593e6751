import { ability } from './ability'

export const pushClientId = ability(() => '')
