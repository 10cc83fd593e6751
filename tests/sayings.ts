import type { LocalService } from '@service/index'

type Saying = (value: unknown, field: string) => unknown

const isNothing = (value: unknown) => value === '' || (Array.isArray(value) && !value.length)

/** What people have written stays a text. */
const written = /name|phone|title|value|content|message|remark/i

/** No reply has to say whether a number is a text, or whether nothing is "", [] or null. */
export const sayings = {
  'numbers and flags are texts, and nothing is null': (value) =>
    ['number', 'boolean'].includes(typeof value) ? String(Number(value)) : isNothing(value) ? null : value,
  'texts of digits are numbers': (value, field) =>
    typeof value === 'string' && /^(0|[1-9]\d{0,14})$/.test(value) && !written.test(field) ? Number(value) : value,
} satisfies Record<string, Saying>

function say(data: unknown, as: Saying, field = ''): unknown {
  if (Array.isArray(data) && data.length) return data.map((each) => say(each, as, field))
  if (typeof data === 'object' && data && !Array.isArray(data))
    return Object.fromEntries(Object.entries(data).map(([name, value]) => [name, say(value, as, name)]))
  return as(data, field)
}

/** Answers as another service may, which says the same otherwise. */
export async function answerOtherwise(service: LocalService, request: Request, as: Saying) {
  const answer = await service.fetch(request)
  // Only the number 2 means paid there.
  const isStrict = request.url.endsWith('/order/checkOrderStatus')
  if (isStrict || !answer.headers.get('content-type')?.includes('json')) return answer
  const { data, ...envelope } = await answer.json()
  return Response.json({ ...envelope, data: say(data, as) })
}

const inText = sayings['numbers and flags are texts, and nothing is null']

/** For what is sent from a page: ids go back as they came, and the local service takes only its own. */
export const answerInText = (service: LocalService, request: Request) =>
  answerOtherwise(service, request, (value, field) => (/(?<!type)ids?$/i.test(field) ? value : inText(value)))
