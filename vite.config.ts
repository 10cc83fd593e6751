import tailwind from '@tailwindcss/vite'
import vue from '@vitejs/plugin-vue'
import { fileURLToPath } from 'node:url'
import icons from 'unplugin-icons/vite'
import { defineConfig, type Plugin } from 'vite'
import { localService } from './service/node.ts'

const folder = (name: string) => fileURLToPath(new URL(name, import.meta.url))

/** Vant's styles stand outside every layer, where they would win over the app's own. */
const vantLayer: Plugin = {
  name: 'vant-layer',
  enforce: 'pre',
  transform: (code, id) => (/\/vant\/.*\.css/.test(id) ? `@layer vant { ${code} }` : undefined),
}

/** Fetches the first page beside the app that shows it. */
const firstPage: Plugin = {
  name: 'first-page',
  transformIndexHtml: {
    order: 'post',
    handler(_, { bundle = {} }) {
      const page = Object.values(bundle).find((file) => file.type === 'chunk' && file.name === 'SplashPage')
      if (page?.type !== 'chunk') return
      return [page.fileName, ...page.imports]
        .filter((file) => !(file in bundle && 'isEntry' in bundle[file] && bundle[file].isEntry))
        .map((file) => ({ tag: 'link', attrs: { rel: 'modulepreload', crossorigin: true, href: `/${file}` } }))
    },
  },
}

export default defineConfig({
  plugins: [firstPage, vantLayer, vue(), tailwind(), icons({ compiler: 'vue3', scale: 1 }), localService()],
  resolve: {
    alias: { '@service': folder('./service'), '@tests': folder('./tests'), '@': folder('./src') },
  },
  publicDir: false,
  // Found at the start, so that no page or test is reloaded for a library that it meets first.
  optimizeDeps: { entries: ['src/**/*.{ts,vue}', 'service/index.ts'] },
  // Servers that run side by side in one folder each want a cache of their own.
  cacheDir: process.env.CACHE_DIR,
})
