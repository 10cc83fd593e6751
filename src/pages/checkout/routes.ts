import type { AreaRoutes } from '@/routes'

export default {
  'pages_shoppingCart/order/order': () => import('./CheckoutPage.vue'),
  'pages_shoppingCart/orderMessage/orderMessage': () => import('./GoodsOrderPage.vue'),
  'pages_shoppingCart/invoice/invoice': () => import('./InvoiceForm.vue'),
  'pages_shoppingCart/invoiceDel/invoiceDel': () => import('./InvoiceConfirmPage.vue'),
  'pages_shoppingCart/invoiceDel1/invoiceDel1': () => import('./InvoiceStatusPage.vue'),
  'pages_shoppingCart/InvoiceDownload/InvoiceDownload': () => import('./InvoiceDownloadPage.vue'),
  'pages_shoppingCart/invoiceMessage/invoiceMessage': () => import('./InvoiceOrderPage.vue'),
} satisfies AreaRoutes
