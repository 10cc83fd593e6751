import type { DemoStore } from '../demo/stores.ts'
import { notify } from './notices.ts'
import { at } from '../common/time.ts'
import { kept, type Person, type World } from '../common/world.ts'

interface Claim {
  owner: number
  store: number
  /** The photo of the business licence. */
  licence: string
  time: number
  /** Its owner has heard of the decision. */
  isTold?: boolean
}

/** As long as somebody looks at a licence, or at what others say about a claimed store. */
export const reviewTime = 30_000

const claims = kept((): Claim[] => [])

/** 1 under review, 2 granted. */
const statusOf = (claim?: Claim) => claim && (Date.now() < claim.time + reviewTime ? 1 : 2)

const claimOf = (world: World, { id }: Person) => claims(world).find(({ owner }) => owner === id)

/** The claim of a person, as his record shows it. */
export function ownClaim(world: World, person: Person) {
  const claim = claimOf(world, person)
  const claimStatus = statusOf(claim)
  return { claimStatus, claimStoreId: claimStatus === 2 ? claim?.store : undefined }
}

/** Whether anybody has claimed the store. */
export const storeClaim = (world: World, store: DemoStore) => statusOf(claimOn(world, store))

export const isOwner = (world: World, store: DemoStore, person?: Person) =>
  !!person && ownClaim(world, person).claimStoreId === store.id

const claimOn = (world: World, { id }: DemoStore) => claims(world).find(({ store }) => store === id)

/** Who hears of its customers and earns what they pay: whoever owns it, or else has signed for it. */
export function keeperOf(world: World, store: DemoStore) {
  const claim = claimOn(world, store)
  return world.people.find(({ id }) => id === (statusOf(claim) === 2 ? claim?.owner : store.agreed))
}

/** The licence on which the claim of a store rests. */
export const claimedLicence = (world: World, store: DemoStore) => claimOn(world, store)?.licence

export const addClaim = (world: World, claim: Omit<Claim, 'time'>) => claims(world).push({ ...claim, time: Date.now() })

/** Tells the owners of stores whose licences have been looked at. */
export function tellOfClaims(world: World) {
  for (const claim of claims(world).filter((each) => !each.isTold && statusOf(each) === 2)) {
    claim.isTold = true
    at(claim.time + reviewTime, () =>
      notify(world, {
        to: claim.owner,
        kind: 'system',
        title: '店铺认领已通过',
        content: '营业执照核对无误，店铺现在由你管理。到“Mine”的“我的店铺”里更新资料，有人预约时我们会通知你。',
      }),
    )
  }
}

/** Whoever closes his account leaves his store to the next who claims it. */
export const dropClaims = (world: World, { id }: Person) => {
  const all = claims(world)
  all.splice(0, all.length, ...all.filter(({ owner }) => owner !== id))
}
