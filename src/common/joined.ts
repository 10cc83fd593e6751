/** Puts the records of several areas together. A name that two of them use is a mistake that must show at once. */
export function joined<Entry>(tables: Record<string, Entry>[]) {
  const all: Record<string, Entry> = {}
  for (const table of tables) {
    for (const [name, entry] of Object.entries(table)) {
      if (Object.hasOwn(all, name)) throw new Error(`"${name}" is there twice`)
      all[name] = entry
    }
  }
  return all
}
