import tailwind from '@tailwindcss/vite'
import vue from '@vitejs/plugin-vue'
import { fileURLToPath } from 'node:url'
import sharp from 'sharp'
import { ExternalPackageIconLoader } from 'unplugin-icons/loaders'
import icons from 'unplugin-icons/vite'
import { defineConfig, type Plugin, type Rolldown } from 'vite'
import { emojiFiles } from './service/common/emojis.ts'
import { localService } from './service/node.ts'

const folder = (name: string) => fileURLToPath(new URL(name, import.meta.url))

/** Vant's styles stand outside every layer, where they would win over the app's own. */
const vantLayer: Plugin = {
  name: 'vant-layer',
  enforce: 'pre',
  transform: (code, id) => (/\/vant\/.*\.css/.test(id) ? `@layer vant { ${code} }` : undefined),
}

/**
 * Tailwind registers its properties in the styles of every component as well as in the app's own. For each that arrives,
 * the browser would style all that it shows anew.
 */
const registeredOnce: Plugin = {
  name: 'registered-once',
  transform: (code, id) => (id.includes('type=style') ? code.replaceAll(/@property [^{]*{[^}]*}/g, '') : undefined),
}

const emojis = ExternalPackageIconLoader('@iconify-json/fluent-emoji-flat')

/**
 * Draws a flat emoji as one element, where it would be up to thirty. That is for those which stand in every row of a
 * list: for a single one a picture takes the browser longer.
 */
async function asPicture(name: string) {
  const drawing = await emojis['fluent-emoji-flat']?.(name)
  if (!drawing) return
  const file = encodeURIComponent(drawing.replace('<svg', '<svg xmlns="http://www.w3.org/2000/svg"'))
  return `<svg viewBox="0 0 32 32" style='background: url("data:image/svg+xml,${file}") center / contain no-repeat' />`
}

const depth = '~icons/emoji-3d/'

/**
 * `~icons/emoji-3d/dog-face` is an emoji with depth, for illustrations; marks within a text are flat. Each is a file of
 * its own that a phone loads when it comes into view. They come larger than any place in the app needs them.
 */
const emojisWithDepth: Plugin = {
  name: 'emojis-with-depth',
  enforce: 'pre',
  resolveId: (id) => (id.startsWith(depth) ? `\0${id}` : undefined),
  load(id) {
    if (!id.startsWith(`\0${depth}`)) return
    const file = emojiFiles.get(id.slice(depth.length + 1))
    return `import { h } from 'vue'
      import src from '@lobehub/fluent-emoji-3d/assets/${file}?no-inline'
      export default ({ 'aria-label': alt = '' }) => h('img', { src, alt, loading: 'lazy', class: 'emoji' })`
  },
  async generateBundle(_, bundle) {
    for (const file of Object.values(bundle)) {
      if (file.type === 'asset' && file.fileName.endsWith('.webp'))
        file.source = await sharp(Buffer.from(file.source))
          .resize(192)
          .webp({ quality: 60, alphaQuality: 60 })
          .toBuffer()
    }
  },
}

/** The app fetches the files of its pages in its own way, not in Vite's. */
const pageFiles: Plugin = {
  name: 'page-files',
  enforce: 'pre',
  load: (id) =>
    id === '\0vite/preload-helper.js' ? `export { runLater as __vitePreload } from '@/platform/pageFiles'` : undefined,
}

/** Fetches the first page beside the app that shows it. */
const firstPage: Plugin = {
  name: 'first-page',
  transformIndexHtml: {
    order: 'post',
    handler(_, { bundle = {} }) {
      const page = Object.values(bundle).find((file) => file.type === 'chunk' && file.name === 'splash')
      if (page?.type !== 'chunk') return
      return [page.fileName, ...page.imports]
        .filter(
          (file) => !Object.values(bundle).some((one) => one.fileName === file && 'isEntry' in one && one.isEntry),
        )
        .map((file) => ({ tag: 'link', attrs: { rel: 'modulepreload', crossorigin: true, href: `/${file}` } }))
    },
  },
}

/** Every module that leads to this one without a wait, itself included. */
function findUsers(module: string, graph: Rolldown.ChunkingContext, found = new Set<string>()) {
  if (found.has(module)) return found
  found.add(module)
  graph.getModuleInfo(module)?.importers.forEach((user) => findUsers(user, graph, found))
  return found
}

/**
 * Which file a module goes to, the first that fits: every file costs a phone a trip to the service and time to unpack.
 * What the first screen loads has its own, then comes the tab behind it with all it needs, then the other tabs. The rest
 * lies with the area whose pages use it, or with what several areas share. What is loaded only when it is needed, such as
 * maps and legal texts, stays by itself.
 */
const files: Rolldown.CodeSplittingGroup[] = [
  { name: 'start', tags: ['$initial'] },
  { name: 'splash', test: /SplashPage\.vue/ },
  // Whatever follows the splash opens other pages by their names.
  { name: 'names', test: /components\/pages\.ts/ },
  { name: 'login', test: /SignInPage\.vue/ },
  // The list of all pages comes first, so what it takes to write that is here too.
  { name: 'first-tab', test: /SalonTab\.vue|forSignedIn|legalText/ },
  { name: 'tabs', test: /Tab\.vue/ },
  {
    name(module, graph) {
      const areas = new Set([...findUsers(module, graph)].map((user) => user.match(/\/src\/pages\/(\w+)\//)?.[1]))
      areas.delete(undefined)
      return areas.size > 1 ? 'shared' : [...areas][0]
    },
    debugName: 'areas',
    test: /^(?!.*(routes|texts))/,
    includeDependenciesRecursively: false,
  },
]

export default defineConfig({
  build: {
    rolldownOptions: {
      output: { codeSplitting: { groups: files } },
      // Vue's templates, icons and pictures are the plugins' work, and most of a build.
      checks: { bundlerTimings: false },
    },
  },
  plugins: [
    pageFiles,
    firstPage,
    vantLayer,
    registeredOnce,
    emojisWithDepth,
    vue(),
    tailwind(),
    icons({
      compiler: 'vue3',
      scale: 1,
      customCollections: { 'emoji-picture': asPicture },
    }),
    localService(),
  ],
  resolve: {
    alias: { '@service': folder('./service'), '@tests': folder('./tests'), '@': folder('./src') },
  },
  publicDir: false,
  // Found at the start, so that no page or test is reloaded for a library that it meets first.
  optimizeDeps: { entries: ['src/**/*.{ts,vue}', 'service/index.ts'] },
  // Servers that run side by side in one folder each want a cache of their own.
  cacheDir: process.env.CACHE_DIR,
})
