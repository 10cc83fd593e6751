import { askService } from '@/platform/askService'
import type { WeixinProfile } from '@/platform/signInProviders'

interface Registration {
  token: string
  phone?: string
  isnew: boolean
}

/** Registers a visitor by WeChat profile; nothing comes back when the service refuses or can't be reached. */
export async function register({ code, nickName, avatarUrl }: WeixinProfile, promote?: 1) {
  const visitor = await askService<Registration>('/user/register', { code, nickName, headUrl: avatarUrl, promote })
  const token: unknown = visitor?.token
  if (token && typeof token === 'string') return visitor
}
