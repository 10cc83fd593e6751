/*
 * Describes a single request, which carries no fields at all.
 */
import type { Requests } from '../common/wire.ts'

export default { '/appCircle/getMarketingList': {} } satisfies Requests
