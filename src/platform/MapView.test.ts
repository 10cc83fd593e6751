/*
 * Mounts the map with two markers, the first exactly at its centre, and waits until each title is
 * found by its text.
 */
import { test } from 'vitest'
import { h } from 'vue'
import { openComponent } from '@tests/kit'
import MapView from './MapView.vue'

test('the map shows its places by name', async () => {
  const store = { latitude: 30.66, longitude: 104.08 }
  const markers = [
    { id: 0, title: '毛球宠物店', ...store },
    { id: 1, title: '我的位置', latitude: 30.655, longitude: 104.075 },
  ]
  const app = await openComponent(() => h(MapView, { center: store, markers, class: 'h-600' }))
  await app.find('毛球宠物店')
  await app.find('我的位置')
})
