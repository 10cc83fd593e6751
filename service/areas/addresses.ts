/*
 * Lists, reads, saves and deletes the addresses of the signed-in person. The handlers change the
 * kept list and its entries directly, and a deleted address stays there with a mark that hides it
 * from the list. Saving and deleting both look after the default address, which is the one whose
 * `isActive` is 1.
 */
import type { deleteAddress, getAddress, saveAddress, WireAddress } from '@/api/addresses'
import type { SentBy } from '@/common/ajax'
import { fromCents } from '@/rules/money'
import { addressesOf, type KeptAddress, ownAddress, regionOf } from '../subjects/addresses.ts'
import { postageTo } from '../demo/addresses.ts'
import { type Area, forSignedIn, refuse } from '../common/endpoint.ts'

/**
 * Postage is kept in cents and leaves, converted, under the name `remarks`.
 */
const addressOnWire = ({ postage, ...address }: KeptAddress): WireAddress => ({
  ...address,
  remarks: fromCents(postage),
})

const addresses: Area = (world) => ({
  '/order/getAddressList': forSignedIn((_, me) => ({
    data: addressesOf(world, me)
      .filter(({ deleted }) => !deleted)
      .map(addressOnWire),
  })),

  '/order/getAddressById': forSignedIn(({ addressId }: SentBy<typeof getAddress>, me) => ({
    data: addressOnWire(ownAddress(world, me, addressId)),
  })),

  '/order/addUserAddress': forSignedIn((sent: SentBy<typeof saveAddress>, me) => {
    const { name, phone, updateBy, reginCode, detail } = sent
    if (!name || !phone || !updateBy || !reginCode || !detail) refuse('请填写完整信息')
    // The way is paid by the code, and gone by the name.
    if (regionOf(reginCode) !== updateBy) refuse('请重新选择所在地区')
    const mine = addressesOf(world, me)
    // Somebody who adds an address on the way to a checkout finds it chosen there.
    const isOnly = !sent.id && !mine.some((address) => address.isActive)
    // A new address becomes the default when no other is, even if nobody asked for it. An edited
    // one does so just when it is sent with 1.
    const isActive = Number(isOnly || Number(sent.isActive) === 1)
    // Clears the old default first, so that the one stored below is the single one left.
    if (isActive) for (const address of mine) address.isActive = 0
    // Names the fields one by one, so nothing else that was sent gets into the record. The postage
    // is worked out from the region code.
    const told = { name, phone, updateBy, reginCode, detail, isActive, postage: postageTo(reginCode) }
    if (sent.id) Object.assign(ownAddress(world, me, sent.id), told)
    else mine.push({ ...told, id: ++world.lastId, createBy: me.id })
  }),

  '/order/deleteUserAddress': forSignedIn(({ id }: SentBy<typeof deleteAddress>, me) => {
    const gone = ownAddress(world, me, id)
    // The first address in the list that remains takes over as default.
    const next = addressesOf(world, me).find((address) => address !== gone && !address.deleted)
    // Checkouts find the default one alone: whoever has another needn't write it again.
    if (gone.isActive && next) next.isActive = 1
    Object.assign(gone, { deleted: true, isActive: 0 })
  }),
})

export default addresses
