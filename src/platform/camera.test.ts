/*
 * Starts the camera on a video element outside the page, compares a snapshot's size with the
 * preview's and checks that no snapshot follows a stop.
 */
import { expect, test } from 'vitest'
import { until } from '@tests/kit'
import { startCamera, stopCamera, takeSnapshot } from './camera'
import { imageSize } from './picture'

test('takes a picture of the live preview and lets go of the camera', async () => {
  const preview = document.createElement('video')
  await startCamera(preview)
  expect(await imageSize(await takeSnapshot())).toEqual({ width: preview.videoWidth, height: preview.videoHeight })
  stopCamera()
  // stopCamera closes the stream in a promise callback, so it may still be active right after the
  // call.
  await until(() => expect((preview.srcObject as MediaStream).active).toBe(false))
  await expect(takeSnapshot()).rejects.toThrow()
})
