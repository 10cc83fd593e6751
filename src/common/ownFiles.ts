import { settings } from '@/platform/settings'

const homes = new Set(
  [settings.contentStore, settings.uploadHost, settings.serviceRoot].map((address) => new URL(address).origin),
)

/**
 * Whether a file lies with the service, or in the address itself. Whoever keeps it elsewhere would learn who looks at it,
 * and when: such a picture waits for a tap.
 */
export function isOwnFile(address: string) {
  const { origin, protocol } = Object.assign(document.createElement('a'), { href: address })
  return homes.has(origin) || protocol === 'data:'
}
