const reach = 50

/** Gives a scroll handler that tells once each time the area comes near its end. */
export function onBottom(reached: () => void) {
  let atBottom = false
  return ({ scrollTop, clientHeight, scrollHeight }: Element) => {
    const wasAtBottom = atBottom
    atBottom = scrollTop + clientHeight >= scrollHeight - reach
    if (atBottom && !wasAtBottom) reached()
  }
}
