import { findProgram, install } from '../programs'

/** Each program that these roads need, and the package of Debian that brings it. */
const packages = { 'firefox-esr': 'firefox-esr', WebKitWebDriver: 'webkit2gtk-driver', Xvfb: 'xvfb' }

const listMissing = () => Object.entries(packages).flatMap(([program, from]) => (findProgram(program) ? [] : from))

/** Brings the browsers that aren't there yet. */
export default function installEngines() {
  const missing = listMissing()
  if (missing.length) install(...missing)
  if (listMissing().length) throw new Error(`These roads need the packages ${listMissing().join(', ')}: install them.`)
}
