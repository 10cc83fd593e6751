import type { PageLoader } from '@/platform/navigation/pages'
import type { PagePath } from '@/routes'

const tables = import.meta.glob<Record<string, PageLoader>>('../src/pages/*/routes.ts', {
  eager: true,
  import: 'default',
})

/** The pages of each area of the app, by their paths. `wayTo` leads there. */
export const pagesByArea = Object.entries(tables).map(([file, loaders]): [area: string, paths: PagePath[]] => [
  file.split('/').at(-2)!,
  Object.keys(loaders) as PagePath[],
])

/** Where only the demo's doctor finds something: his tools, and what his bank card is for. */
const doctorPages = ['/write_off/', '/myGoodsBag/', '/toAddSetPages/', '/treatment_report', '/liftReal', '/choseCard/']

export const isForDoctors = (path: string) => doctorPages.some((part) => path.includes(part))
