/** The files that are there or on their way, by their address. */
const files = new Map<string, Promise<unknown>>()
const lostScripts = new Set<string>()

function addLink(address: string, kind: object) {
  const link = Object.assign(document.createElement('link'), { ...kind, crossOrigin: '', href: address })
  return new Promise((resolve, reject) => {
    link.onload = resolve
    link.onerror = () => {
      link.remove()
      reject(new Error(`${address} was lost`))
    }
    document.head.append(link)
  })
}

/** Browsers also remember that a link has failed. */
async function fetchAgain(address: string) {
  const response = await fetch(address)
  if (!response.ok) throw new Error(`${address} answered ${response.status}`)
  await response.arrayBuffer()
}

function load(address: string) {
  if (address.endsWith('.css')) return addLink(address, { rel: 'stylesheet' })
  return lostScripts.has(address) ? fetchAgain(address) : addLink(address, { rel: 'preload', as: 'script' })
}

function bring(file: string) {
  const address = import.meta.env.BASE_URL + file
  const known = files.get(address)
  // The document names the files that the app starts with.
  if (known || document.querySelector(`[src="${address}"], [href="${address}"]`)) return known
  const coming = load(address)
  files.set(address, coming)
  coming.catch(() => {
    files.delete(address)
    lostScripts.add(address)
  })
  return coming
}

/**
 * Runs what lies in files of its own, once they are on the phone. Safari and Firefox never ask again for a script that
 * was lost when it was to run: its pages would stay closed until the app starts anew.
 */
export async function runLater<Module>(run: () => Promise<Module>, needed: string[] = []) {
  await Promise.all(needed.map(bring))
  return run()
}
