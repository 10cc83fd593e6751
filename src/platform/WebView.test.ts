/*
 * Loads a page from a blob address whose script tries to rename the parent document, waits until
 * the progress bar has gone and finds the title unchanged.
 */
import { expect, test } from 'vitest'
import { openComponent, until } from '@tests/kit'
import WebView from './WebView.vue'

test('a web page shows its progress, and its code cannot reach the app', async () => {
  const code = "<script>parent.document.title = 'stolen'</script>"
  const address = URL.createObjectURL(new Blob([code], { type: 'text/html' }))
  const app = await openComponent(WebView, { address })
  await until(() => expect(app.screen.querySelector('[role=progressbar]')).toBeNull())
  expect(document.title).toBe('Lunoria')
})
