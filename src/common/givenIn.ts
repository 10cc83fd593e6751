/** The fields of a record that have a value: laid over another one, they leave the rest of it as it is. */
export const givenIn = <Fields extends object>(fields: Fields) =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined)) as Partial<Fields>
