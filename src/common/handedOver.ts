/** A record that the opening page has written into the query as JSON; nothing where there is none or it is broken. */
export function readHandedOver<Record extends object>(text?: string): Record | undefined {
  try {
    return (JSON.parse(text ?? 'null') as Record | null) ?? undefined
  } catch {
    return undefined
  }
}
