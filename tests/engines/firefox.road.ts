/*
 * Walks the common road in headless Firefox, and closes it even when a step fails.
 */
import { test } from 'vitest'
import { startFirefox } from './firefox'
import { walk } from './walk'

test('a person signs in, opens every tab, publishes a picture and a video, chats and buys', async () => {
  const engine = await startFirefox(450, 900)
  await walk(engine).finally(engine.close)
})
