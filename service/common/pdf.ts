const width = 595
const height = 842
const margin = 60
const leading = 26
const linesPerPage = Math.floor((height - 2 * margin) / leading)

/**
 * Writes lines of text as a PDF on A4 pages, the first one as a heading. The letters come from the reader's own Chinese
 * font, which every viewer brings for documents that name this one.
 */
export function writePdf(lines: string[], name: string) {
  const sheets: string[][] = []
  for (let at = 0; at === 0 || at < lines.length; at += linesPerPage) sheets.push(lines.slice(at, at + linesPerPage))
  const page = (index: number) => 3 + 2 * index
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Count ${sheets.length} /Kids [${sheets.map((_, index) => `${page(index)} 0 R`).join(' ')}] >>`,
    ...sheets.flatMap((sheet, index) => {
      const text = writeSheet(sheet, index === 0)
      return [
        `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${width} ${height}] /Resources << /Font ${fonts} >> /Contents ${page(index) + 1} 0 R >>`,
        `<< /Length ${text.length} >>\nstream\n${text}\nendstream`,
      ]
    }),
  ]

  let file = '%PDF-1.5\n'
  const places = objects.map((object, index) => {
    const place = file.length
    file += `${index + 1} 0 obj\n${object}\nendobj\n`
    return `${String(place).padStart(10, '0')} 00000 n \n`
  })
  const count = objects.length + 1
  const table = `xref\n0 ${count}\n0000000000 65535 f \n${places.join('')}`
  const end = `trailer\n<< /Size ${count} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF\n`
  return new File([file, table, end], name, { type: 'application/pdf' })
}

const fonts = `<< /L << /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>
/C << /Type /Font /Subtype /Type0 /BaseFont /STSong-Light-UniGB-UTF16-H /Encoding /UniGB-UTF16-H /DescendantFonts [
<< /Type /Font /Subtype /CIDFontType0 /BaseFont /STSong-Light /DW 1000
/CIDSystemInfo << /Registry (Adobe) /Ordering (GB1) /Supplement 5 >>
/FontDescriptor << /Type /FontDescriptor /FontName /STSong-Light /Flags 6 /FontBBox [-25 -254 1000 880]
/ItalicAngle 0 /Ascent 880 /Descent -120 /CapHeight 880 /StemV 93 >> >>] >> >>`

function writeSheet(lines: string[], hasHeading: boolean) {
  const steps = lines.map((line, index) => {
    const size = hasHeading && index === 0 ? 20 : 13
    return [...writeLine(line, size), 'T*'].join(' ')
  })
  return ['BT', `${leading} TL`, `${margin} ${height - margin} Td`, ...steps, 'ET'].join('\n')
}

/** Latin letters and digits have a font of their own: the Chinese ones that readers bring often lack them. */
const writeLine = (line: string, size: number) =>
  (line.replaceAll('¥', '￥').match(/[ -~]+|[^ -~]+/g) ?? []).map((part) =>
    /[ -~]/.test(part) ? `/L ${size} Tf (${part.replace(/[\\()]/g, '\\$&')}) Tj` : `/C ${size} Tf <${toHex(part)}> Tj`,
  )

/** In UTF-16. */
const toHex = (text: string) =>
  Array.from({ length: text.length }, (_, at) => text.charCodeAt(at).toString(16).padStart(4, '0')).join('')
