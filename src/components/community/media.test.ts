/*
 * Checks that a still which fails to load is replaced by a frame drawn from the video.
 */
import { expect, test } from 'vitest'
import film from '@service/content/wolf_bicycle.webm?url'
import { until } from '@tests/kit'
import { stillOf } from './media'

test('where the store has no still of a video, its first frame is drawn', async () => {
  // It has to be in the document, whose listener catches the failed load.
  const picture = document.body.appendChild(new Image())
  picture.src = stillOf({ kind: 'video', url: new URL(film, location.href).href })
  await until(() => expect(picture.naturalWidth / picture.naturalHeight).toBeCloseTo(0.75, 1))
  picture.remove()
})
