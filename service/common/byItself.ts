/**
 * Something that the service does of its own accord: for an order that is due, a membership, whoever listens. It mostly
 * happens while somebody else asks for something, and must never fail that. What goes wrong is written down here.
 */
export function byItself(what: string, act: () => void) {
  try {
    act()
  } catch (error) {
    console.error(what, error)
  }
}
