export { told } from '@/common/told'
