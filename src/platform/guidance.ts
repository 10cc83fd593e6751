import { ability } from './ability'
import { openAddress } from './apps'
import { systemInfo } from './device'
import { toast } from './dialogs'
import type { Point } from './places'
import { settings } from './settings'

/** What the phone's own map app listens to. */
const mapApps = {
  ios: 'maps://?daddr={latitude},{longitude}&dirflg=d',
  android: 'geo:{latitude},{longitude}?q={latitude},{longitude}({name})',
  other: '',
}

/** Hands the way from the device to a place over to a map app, which guides by car. */
export const guideTo = ability((place: Point & { name: string }) => {
  let address: string = settings.routeGuidance || mapApps[systemInfo().platform]
  if (!address) return toast('请在手机上使用路线导航')
  for (const [name, value] of Object.entries(place))
    address = address.replaceAll(`{${name}}`, encodeURIComponent(value))
  openAddress(address)
})
