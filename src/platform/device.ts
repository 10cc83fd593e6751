import { ability } from './ability'

interface SystemInfo {
  platform: 'ios' | 'android' | 'other'
  /** The system's name, a space and its version, as "iOS 17.4". */
  system: string
  statusBarHeight: number
  windowWidth: number
  windowHeight: number
  /** The bottom inset of the screen in px. */
  safeAreaBottom: number
}

function readSystem(agent: string): Pick<SystemInfo, 'platform' | 'system'> {
  const ios = /(?:iPhone OS|CPU OS) (\d+)[_.](\d+)/.exec(agent)
  if (ios) return { platform: 'ios', system: `iOS ${ios[1]}.${ios[2]}` }
  // An iPad says that it is a Mac, but no Mac has a touch screen.
  const ipad = /Macintosh(?:.*Version\/([\d.]+))?/.exec(agent)
  if (ipad && navigator.maxTouchPoints > 1) return { platform: 'ios', system: `iOS ${ipad[1] ?? ''}` }
  const android = /Android (\d+(?:\.\d+)*)/.exec(agent)
  if (android) return { platform: 'android', system: `Android ${android[1]}` }
  return { platform: 'other', system: 'Web' }
}

function readInset(side: 'top' | 'bottom') {
  const probe = document.createElement('div')
  probe.style.cssText = `position:fixed;visibility:hidden;height:env(safe-area-inset-${side})`
  document.body.append(probe)
  const { height } = probe.getBoundingClientRect()
  probe.remove()
  return height
}

export const systemInfo = ability((): SystemInfo => ({
  ...readSystem(navigator.userAgent),
  // Measuring lays the page out, so it waits until somebody wants to know.
  get statusBarHeight() {
    return readInset('top')
  },
  windowWidth: innerWidth,
  windowHeight: innerHeight,
  get safeAreaBottom() {
    return readInset('bottom')
  },
}))

interface Connection {
  type?: string
  effectiveType?: string
}

/** "wifi", "2g" to "5g", "none", or "unknown" where the browser doesn't say. */
export const networkType = ability(() => {
  if (!navigator.onLine) return 'none'
  const connection = (navigator as Navigator & { connection?: Connection }).connection
  return connection?.type === 'wifi' ? 'wifi' : (connection?.effectiveType ?? 'unknown')
})
