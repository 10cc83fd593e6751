import { ability } from './ability'
import { fileAt, handOver, keepFile } from './files'

/** Opens a downloaded PDF in the browser's viewer, or hands it over where a browser has none or blocks new tabs. */
export const openPdf = ability((address: string) => {
  const file = fileAt(address)
  // Servers name other types too, and a page of HTML must not open as part of the app.
  const pdf = keepFile(new Blob([file], { type: 'application/pdf' }), file.name)
  if (!navigator.pdfViewerEnabled || !window.open(pdf)) handOver(pdf)
})
