import { ability } from './ability'
import { send } from './network'

/** Files on the phone (picked pictures, recordings, downloads), each known to the app by its address. */
const files = new Map<string, File>()

/** Keeps the content as a local file until `dropFile` and gives its address. */
export function keepFile(content: Blob, name = content instanceof File ? content.name : '') {
  const address = URL.createObjectURL(content)
  files.set(address, new File([content], name, { type: content.type }))
  return address
}

export function fileAt(address: string) {
  const file = files.get(address)
  if (!file) throw new Error(`no local file at ${address}`)
  return file
}

/** Whether the address is a file of this phone; all others are stored on the service. */
export function isLocalFile(address: string) {
  return files.has(address)
}

export function dropFile(address: string) {
  URL.revokeObjectURL(address)
  files.delete(address)
}

/** Fetches a file to the phone and gives its local address. Rejects unless the whole file has arrived. */
export const download = ability(async (url: string) => {
  const response = await send(new Request(url))
  if (response.status !== 200) throw new Error(`download answered ${response.status}`)
  const content = await response.blob()
  return keepFile(content, nameOf(url, content.type))
})

function nameOf(url: string, type: string) {
  const name = url.replace(/[?#].*/, '').replace(/.*\//, '')
  const picture = /^image\/(\w+)/.exec(type)
  // The still picture of a video comes under the video's name.
  return picture ? `${name.replace(/\.\w+$/, '')}.${picture[1]}` : name
}

/** Hands a local file to the person: the browser puts it with the downloads. */
export function handOver(address: string) {
  const link = document.createElement('a')
  link.href = address
  link.download = fileAt(address).name
  link.click()
}
