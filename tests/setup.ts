import { afterEach, beforeEach } from 'vitest'
import { render } from 'vue'
import { closeApp, prepareApp } from './around'
// It takes hold of the clock when it is loaded: of the real one, as long as no test has stopped it.
import 'virtua/vue'

// Vue too: when it first draws, it sets the timer that ends its wait for the browser's tools. Until then it keeps every page.
render(null, document.createElement('div'))

beforeEach(prepareApp)
afterEach(closeApp)
