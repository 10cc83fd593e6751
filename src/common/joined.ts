/** Puts the records of several areas together. A name that two of them use is a mistake that must show at once. */
export function joined<Entry>(tables: Record<string, Entry>[]) {
  const all = new Map<string, Entry>()
  for (const table of tables) {
    for (const [name, entry] of Object.entries(table)) {
      if (all.has(name)) throw new Error(`"${name}" is there twice`)
      all.set(name, entry)
    }
  }
  return all
}
