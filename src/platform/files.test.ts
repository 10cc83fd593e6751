/*
 * Sends a written PDF through the service's storage to `download` and reads it back by its local
 * address, first with the request refused, then whole.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { writePdf } from '@service/common/pdf'
import { storeFile } from '@service/subjects/uploads'
import { openApp } from '@tests/kit'
import { download, fileAt } from './files'

test('a document of the service comes to the phone whole, or not at all', async () => {
  const { service } = await openApp(pages.signIn)
  const { world } = service
  const invoice = writePdf(
    ['电子发票 (copy)', ...Array.from({ length: 60 }, (_, line) => `商品 ${line}`)],
    'invoice.pdf',
  )
  const address = storeFile(world, world.people[0], invoice)
  // Holds for one request: the download below has to reject, the one after it gets the file.
  service.refuse(address)
  await expect(download(location.origin + address)).rejects.toThrow()

  const file = fileAt(await download(location.origin + address))
  expect([file.type, file.name]).toEqual(['application/pdf', expect.stringMatching(/-invoice\.pdf$/)])
  const text = await file.text()
  expect(text).toContain('/Count 3')
  // The table of contents gives each object's place in the file.
  const table = text.slice(Number(/startxref\n(\d+)/.exec(text)![1]))
  const places = [...table.matchAll(/(\d{10}) 00000 n/g)].map(([, place]) => Number(place))
  expect(places).not.toEqual([])
  // The entry of object 0 ends in `f`, so the first match belongs to object 1. An empty list would
  // pass `every`, hence the check above.
  expect(places.every((place, index) => text.startsWith(`${index + 1} 0 obj`, place))).toBe(true)
})
