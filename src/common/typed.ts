/** Letters as they are meant: keyboards begin with a capital by themselves, and some write wide ones. */
export const plainLetters = (text: string) => text.normalize('NFKC').toLowerCase()

/** Blanks come and go as people type: keyboards add one behind each word. */
const withoutBlanks = (text: string) => plainLetters(text).replaceAll(/\s/g, '')

/** Whether one of these texts is what somebody looks for by its name. Blanks alone find everything. */
export const isMeantBy = (typed: string, ...texts: (string | null | undefined)[]) =>
  texts.some((text) => withoutBlanks(text ?? '').includes(withoutBlanks(typed)))
