import type { LocalService } from '@service/index'

/** What names or counts something is a number. Every other number may come as text: codes, flags and prices. */
const staysNumber = /(?<!type)ids?$|num|count|total|unread|stamps|inventory|discount$|notice|reply|star$|score|month/i

function withText(data: unknown, field = ''): unknown {
  if (Array.isArray(data)) return data.map((each) => withText(each, field))
  if (typeof data === 'object' && data)
    return Object.fromEntries(Object.entries(data).map(([name, value]) => [name, withText(value, name)]))
  const isCode = typeof data === 'boolean' || (typeof data === 'number' && !staysNumber.test(field))
  return isCode ? String(Number(data)) : data
}

/** Answers as the service may do too, with its codes and flags as text. */
export async function answerInText(service: LocalService, request: Request) {
  const answer = await service.fetch(request)
  // Only the number 2 means paid there.
  const isStrict = request.url.endsWith('/order/checkOrderStatus')
  if (isStrict || !answer.headers.get('content-type')?.includes('json')) return answer
  const { data, ...envelope } = await answer.json()
  return Response.json({ ...envelope, data: withText(data) })
}
