import { forMembers } from '@/components/forMembers'
import type { AreaRoutes } from '@/routes'

export default {
  'pages_shoppingCart/order/order': forMembers(() => import('./CheckoutPage.vue')),
  'pages_shoppingCart/invoice/invoice': forMembers(() => import('./InvoicePage.vue')),
  'pages_shoppingCart/invoiceDel/invoiceDel': forMembers(() => import('./InvoiceConfirmPage.vue')),
  'pages_shoppingCart/invoiceDel1/invoiceDel1': forMembers(() => import('./InvoiceStatusPage.vue')),
  'pages_shoppingCart/InvoiceDownload/InvoiceDownload': () => import('./InvoiceDownloadPage.vue'),
  'pages_shoppingCart/invoiceMessage/invoiceMessage': forMembers(() => import('./unlinked/InvoiceOrderPage.vue')),
} satisfies AreaRoutes
