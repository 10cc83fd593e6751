/** A file, or the part of it that was asked for: players seek in a video by that. */
export function sendFile(file: Blob, range: string | null, headers: Record<string, string> = {}) {
  const [, from, to] = /^bytes=(\d{1,15})-(\d{0,15})$/.exec(range ?? '') ?? []
  const common = { 'content-type': file.type, 'accept-ranges': 'bytes', ...headers }
  if (!from) return new Response(file, { headers: common })
  const end = Math.min(Number(to || Infinity), file.size - 1)
  if (Number(from) > end)
    return new Response(null, { status: 416, headers: { 'content-range': `bytes */${file.size}` } })
  return new Response(file.slice(Number(from), end + 1, file.type), {
    status: 206,
    headers: { ...common, 'content-range': `bytes ${from}-${end}/${file.size}` },
  })
}
