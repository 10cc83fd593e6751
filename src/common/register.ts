import { send } from '@/platform/network'
import { settings } from '@/platform/settings'
import type { WeixinProfile } from '@/platform/signInProviders'

interface Registration {
  token: string
  phone?: string
  isnew: boolean
}

/** Registers a visitor by WeChat profile; nothing comes back when the service refuses or can't be reached. */
export async function register({ code, nickName, avatarUrl }: WeixinProfile, promote?: 1) {
  const request = new Request(`${settings.serviceRoot}/user/register`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ code, nickName, headUrl: avatarUrl, promote }),
  })
  try {
    const reply = await (await send(request)).json()
    const token = reply.data?.token
    if (reply.code === 0 && token && typeof token === 'string') return reply.data as Registration
  } catch {
    return undefined
  }
}
