/** What is chosen after a tap on one of the choices: it comes last, or goes. */
export const toggled = <Value>(chosen: Value[], tapped: Value) =>
  chosen.includes(tapped) ? chosen.filter((each) => each !== tapped) : [...chosen, tapped]
