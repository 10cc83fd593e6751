/** The names in a record that has no others than its type tells. */
export const keysOf = <Name extends string>(record: Partial<Record<Name, unknown>>) => Object.keys(record) as Name[]
