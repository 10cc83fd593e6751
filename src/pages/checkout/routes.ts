/*
 * Ties the page paths of checkout and invoices to components that load when they are first needed.
 * Five of the six are wrapped in forSignedIn; the invoice download is not, so that wrapper never
 * stands before it.
 */
import { forSignedIn } from '@/components/forSignedIn'
import type { AreaRoutes } from '@/routes'

export default {
  'pages_shoppingCart/order/order': forSignedIn(() => import('./CheckoutPage.vue')),
  'pages_shoppingCart/invoice/invoice': forSignedIn(() => import('./InvoicePage.vue')),
  'pages_shoppingCart/invoiceDel/invoiceDel': forSignedIn(() => import('./InvoiceConfirmPage.vue')),
  'pages_shoppingCart/invoiceDel1/invoiceDel1': forSignedIn(() => import('./InvoiceStatusPage.vue')),
  'pages_shoppingCart/InvoiceDownload/InvoiceDownload': () => import('./InvoiceDownloadPage.vue'),
  'pages_shoppingCart/invoiceMessage/invoiceMessage': forSignedIn(() => import('./unlinked/InvoiceOrderPage.vue')),
} satisfies AreaRoutes
