/** What somebody wants on his invoice. It travels between the invoice pages and goes to the service. */
export interface Invoice {
  /** Null until it was applied for. */
  id: number | null
  invoiceType: string
  /** 1 a company's, 2 a person's. */
  heardType: number
  /** Whose name stands on it. */
  invoiceTutle: string
  /** The company's tax number. */
  invoiceNum: string
  bank: string
  bankUsername: string
  address: string
  iphone: string
  defaultTitle: number
  emali: string
  createTime?: string
  /** Of the issued invoice: the document and a picture of it. */
  pdfUrl?: string
  imageUrl?: string
}

export const invoiceKind = '增值税电子普通发票'

export const emptyInvoice = (): Invoice => ({
  id: null,
  invoiceType: '',
  heardType: 1,
  invoiceTutle: '',
  invoiceNum: '',
  bank: '',
  bankUsername: '',
  address: '',
  iphone: '',
  defaultTitle: 1,
  emali: '',
})
