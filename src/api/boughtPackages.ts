import { ajax } from '@/common/ajax'
import { readHandedOver } from '@/common/handedOver'
import { listOf, pageOf, readRows, recordOf, textOf } from '@/common/read'
import { userId } from '@/common/session'
import { type Cents, toCents } from '@/rules/money'
import { type ServiceState, serviceStates } from '@/rules/orderStates'
import { type Animal, readAnimals } from './goods'
import type { WirePackageOrder } from './storeOrders'

type WireBoughtPackage = Pick<WirePackageOrder, 'orderId' | 'state' | 'good' | 'doctorCancel'> & {
  storeName?: string
}

/** A package that somebody has bought from a hospital, and redeems there with its code. */
export interface BoughtPackage {
  id: number
  state?: ServiceState
  name: string
  picture: string
  animals: Animal[]
  /** What was paid. */
  price: Cents
  storeId: number
  storeName: string
  /** "" while there is none. */
  code: string
  /** The order's own page is opened with it. */
  wire: WireBoughtPackage
}

function readBought(wire: WireBoughtPackage): BoughtPackage {
  const { orderId, good } = recordOf(wire, 'orderId')
  const line = recordOf(listOf(good)[0])
  return {
    id: orderId,
    state: serviceStates[Number(wire.state) - 1],
    name: textOf(line.name),
    picture: textOf(line.goodsImage),
    animals: readAnimals(line.serviceOrderType),
    price: toCents(line.realPrice),
    storeId: line.storeId,
    storeName: textOf(wire.storeName),
    code: textOf(wire.doctorCancel?.cancelNum),
    wire,
  }
}

export const getBoughtPackages = (used: boolean, pageNo: number) =>
  ajax.post(
    '/user/getMyDiagnosisOrder',
    { pageSize: 10, pageNo, userId: userId(), state: used ? 2 : 1 },
    pageOf(readBought),
  )

/** The order that a page was opened with; nothing where there is none or it can't be read. */
export function readHandedPackage(text?: string): BoughtPackage | undefined {
  const wire = readHandedOver<WireBoughtPackage>(text)
  return wire && readRows([wire], readBought)[0]
}
