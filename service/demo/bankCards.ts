import type { Person } from '../common/world.ts'
import { demoDoctor } from './redemptions.ts'

/** Who has withdrawn money before must have shown who he is, and where it goes. */
const payee = { name: '林晓', idCard: '310101198808152316', bank: '招商银行', number: '6225880100002017' }

export const demoPayee = ({ id }: Person) => (id === demoDoctor.person ? payee : undefined)
