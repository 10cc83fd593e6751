export { useLeaving } from '@/common/leaving'
