/*
 * Walks the same road in WebKit, and closes it even when a step fails.
 */
import { test } from 'vitest'
import { walk } from './walk'
import { startWebKit } from './webkit'

test('a person signs in, opens every tab, publishes a picture and a video, chats and buys', async () => {
  const engine = await startWebKit(450, 900)
  await walk(engine).finally(engine.close)
})
