/** A month of a log, such as that of expenses. */
export interface MonthGroup<Row = unknown> {
  /** Tells months apart: a month that runs over two pages comes as two groups with the same key. */
  key: number | string
  rows: Row[]
}

/** One group a month. What else it tells, such as its total, covers the whole month from its first group on. */
export function joinMonths<Group extends MonthGroup>(groups: Group[]) {
  const months: Group[] = []
  for (const group of groups) {
    const last = months.at(-1)
    if (last && last.key === group.key) months[months.length - 1] = { ...last, rows: [...last.rows, ...group.rows] }
    else months.push(group)
  }
  return months
}
