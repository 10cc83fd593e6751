/*
 * Answers the request for marketing banners with the salon's demo list, whoever asks.
 */
import type { WireBanner } from '@/api/banners'
import { banners } from '../demo/salon.ts'
import type { Area } from '../common/endpoint.ts'

const bannerArea: Area = () => ({ '/appCircle/getMarketingList': (): WireBanner[] => banners })

export default bannerArea
