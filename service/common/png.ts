/**
 * Builds a PNG in memory from a grid of squares. `writePng` scales the grid up into lines of grey
 * bytes, deflates them and puts them between header and end; `chunk` frames each part with its
 * length and checksum.
 */
const signature = [0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]

function checksum(bytes: Uint8Array) {
  let sum = -1
  for (const byte of bytes) {
    sum ^= byte
    for (let bit = 0; bit < 8; bit++) sum = (sum >>> 1) ^ (sum & 1 ? 0xedb88320 : 0)
  }
  return ~sum
}

function chunk(name: string, content: Uint8Array) {
  const bytes = new Uint8Array(content.length + 12)
  const view = new DataView(bytes.buffer)
  view.setUint32(0, content.length)
  bytes.set(new TextEncoder().encode(name), 4)
  bytes.set(content, 8)
  // The checksum covers name and content only, so `subarray` leaves out the length in front and
  // the four bytes that are filled here.
  view.setInt32(content.length + 8, checksum(bytes.subarray(4, -4)))
  return bytes
}

/** A picture of black (true) and white squares, each so many points wide. */
export async function writePng(squares: boolean[][], size: number) {
  // Also written as the height, so there must be as many rows as columns.
  const width = squares.length * size
  const header = new Uint8Array(13)
  new DataView(header.buffer).setUint32(0, width)
  new DataView(header.buffer).setUint32(4, width)
  header[8] = 8
  // Each line begins with its filter: none.
  const lines = squares.flatMap((row) => {
    const line = [0, ...row.flatMap((isBlack) => Array<number>(size).fill(isBlack ? 0 : 255))]
    return Array<number[]>(size).fill(line)
  })
  const raw = new Blob([new Uint8Array(lines.flat())])
  const packed = await new Response(raw.stream().pipeThrough(new CompressionStream('deflate'))).arrayBuffer()
  return new Blob(
    [
      new Uint8Array(signature),
      chunk('IHDR', header),
      chunk('IDAT', new Uint8Array(packed)),
      chunk('IEND', new Uint8Array()),
    ],
    { type: 'image/png' },
  )
}
