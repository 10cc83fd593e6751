interface Line {
  by: string
  text: string
  /** A scene of the content store. */
  picture?: string
}

interface Answer extends Line {
  /** Whom it answers. */
  to: string
}

export interface Remark extends Line {
  answers: Answer[]
}

function readLine(line: string): Line {
  const [, by, text, picture] = /^(.+?)：(.*?)(?: \[(\S+)\])?$/.exec(line) ?? []
  if (!by || text === undefined) throw new Error(`Nobody says "${line}"`)
  return { by, text, picture }
}

/**
 * Reads what people say below a post, a line each: "橘子汽水：好可爱！ [cat_sparkles]", the last being a picture of theirs.
 * "> " begins an answer to whoever else has spoken last.
 */
export function readTalk(talk: string) {
  const remarks: Remark[] = []
  for (const line of talk.trim().split('\n').filter(Boolean)) {
    const remark = remarks.at(-1)
    if (line.startsWith('> ') && remark) {
      const answer = readLine(line.slice(2))
      const before = [remark, ...remark.answers].findLast(({ by }) => by !== answer.by) ?? remark
      remark.answers.push({ ...answer, to: before.by })
    } else remarks.push({ ...readLine(line), answers: [] })
  }
  return remarks
}
