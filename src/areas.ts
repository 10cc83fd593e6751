import { joined } from './common/joined'
import type { PageLoader } from './platform/navigation/pages'
import './style.css'

/** Which component draws each page, but for those of the first screen. These tables, and the styles, come behind it. */
export default joined(
  Object.values(
    import.meta.glob<Record<string, PageLoader>>(['./pages/*/routes.ts', '!./pages/{start,signin}/routes.ts'], {
      eager: true,
      import: 'default',
    }),
  ),
)
