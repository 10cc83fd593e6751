import { ability } from './ability'
import { systemInfo } from './device'
import { fileAt, handOver, keepFile } from './files'

/**
 * Opens a downloaded PDF in the browser's viewer, or hands it over where a browser has none or blocks new tabs. An iPhone
 * does so after a download, and would ask about the tab as well as about the file; what is handed over opens there too.
 */
export const openPdf = ability((address: string) => {
  const file = fileAt(address)
  // Servers name other types too, and a page of HTML must not open as part of the app.
  const pdf = keepFile(new Blob([file], { type: 'application/pdf' }), file.name)
  const opensTabs = navigator.pdfViewerEnabled && systemInfo().platform !== 'ios'
  if (!opensTabs || !window.open(pdf)) handOver(pdf)
})
