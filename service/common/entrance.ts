import { type Received, refuse } from './endpoint.ts'

const megabyte = 1_000_000
const limits = { body: megabyte, upload: 60 * megabyte, text: 100_000, entries: 1000, depth: 6 }

/** Names with which a record could change what all records have in common. */
const reserved = ['__proto__', 'constructor', 'prototype']

/** Fields that are text wherever they come, if only an empty one: searches read them in everybody's records. */
const texts = new Set(
  `name nickName title titelName value content contentGuide des description condition message reason remark phone telCode
  password masterId city birthday detail updateBy reginCode typeName birthTime`.split(/\s+/),
)

/**
 * Reads what somebody has sent. What no endpoint could mean is refused here, before anything of it is kept. `asSent` is
 * the same before its texts were put right.
 */
export async function readBody(request: Request): Promise<{ body: Received; asSent: Received }> {
  const type = request.headers.get('content-type') ?? ''
  const isForm = type.startsWith('multipart/')
  const content = await readAll(request, isForm ? limits.upload : limits.body)
  try {
    if (isForm) {
      const form = await new Response(content, { headers: { 'content-type': type } }).formData()
      return { body: form, asSent: Object.fromEntries(form) }
    }
    const text = (await content.text()) || '{}'
    const body = JSON.parse(text, readField)
    return isSound(body) && typeof body === 'object' && body ? { body, asSent: JSON.parse(text) } : refuse('参数错误')
  } catch {
    return refuse('参数错误')
  }
}

const readField = (name: string, value: unknown) =>
  texts.has(name) && (value === null || typeof value === 'number') ? String(value ?? '') : value

/** Reads too large a body to its end all the same: whoever is still sending wouldn't see the answer. */
async function readAll({ body }: Request, most: number) {
  const parts: Uint8Array<ArrayBuffer>[] = []
  let size = 0
  for (const reader = body?.getReader(); reader;) {
    const { done, value } = await reader.read()
    if (done) break
    size += value.length
    if (size <= most) parts.push(value)
    else parts.length = 0
  }
  return size > most ? refuse('内容过大') : new Blob(parts)
}

function isSound(value: unknown, depth = 0): boolean {
  if (typeof value === 'string') return value.length <= limits.text
  if (typeof value === 'number') return Number.isFinite(value)
  if (typeof value !== 'object' || value === null) return true
  const entries = Object.entries(value)
  return (
    depth < limits.depth &&
    entries.length <= limits.entries &&
    entries.every(
      ([name, entry]) =>
        !reserved.includes(name) && (!texts.has(name) || typeof entry === 'string') && isSound(entry, depth + 1),
    )
  )
}
